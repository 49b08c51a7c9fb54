using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.MessageBox;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using static Quellmark.Game.Wire.ErrorCode;

namespace Quellmark.Game.NetClient;

/// <summary>What the player reads when a request has failed and its screen has nothing better to say.</summary>
public static class ServerErrorHandler
{
    /// <summary>The refusals that a player can run into without anything being broken.</summary>
    private static readonly HashSet<ErrorCode> warnings =
    [
        AUTHEN_FAILED, SOMEONE_LOGGED, NOT_ENOUGH_COIN, NOT_ENOUGH_GEM, NOT_ENOUGH_CROWN, NOT_ENOUGH_LEVEL, NOT_ENOUGH_EXP_CHARACTER,
        NOT_ENOUGH_RANK_POINT, MAX_INVENTORY, CHEST_ON_COUNTDOWN, CLAIM_REWARD_FAILED, BUY_GOLD_FAILED, BUY_BOOSTER_FAILED,
        DAILY_DEAL_BOUGHT_ALREADY, SHIELD_IN_COOLDOWN, CLAN_NOT_FOUND, CLAN_MEMBER_NOT_FOUND, CLAN_MEMBER_NOT_PERMISSION,
        CLAN_NAME_INVALID, CLAN_DESCRIPTION_INVALID, CLAN_RANK_POINT_REQUIRED_INVALID, CLAN_NAME_EXISTED, CLAN_JOIN_FAILED,
        CLAN_JOINED_ALREADY, CLAN_MAX_MEMBER, CLAN_SENT_APPLICATION, CLAN_SEND_APPLICATION_FAILED, CLAN_SEND_INVITATION_FAILED,
        CLAN_INVITE_TARGET_INVALID, CLAN_INVITATION_NOT_FOUND, CLAN_LEADER_LEAVE_INVALID, CLAN_APPLICATION_NOT_FOUND,
        CLAN_APPLICANT_HAD_JOINED_ALREADY, CLAN_BLOCK_MEMBER_ALREADY, CLAN_DONATION_DAILY_LIMITED,
    ];

    /// <summary>Why nobody answers, when the services are the player's own and have said why they are gone.</summary>
    public static string? OwnTrouble => World.Current.Get<ServicesWatcher>().Problem;

    private static Prompts Prompts => World.Current.Get<Prompts>();

    private static Terms Terms => World.Current.Terms;

    /// <summary>It was on offer when the player pressed, and is so no more: midnight lay between.</summary>
    public static bool IsPastOffer(ErrorCode code) =>
        code is TRADE_OFFER_NULL or EXCHANGE_ITEM_INVALID_INDEX or DAILY_DEAL_ID_NOT_FOUND or ONLINE_REWARD_TIME_INVALID
            or DAILY_NOT_JOINED;

    public static void HandleError(ErrorCode code)
    {
        string text = SentenceOf(code);

        if (code is NOT_ENOUGH_COIN or NOT_ENOUGH_GEM && World.Current.Scenes.Active == SceneName.Main_Menu)
            Prompts.ShowMessage(text, ScriptLocalization.UI_WARNING, Buttons.BuyOk);
        else if (warnings.Contains(code))
            Prompts.ShowMessage(text, ScriptLocalization.UI_WARNING);
        else if (code == NameNotAvailable)
            Prompts.ShowMessage(Terms.Translate("UI_NAME_IN_USED"), ScriptLocalization.UI_WARNING);
        else if (code == CLAN_SEND_MAIL_LIMITED)
            Prompts.ShowMessage(text.Replace("{0}", TimeUntilNextClanMail()));
        else if (code != REQUEST_UNCONNECTED)
            Prompts.ShowMessage(text);
    }

    /// <summary>A chest may have been opened all the same. Its cards are not dealt twice, so he is told where they went.</summary>
    public static void ShowTimeout(RequestType type)
    {
        string text = Terms.Translate("UI_ERROR_REQUEST_TIME_OUT");

        bool mayBringChest = type is RequestType.OPEN_CHEST or RequestType.BUY_DAILY_DEAL or RequestType.CLAIM_GIFTBOX
            or RequestType.CLAIM_ONLINE_REWARD or RequestType.CLAIM_ADS_ONLINE_REWARD;

        Prompts.ShowMessage(OwnTrouble ?? (mayBringChest ? $"{text}\n\n{Terms.Translate("UI_ERROR_GOODS_UNSEEN")}" : text));
    }

    /// <summary>There is no link over which a request could have gone.</summary>
    public static void ShowNotSent() =>
        Prompts.ShowMessage(OwnTrouble ?? Terms.Translate("UI_NETWORK_ERROR"), ScriptLocalization.UI_WARNING);

    /// <summary>A line to add for a guest of another machine: he may have mistyped it, or its firewall may keep him out.</summary>
    public static string SilentPort(string protocol, int port) => World.Current.Get<Deployment>() is { IsServerHere: false } away
        ? $"\n{Terms.Translate("UI_SILENT_PORT", away.Server, protocol, port)}"
        : "";

    /// <summary>What is the case and, if it helps, what to do. The number is for those who mend the game.</summary>
    private static string SentenceOf(ErrorCode code) => code switch
    {
        NOT_ENOUGH_GEM => Terms.Translate("UI_NOT_ENOUGH_GEM"),
        NOT_ENOUGH_COIN or NOT_ENOUGHT_GOLD => Terms.Translate("UI_NOT_ENOUGH_GOLD"),
        NOT_ENOUGH_CROWN => Terms.Translate("UI_NOT_ENOUGH_CROWN"),
        CHEST_ON_COUNTDOWN or FREE_CHEST_IN_COUNTDOWN or ONLINE_REWARD_TIME_ON_COOLDOWN => Terms.Translate("UI_ERROR_TOO_EARLY"),
        ITEM_INVENTORY_EXISTED or DAILY_DEAL_BOUGHT_ALREADY or EMOTE_ALREADY_HAVE or EXCHANGED_ITEM or SUBSCRIBED_ALREADY
            or ONLINE_REWARD_HAD_CLAIMED or CLAIM_REWARD_ALREADY => Terms.Translate("UI_ERROR_ALREADY"),
        _ when IsPastOffer(code) => Terms.Translate("UI_OFFER_GONE"),
        _ => Terms.Translate("UI_ERROR_REFUSED", (int)code),
    };

    private static string TimeUntilNextClanMail()
    {
        TimeSpan left = TimeSpan.FromSeconds(GlobalTimer.SecondsUntil(QMDataManager.myClanInfo?.dtRefreshCountMail));
        return left > TimeSpan.Zero ? $"{(int)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}" : "";
    }
}
