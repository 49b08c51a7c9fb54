using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>All players of one match, the best first. Its parameter is an id of the log; none means the match just played.</summary>
public sealed class ResultStatisticsUI : UIDialog
{
    private const float SecondsForBattleServer = 0.5f;

    // All eight are seen at once: below each other, or in a wide window two by two and as large as there is room.
    private static readonly Vector2 upright = new(1020, 1890), wide = new(1970, 1070);

    private Element holder = null!;
    private ListView<BattleLogPacket> content = null!;
    private MatchInfoPacket? curMatchInfoPacket;

    private static ExternalHttpClient Log => ExternalHttpClient.Instance;

    private int Seconds => Math.Max(0, curMatchInfoPacket?.duration ?? 0);

    protected override void Init()
    {
        (Box, BlocksPointer) = (Theme.Ground, false);
        content = new(log => new StatisticInfoComp(log), Terms.Translate("UI_STATISTICS_EMPTY")) { Rows = { Gap = 10 } };
        var matchTime = new Chip(() => $"{Seconds / 60:00}:{Seconds % 60:00}", Theme.Quiet, Signs.Clock)
        {
            Name = "MatchTime", At = Anchor.Center,
        };

        var frame = new DialogFrame(Terms.Translate("UI_STATISTICS"), matchTime, content)
        {
            IsTall = true, Width = Length.Fill, Height = Length.Fill, Closed = CloseDialog, Content = { Gap = 0 },
        };
        Add(holder = new Element { At = Anchor.Center, Children = { frame } });
    }

    protected override void Update(float seconds)
    {
        var room = Canvas!.Size * 0.94f / wide;
        bool isWide = room.X >= 1;
        var size = isWide ? wide : upright;
        (holder.Width, holder.Height, holder.Scale) = (size.X, size.Y, new(isWide ? MathF.Min(room.X, room.Y) : 1));
        content.Rows.Columns = isWide ? 2 : 1;
    }

    protected override void Shown()
    {
        curMatchInfoPacket = null;
        content.ShowLoading();
        Load();
    }

    private void Load()
    {
        if (Parameter is not string matchId)
            StartRoutine(LoadFromBattleServer());
        else if (VNPlayersManager.MatchInfoModels.TryGetValue(matchId, out var known))
            Setup(known);
        else
            Log.FetchMatchInfo(matchId, Answer(match => Keep(matchId, match)));
    }

    // The battle server answers first, but only the log knows which places are final and what they are worth.
    private IEnumerator<Wait> LoadFromBattleServer()
    {
        if (Log.latestMatchInfo is null)
            yield return Wait.RealSeconds(SecondsForBattleServer);

        if (Log.latestMatchInfo is not { } live)
        {
            Log.FetchNewestMatchInfo(VNPlayersManager.PlayerMe?.Id ?? "", Answer(Setup));
            yield break;
        }

        Setup(live);

        if (live.logs is [{ matchInfoID: { Length: > 0 } matchId }, ..])
            Log.FetchMatchInfo(matchId, Answer(FillReward));
    }

    private Action<MatchInfoPacket?> Answer(Action<MatchInfoPacket> use) => WhileOpen<MatchInfoPacket?>(match =>
    {
        if (match is not null)
        {
            use(match);
            return;
        }

        UIManager.Instance.AddFloatingText("Match expired!");

        if (curMatchInfoPacket is null)
            content.ShowFailed(Load);
    });

    private static IEnumerable<BattleLogPacket> RowsOf(MatchInfoPacket? match) => (match?.logs ?? []).OfType<BattleLogPacket>();

    private void Keep(string matchId, MatchInfoPacket match)
    {
        Setup(match);

        if (!RowsOf(match).Any(row => row.running))
            VNPlayersManager.MatchInfoModels[matchId] = match;
    }

    private void FillReward(MatchInfoPacket match)
    {
        // The whole row: rounds, wins and army of the moment in which the player fell say nothing of those who went on.
        var told = RowsOf(match).ToList();
        match.logs = [.. told, .. RowsOf(curMatchInfoPacket).ExceptBy(told.Select(row => row.playfabID), row => row.playfabID)];
        match.duration = Math.Max(match.duration, curMatchInfoPacket!.duration);
        Setup(match);
    }

    private void Setup(MatchInfoPacket match)
    {
        curMatchInfoPacket = match;
        content.Show(RowsOf(match).OrderBy(row => row.rank));
    }
}

/// <summary>One player in the statistics of a match.</summary>
public sealed class StatisticInfoComp : MatchRow
{
    public StatisticInfoComp(BattleLogPacket log) : base(log) =>
        (Name, IsMarked) = ("Player", IsOwn(log));
}
