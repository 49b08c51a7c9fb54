namespace Quellmark.Game.BattleLink;

/// <summary>What a player's account brings to the table.</summary>
/// <param name="pfID">The player's id; for a bot, its id in the list of bots.</param>
public sealed record UserBattleAccountData(string pfID)
{
    public int kingId { get; init; }

    public int arenaId { get; init; }

    public int avatarId { get; init; }

    public int frameId { get; init; }

    /// <summary>The Ultimates that the player owns, each with its chance to be drawn.</summary>
    public IReadOnlyDictionary<int, int>? ssrPieces { get; init; }

    public int level { get; init; } = 1;

    public int rank { get; init; }

    public override string ToString() => $"User {pfID}, level={level}, rank={rank}";
}
