/*
 * Turns typed calls into analytics events, so that callers supply values while event names and
 * parameter keys are spelled here. The methods pass an Event member, with key and value pairs
 * where there are any, to Send; the level events go to Track, and facts about the player go to
 * Property. They keep no state and don't check whether an event was sent before, so the caller
 * decides when and how often.
 */
namespace Quellmark.Game.Account;

// The events that need no working out.
public static partial class QMAnalytic
{
    // The way in
    public static void DLCDownload() => Send(Event.dlc_download);
    public static void Login() => Send(Event.login);
    public static void LoginFailed(int errorCode) => Send(Event.login_failed, ("error_code", errorCode));
    /// <summary>
    /// Sends the name of the enum member, so renaming a member of PlatformLoginType changes the
    /// values in the collected data.
    /// </summary>
    public static void CompleteRegistation(PlatformUtils.PlatformLoginType type) =>
        Send(Event.complete_registation, ("type", type.ToString()));
    public static void ConnectFB(int numFriend) => Send(Event.connect_fb, ("num_friend", numFriend));
    public static void PlayerLinkedAccount(string method) => Send(Event.player_linked_account, ("method", method));
    public static void TutorialBegin() => Send(Event.tutorial_begin);
    public static void TutorialFinished() => Send(Event.tutorial_finished);
    /// <summary>
    /// Takes the same three values, under the same keys, as LogEvent.TutorialComplete, which writes
    /// to the player's history on the back end. Neither calls the other, so a step meant for both
    /// needs both calls.
    /// </summary>
    public static void TutorialComplete(string stepId, string tutorialId, string description) =>
        Send(Event.tutorial_complete, ("step_id", stepId), ("tutorial_id", tutorialId), ("description", description));

    // The menu
    public static void ClickMainUIButton(string buttonName) => Send(Event.click_main_ui_button, ("clicked_button", buttonName));
    /// <summary>
    /// Shares the key "clicked_button" with the events on either side, so only the event's name
    /// tells them apart. That the click is the first is for the caller to know; nothing here
    /// remembers earlier ones.
    /// </summary>
    public static void FirstClickedButton(string buttonName) => Send(Event.first_clicked_button, ("clicked_button", buttonName));
    public static void OpenShop(string buttonName) => Send(Event.open_shop, ("clicked_button", buttonName));
    public static void ChangeName(int countChangeName) => Send(Event.change_name, ("count", countChangeName));
    public static void RateGameInteraction(string rateOption) => Send(Event.rate_game_interaction, ("rate_options", rateOption));
    public static void CollectOnlineReward(string rewardId, int streak) =>
        Send(Event.collect_online_reward, ("reward_id", rewardId), ("streak", streak));
    public static void UpgradeMaster(string masterId, int levelIndex) =>
        Send(Event.upgrade_master, ("master_id", masterId), ("level_index", levelIndex));
    public static void SearchFriend() => Send(Event.search_friend);
    public static void SendFriendRequest() => Send(Event.send_friend_request);
    public static void AcceptFriendRequest() => Send(Event.accept_friend_request);

    // The shop
    public static void BuyArena(string arenaId) => Send(Event.buy_arena, ("arena_id", arenaId));
    public static void BuyAvatar(string avatarId) => Send(Event.buy_avatar, ("avatar_id", avatarId));
    public static void BuyBooster(string boosterId) => Send(Event.buy_booster, ("booster_id", boosterId));
    public static void BuyChest(string chestId) => Send(Event.buy_chest, ("chest_id", chestId));
    public static void BuyDailyDeal(string itemId) => Send(Event.buy_daily_deal, ("item_id", itemId));
    public static void BuyEmote(string emoteId) => Send(Event.buy_emote, ("emote_id", emoteId));
    public static void BuyGold(string goldPackId) => Send(Event.buy_gold, ("gold_pack_id", goldPackId));
    public static void BuyKing(string kingId) => Send(Event.buy_king, ("king_id", kingId));

    // Finding a match
    public static void StartMatchmaking() => Send(Event.start_matchmaking);
    public static void CancelMatchmaking() => Send(Event.cancel_matchmaking);
    public static void CompleteMatchmaking() => Send(Event.complete_matchmaking);
    public static void PlayWithFriend() => Send(Event.play_with_friend);
    public static void JoinFreeDailyTournament(int id) => Send(Event.join_free_daily_tournament, ("mode_id", id));
    /// <summary>
    /// The free entry, the entry by gems and the continuation all send the tournament's id as
    /// "mode_id". How the player got in is told by the event's name alone.
    /// </summary>
    public static void JoinByGemDailyTournament(int id) => Send(Event.join_by_gem_daily_tournament, ("mode_id", id));
    public static void ContinueDailyTournament(int id) => Send(Event.continue_daily_tournament, ("mode_id", id));
    /// <summary>
    /// The number of wins serves directly as the reward's index: 3 wins are sent as "reward_index"
    /// 3. Unlike the three events above, this one carries no tournament id.
    /// </summary>
    public static void RewardCompletedDailyTournament(int wins) => Send(Event.reward_completed_daily_tournament, ("reward_index", wins));

    // In a match
    public static void MatchPlayed(int matchIndex) => Send(Event.match_played, ("match_index", matchIndex));
    public static void ActionPhaseCard() => Send(Event.action_phase_card);
    public static void ActionPhaseClassic() => Send(Event.action_phase_classic);
    public static void UseArena(string arenaId) => Send(Event.use_arena, ("arena_id", arenaId));
    /// <summary>
    /// Arena, king and emote use the same id keys here as in their buying events, so purchase and
    /// use can be compared by one key.
    /// </summary>
    public static void UseKing(string kingId) => Send(Event.use_king, ("king_id", kingId));
    public static void UseEmote(string emoteId) => Send(Event.use_emote, ("emote_id", emoteId));
    public static void FirstChess(string chessId) => Send(Event.first_chess, ("chess_id", chessId));
    public static void BuyChess(string chessId) => Send(Event.buy_chess, ("chess_id", chessId));
    public static void SellChess(string chessId) => Send(Event.sell_chess, ("chess_id", chessId));
    /// <summary>
    /// Buying experience and rerolling send the round in which it happened, whereas the chess
    /// events send which one it was.
    /// </summary>
    public static void BuyExp(int round) => Send(Event.buy_exp, ("round", round));
    public static void BuyReroll(int round) => Send(Event.buy_reroll, ("round", round));

    // After it
    public static void RankUp(int rankId) => Send(Event.rank_up, ("rank", rankId));
    /// <summary>
    /// The number is the same kind of value as in RankUp, under the same key; it says nothing about
    /// direction, which only the event's name gives.
    /// </summary>
    public static void RankDown(int rankId) => Send(Event.rank_down, ("rank", rankId));

    // These three also tell the attribution service that its advertisement has brought somebody who stays.
    public static void LevelAchieved(int newLevel) => Track(Event.level_up, ("level_up", newLevel));
    /// <summary>
    /// The level is in the event's name, so there is no parameter. LevelAchieved(3) sends level_up
    /// with 3 and does not lead here; a caller that wants level_up_3 as well must call this too.
    /// </summary>
    public static void Level3() => Track(Event.level_up_3);
    public static void Level5() => Track(Event.level_up_5);

    // What is known of the player at his login
    public static void UserGem(int userGem) => Property(Event.Gem, userGem);
    public static void UserLevel(int userLevel) => Property(Event.Level, userLevel);
    /// <summary>
    /// Goes out under the name Rank but holds rank points, which is not the rank id that RankUp and
    /// RankDown send.
    /// </summary>
    public static void UserRankPoint(int userRankPoint) => Property(Event.Rank, userRankPoint);
    public static void Session(int numPlay) => Property(Event.Session, numPlay);

    /// <summary>The names are those that the collected data has, spelling and all.</summary>
    public enum Event
    {
        /// <summary>
        /// Correct a spelling here, such as complete_registation, and the event no longer matches
        /// what was collected under the old name.
        /// </summary>
        dlc_download, login, login_failed, complete_registation, connect_fb, player_linked_account, tutorial_begin, tutorial_finished,
        tutorial_complete, click_main_ui_button, first_clicked_button, open_shop, change_name, rate_game_interaction,
        collect_online_reward, upgrade_master, search_friend, send_friend_request, accept_friend_request, buy_arena, buy_avatar,
        buy_booster, buy_chest, buy_daily_deal, buy_emote, buy_gold, buy_king, start_matchmaking, cancel_matchmaking,
        complete_matchmaking, play_with_friend, join_free_daily_tournament, join_by_gem_daily_tournament, continue_daily_tournament,
        reward_completed_daily_tournament, match_played, action_phase_card, action_phase_classic, use_arena, use_king, use_emote,
        first_chess, buy_chess, sell_chess, buy_exp, buy_reroll, rank_up, rank_down, level_up, level_up_3, level_up_5, end_match_pos1,
        /// <summary>
        /// These names have no one-line method above, but they belong in the same list: a nested
        /// enum can't be split over the parts of a partial class.
        /// </summary>
        end_match_pos2, end_match_pos3, end_match_pos4, end_match_pos5, end_match_pos6, end_match_pos7, end_match_pos8, end_match_race,
        /// <summary>
        /// The last four, with capitals, name facts about the player and go to Property; the names
        /// in small letters are events.
        /// </summary>
        end_match_class, open_chest, ad_complete, ad_skip, earn_virtual_currency, spend_virtual_currency, Gem, Level, Rank, Session,
    }
}
