using System.Net;
using Quellmark.Engine.Net;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed partial class VNNetClient
{
    private readonly Dictionary<MessageFromServerAPI, Func<IVNUMessageReceiver>> receivers = [];
    private IPEndPoint? pinged;
    private float currTimePing;

    // Chat, each frame read up to behind its kind
    public event Action<ByteReader>? OnReceivedPublicMessage;
    public event Action<ByteReader>? OnReceivedPrivateMessage;
    public event Action<ByteReader>? OnReceivedClanMessage;

    /// <summary>Whether the address of the last <see cref="PingPong"/> has answered in time.</summary>
    public event Action<bool>? OnReceivedPingPong;

    /// <summary>Seconds of game time.</summary>
    public float pingTimeout { get; set; } = 2;

    /// <summary>Tells the game server something. There is no receipt, and without a way to it the message is dropped.</summary>
    public void SendMessageNetwork(IVNUMessageSender message)
    {
        writer.Reset();
        writer.Put(IsConnectedServerAPI ? MessageHeader.OnPeerSendMessage : MessageHeader.OnUnconnectedMessage);
        writer.Put(message.GetId(SenderType.API));
        writer.Put(PlayFabId);
        message.Write(writer);
        SendToGameServer(Delivery.ReliableSequenced);
    }

    /// <summary>An id that has a receiver keeps it.</summary>
    public void AddMessageServerHandler<T>(MessageFromServerAPI id) where T : IVNUMessageReceiver, new() =>
        receivers.TryAdd(id, static () => new T());

    public void RemoveMessageServerHandler(MessageFromServerAPI id) => receivers.Remove(id);

    /// <summary>Asks whether anybody is at an address. One ping is out at a time.</summary>
    public void PingPong(IPEndPoint endPoint)
    {
        if (pinged is not null)
            return;

        (pinged, currTimePing) = (endPoint, 0);
        writer.Reset();
        writer.Put(MessageHeader.OnPingPong);
        Network?.SendUnconnected(endPoint, writer.Data);
    }

    private void AddPushes()
    {
    }

    private void ReceivePush()
    {
        var id = (MessageFromServerAPI)reader.GetInt();

        if (!receivers.TryGetValue(id, out var make))
        {
            World.Log.Error($"Could not found message handler for messageType = {id}");
            return;
        }

        try
        {
            IVNUMessageReceiver receiver = make();
            receiver.Read(reader);
            receiver.Process();
        }
        catch (Exception failure)
        {
            World.Log.Error($"Could not process message messageType = {id} {failure}");
        }
    }

    private void UpdatePing()
    {
        if (pinged is null)
            return;

        currTimePing += World.Clock.DeltaTime;

        if (currTimePing >= pingTimeout)
            EndPing(isReached: false);
    }

    private void EndPing(bool isReached)
    {
        pinged = null;
        OnReceivedPingPong?.Invoke(isReached);
    }
}
