using Quellmark.Game.Wire;

namespace Quellmark.LocalServices.Matches;

/// <summary>Players who have asked for a match together, and wait and leave together. Somebody alone is a group of one.</summary>
internal sealed record Group(IReadOnlyList<string> Players, bool IsParty);

/// <summary>The people of one match, from the first who waits for it. Its id is that of the session and later of the match.</summary>
/// <param name="tournamentId">0 for an ordinary match.</param>
internal sealed class Table(int id, int tournamentId, double openedAt)
{
    public int Id => id;

    public int TournamentId => tournamentId;

    /// <summary>In the seconds of the world's clock.</summary>
    public double OpenedAt => openedAt;

    /// <summary>When one of those who have come alone was last known to be silent.</summary>
    public double SilentAt { get; set; } = double.NegativeInfinity;

    public List<Group> Groups { get; } = [];

    public List<string> Players => [.. Groups.SelectMany(group => group.Players)];

    public Group? GroupOf(string playerId) => Groups.Find(group => group.Players.Contains(playerId));

    public BattleMode ModeOf(string playerId) =>
        tournamentId > 0 ? BattleMode.DAILY_TOURNAMENT
        : GroupOf(playerId) is { IsParty: true, Players.Count: > 1 } ? BattleMode.PLAY_WITH_FRIEND
        : BattleMode.NORMAL;

    public MatchmakingPacket Describe(double now) =>
        new() { sessionId = id, timeCount = (int)(now - openedAt), listUserIdJoined = Players };
}
