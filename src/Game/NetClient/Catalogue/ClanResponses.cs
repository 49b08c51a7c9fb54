/*
 * Takes the clan answers apart and applies them to the clan data in QMDataManager and to the
 * logged-in player. Read fills the fields from the body, and Execute uses them afterwards; several
 * answers only fill fields and change nothing by themselves. Classes that touch the player derive
 * from AccountResponse, whose Me throws if nobody is logged in. The clan data may not be loaded,
 * so changes to existing records are skipped when these are null.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

// Nobody gets any of these but the answer about the player's own clan: see the requests.

public sealed class CreateClanResponse : AccountResponse
{
    public int incrementId, newUserGold;
    public string adminId = "", groupId = "";

    /// <summary>
    /// A tuple evaluates its parts from left to right, so the list on the right is the order on the
    /// wire: both numbers, then both texts. Regrouping it would misread the body.
    /// </summary>
    public override void Read(ByteReader reader) =>
        (incrementId, newUserGold, adminId, groupId) = (reader.GetInt(), reader.GetInt(), reader.GetString(), reader.GetString());

    /// <summary>
    /// The new balance replaces the old one; the price is not subtracted here.
    /// </summary>
    public override void Execute() => Me.Currency.Gold = newUserGold;
}

public sealed class JoinClanResponse : AccountResponse
{
    public string groupId = "";
    public int memberOnline;

    /// <summary>The player has only applied, and is no member yet.</summary>
    public bool sentInvitation;

    public override void Read(ByteReader reader) =>
        (groupId, memberOnline, sentInvitation) = (reader.GetString(), reader.GetInt(), reader.GetBool());

    /// <summary>
    /// An application alone leaves everything untouched. On joining, the previous clan's info and
    /// members are dropped and the player's own membership is set before the callback runs, so its
    /// handlers already see the new state.
    /// </summary>
    public override void Execute()
    {
        if (sentInvitation)
            return;

        QMDataManager.myClanInfo = null;
        QMDataManager.countMemberOnline = memberOnline;
        QMDataManager.myMembersInfo = [];
        Me.memberMeInfo = new PFClanMemberInfo { clanId = groupId, mt = (int)ClanMemberType.MEMBER };
        QMDataManager.meJoinedIntoClan?.Invoke(groupId);
    }
}

public sealed class LeaveClanResponse : VNUBaseReceiveResponse
{
    public override void Execute() => QMDataManager.ClearClanMeData();
}

public sealed class KickMemberResponse : VNUBaseReceiveResponse
{
    public string targetPlayFabId = "";

    public override void Read(ByteReader reader) => targetPlayFabId = reader.GetString();

    /// <summary>
    /// Does nothing if no members are loaded or the player is not among them.
    /// </summary>
    public override void Execute() => QMDataManager.myMembersInfo?.Remove(targetPlayFabId);
}

public sealed class ChangeMemberRoleResponse : AccountResponse
{
    public int newTargetMemberType;
    public string targetPlayFabId = "";

    /// <summary>The leader has made another one the leader.</summary>
    public bool selfDemoted;

    public override void Read(ByteReader reader) =>
        (newTargetMemberType, targetPlayFabId, selfDemoted) = (reader.GetInt(), reader.GetString(), reader.GetBool());

    public override void Execute()
    {
        if (!selfDemoted)
            return;

        // The own role is kept twice, in the player's record and in the member list, and both
        // copies have to change. Each is skipped if it is missing.
        Me.memberMeInfo?.mt = (int)ClanMemberType.CO_LEADER;
        QMDataManager.myMembersInfo?.GetValueOrDefault(Me.Id)?.mt = (int)ClanMemberType.CO_LEADER;
    }
}

public sealed class ApplicationClanResponse : VNUBaseReceiveResponse
{
    public string pfId = "";

    public override void Read(ByteReader reader) => pfId = reader.GetString();
}

public sealed class InvitationClanResponse : VNUBaseReceiveResponse
{
    public ClanAction action;
    public string groupId = "";

    public override void Read(ByteReader reader) => (action, groupId) = ((ClanAction)reader.GetInt(), reader.GetString());
}

public sealed class BlockClanResponse : VNUBaseReceiveResponse
{
    public ClanAction action;

    /// <summary>
    /// The cast does not check the number, so a value that ClanAction does not name is kept as it
    /// is.
    /// </summary>
    public override void Read(ByteReader reader) => action = (ClanAction)reader.GetInt();
}

public sealed class GetClanInfoResponse : VNUBaseReceiveResponse
{
    public string groupId = "";
    public int countMemberOnline;
    public List<string> membersOnline = [];

    public override void Read(ByteReader reader) =>
        (groupId, countMemberOnline, membersOnline) = (reader.GetString(), reader.GetInt(), reader.GetStringList());
}

public sealed class GetClanChatResponse : VNUBaseReceiveResponse
{
    /// <summary>
    /// Starts the log afresh as an empty list; nothing is taken from a body.
    /// </summary>
    public override void Execute() => QMDataManager.myClanLogChat = [];
}

public sealed class SearchClanResponse : VNUBaseReceiveResponse;

public sealed class ChangeClanSettingResponse : VNUBaseReceiveResponse
{
    public string description = "", location = "";
    public int joinType, badgeId, rankPointRequired;

    public override void Read(ByteReader reader) => (description, joinType, badgeId, rankPointRequired, location) =
        (reader.GetString(), reader.GetInt(), reader.GetInt(), reader.GetInt(), reader.GetString());

    public override void Execute()
    {
        // Without a loaded clan there is nothing to update. The pairs match by position, so cw
        // becomes 0 on each change of the settings.
        if (QMDataManager.myClanInfo is { } clan)
            (clan.jt, clan.desc, clan.lg, clan.cw, clan.rp) = (joinType, description, badgeId, 0, rankPointRequired);
    }
}

public sealed class SendMailInClanResponse : VNUBaseReceiveResponse
{
    /// <summary>Empty while the clan may send more.</summary>
    public string timeMailCooldown = "";

    /// <summary>
    /// The text may be left out of the body altogether, so the bytes that remain are checked before
    /// reading.
    /// </summary>
    public override void Read(ByteReader reader) => timeMailCooldown = reader.Left > 0 ? reader.GetString() : "";

    /// <summary>
    /// An empty text is stored too, and so clears a cooldown from an earlier mail.
    /// </summary>
    public override void Execute() => QMDataManager.myClanInfo?.dtRefreshCountMail = timeMailCooldown;
}
