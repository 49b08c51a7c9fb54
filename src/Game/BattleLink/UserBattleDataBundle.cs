using System.Net;
using Quellmark.Engine.Net;
using Quellmark.Game.Match;

namespace Quellmark.Game.BattleLink;

/// <summary>A seat as the battle server knows it: who sits there, and how to reach them.</summary>
public sealed class UserBattleDataBundle(UserBattleAccountData account)
{
    /// <summary>None for a bot, before the player has connected and after he has left. A peer that was lost stays here.</summary>
    public Peer? peer;

    public IPEndPoint? endPoint;
    public UserBattleAccountData account = account;

    /// <summary>None until the match begins.</summary>
    public QMGameManager? gameManager;

    public bool isBot;
    public bool isQuited;

    public bool IsConnected => peer is { IsConnected: true };
}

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
