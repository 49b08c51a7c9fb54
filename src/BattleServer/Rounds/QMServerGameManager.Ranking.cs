using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// The order of the seats, and their numbers in that order.
public partial class QMServerGameManager
{
    private readonly List<QMGameManager> ranking = [];

    // How many at the ranking's end have fallen. Their places are final: rewards are paid by them at once.
    private int fallen;

    /// <summary>The seats, the first place first. The order changes with every result, so find a seat by its id.</summary>
    public IReadOnlyList<QMGameManager> userManagers => ranking;

    public string[] GetAllUserIDs => Column(seat => seat.MessageFilter);

    public short[] GetAllUserKingHPs => Column(seat => (short)seat.playerHP);

    public ushort[] GetAllUserLevels => Column(seat => (ushort)seat.playerLevel);

    public BattleResult[] GetAllResults => Column(seat => seat.currBattleResult);

    public int[] GetAllUserStreaks => Column(seat => seat.winStreak >= 1 ? seat.winStreak : -seat.loseStreak);

    public BattleRoundResultPacket RoundResult() => new()
    {
        userPFIDs = GetAllUserIDs,
        kingHPs = GetAllUserKingHPs,
        levels = GetAllUserLevels,
        ranks = new ushort[ranking.Count],
        battleResult = GetAllResults,
        matchLength = matchLength,
        streaks = GetAllUserStreaks,
    };

    /// <summary>Seats that are equal in everything keep their order.</summary>
    private void SortPlayerRanking()
    {
        var standing = ranking.SkipLast(fallen)
            .OrderByDescending(seat => (seat.playerHP, seat.round, seat.lastEndTime, seat.winCount, seat.killCount)).ToList();

        ranking.RemoveRange(0, standing.Count);
        ranking.InsertRange(0, standing);
        fallen = ranking.Count(seat => seat.playerHP < 1);
    }

    private T[] Column<T>(Func<QMGameManager, T> value) => [.. ranking.Select(value)];
}
