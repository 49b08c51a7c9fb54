using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// How many messages one end of a connection has sent and heard. None gets lost or overtakes another, so both ends count alike, and each
/// message ends with the number that its sender had heard until then. Programs that do not count never read so far.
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
