using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.GameServer;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Requests;

/// <summary>What the menu asks of the game server about the player's account. A refusal undoes whatever was paid before it.</summary>
internal static class AccountRequests
{
    // A client counts in whole seconds, by a clock that it has set once.
    private const int SecondsOfGrace = 2;

    public static void Open(Dispatcher requests)
    {
        requests.On(RequestType.CHANGE_NAME, Profile.ChangeName);
        requests.On(RequestType.EQUIP_KING, Profile.EquipKing);
        requests.On(RequestType.EQUIP_ARENA, Profile.EquipArena);
        requests.On(RequestType.EQUIP_AVATAR, Profile.EquipAvatar);
        requests.On(RequestType.EQUIP_EMOTE, Profile.EquipEmote);
        requests.On(RequestType.UPGRADE_KING, Profile.UpgradeKing);
        requests.On(RequestType.REFRESH_CROWN_FILL, Profile.TellCrownFill);

        requests.On(RequestType.OPEN_CHEST, ChestCounter.OpenChest);
        requests.On(RequestType.ADS_REDUCE_TIME_FREE_CHEST, ChestCounter.ShortenWait);
        requests.On(RequestType.ADS_GET_TIME_FREE_CHEST, ChestCounter.TellWait);
        requests.On(RequestType.ADS_GET_FREE_CHEST, ChestCounter.TellWait);

        requests.On(RequestType.BUY_GOLD, Shop.BuyGold);
        requests.On(RequestType.BUY_BOOSTER, Shop.BuyBooster);
        requests.On(RequestType.BUY_EMOTE, Shop.BuyEmote);
        requests.On(RequestType.GET_DAILY_DEAL, Shop.TellDeals);
        requests.On(RequestType.BUY_DAILY_DEAL, Shop.BuyDeal);
        requests.On(RequestType.EXCHANGE_ITEM, Shop.Trade);

        requests.On(RequestType.CLAIM_GIFTBOX, Claims.ClaimGift);
        requests.On(RequestType.CLAIM_ONLINE_REWARD, Claims.ClaimForStaying);
        requests.On(RequestType.CLAIM_ADS_ONLINE_REWARD, Claims.ClaimForVideo);
        requests.On(RequestType.SUBSCRIBE_SOCIAL, Claims.ClaimForFollowing);

        requests.On(RequestType.GET_USER_PROFILE, People.TellProfile);
        requests.On(RequestType.SEARCH_FRIEND, People.TellProfile);
        requests.On(RequestType.GET_FRIENDS_LIST, People.TellFriends);
        requests.On(RequestType.ACTION_WITH_FRIEND, People.DealWithFriend);
        requests.On(RequestType.GET_LEADERBOARD, People.TellLeaderboard);

        // Nobody can found a clan, so there is none. The code for the player's own one makes his client forget it.
        for (var type = RequestType.CREATE_CLAN; type <= RequestType.SEND_MAIL_IN_CLAN; type++)
        {
            var code = type == RequestType.GET_CLAN_INFO ? ErrorCode.ProfileDoesNotExist : ErrorCode.CLAN_NOT_FOUND;
            requests.On(type, _ => code);
        }
    }

    extension(Call call)
    {
        /// <summary>Whether a time that an account holds as a text has come.</summary>
        public bool IsDue(string? time) => Utils.GetTimeSpanByTotalSeconds(call.Services.Now, time) < SecondsOfGrace;

        public string SecondsFromNow(int seconds) => Utils.TimeText(call.Services.Now.AddSeconds(seconds));

        /// <summary>For a change of which the answer has no room to tell.</summary>
        public void PushBalances() => call.Services.Link.PushBalances(call.Account);
    }
}
