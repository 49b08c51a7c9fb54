/*
 * Keeps the clan's data in a ClanCaches object that is looked up in the current World at each
 * access. The ref properties hand out its fields themselves, so callers assign straight into them
 * and no listener hears of it. The unread count instead has a setter that tells its listeners;
 * AddNewClanChat raises it, while ClearClanMeData drops the clan together with the player's
 * membership.
 */
using Quellmark.Engine;
using Quellmark.Game.NetClient;

namespace Quellmark.Game.Account;

// The player's clan, and the last search for one.
public static partial class QMDataManager
{
    public static ref PFGroupObjectInfo? myClanInfo => ref Clan.Info;
    public static ref int countMemberOnline => ref Clan.OnlineCount;
    public static ref List<string> membersOnline => ref Clan.Online;
    public static ref Dictionary<string, PFMemberInfoDetail>? myMembersInfo => ref Clan.Members;
    public static ref Dictionary<string, PFMemberInfoDetail>? myApplicantsInfo => ref Clan.Applicants;
    public static ref List<ClanChatInfo>? myClanLogChat => ref Clan.Chat;
    public static ref Dictionary<string, PFSearchClanResult>? searchClanResults => ref Clan.Found;

    /// <summary>Hears the id of the clan.</summary>
    public static ref Action<string>? meJoinedIntoClan => ref Clan.Joined;

    /// <summary>Hears <see cref="NumClanChatNoti"/> whenever it is written.</summary>
    public static ref Action<int>? OnReceiveNewClanChat => ref Clan.UnreadChanged;

    /// <summary>How many lines of the clan's chat the player has not read.</summary>
    public static int NumClanChatNoti
    {
        get => Clan.Unread;
        set
        {
            // Listeners get the stored number, not the one passed in: writing -1 stores 0 and
            // tells them 0.
            Clan.Unread = Math.Max(value, 0);
            OnReceiveNewClanChat?.Invoke(Clan.Unread);
        }
    }

    private static ClanCaches Clan => World.Current.Get<ClanCaches>();

    public static void AddNewClanChat(ClanChatInfo line)
    {
        (myClanLogChat ??= []).Add(line);

        // The player's own lines are kept but not counted; while PlayerMe is null, any line with a
        // sender counts.
        if (line.s != VNPlayersManager.PlayerMe?.Id)
            NumClanChatNoti++;
    }

    public static void ClearClanMeData()
    {
        countMemberOnline = 0;
        myClanInfo = null;
        myMembersInfo = myApplicantsInfo = null;
        myClanLogChat = null;
        // This setter empties clanName too, and without a membership TryGetClanMeInfo sends no
        // request.
        VNPlayersManager.PlayerMe?.memberMeInfo = null;
    }

    private sealed class ClanCaches
    {
        public PFGroupObjectInfo? Info;
        public int OnlineCount, Unread;
        public List<string> Online = [];
        public Dictionary<string, PFMemberInfoDetail>? Members, Applicants;
        public List<ClanChatInfo>? Chat;
        public Dictionary<string, PFSearchClanResult>? Found;
        public Action<string>? Joined;
        public Action<int>? UnreadChanged;
    }
}
