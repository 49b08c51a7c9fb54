using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public interface IVNUMessageSender
{
    /// <summary>The id that the message has on a link.</summary>
    int GetId(SenderType senderType);

    /// <summary>Folds a newer message of the same kind into this one.</summary>
    void Merge(IVNUMessageSender newer);

    /// <summary>Writes the body alone.</summary>
    void Write(ByteWriter writer);
}

/// <summary>A message that wants no answer, on either link. It is made with the id of the link for which it is meant.</summary>
public abstract class VNUBaseMessageSender : IVNUMessageSender
{
    protected VNUBaseMessageSender(MessageToServer id) => MessageType = id;

    protected VNUBaseMessageSender(MessageFromBattleClient id) => MessageBattleClientType = id;

    protected VNUBaseMessageSender(MessageFromBattleServer id) => MessageBattleServerType = id;

    public MessageToServer MessageType { get; }

    public MessageFromBattleClient MessageBattleClientType { get; }

    public MessageFromBattleServer MessageBattleServerType { get; }

    public int GetId(SenderType senderType) => senderType switch
    {
        SenderType.BATTLE_CLIENT => (int)MessageBattleClientType,
        SenderType.BATTLE_SERVER => (int)MessageBattleServerType,
        _ => (int)MessageType,
    };

    public virtual void Merge(IVNUMessageSender newer) { }

    public abstract void Write(ByteWriter writer);
}
