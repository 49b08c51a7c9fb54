/*
 * Builds the result dialog's elements once, in Init, and hangs them in two groups: the army with
 * its rays, and the words with the panels, which Arrange sizes and places for each form of window.
 * Init runs before Shown brings the match's record, so texts and visibility that depend on the
 * match are delegates that read the current state later. Only the row of prizes is filled anew:
 * SetUpInit empties it and puts in the video's button, then it and Perform add prizes before that
 * button.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;

namespace Quellmark.Client.BattleUI;

// What the result consists of, from the place at the top to the buttons.
public partial class ResultDialogUI
{
    private const float WideFrom = 3050;

    private readonly Label headline = new() { Name = "Headline" };
    private readonly Label remark = new() { Name = "Remark", Style = Theme.Strong with { Size = 44 }, Color = Theme.Cream };
    private readonly Sunburst rays = new(Theme.Gold, 1500);
    private readonly LevelMeter objUserLevel = new();
    private readonly RankMeter objUserRank = new();
    /// <summary>
    /// A press on the row is not held here, so it can reach the dialog and cut the counting short.
    /// The fixed height keeps the lines above in place while Perform adds prizes.
    /// </summary>
    private readonly Row objReward = new()
    {
        Name = "Prizes", Width = Length.Fill, Height = 136, Box = Theme.Section, BlocksPointer = false, Gap = 28, Align = Anchor.Center,
    };

    private Parade parade = null!;
    /// <summary>
    /// Set in Init, which must come before Shown: SetUpInit makes the panels transparent and
    /// Perform fades them in.
    /// </summary>
    private Element show = null!, words = null!, panels = null!;

    public Button continueBtn { get; private set; } = null!;

    public Button statisticsBtn { get; private set; } = null!;

    protected override void Init()
    {
        var heading = new Column { At = Anchor.Top, Width = 1000, Align = Anchor.Top, Children = { headline, remark } };
        parade = new Parade(World.Current) { Width = Length.Fill, Height = Length.Fill };
        panels = new Column { Width = 980, Gap = Theme.WideGap, Align = Anchor.Top, Children = { Earnings(), Buttons() } };

        Add(show = new Element { At = Anchor.Center, Children = { rays, parade } });
        Add(words = new Element { At = Anchor.Center, Children = { heading, Hint(), panels } });
        Habits.Add(new WideForm(Arrange, WideFrom));
    }

    /// <summary>Upright the army stands between the place and the numbers; in a wide window it has a half of its own.</summary>
    private void Arrange(bool isWide)
    {
        // The army's area grows by its size, the words by scale. In the wide form the area is 1180
        // * 1.6 = 1888 across and centred 660 left of the middle, so it ends 284 to the right of
        // it, while the words are centred at 860.
        float size = isWide ? 1.6f : 1;
        (show.Width, show.Height, show.Offset) = (1180 * size, 1060 * size, isWide ? new(-660, -40) : new(0, -270));
        (words.Height, words.Offset, words.Scale) = (isWide ? 1030 : 1860, new(isWide ? 860 : 0, 0), new(isWide ? 1.15f : 1));
        (panels.At, panels.Height, rays.Scale) = (Anchor.Bottom, 700, new(size));
    }

    private Column Earnings()
    {
        // The opposite condition to that of TournamentStats, so the panel shows either level and
        // league or the tournament's figures.
        objUserLevel.VisibleWhen = objUserRank.VisibleWhen = () => !IsTournament;

        // With the buttons' 144 this height leaves 46 of the 700 that Arrange gives the panels for
        // the gap between them.
        return new Column
        {
            Width = Length.Fill,
            Height = 510,
            Box = Theme.Panel with { Radius = 56, Border = 6, BorderColor = Theme.BrightEdge },
            BlocksPointer = false,
            Padding = new Edges(44, 30),
            Gap = 26,
            Align = Anchor.Center,
            Children = { objUserLevel, objUserRank, TournamentStats(), objReward },
        };
    }

    private Column TournamentStats() => new()
    {
        Name = "Tournament",
        Width = Length.Fill,
        Gap = Theme.Gap,
        Align = Anchor.Center,
        VisibleWhen = () => IsTournament,
        Children =
        {
            new Row
            {
                Width = Length.Fill,
                Gap = Theme.WideGap,
                Children =
                {
                    Figure("Wins", Signs.Swords, "UI_PROFILE_WINS", () => rewardData.dailyTournamentWin),
                    Figure("Points", Signs.Trophy, "UI_RESULT_POINTS", () => rewardData.dailyTournamentPoint),
                },
            },
            new Label(Terms.Translate("UI_RESULT_TOURNAMENT_REWARD")) { Style = Theme.Text, Color = Theme.Faint },
        },
    };

    /// <summary>
    /// The value is a function because Shown replaces rewardData; a plain number would stay that of
    /// the empty first record.
    /// </summary>
    private Column Figure(string name, char sign, string term, Func<int> value) => new()
    {
        Name = name,
        Width = Length.Fill,
        Box = Theme.Section,
        BlocksPointer = false,
        Padding = 20,
        Align = Anchor.Center,
        Children =
        {
            new Label(() => $"{sign} {value()}") { Style = Theme.Title with { Size = 100 }, HasMarkup = true },
            new Label(Terms.Translate(term)) { Style = Theme.Strong },
        },
    };

    private Row Buttons()
    {
        statisticsBtn = new TextButton(Terms.Translate("UI_STATISTICS"), Theme.Secondary, Signs.Chart)
        {
            Name = "Statistics", Pressed = OnClickedStatistics, VisibleWhen = () => !SceneName.IsTutorialScene,
        };
        continueBtn = new TextButton(Terms.Translate("UI_CONTINUE"), Theme.Primary)
        {
            Name = "Continue", Pressed = OnClickedOK, IsMain = true,
            Caption = { Style = Theme.Grand with { Size = 68, Outline = 4, Drop = 4 } },
        };

        // The two widths make 952 of the column's 980 and leave 28 for the gap.
        foreach (var button in (Button[])[statisticsBtn, continueBtn])
            (button.Width, button.Height, button.Enabled) = (button == continueBtn ? 560 : 392, 144, () => AreButtonsOn);

        // Visible and enabled are separate: a cut ends IsCounting and shows the row at once, but
        // the buttons stay off until Perform or the timer in Update sets AreButtonsOn.
        return new Row { Gap = Theme.WideGap, VisibleWhen = () => !IsCounting, Children = { statisticsBtn, continueBtn } };
    }

    // Far from the buttons: a click that comes a moment late would press one. Below the remark a king who cheers would jump into it.
    private Label Hint() => new(Terms.Translate("UI_RESULT_SKIP"))
    {
        Name = "SkipHint", Style = Theme.Strong, Color = Theme.Cream, At = Anchor.TopRight, VisibleWhen = () => IsCounting,
    };

    /// <summary>
    /// An offer alone is not enough: with no experience, two crowns won and an empty crown fill,
    /// isVideoOffered is true but TwiceTerm is empty, and the button stays hidden.
    /// </summary>
    private TextButton AdsButton() => new(() => TwiceTerm.Length > 0 ? Terms.Translate(TwiceTerm) : "", Theme.Secondary, Signs.Play)
    {
        Name = "Ads",
        Height = 88,
        Caption = { Style = Theme.On(Theme.Secondary, Theme.Strong) },
        VisibleWhen = () => isVideoOffered && TwiceTerm.Length > 0 && !IsCounting && RewardedVideo.Current.IsAvailable
            && VNNetClient.Instance is { IsConnectedServerAPI: true },
        Enabled = () => AreButtonsOn,
        Pressed = OnClickedAds,
    };

    private Element AddCrowns(string name, string sprite, string term, int amount)
    {
        var crowns = AddPrize(name, sprite, term, () => amount);
        // The match's own crowns are listed even when there are none, as a grey +0; the callers
        // add the other kinds only above zero.
        crowns.Grey = amount == 0 ? 1 : 0;
        return crowns;
    }

    /// <summary>Prizes of one kind take their place before the video's button.</summary>
    private Element AddPrize(string name, string sprite, string term, Func<int> amount)
    {
        // Read through the function each time, since the gold is worked out from a balance that
        // can still change after the prize is added.
        var number = new Label(() => $"+{amount()}") { Name = "Amount", Style = Theme.Number with { Size = 52 }, Color = Theme.Gold };
        var prize = new Column
        {
            Name = name,
            Align = Anchor.Center,
            Children =
            {
                new Row { Gap = 2, Align = Anchor.Left, Children = { new Image(sprite, 72), number } },
                new Label(Terms.Translate(term)) { Style = Theme.Small },
            },
        };

        // The video's button must already be the last child, or the index would be -1 in an empty
        // row. From [Ads], Gold goes in at 0 and Crown at 1, which gives [Gold, Crown, Ads].
        objReward.Children.Insert(objReward.Children.Count - 1, prize);
        return prize;
    }
}
