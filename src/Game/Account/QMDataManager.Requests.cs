using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

// What the caches fetch by themselves. A failure is logged and leaves them as they were.
public static partial class QMDataManager
{
    private const int GuestLetters = 11;

    /// <summary>A name for somebody who has not chosen one. Chance can spell a rude word, which the back end would refuse.</summary>
    /// <param name="tries">A host may forbid "guest" itself.</param>
    public static string GuestName(int tries = 20)
    {
        string name = GameConst.PREFIX_DEFAULT_NICK_NAME + Utils.RandomString(GuestLetters);
        return tries > 1 && QMConfigManager.Tables.configBadWord.Forbids(name) ? GuestName(tries - 1) : name;
    }

    /// <summary>Gives the player a guest's name, here at once and then on the back end.</summary>
    public static void UpdateNewlyAccount()
    {
        if (VNPlayersManager.PlayerMe is not { } me)
            return;

        me.Nickname = GuestName();

        if (BackEnd.Instance.IsLoggedIn)
            BackEnd.Instance.Call(BackEndCalls.UpdateDisplayName, new(me.Nickname), named => me.Nickname = named.Name);
    }

    /// <summary>While nobody is logged in, nothing happens.</summary>
    public static void GetTitleNews(Action<List<TitleNewsItem>>? onResult, Action<string>? onError)
    {
        if (!BackEnd.Instance.IsLoggedIn)
            return;

        BackEnd.Instance.Call(BackEndCalls.GetTitleNews, items =>
        {
            news = items;
            onResult?.Invoke(items);
        }, failure =>
        {
            World.Current.Log.Error(failure.ToString());
            onError?.Invoke(failure.ToString());
        });
    }

    public static void RequestGetPlayerProfile(Action<PlayerProfile> onProfile) =>
        BackEnd.Instance.Call(BackEndCalls.GetPlayerProfile, new(BackEnd.Instance.PlayerId), onProfile);

    /// <summary>The gift boxes wait for it, to learn what they hold.</summary>
    public static void RequestCatalog() => Reread(
        BackEndCalls.GetCatalogItems, new(World.Current.Get<Deployment>().catalogVersion), (_, items) => ReceivedCatalogItems(items));

    /// <summary>Reads the whole account anew, and the time with it, for a player who <see cref="PlayerMeModel.MayBeOutOfDate"/>.</summary>
    public static void RequestUpdateAccount()
    {
        // The menu comes again.
        VNPlayersManager.PlayerMe?.MayBeOutOfDate = false;
        GlobalTimer.GetServerTime(GlobalTimer.LastAttempt);

        if (catalogItems is null)
            RequestCatalog();

        Reread(BackEndCalls.GetPlayerCombinedInfo, Nothing.Value, (me, account) =>
        {
            me.Inventory.Clear();
            me.Nickname = account.PlayerProfile is { DisplayName: { Length: > 0 } name } ? name : me.Nickname;
            me.GetPlayerCombinedInfo(account);

            World.Current.Bus.Post(me, MessageType.OnGetUserInventorySuccess);
            World.Current.Bus.Post(me, MessageType.OnUpdateOnlineReward, me.onlineReward);
        });
    }

    public static void RequestUpdateCommonData() => Reread(
        BackEndCalls.GetUserReadOnlyData, new([PFConstants.USER_COMMON]),
        (me, texts) => me.UpdateCommonData(texts.GetValueOrDefault(PFConstants.USER_COMMON)));

    public static void RequestUpdateStatistics(KeysRequest names) =>
        Reread(BackEndCalls.GetPlayerStatistics, names, (me, values) => me.UpdateStatistics(values));

    /// <summary>Asks for the player's clan, unless it is known or he has none.</summary>
    public static void TryGetClanMeInfo()
    {
        if (myClanInfo is not null || VNPlayersManager.PlayerMe?.memberMeInfo is not { } member)
            return;

        VNNetClient.Instance?.Request<GetClanInfoResponse>(new GetClanInfoRequest(member.clanId, member.cn, isMyClan: true), (clan, _, _) =>
        {
            if (clan.ErrorCode == ErrorCode.OK)
            {
                countMemberOnline = clan.countMemberOnline;
                World.Current.Log.Info($"Member Online: {countMemberOnline}");
            }
            else if (clan.ErrorCode == ErrorCode.ProfileDoesNotExist)
            {
                World.Current.Log.Error($"The clan {member.clanId} is gone.");
                ClearClanMeData();
            }
        });
    }

    /// <summary>The answer fills <see cref="globalLogChat"/>.</summary>
    public static void RequestGetAllGlobalChat()
    {
        if (VNNetClient.Instance is { IsConnectedServerAPI: true } link)
            link.Request<GetGlobalChatResponse>(new GetGlobalChatRequest(), callback: null);
    }

    /// <summary>
    /// Takes a part of the account from the back end. The game server's answers come by another way, so nobody can tell which is the
    /// newer where the two have crossed. Then, and when the part does not come, the player <see cref="PlayerMeModel.MayBeOutOfDate"/>.
    /// </summary>
    public static void Reread<TRequest, TAnswer>(
        BackEndCall<TRequest, TAnswer> call, TRequest request, Action<PlayerMeModel, TAnswer> take)
        where TRequest : class where TAnswer : class
    {
        if (VNPlayersManager.PlayerMe is not { } me)
            return;

        var link = VNNetClient.Instance;
        int? heardBefore = link?.AnswersHeard;

        BackEnd.Instance.Call(call, request, answer =>
        {
            me.MayBeOutOfDate |= link is not null && (link.IsWaitingForAnswer || link.AnswersHeard != heardBefore);
            take(me, answer);
        }, failure =>
        {
            me.MayBeOutOfDate |= failure.Code == ErrorCode.ServiceUnavailable;
            World.Current.Log.Error($"{call.Name}: {failure}");
        });
    }
}
