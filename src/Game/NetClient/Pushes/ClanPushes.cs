/*
 * Applies the game server's pushes about the clan to the cached clan data in QMDataManager and to
 * the player's own record, and tells whoever has subscribed. Read takes the fields off the wire
 * and Process works from them, so Read has to run first. Promotion and demotion share one base
 * class and differ in the log word and the listeners. The subscriptions are kept in the
 * ClanListeners of the current world, which means that subscribing and receiving must happen under
 * the same world to meet.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed class MS_MemberJoinedClan : VNUBaseMessageReceiver
{
    private string clanId = "", clanName = "", memberPFId = "";

    /// <summary>
    /// Returned by reference, so that += and -= write straight into the field of the current
    /// world's ClanListeners.
    /// </summary>
    public static ref Action<string, PFMemberInfoDetail>? OnMemberJoined => ref ClanListeners.Here.Joined;

    /// <summary>
    /// The calls run from left to right, which makes this the order on the wire. Swapping two of
    /// the strings would still compile and would mix up the ids.
    /// </summary>
    public override void Read(ByteReader reader) =>
        (clanId, clanName, memberPFId) = (reader.GetString(), reader.GetString(), reader.GetString());

    public override void Process()
    {
        World.Current.Log.Warning($"member {memberPFId} had joined clan");

        // The push names him and no more; the rest comes with the next list of members.
        var detail = new PFMemberInfoDetail();

        // With a cached list the newcomer is entered there, and the test for the player himself is
        // skipped. The indexer replaces an entry with the same id instead of throwing.
        if (QMDataManager.myMembersInfo is { } members)
        {
            members[memberPFId] = detail;
        }
        else if (VNPlayersManager.PlayerMe is { } me && me.Id == memberPFId)
        {
            // Set first, so that the listeners of meJoinedIntoClan already find the clan's id and
            // name on the player.
            me.memberMeInfo = new PFClanMemberInfo { clanId = clanId, cn = clanName };
            QMDataManager.TryGetClanMeInfo();
            QMDataManager.searchClanResults?.Remove(clanId);
            QMDataManager.meJoinedIntoClan?.Invoke(clanId);
        }

        OnMemberJoined?.Invoke(memberPFId, detail);
    }
}

public sealed class MS_MemberLeftClan : VNUBaseMessageReceiver
{
    public string memberPFId = "";
    public bool isBeKicked;

    public override void Read(ByteReader reader) => (memberPFId, isBeKicked) = (reader.GetString(), reader.GetBool());

    public override void Process() { }
}

public abstract class ClanRoleChange(string verb) : VNUBaseMessageReceiver
{
    private string memberPFId = "";
    private int memberType;

    protected abstract Action<string, ClanMemberType>? Listeners { get; }

    public override void Read(ByteReader reader) => (memberPFId, memberType) = (reader.GetString(), reader.GetInt());

    public override void Process()
    {
        World.Current.Log.Warning($"member {memberPFId} {verb} to {(ClanMemberType)memberType}");

        // The player's own record is separate from the list of members, so both are brought up to
        // date. Whichever is missing is passed over, and the listeners are called regardless,
        // after both.
        if (VNPlayersManager.PlayerMe is { } me && me.Id == memberPFId)
            me.memberMeInfo?.mt = memberType;

        QMDataManager.myMembersInfo?.GetValueOrDefault(memberPFId)?.mt = memberType;
        Listeners?.Invoke(memberPFId, (ClanMemberType)memberType);
    }
}

public sealed class MS_MemberPromoted() : ClanRoleChange("promoted")
{
    public static ref Action<string, ClanMemberType>? OnMemberPromoted => ref ClanListeners.Here.Promoted;

    protected override Action<string, ClanMemberType>? Listeners => OnMemberPromoted;
}

public sealed class MS_MemberDemoted() : ClanRoleChange("demoted")
{
    public static ref Action<string, ClanMemberType>? OnMemberDemoted => ref ClanListeners.Here.Demoted;

    protected override Action<string, ClanMemberType>? Listeners => OnMemberDemoted;
}

public sealed class MS_ChangedClanSetting : VNUBaseMessageReceiver
{
    private string description = "", location = "";
    private int joinType, badgeId, rankPointRequired;

    public delegate void Listener(string description, ClanJoinType joinType, int badgeId, int rankPointRequired, string location);

    public static ref Listener? OnChangeSetting => ref ClanListeners.Here.SettingChanged;

    public override void Read(ByteReader reader) => (description, joinType, badgeId, rankPointRequired, location) =
        (reader.GetString(), reader.GetInt(), reader.GetInt(), reader.GetInt(), reader.GetString());

    public override void Process()
    {
        World.Current.Log.Warning("Clan settings changed");
        // Listeners run before the cached clan is changed: one that looks at myClanInfo still sees
        // the old values there and gets the new ones as arguments.
        OnChangeSetting?.Invoke(description, (ClanJoinType)joinType, badgeId, rankPointRequired, location);

        if (QMDataManager.myClanInfo is { } clan)
            (clan.desc, clan.jt, clan.lc, clan.lg, clan.rp) = (description, joinType, location, badgeId, rankPointRequired);
    }
}

public sealed class MS_NewApplicant : VNUBaseMessageReceiver
{
    private string pfId = "";
    /// <summary>
    /// This very object goes into the list of applicants, so a receiver must not be used for a
    /// second push.
    /// </summary>
    private readonly PFMemberInfoDetail detail = new();

    public static ref Action? OnNewApplicant => ref ClanListeners.Here.Applied;

    public override void Read(ByteReader reader)
    {
        pfId = reader.GetString();
        (detail.eId, detail.nn) = (reader.GetString(), reader.GetString());
        (detail.lv, detail.r, detail.rp) = (reader.GetInt(), reader.GetInt(), reader.GetInt());
    }

    public override void Process()
    {
        World.Current.Log.Warning($"New applicant: {pfId}");
        // An applicant who is listed already keeps his first entry. Listeners are told even then,
        // and also when no list is cached.
        QMDataManager.myApplicantsInfo?.TryAdd(pfId, detail);
        OnNewApplicant?.Invoke();
    }
}

/// <summary>Those of one world who want to hear of the clan.</summary>
internal sealed class ClanListeners
{
    /// <summary>
    /// Plain fields rather than events, because the receivers return references to them.
    /// </summary>
    public Action<string, PFMemberInfoDetail>? Joined;
    public Action<string, ClanMemberType>? Promoted, Demoted;
    public MS_ChangedClanSetting.Listener? SettingChanged;
    public Action? Applied;

    public static ClanListeners Here => World.Current.Get<ClanListeners>();
}
