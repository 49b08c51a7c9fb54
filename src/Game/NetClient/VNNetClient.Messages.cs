/*
 * Sends messages to the game server, hands its pushes to receivers, and tests whether an address
 * answers. AddPushes fills a table of factories by message id; ReceivePush looks the id up, makes
 * a receiver and lets it read and process the rest of the frame. A ping starts in PingPong, is
 * timed by UpdatePing and ends in EndPing, which raises the event. What goes out is built in one
 * shared writer, so a frame must be sent before the next is begun.
 */
using System.Net;
using Quellmark.Engine.Net;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed partial class VNNetClient
{
    /// <summary>
    /// Holds factories and not receivers, so each push gets a fresh object and no fields left over
    /// from the push before.
    /// </summary>
    private readonly Dictionary<MessageFromServerAPI, Func<IVNUMessageReceiver>> receivers = [];
    /// <summary>
    /// The address of the ping that is out; null means that a new one may start.
    /// </summary>
    private IPEndPoint? pinged;
    /// <summary>
    /// Game time since the ping began, set back to 0 by each new one.
    /// </summary>
    private float currTimePing;

    /// <summary>Whether the address of the last <see cref="PingPong"/> has answered in time.</summary>
    public event Action<bool>? OnReceivedPingPong;

    /// <summary>Seconds of game time.</summary>
    public float pingTimeout { get; set; } = 2;

    /// <summary>Tells the game server something. There is no receipt, and without a way to it the message is dropped.</summary>
    public void SendMessageNetwork(IVNUMessageSender message)
    {
        writer.Reset();
        // The kind depends on the link, but what follows is the same either way: message id,
        // player id, then the message's own fields.
        writer.Put(IsConnectedServerAPI ? MessageHeader.OnPeerSendMessage : MessageHeader.OnUnconnectedMessage);
        writer.Put(message.GetId(SenderType.API));
        writer.Put(PlayFabId);
        message.Write(writer);
        SendToGameServer(Delivery.ReliableOrdered);
    }

    /// <summary>An id that has a receiver keeps it.</summary>
    public void AddMessageServerHandler<T>(MessageFromServerAPI id) where T : IVNUMessageReceiver, new() =>
        receivers.TryAdd(id, static () => new T());

    /// <summary>Asks whether anybody is at an address. One ping is out at a time.</summary>
    public void PingPong(IPEndPoint endPoint)
    {
        // A call during a ping is dropped, and its address gets no event of its own.
        if (pinged is not null)
            return;

        (pinged, currTimePing) = (endPoint, 0);
        writer.Reset();
        writer.Put(MessageHeader.OnPingPong);
        // Without a Network nothing goes out, yet the ping still counts as begun, so it runs into
        // the time limit and is reported as not reached.
        Network?.SendUnconnected(endPoint, writer.Data);
    }

    /// <summary>
    /// Must run before the first push is read, since ReceivePush drops an id that is not in the
    /// table. To support a new push, add its line here. Running it again changes nothing, because
    /// an id that is present keeps its receiver.
    /// </summary>
    private void AddPushes()
    {
        AddMessageServerHandler<MS_SyncVirtualCurrency>(MessageFromServerAPI.SYNC_VIRTUAL_CURRENCY);
        AddMessageServerHandler<MS_BattleReward>(MessageFromServerAPI.UPDATE_BATTLE_REWARD);
        AddMessageServerHandler<MS_NotiUpdateCommonData>(MessageFromServerAPI.UPDATE_COMMON_DATA);
        AddMessageServerHandler<MS_NotiUpdateLeaderboard>(MessageFromServerAPI.UPDATE_LEADERBOARD);
        AddMessageServerHandler<MS_NotiUpdateInventory>(MessageFromServerAPI.NOTI_UPDATE_INVENTORY);
        AddMessageServerHandler<MS_NotiUpdateOnlineReward>(MessageFromServerAPI.NOTI_UPDATE_ONLINE_REWARD);
        AddMessageServerHandler<MS_MatchmakingUserAction>(MessageFromServerAPI.MATCHMAKING_USER_ACTION);
        AddMessageServerHandler<MS_MatchmakingPartyMessage>(MessageFromServerAPI.MATCHMAKING_PARTY_MESSAGE);
        AddMessageServerHandler<MS_UpdateUserData>(MessageFromServerAPI.UPDATE_USER_DATA);
        AddMessageServerHandler<MS_UserEnterRoom>(MessageFromServerAPI.USER_ENTER_ROOM);
        AddMessageServerHandler<MS_UserExitRoom>(MessageFromServerAPI.USER_EXIT_ROOM);
        AddMessageServerHandler<MS_UserJoinRoomInvitation>(MessageFromServerAPI.USER_JOIN_ROOM_INVITATION);
        AddMessageServerHandler<MS_Invitation>(MessageFromServerAPI.INVITATION_RECEIVE);
        AddMessageServerHandler<MS_ReplyInvitation>(MessageFromServerAPI.INVITATION_REPLY);
        AddMessageServerHandler<MS_MemberJoinedClan>(MessageFromServerAPI.MEMBER_JOINED_CLAN);
        AddMessageServerHandler<MS_MemberLeftClan>(MessageFromServerAPI.MEMBER_LEFT_CLAN);
        AddMessageServerHandler<MS_MemberPromoted>(MessageFromServerAPI.MEMBER_PROMOTED);
        AddMessageServerHandler<MS_MemberDemoted>(MessageFromServerAPI.MEMBER_DEMOTED);
        AddMessageServerHandler<MS_ChangedClanSetting>(MessageFromServerAPI.CHANGED_CLAN_SETTING);
        AddMessageServerHandler<MS_NewApplicant>(MessageFromServerAPI.NEW_APPLICANT);
        AddMessageServerHandler<MS_Notification>(MessageFromServerAPI.GLOBAL_NOTIFICATION);
        AddMessageServerHandler<MS_ResetSeason>(MessageFromServerAPI.RESET_SEASON);
        AddMessageServerHandler<MS_DailyReset>(MessageFromServerAPI.DAILY_RESET);
        AddMessageServerHandler<MS_ResetAdsReduceChestTime>(MessageFromServerAPI.ADS_RESET_TIME_CHEST);
        AddMessageServerHandler<MS_BattleServerConnectionInfo>(MessageFromServerAPI.BATTLE_SERVER_CONNECTION_INFO);
        AddMessageServerHandler<MS_BattleUserQuitMatchResult>(MessageFromServerAPI.BATTLE_USER_QUIT_MATCH);
    }

    private void ReceivePush()
    {
        // The cast accepts any number, so an id this client does not know gets as far as the
        // lookup and is logged there.
        var id = (MessageFromServerAPI)reader.GetInt();

        if (!receivers.TryGetValue(id, out var make))
        {
            World.Log.Error($"Could not found message handler for messageType = {id}");
            return;
        }

        // A push that cannot be read or processed is logged and given up, so its exception does
        // not reach the caller. What Process had changed before it failed stays changed.
        try
        {
            IVNUMessageReceiver receiver = make();
            // Process works on what Read has taken from the frame, so the order matters.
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

        // Adds the time of one frame, so this must be called once per frame. With a limit of 2 and
        // frames of 0.5 seconds, the fourth call ends the ping.
        currTimePing += World.Clock.DeltaTime;

        if (currTimePing >= pingTimeout)
            EndPing(isReached: false);
    }

    private void EndPing(bool isReached)
    {
        // Cleared before the event, so that a handler can start the next ping at once; the other
        // way round, PingPong would turn it away.
        pinged = null;
        OnReceivedPingPong?.Invoke(isReached);
    }
}
