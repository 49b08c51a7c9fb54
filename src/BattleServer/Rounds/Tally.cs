using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>How the seats have fared against each other's boards. A draw counts as not won.</summary>
public sealed class Tally
{
    private readonly List<(string Seat, string Opponent, bool IsWon)> fights = [];

    public void Add(string seat, string opponent, BattleResult result) => fights.Add((seat, opponent, result == BattleResult.WIN));

    /// <summary>Forgets a seat's latest fight.</summary>
    public void Retract(string seat) => fights.RemoveAt(fights.FindLastIndex(fight => fight.Seat == seat));

    public (int Won, int NotWon) Between(string seat, string opponent) =>
        Count(fights.FindAll(fight => fight.Seat == seat && fight.Opponent == opponent));

    public (int Won, int NotWon) Of(string seat) => Count(fights.FindAll(fight => fight.Seat == seat));

    private static (int Won, int NotWon) Count(List<(string Seat, string Opponent, bool IsWon)> some) =>
        (some.Count(fight => fight.IsWon), some.Count(fight => !fight.IsWon));
}
