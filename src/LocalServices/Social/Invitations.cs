/*
 * Carries an invitation from a party member to a friend and the answer back. Send checks the
 * request, remembers it in the open list and puts the friend on the room's Invited set, which
 * Rooms.Admit asks for. Reply finds the entry again, lets Rooms.Admit decide, and tells the
 * inviter how it ended. Open invitations live only in memory.
 */
using Quellmark.Engine;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.GameServer;

namespace Quellmark.LocalServices.Social;

/// <summary>Members of a party ask their friends in. Nobody else can put anything on a player's screen this way.</summary>
internal sealed class Invitations
{
    /// <summary>Seconds.</summary>
    private const float Life = 60;

    private readonly Services services;
    private readonly Rooms rooms;
    private readonly RateLimit<(string, string)> rate;
    private readonly List<Invitation> open = [];
    private int lastId;

    public Invitations(Services services, Rooms rooms)
    {
        (this.services, this.rooms) = (services, rooms);
        // Counted for each pair of inviter and invitee: at 0.2 a second, one more every five
        // seconds. Asking one friend doesn't use up the allowance for another.
        rate = new(services.World.Clock, perSecond: 0.2, burst: 3);

        services.Link.Requests.On(MessageToServer.SEND_INVITATION, Send);
        services.Link.Requests.On(MessageToServer.REPLY_INVITATION, Reply);
    }

    private double Now => services.World.Clock.Seconds;

    private void Send(Call call)
    {
        var request = call.Body.Deserialize<InvitationRequestPacket>();
        string invitee = request.inviteeId ?? "";

        // A missing or unreadable room number ends here like a room that the sender is not in,
        // without an answer.
        if (!int.TryParse(request.parameters?.GetValueOrDefault(InvitationParams.ROOM_ID_TO_JOIN), out int roomId)
            || rooms.Find(roomId, call.PlayerId) is not { } room
            || !services.Friends.AreFriends(call.PlayerId, invitee)
            || !rate.Allows((call.PlayerId, invitee)))
            return;

        // Expired entries are cleared only when somebody sends, so Reply has to compare Ends
        // itself. One sent at second 100 counts until just before 160.
        open.RemoveAll(invitation => invitation.Ends <= Now);
        open.Add(new Invitation(++lastId, room, call.PlayerId, invitee, Now + Life));
        room.Invited.Add(invitee);

        var packet = new InvitationReceivePacket
        {
            invitationId = lastId, inviterId = call.PlayerId, parameters = request.parameters, timeLife = Life,
        };

        services.Link.Push(invitee, MessageFromServerAPI.INVITATION_RECEIVE, packet.Serialize);
    }

    private void Reply(Call call)
    {
        int id = call.Body.GetInt();
        bool isWilling = call.Body.GetInt() == (int)InvitationReply.ACCEPT;
        // The id alone is not enough, as ids simply count up: the answer must come from the
        // invitee.
        var invitation = open.Find(invitation => invitation.Id == id && invitation.Invitee == call.PlayerId && invitation.Ends > Now);
        // An acceptance without a valid invitation passes a null room, which Admit answers with
        // ROOM_NOT_FOUND, and the player is told that he is too late. A refusal leaves outcome
        // null and shows him nothing.
        ErrorCode? outcome = isWilling ? rooms.Admit(invitation?.Room, call.PlayerId) : null;
        bool isIn = outcome == ErrorCode.OK;

        if (isWilling && !isIn)
        {
            services.Link.Notify(
                [call.PlayerId], outcome == ErrorCode.SESSION_MATCH_STARTED ? "UI_INVITATION_MATCH_BEGINS" : "UI_INVITATION_TOO_LATE");
        }

        if (invitation is null)
            return;

        // An answer uses the invitation up, even when he wanted to come and the room was full.
        open.Remove(invitation);

        // Another member may have asked him too.
        if (!open.Exists(other => other.Room == invitation.Room && other.Invitee == call.PlayerId && other.Ends > Now))
            invitation.Room.Invited.Remove(call.PlayerId);

        // The inviter hears what happened, not what was wished: a failed acceptance arrives as
        // REFUSE.
        services.Link.Push(invitation.Inviter, MessageFromServerAPI.INVITATION_REPLY, push =>
        {
            push.Put(id);
            push.Put(call.PlayerId);
            push.Put((int)(isIn ? InvitationReply.ACCEPT : InvitationReply.REFUSE));
        });

        if (isIn)
            call.Push(MessageFromServerAPI.USER_JOIN_ROOM_INVITATION, rooms.Describe(invitation.Room, call.PlayerId).Serialize);
    }

    private sealed record Invitation(int Id, Room Room, string Inviter, string Invitee, double Ends);
}
