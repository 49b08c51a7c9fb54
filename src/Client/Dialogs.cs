/*
 * Pairs each dialog name with a function that makes the dialog. ClientProgram.Furnish hands the
 * list to the UIManager, which serves as the world's Prompts, and other code then asks for a
 * dialog by name, as QMViewPlayerBoard does to report a player. A caller of Furnish can pass a
 * different list instead.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.Menu;
using Quellmark.Client.Showcase;
using Quellmark.Client.Start;
using Quellmark.Client.UI;
using Quellmark.Game;

namespace Quellmark.Client;

/// <summary>Every dialog of the game. The interface's root knows them only from here.</summary>
public static class Dialogs
{
    /// <summary>
    /// The list is made once for the process, so worlds furnished with it share the same controller
    /// objects; a factory here should not hold on to anything of one world. The dialogs themselves
    /// are not made with the list, but when a factory is called. A new dialog needs its line here
    /// to be known to a world furnished with this list. Search by UIDialogName rather than by
    /// class, as the two often differ: PopupStatistics makes a ResultStatisticsUI, and PopupMail a
    /// MailPopup.
    /// </summary>
    public static IReadOnlyList<UIDialogController> All { get; } =
    [
        // Start-up and login
        new(UIDialogName.PopupLogin, () => new PopupLogin()),
        new(UIDialogName.PopupSelectAccount, () => new PopupSelectAccount()),
        new(UIDialogName.PopupUserBanned, () => new PopupUserBanned()),

        // Parties and tournaments
        new(UIDialogName.PopupPlayWithFriend, () => new PlayWithFriendPopup()),
        new(UIDialogName.PopupDailyTournament, () => new PopupDailyTournament()),
        new(UIDialogName.PopupDailyTournamentHelp, () => new PopupDailyTournamentHelp()),
        new(UIDialogName.PopupContinue, () => new PopupContinue()),
        new(UIDialogName.PopupSocialsReward, () => new PopupSocialsReward()),

        // The match
        new(UIDialogName.PopupSetting, () => new PopupSetting()),
        new(UIDialogName.ResultDialog, () => new ResultDialogUI()),
        new(UIDialogName.PopupLevelUp, () => new PopupLevelUp()),
        new(UIDialogName.PopupRankUp, () => new PopupRankUp()),
        new(UIDialogName.PopupRankDown, () => new PopupRankDown()),
        new(UIDialogName.PopupStatistics, () => new ResultStatisticsUI()),
        new(UIDialogName.PopupBattleLog, () => new PopupBattleLog()),
        new(UIDialogName.PopupReportCheater, () => new PopupReportCheater()),

        // Home and settings
        new(UIDialogName.PopupReward, () => new PopupReward()),
        new(UIDialogName.PopupBuyItemConfirm, () => new PopupBuyItemConfirm()),
        new(UIDialogName.PopupMainMenuSettings, () => new UIMainMenuSettings()),
        new(UIDialogName.PopupLanguageSetting, () => new UILanguageSetting()),
        new(UIDialogName.Credits, () => new UICredits()),
        new(UIDialogName.PopupProfile, () => new ProfilePopup()),
        new(UIDialogName.PopupChangeName, () => new ChangeName()),
        new(UIDialogName.PopupRateGame, () => new PopupRateGame()),

        // Shop and chests
        new(UIDialogName.PopupOpenChest, () => new PopupOpenChest()),
        new(UIDialogName.PopupQuest, () => new PopupQuest()),
        new(UIDialogName.PopupMail, () => new MailPopup()),
        new(UIDialogName.PopupWebView, () => new PopupWebView()),

        // Collection, profile and friends
        new(UIDialogName.PopupChessInfo, () => new PopupChessInfo()),
        new(UIDialogName.PopupKingInfo, () => new PopupKingInfo()),
        new(UIDialogName.PopupChangeAvatar, () => new UIChangeAvatar()),
        new(UIDialogName.PopupChooseArena, () => new ChooseArenaPopup()),
        new(UIDialogName.PopupLeaderboard, () => new UILeaderBoard()),
        new(UIDialogName.PopupLeaguesReward, () => new PopupLeaguesReward()),
    ];
}
