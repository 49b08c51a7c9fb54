/*
 * Builds the bodies of the clan requests. Each class hands its RequestType to the base and either
 * writes its values itself or, with a single text or number, leaves that to TextRequest or
 * NumberRequest. The bodies carry no field names, so the order of the Put calls is the format, and
 * it often differs from the order of the constructor's parameters. Enums travel as their int
 * values, so renumbering one changes what is sent.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

// No screen sends any of these but the question for the player's own clan.

public sealed class CreateClanRequest(
    string clanName, string clanDesc, int rankPointRequired, ClanJoinType joinType, int logoId, string location)
    : VNUBaseRequest(RequestType.CREATE_CLAN)
{
    /// <summary>
    /// The required rank goes before the join type here, while ChangeClanSettingRequest sends it
    /// after the join type and the badge.
    /// </summary>
    public override void Write(ByteWriter writer)
    {
        writer.Put(clanName);
        writer.Put(clanDesc);
        writer.Put(rankPointRequired);
        writer.Put((int)joinType);
        writer.Put(logoId);
        writer.Put(location);
    }
}

public sealed class JoinClanRequest(string groupId) : TextRequest(RequestType.JOIN_CLAN, groupId);

public sealed class LeaveClanRequest() : VNUBaseRequest(RequestType.LEAVE_CLAN);

public sealed class KickMemberClanRequest(string targetPlayFabId) : TextRequest(RequestType.KICK_MEMBER_CLAN, targetPlayFabId);

public sealed class ChangeMemberRoleRequest(string targetPFId, ClanMemberType newTargetMemberType)
    : VNUBaseRequest(RequestType.CHANGE_MEMBER_ROLE)
{
    /// <summary>
    /// The role goes first, then the player, the reverse of the constructor.
    /// </summary>
    public override void Write(ByteWriter writer)
    {
        writer.Put((int)newTargetMemberType);
        writer.Put(targetPFId);
    }
}

/// <summary>
/// Only the action reaches the body, through NumberRequest.
/// </summary>
public sealed class ApplicationClanRequest(ClanAction action, PFPlayerProfileID target)
    : NumberRequest(RequestType.APPLICATION_CLAN, (int)action)
{
    /// <summary>Whom the request is about. He is not sent: the body has no field for him.</summary>
    public PFPlayerProfileID Target => target;
}

public sealed class BlockClanRequest(ClanAction action, PFPlayerProfileID target) : NumberRequest(RequestType.BLOCK_CLAN, (int)action)
{
    /// <inheritdoc cref="ApplicationClanRequest.Target"/>
    public PFPlayerProfileID Target => target;
}

public sealed class InvitationClanRequest(ClanAction action, string groupIdtoJoin, string pfId)
    : VNUBaseRequest(RequestType.INVITATION_CLAN)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put((int)action);
        writer.Put(groupIdtoJoin);
        writer.Put(pfId);
    }
}

public sealed class GetClanInfoRequest(string? groupId, string? groupName, bool isMyClan) : VNUBaseRequest(RequestType.GET_CLAN_INFO)
{
    public override void Write(ByteWriter writer)
    {
        // Id and name may both be null, yet both are still put, so that the flag keeps its third
        // position.
        writer.Put(groupId);
        writer.Put(groupName);
        writer.Put(isMyClan);
    }
}

public sealed class GetClanChatRequest() : VNUBaseRequest(RequestType.GET_CLAN_CHAT);

public sealed class SearchClanRequest(string keySearch, ClanJoinType joinType, int rankPointRequired, bool locationAny, bool getTop)
    : VNUBaseRequest(RequestType.SEARCH_CLAN)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put(keySearch);
        writer.Put((int)joinType);
        writer.Put(rankPointRequired);
        writer.Put(locationAny);
        writer.Put(getTop);
    }
}

public sealed class ChangeClanSettingRequest(string description, int rankPointRequired, ClanJoinType joinType, int badgeId, string location)
    : VNUBaseRequest(RequestType.CHANGE_CLAN_SETTING)
{
    /// <summary>
    /// The same order in which ChangeClanSettingResponse reads its values back: description, join
    /// type, badge, rank, location. Change both together.
    /// </summary>
    public override void Write(ByteWriter writer)
    {
        writer.Put(description);
        writer.Put((int)joinType);
        writer.Put(badgeId);
        writer.Put(rankPointRequired);
        writer.Put(location);
    }
}

public sealed class SendMailInClanRequest(string message) : TextRequest(RequestType.SEND_MAIL_IN_CLAN, message);
