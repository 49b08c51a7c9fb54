/*
 * Lists the season's rewards league by league, below a banner with the player's own league. Init
 * builds the frame once; Shown fills the list each time and, after a short wait, glides to the
 * player's row. Each UIInfoRankingReward builds itself from two config tables, one for the points
 * of the league and one for its gifts. List and rows are tied together by the row name, "Rank" and
 * the number.
 */
using System.Globalization;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>What each league gives when the season ends, the highest first. It opens at the player's own.</summary>
public sealed class PopupLeaguesReward : UIDialog
{
    private ListView<int> list = null!;

    /// <summary>
    /// Falls back to rank 0 when no player is loaded, so the lowest row is then the marked one.
    /// </summary>
    private static int OwnRank => VNPlayersManager.PlayerMe?.Rank ?? 0;

    protected override void Init()
    {
        list = new ListView<int>(
            rank => new UIInfoRankingReward(rank) { IsMarked = rank == OwnRank }, Terms.Translate("UI_LEAGUE_REWARDS_EMPTY"));

        (list.Rows.Gap, list.Rows.GrowsFrom) = (14, 900);

        var own = new Row
        {
            Width = Length.Fill,
            Box = Theme.Banner,
            Clips = true,
            Padding = new Edges(40, 24),
            Gap = 40,
            Align = Anchor.Left,
            Children =
            {
                new Element { Children = { new Sunburst(Theme.Gold, 350), new RankingIcon(() => OwnRank, 250) } },
                new Column
                {
                    Width = Length.Fill,
                    Gap = 8,
                    Children =
                    {
                        new Label(() => QMUtils.GetRankNameLocalize(OwnRank)) { Style = Theme.Title with { Size = 76 } },
                        new Label(Terms.Translate("UI_LEAGUE_REWARDS_HELP")) { Style = Theme.Text, Width = Length.Fill, Wraps = true },
                    },
                },
            },
        };

        Add(new DialogFrame(Terms.Translate("UI_LEAGUE_REWARDS"), own, list) { IsTall = true, Left = 0, Closed = CloseDialog });
    }

    protected override void Shown()
    {
        // Ranks are counted, not read from the records: ten records give 9 down to 0. The ids in
        // the table must therefore run from 0 without gaps.
        list.Show(Enumerable.Range(0, QMConfigManager.Tables.configLeaguesReward.Records.Count).Reverse());
        StartRoutine(Wait.Seconds(0.4f).Then(GlideToOwn));
    }

    private void GlideToOwn()
    {
        // Finds the row by the Name that its constructor sets, so both must keep the same form.
        // Without such a row the list stays where it is.
        if (list.Rows.Find($"Rank{OwnRank}") is { } own)
            list.Scroll.Show(own);
    }
}

/// <summary>One league: the points that it takes, where its players begin the next season, and what they get.</summary>
public sealed class UIInfoRankingReward : ListRow
{
    private const float RewardSize = 124;

    public UIInfoRankingReward(int rank) : base(new RankingIcon(rank, 120))
    {
        Name = $"Rank{rank}";
        // A league without a range gives an empty text, which hides the points label below.
        // Grouped leaves a piece that is not a number as it stands.
        string range = Grouped(QMConfigManager.Tables.configLeagueMatch.GetConfigByRank(rank)?.rankPointRange ?? "");

        var caption = Caption(
            new Label(QMUtils.GetRankNameLocalize(rank)),
            new Label(Terms.Translate("UI_LEAGUE_POINTS", range)) { Visible = range.Length > 0 });

        Line.Add(caption);

        // Without a gift record the row still shows the league's name and points, but no reset
        // line and no rewards.
        if (QMConfigManager.Tables.configLeaguesReward.GetConfigById(rank) is not { } gift)
            return;

        caption.Add(new Label(Terms.Translate("UI_LEAGUE_RESET", $"{gift.SeasonReset:N0}"))
        {
            Style = Theme.Small, Color = Theme.Faint, Wraps = true,
        });

        (string Currency, int Amount)[] heaps = [(PFConstants.CROWN, gift.CrownReward), (PFConstants.GEM, gift.GemReward)];
        // Amounts of zero are left out, so a league that gives only crowns shows a single heap.
        var given = heaps.Where(heap => heap.Amount > 0).Select(heap => new Reward(heap.Currency, "", $"{heap.Amount}"));
        var rewards = new RewardRow(given, RewardSize);
        Line.Add(rewards);

        // Frame 0 is a real frame; only a negative id means none.
        if (gift.IdFrameReward >= 0)
            rewards.AddFrame(gift.IdFrameReward, RewardSize);

        // Asked last, when currencies and frame have both had their turn, so the words appear only
        // if neither gave anything.
        if (rewards.Children.Count == 0)
            rewards.Add(new Label(Terms.Translate("UI_LEAGUE_NO_GIFT")) { Style = Theme.Text, Color = Theme.Cream });
    }

    /// <summary>As points are written everywhere else: "2,325–2,599".</summary>
    private static string Grouped(string range) => string.Join('–', range.Split('-').Select(
        points => int.TryParse(points, CultureInfo.InvariantCulture, out int number) ? $"{number:N0}" : points));
}
