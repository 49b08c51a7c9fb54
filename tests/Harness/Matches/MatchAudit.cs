using Quellmark.BattleServer;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>Looks into a battle server's books at every preparation and at the end, and notes what does not add up.</summary>
public sealed class MatchAudit
{
    // Beside what belongs to the pieces: a few shots that are still flying, the match's own plans, the seats' listeners.
    private const int Leeway = 40;
    private const int ListenersOfPiece = 3;

    private readonly World world;
    private int? listenersAtStart;
    private int standIns;

    public MatchAudit(World battleServer)
    {
        world = battleServer;

        world.Bus.Passing += message =>
        {
            if (message.Type != MessageType.OnClientBuyChessSuccess
                && message.Data is BuyChessInfo { pieceId: ChessPool.IO } or BuyAndPutChessInfo { pieceId: ChessPool.IO })
                standIns++;

            if (message.Type == MessageType.OnPreparePhase && message.Recipient == QMNetConst.MESSAGE_BATTLE_SERVER_FILTER)
                Faults.AddRange(AtPreparation().Select(fault => $"round {Match.round}: {fault}"));
        };
    }

    public List<string> Faults { get; } = [];

    private QMServerGameManager Match => field ??= world.Scene.Find<QMServerGameManager>()!;

    /// <summary>Call it when the battle server has quit after a whole match.</summary>
    public void CheckEnd(HostedMatch table)
    {
        var seats = Match.userManagers;

        if (seats.Count(seat => seat.playerHP > 0) != 1 || seats[0].playerHP < 1)
            Faults.Add($"the kings end with {string.Join(' ', Match.GetAllUserKingHPs)} hit points");

        // The log hears of each place when it is taken, the game server of all of them at the end.
        var logged = table.Posts
            .Where(post => post.Form!.ContainsKey("userPFIDs"))
            .Where(post => !post.Address.EndsWith(MatchLogRequest.URL_UPDATE_ROUND, StringComparison.Ordinal))
            .SelectMany(post => MatchLogJson.Read<int[]>(post.Form!["rank"]).Zip(MatchLogJson.Read<string[]>(post.Form["userPFIDs"])));

        if (!logged.Order().SequenceEqual(Match.GetAllUserIDs.Select((id, index) => (index + 1, id))))
            Faults.Add($"the match log has the places {string.Join(' ', logged)}");

        if (!table.GameServer.HasHeardEnd || !table.GameServer.Results[^1].listUserId!.SequenceEqual(Match.GetAllUserIDs))
            Faults.Add("the game server has not heard how the match ended");
    }

    private IEnumerable<string> AtPreparation()
    {
        var seats = Match.userManagers;
        var pool = seats[0].PoolData;
        var outside = seats.SelectMany(CopiesAt).AggregateBy(held => held.Id, 0, (sum, held) => sum + held.Copies).ToDictionary();

        int surplus = 0;

        foreach (var (id, level) in pool.LevelByChess)
        {
            int all = pool.GetChessCountByLevel(level), found = pool.CountOf(id) + outside.GetValueOrDefault(id);

            if (all > 0 && found < all)
                yield return $"there are {found} copies of unit {id}, not {all}";

            surplus += all > 0 ? Math.Max(0, found - all) : 0;
        }

        // A stand-in becomes a copy of the unit that it merges with.
        if (surplus > standIns)
            yield return $"there are {surplus} copies too many, and only {standIns} stand-ins were bought";

        foreach (var seat in seats.Where(seat => seat.playerGold < 0))
            yield return $"{seat.MessageFilter} has {seat.playerGold} gold";

        int pieces = seats.Sum(seat => seat.OwnPieces.Count);
        listenersAtStart ??= world.Bus.ListenerCount;

        (string What, int Count)[] piles =
        [
            ("objects", world.Scene.Roots.Count(thing => thing.Active) - pieces),
            ("routines", world.Routines.Count),
            ("actions of every frame", world.FrameActions.Count),
            ("listeners", world.Bus.ListenerCount - listenersAtStart.Value - ListenersOfPiece * pieces),
        ];

        foreach (var (what, count) in piles.Where(pile => pile.Count > Leeway))
            yield return $"{count} {what} have piled up";
    }

    /// <summary>Copies that still fight are counted in the merged piece that waits for them.</summary>
    private static IEnumerable<(int Id, int Copies)> CopiesAt(QMGameManager seat)
    {
        var merges = seat.UpgradeCharacterController.QueueRequest;

        var pieces = seat.OwnPieces.Except(merges.SelectMany(merge => merge.AIBeStacked))
            .Concat(merges.Select(merge => merge.ModelUpgade)).Concat(seat.Unplaced).Where(piece => piece.Exists());

        return [.. seat.roundInfo.drawChesses.Select(id => (id, 1)), .. pieces.Select(piece => (piece.Home.Id, piece.Copies))];
    }
}
