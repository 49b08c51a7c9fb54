/*
 * Shows one tournament as a card and leads the player into it. What the card says and does hangs
 * on door, a snapshot that Refresh takes from the config, the player's daily model, his rank and
 * the server time. A repeating habit renews it, and so do a press and each attempt to open the
 * run. Labels and boxes read it through delegates, so nothing is rebuilt when it changes. A press
 * leads to the run's dialog, a floating text, a shake of the lock or a question about the fee;
 * Join asks the server and then tries to open the run.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The card of one tournament: its trophy, its prize, its time, and what it takes to come in.</summary>
public sealed class DailyTournamentComp : ThemeButton
{
    private const string Feature = ConfigFeatureUnlock.DailyTournament;

    private static readonly BoxStyle open = Theme.Pressable(Theme.Confirm), shut = Theme.Well with { Radius = 34 };
    private static readonly BoxStyle won = Theme.Filling(Theme.Confirm) with { Border = 3, BorderColor = Theme.Cream };
    private static readonly TextStyle letters = Theme.Number with { Size = 50 };

    private readonly ConfigDailyTournamentRecord config;
    private readonly TournamentLook look;
    private readonly BoxStyle bright, dull;
    private readonly Element lockBar;
    private readonly Duration timeLeft;
    private TournamentDoor door;

    public DailyTournamentComp(ConfigDailyTournamentRecord config) : base(TournamentLook.Of(config).Color, radius: 52)
    {
        (this.config, look) = (config, TournamentLook.Of(config));
        // Reads the door anew each time it is asked, so it follows every Refresh. A door without
        // an Until gives 0.
        timeLeft = new(() => door.Until is { } end ? Utils.GetTimeSpanByTotalSeconds(GlobalTimer.timeServer, end) : 0);
        (Name, Width, Padding, Pressed) = ($"Tournament{config.id}", Length.Fill, 26, OnClick);
        bright = Theme.Pressable(Color, 52) with
        {
            Color = Color.Mix(Theme.Dusk, 0.1f), LowerColor = Color.Mix(Theme.Night, 0.6f), Shine = 0,
        };

        // Starts from bright and differs only in its colours, so a change to the shape of bright
        // carries over.
        dull = bright with { Color = Color.Mix(Theme.Dusk, 0.62f), LowerColor = Color.Mix(Theme.Night, 0.86f), BorderColor = Theme.Edge };
        // Must come before the children are built, or whatever they read at once would see the
        // unset field.
        Refresh();

        // Below the trophy, where the cards stand side by side.
        var trophy = look.Show(470);
        var show = new Line(isRow: true) { Width = Length.Fill, Height = Length.Fill, Children = { trophy, Facts() } };

        // Upright, the card is 690 high with the trophy beside the facts; wide, it is 1400 high
        // with the trophy above them, 1.3 times as large.
        Habits.Add(new WideForm(isWide =>
        {
            (Height, show.IsRow, show.Align) = (isWide ? 1400 : 690, !isWide, isWide ? Anchor.Center : Anchor.Left);
            (trophy.Scale, trophy.Margin) = (new(isWide ? 1.3f : 1), new Edges(0, isWide ? 60 : 0));
        }));

        Add(new Column
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Children =
            {
                show,
                Entry(),
                (lockBar = Lock()),
            },
        });

        // Time alone can open or end a tournament, so the door is looked at again without waiting
        // for a message.
        Habits.Add(new Repeating(Refresh, period: 0.1f));
        // Every card hears this message, and only one whose tournament is joined answers it.
        Listen(MessageType.OnOpenPopupDailyTournament, _ => OpenIfJoined());
    }

    public int tournamentId => config.id;

    public DaiLyTournamentState tournamentState => door.State;

    /// <summary>
    /// Without a player or a daily model an empty one stands in, made anew at each read, so readers
    /// need no null check and must not keep changes in it.
    /// </summary>
    private static PFDailyTournamentModel model => VNPlayersManager.PlayerMe?.TournamentModel.daily ?? new();

    private static UIManager UI => UIManager.Instance;

    /// <summary>
    /// Names only the first of the required ranks; whether the player meets the demand is for
    /// door.HasRank to say.
    /// </summary>
    private string RankWanted =>
        Terms.Translate("DAILY_TOUR_REQUIRE_RANK", QMUtils.GetRankNameLocalize(config.RequireRanks.FirstOrDefault()));

    /// <summary>
    /// Who has joined already is not shut out by the feature lock.
    /// </summary>
    private bool IsLocked => !door.IsJoined && !FeatureUnlockComponent.IsUnlocked(Feature);

    private bool IsWaiting => tournamentState == DaiLyTournamentState.REQUIREMENT_NOT_STARTED_YET;

    /// <summary>
    /// The &amp;&amp; binds before the ||: having joined is enough by itself, else he needs the
    /// rank, a tournament that has started and no other one running. With the rank but curId 3 it
    /// is false. Neither the fee nor the feature lock counts here.
    /// </summary>
    private bool LeadsIn => door.IsJoined || door.HasRank && !IsWaiting && model.curId < 1;

    /// <summary>
    /// Without a player the rank counts as 0.
    /// </summary>
    public void Refresh() => door = TournamentDoor.Of(config, model, VNPlayersManager.PlayerMe?.Rank ?? 0, GlobalTimer.timeServer);

    public void OnClick()
    {
        // The snapshot may be a moment old, and the choice below should rest on the present state.
        Refresh();

        // The order settles which reason he hears when several hold: without the rank, before the
        // start, he is told of the start. Only when no obstacle is left does it come to joining,
        // free in the state CAN_JOIN and otherwise after the question about the fee.
        if (door.IsJoined)
            OpenIfJoined();
        else if (IsLocked)
            lockBar.Shake();
        else if (IsWaiting)
            UI.AddFloatingText(Terms.Translate("TOURNAMENT_NOT_STARTED_YET"));
        else if (!door.HasRank)
            UI.AddFloatingText(RankWanted);
        else if (model.curId > 0)
            UI.AddFloatingText(Terms.Translate("FINISHED_OTHER_TOURNAMENT_FIRST", ScriptLocalization.NameOfTournament(model.curId)));
        else if (tournamentState == DaiLyTournamentState.CAN_JOIN)
            Join(fee: 0);
        else
            AskForFee(door.Fee);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        // LeadsIn leaves the feature lock out, so it is asked here; a locked card stays dull even
        // if all else is met.
        Box = LeadsIn && !IsLocked ? bright : dull;
    }

    private void AskForFee(int fee) => UI.ShowDialog(UIDialogName.PopupContinue, new PopupContinue.Param(
        Terms.Translate("UI_TOUR_ASK_SPEND_GEM_TITLE"),
        $"{Terms.Translate("UI_TOUR_ASK_SPEND_GEM_DES", config.FindTotalCrownReward())} {Terms.Translate("UI_TOUR_DEARER")}", fee,
        PopupContinue.ButtonType.CONFIRM, answer =>
        {
            // The fee is the one that the dialog showed, even if the door has changed since.
            // Closing the dialog comes here too, as another answer, and then nothing is joined.
            if (answer == PopupContinue.ButtonType.CONFIRM && Purse.Affords(PFConstants.GEM, fee))
                Join(fee);
        })
    {
        Showpiece = look.Trophy, btnConfirmText = Terms.Translate("UI_INVITE_JOIN"), EndsIn = () => timeLeft.Text,
    });

    /// <summary>
    /// The content of the answer is not read: OpenIfJoined takes a new snapshot and opens the run
    /// only if the player's model says by then that he is in.
    /// </summary>
    private void Join(int fee) =>
        VNNetClient.Ask<JoinDailyTournamentResponse>(new JoinDailyTournamentRequest(tournamentId, fee), _ => OpenIfJoined());

    private void OpenIfJoined()
    {
        Refresh();

        // The server's answer can arrive after the card is destroyed, and then no dialog should
        // spring up.
        if (door.IsJoined && !IsDestroyed)
            UI.ShowDialog(UIDialogName.PopupDailyTournament, new PopupDailyTournament.Param(config));
    }

    /// <summary>
    /// The time chip uses one Until for two meanings: while waiting it is worded as the start,
    /// otherwise as the end. It hides when there is none, so the 0 of timeLeft does not appear
    /// there.
    /// </summary>
    private Column Facts()
    {
        var words = Theme.On(Color, Theme.Strong with { Size = 38 });

        return new Column
        {
            Width = Length.Fill,
            Gap = 16,
            Align = Anchor.Center,
            Children =
            {
                new Label(ScriptLocalization.GetLocalizeWithName(config.name)) { Style = Theme.Title with { Size = 80 } },
                new Row
                {
                    Gap = 10,
                    Align = Anchor.Center,
                    Children =
                    {
                        new Image("ico_crown", 140),
                        new Label($"×{config.FindTotalCrownReward()}")
                        {
                            Style = Theme.On(Color, Theme.Number with { Size = 88, Outline = 4 }),
                        },
                    },
                },
                new Label(Terms.Translate("UI_TOUR_PRIZE", config.CrowRewards.Count)) { Style = words, Margin = new Edges(0, -30, 0, 0) },
                Steps(),
                new Chip(() => $"{Terms.Translate(IsWaiting ? "UI_STAR_IN" : "UI_END_IN")} {timeLeft.Text}", Theme.Quiet, Signs.Clock)
                {
                    Name = "Time", Height = 66, VisibleWhen = () => door.Until is not null,
                },
                new RunCounts(() => model) { VisibleWhen = () => door.IsJoined },
            },
        };
    }

    /// <summary>What each win brings. Those of his run turn green.</summary>
    private Row Steps()
    {
        var steps = new Row { Gap = 10, Margin = new Edges(0, 0, 0, 6) };

        foreach (var (index, crowns) in config.CrowRewards.Index())
        {
            var step = new Element { Width = 72, Height = 72, Align = Anchor.Center, BlocksPointer = false };

            step.Add(new Label($"+{crowns}") { Style = Theme.Strong with { Size = 34, Color = Theme.Gold } });
            // All cards read the same model, so wins count only on a joined card. With winCount 2
            // the steps 0 and 1 turn green and step 2 does not.
            step.Habits.Add(new Repeating(() => step.Box = door.IsJoined && index < model.winCount ? won : Theme.Pill, period: 0));
            steps.Add(step);
        }

        return steps;
    }

    /// <summary>
    /// Shares its condition with Entry, reversed, so one of the two shows at a time. The
    /// constructor keeps it in lockBar for OnClick to shake.
    /// </summary>
    private Row Lock() => new()
    {
        Name = "Lock", Width = Length.Fill, Height = 130, Gap = 20, Align = Anchor.Center, Box = shut, BlocksPointer = false,
        VisibleWhen = () => IsLocked,
        Children = { new Pictogram(Signs.Locked) { Style = letters }, FeatureUnlockComponent.UnlockAt(Feature, letters) },
    };

    /// <summary>The foot of the card. It is bright when a press leads in.</summary>
    private Row Entry()
    {
        // The parts choose themselves by the door. Lacking the rank shows the wanted rank and
        // hides any price. With the rank, a fee of 20 shows the price, worded as continuing if he
        // has joined; a fee of 0 shows the free entry before joining and the check mark after.
        var entry = new Row
        {
            Name = "Entry",
            Width = Length.Fill,
            Height = 130,
            Gap = 24,
            Align = Anchor.Center,
            BlocksPointer = false,
            VisibleWhen = () => !IsLocked,
            Children =
            {
                new Label(() => Terms.Translate(
                    !door.HasRank ? "DAILY_TOUR_REQUIRE" : door is { IsJoined: true, Fee: > 0 } ? "UI_CONTINUE" : "DAILY_TOUR_ENTRY_FEE"))
                {
                    Style = letters,
                },
                new RankingIcon(config.RequireRanks.FirstOrDefault(), 100) { VisibleWhen = () => !door.HasRank },
                new Label(RankWanted) { Style = letters, VisibleWhen = () => !door.HasRank },
                new PriceTag(PFConstants.GEM, () => door.Fee, letters) { VisibleWhen = () => door is { HasRank: true, Fee: > 0 } },
                new Chip(Terms.Translate("DAILY_TOUR_1_FREE_ENTRY"), Theme.Primary, Signs.Gift)
                {
                    Scale = new(1.3f), Margin = new Edges(44, 0),
                    VisibleWhen = () => door is { HasRank: true, Fee: < 1, IsJoined: false },
                },
                new Pictogram(Signs.Done)
                {
                    Name = "Checked", Style = letters with { Size = 72 }, VisibleWhen = () => door is { IsJoined: true, Fee: < 1 },
                },
            },
        };

        // The feature lock need not be asked here, as the bar is visible only without it.
        entry.Habits.Add(new Repeating(() => entry.Box = LeadsIn ? open : shut, period: 0));
        return entry;
    }
}
