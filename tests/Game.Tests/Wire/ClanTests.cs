/*
 * Checks the clan requests byte by byte and the effect of clan answers on the player's data. Bytes
 * writes loose values as the wire has them. The first test compares its output with what each
 * request writes, and Hear uses it to make an answer that is read like one from the server. The
 * answers of the second test build on each other through the player and the static QMDataManager,
 * so their order matters.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Wire;

/// <summary>The services have no clans, so the answers here are written by hand.</summary>
public sealed class ClanTests
{
    private readonly World world = new();

    [Fact]
    public void Bodies_have_the_order_of_the_wire_whatever_order_their_makers_have()
    {
        // In the rows below, Body is the order on the wire. ChangeClanSettingRequest, for example,
        // takes 1000 before the join type and 5, but writes the type, 5 and then 1000.
        var target = new PFPlayerProfileID { playFabId = "B" };

        (IVNURequest Request, int Type, object[] Body)[] rows =
        [
            (new CreateClanRequest("name", "text", 1000, ClanJoinType.CLOSED, 5, "US"), 800, ["name", "text", 1000, 2, 5, "US"]),
            (new JoinClanRequest("G"), 801, ["G"]),
            (new LeaveClanRequest(), 802, []),
            (new KickMemberClanRequest("B"), 803, ["B"]),
            (new ChangeMemberRoleRequest("B", ClanMemberType.LEADER), 804, [10, "B"]),
            (new ApplicationClanRequest(ClanAction.REFUSE, target), 805, [1]),
            (new InvitationClanRequest(ClanAction.SEND, "G", "B"), 806, [3, "G", "B"]),
            (new BlockClanRequest(ClanAction.REMOVE, target), 807, [2]),
            (new GetClanInfoRequest("G", "name", true), 808, ["G", "name", true]),
            (new GetClanChatRequest(), 809, []),
            (new SearchClanRequest("na", ClanJoinType.INVITATION, 1000, true, false), 810, ["na", 1, 1000, true, false]),
            (new ChangeClanSettingRequest("text", 1000, ClanJoinType.INVITATION, 5, "US"), 811, ["text", 1, 5, 1000, "US"]),
            (new SendMailInClanRequest("Tea?"), 812, ["Tea?"]),
        ];

        foreach (var (request, type, body) in rows)
        {
            var written = new ByteWriter();
            request.Write(written);

            Assert.Equal(type, (int)request.GetRequestType());
            Assert.Equal(Bytes(body), written.Data.ToArray());
        }
    }

    [Fact]
    public void A_player_applies_joins_hands_over_his_lead_and_leaves()
    {
        using var _ = world.Enter();
        // The player must exist before the first answer, because the answers change his gold and
        // his clan.
        var me = VNPlayersManager.Instance.CreatePlayerMe("A", "Ada");
        List<string> joined = [];
        QMDataManager.meJoinedIntoClan += joined.Add;

        Hear<CreateClanResponse>(1, 750, "A", "G");
        Hear<JoinClanResponse>("G", 3, true);
        // The gold is taken over at once, but neither the creation nor a join answer ending in
        // true makes him a member.
        Assert.Equal((750, false), (me.Currency.Gold, me.joinedClan));

        Hear<JoinClanResponse>("G", 3, false);
        // Assert.Single also proves that the event came once for all the answers so far.
        Assert.Equal(("G", 3, "G"), (me.memberMeInfo!.clanId, QMDataManager.countMemberOnline, Assert.Single(joined)));

        QMDataManager.myMembersInfo = new() { ["A"] = new() { mt = 10 }, ["B"] = new() };
        Hear<ChangeMemberRoleResponse>(1, "B", false);
        // An answer ending in false leaves the leader's 10 alone. The next one gives B the 10 and
        // ends in true, and that costs Ada her lead.
        Assert.Equal(10, QMDataManager.myMembersInfo["A"].mt);
        Hear<ChangeMemberRoleResponse>(10, "B", true);
        Hear<KickMemberResponse>("B");
        // B has been kicked, so Ada is the only member left. Her rank is 2, both in the list and
        // in her own record.
        Assert.Equal((2, 2), (me.memberMeInfo.mt, Assert.Single(QMDataManager.myMembersInfo).Value.mt));

        // Both fields start with a value, so that it shows when the answers below reset them to 0
        // and to an empty text.
        var clan = QMDataManager.myClanInfo = new PFGroupObjectInfo { cw = 4, dtRefreshCountMail = "tomorrow" };
        Hear<ChangeClanSettingResponse>("text", 1, 5, 1000, "US");
        Hear<SendMailInClanResponse>();
        Assert.Equal(("text", 1, 5, 1000, 0, ""), (clan.desc, clan.jt, clan.lg, clan.rp, clan.cw, clan.dtRefreshCountMail));
        // The names follow their own count, which is a ushort on the wire and therefore needs the
        // cast.
        Assert.Equal(["A", "C"], Hear<GetClanInfoResponse>("G", 2, (ushort)2, "A", "C").membersOnline);

        // Leaving comes last, since it clears the clan that the steps above work on.
        Hear<LeaveClanResponse>();
        Assert.False(me.joinedClan);
        Assert.Null(QMDataManager.myClanInfo);
    }

    /// <summary>
    /// Puts an int 0 in front of the body, which is read as ErrorCode.OK. Reading the answer also
    /// applies it, so many callers ignore the result.
    /// </summary>
    private static R Hear<R>(params object[] body) where R : VNUBaseReceiveResponse, new()
    {
        var response = VNUBaseReceiveResponse.GetResponseData<R>(new ByteReader(Bytes([0, .. body])));
        Assert.Equal(ErrorCode.OK, response.ErrorCode);
        return response;
    }

    private static byte[] Bytes(object[] values)
    {
        var writer = new ByteWriter();

        // dynamic picks the overload of Put by the type of each value at run time. The type of a
        // literal thus decides how many bytes are written.
        foreach (dynamic value in values)
            writer.Put(value);

        return writer.Data.ToArray();
    }
}
