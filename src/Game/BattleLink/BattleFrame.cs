using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// One message of the battle link: two bytes that say which way it goes, four for its id, and its body. It has no length
/// of its own; the transport keeps messages apart.
/// </summary>
public static class BattleFrame
{
    /// <summary>Leaves the frame of a message in the writer, in place of what was there.</summary>
    /// <param name="from">BATTLE_CLIENT for a player, BATTLE_SERVER for the host of the match.</param>
    public static void Write(ByteWriter writer, IVNUMessageSender message, SenderType from)
    {
        writer.Reset();
        writer.Put(from == SenderType.BATTLE_CLIENT ? MessageHeader.OnPeerSendMessage : MessageHeader.OnServerEmit);
        writer.Put(message.GetId(from));
        message.Write(writer);
    }
}

/// <summary>A battle message that says everything by its id.</summary>
public abstract class SignalSender : VNUBaseMessageSender
{
    protected SignalSender(MessageFromBattleClient id) : base(id) { }

    protected SignalSender(MessageFromBattleServer id) : base(id) { }

    public sealed override void Write(ByteWriter writer) { }
}

/// <summary>A battle message whose body is one record.</summary>
public abstract class RecordSender<T> : VNUBaseMessageSender where T : IRecord
{
    protected RecordSender(MessageFromBattleClient id, T packet) : base(id) => this.packet = packet;

    protected RecordSender(MessageFromBattleServer id, T packet) : base(id) => this.packet = packet;

    public T packet { get; }

    public sealed override void Write(ByteWriter writer) => packet.Serialize(writer);
}
