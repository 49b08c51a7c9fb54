using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>How a server has let go of the player. It holds until the game server lets him in again.</summary>
/// <param name="Why">The term of its reason; none when it has not said so.</param>
public sealed record Farewell(string? Why = null)
{
    /// <summary>What he plays has ended, or goes on in another window.</summary>
    public bool EndsMatch { get; private init; }

    /// <summary>To call again would throw out whoever has come in his place, or would be in vain.</summary>
    public bool NeedsLogin { get; private init; }

    /// <summary>Nobody calls again until he has read it, unless a match needs the game server, which is then called behind it.</summary>
    public bool IsUnread { get; init; }

    /// <summary>None for a server that hangs up without a word.</summary>
    public static Farewell? Read(ReadOnlySpan<byte> words) => (words.IsEmpty ? default : words[0]) switch
    {
        QMNetConst.CameFromElsewhere => new("UI_ACCOUNT_ELSEWHERE") { EndsMatch = true, NeedsLogin = true },
        QMNetConst.TicketHasEnded => new("UI_LOGIN_ENDED") { EndsMatch = true, NeedsLogin = true },
        QMNetConst.ServerHasClosed => new("UI_SERVER_CLOSED") { EndsMatch = true },
        QMNetConst.ServerCannotStore => new("UI_SERVER_DISK_FULL"),
        _ => null,
    };
}
