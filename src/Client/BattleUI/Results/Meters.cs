using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>One line of the result: a badge, what it stands for, what the match has changed, and a bar.</summary>
public abstract class Meter : Row
{
    protected Meter(string name) => (Name, Width, Gap, Align) = (name, Length.Fill, 26, Anchor.Left);

    protected Label Change { get; } = new() { Name = nameof(Change), Style = Theme.Number };

    protected void Build(Element badge, Label title, Bar bar, Label onBar, params Element[] marks)
    {
        (title.Style, title.Width) = (Theme.Heading with { Size = 48 }, Length.Fill);
        (bar.Height, onBar.Style) = (46, Theme.Strong with { Size = 34, Drop = 0 });
        bar.Add(onBar);

        var above = new Row { Width = Length.Fill, Gap = Theme.Gap, Align = Anchor.Left };
        Array.ForEach([title, .. marks, Change], above.Add);
        Add(badge);
        Add(new Column { Width = Length.Fill, Gap = 4, Children = { above, bar } });
    }
}

/// <summary>The account's level. It is told the experience of all time, and finds level and bar from that.</summary>
public sealed class LevelMeter : Meter
{
    private readonly Element badge;
    private int level, lastLevel, exp, gained;

    // It may come on top of the match's experience while that is still being counted.
    private int bonusExp;

    public LevelMeter() : base("UserLevel")
    {
        Change.Color = Theme.Good;
        Build(
            badge = new LevelBadge(() => level, size: 124),
            new Label(() => Terms.Translate("UI_ACCOUNT_LEVEL", level)),
            new Bar(() => (float)Inside / Needed, Theme.Calm),
            new Label(() => $"{Inside}/{Needed}") { Name = "Exp" });
    }

    private ConfigAccountLevelRecord? Record => QMConfigManager.Tables.configAccountLevel.GetConfigByLevel(level);

    private int Needed => Math.Max(1, Record?.xpRequire ?? 0);

    private int Inside => Math.Clamp(exp + bonusExp - (Record?.cumXP ?? 0) + Needed, 0, Needed);

    /// <summary>Shows how it stood before the match.</summary>
    public void Begin(BattleRewardData reward)
    {
        (level, lastLevel) = (Math.Max(1, reward.level - reward.levelBalanceChanged), reward.level);
        (exp, bonusExp, gained) = (Math.Max(0, reward.newExp - reward.expBoosterReward - reward.expBalanceChanged), 0, 0);
        Gain(reward.expBalanceChanged);
    }

    public int Exp
    {
        get => exp;
        set
        {
            for (exp = value; level < lastLevel && exp + bonusExp >= Record?.cumXP; level++)
                badge.Punch();
        }
    }

    /// <summary>Adds to what is said to be won.</summary>
    public void Gain(int more)
    {
        if (gained > 0)
            Change.Punch();

        gained += more;
        (Change.Text, Change.Visible) = ($"(+{gained})", gained > 0);
    }

    public void AddBonus(AdsBattleRewardPacket bonus)
    {
        (bonusExp, lastLevel) = (bonus.expReward, bonus.userLevel);
        Exp = exp;
        Gain(bonus.expReward);
    }
}

/// <summary>The league. It is told the rank points, and its badge follows them from the old rank to the new one.</summary>
public sealed class RankMeter : Meter
{
    private readonly RankingIcon leageIcon;
    private BattleRewardData reward = new();
    private int rank, points;

    public RankMeter() : base("UserRank") => Build(
        leageIcon = new RankingIcon(() => rank, size: 124),
        new Label(() => QMUtils.GetRankNameLocalize(rank)),
        new Bar(Filled, Theme.Primary),
        new Label(() => $"{points:N0}") { Name = "Points" },
        new Label(() => Terms.Translate("UI_RESULT_NEXT_LEAGUE", $"{League?.promotionPoint:N0}"))
        {
            Name = "Goal", Style = Theme.Small,
            VisibleWhen = () => QMConfigManager.Tables.configLeagueMatch.GetConfigByRank(rank + 1) is not null,
        },
        new Pictogram(Signs.Shield)
        {
            Name = "Protected", Style = Theme.Strong, Color = Theme.Gold, VisibleWhen = () => reward.isVipReduceElo,
        });

    public int Points
    {
        get => points;
        set
        {
            int before = rank;
            points = value;

            while (rank < reward.newRank && points >= League?.promotionPoint)
                rank++;

            while (rank > reward.newRank && points < League?.demotionPoint)
                rank--;

            // The server's word holds, whatever the table says.
            if (points == reward.newRankPoint)
                rank = reward.newRank;

            if (rank != before)
                leageIcon.Punch();
        }
    }

    private ConfigLeagueMatchRecord? League => QMConfigManager.Tables.configLeagueMatch.GetConfigByRank(rank);

    /// <summary>Shows how it stood before the match.</summary>
    public void Begin(BattleRewardData reward)
    {
        int change = reward.rankPointBalanceChanged;
        (this.reward, rank, points) = (reward, reward.newRank - reward.rankBalanceChanged, Math.Max(0, reward.newRankPoint - change));
        (Change.Text, Change.Color) = ($"{change:+0;-0}", change < 0 ? Theme.Bad : Theme.Good);
        Change.Visible = change != 0;

        if (League is null)
            World.Current.Log.Error($"Cannot GetConfigByRank = {rank}");
    }

    // Who rises begins each bar where the rank begins; everybody else sees how far he is from falling.
    private float Filled()
    {
        if (League is not { } league)
            return 0;

        int bottom = reward.rankBalanceChanged > 0
            ? QMConfigManager.Tables.configLeagueMatch.GetConfigByRank(rank - 1)?.promotionPoint ?? 0
            : league.demotionPoint;
        return (float)(points - bottom) / Math.Max(1, league.promotionPoint - bottom);
    }
}
