using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// What one end of a connection has said and heard. Nothing on it gets lost or overtakes, so both ends can count: behind every message
/// stands how many of the other end's its sender had heard. Programs that do not count never look behind a message.
/// </summary>
public sealed class LinkCount
{
    public int Sent { get; private set; }

    public int Heard { get; set; }

    /// <summary>Ends a message that is about to leave.</summary>
    public void Sign(ByteWriter message)
    {
        message.Put(Heard);
        Sent++;
    }

    /// <summary>How many messages of this end the other one knew of when it wrote the one that has just been read.</summary>
    public static int ReadSignature(ByteReader message) => message.Left >= sizeof(int) ? message.GetInt() : int.MaxValue;
}
