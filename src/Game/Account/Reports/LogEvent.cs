using System.Text.Json.Nodes;

namespace Quellmark.Game.Account;

/// <summary>Writes into the player's history on the back end. Nobody hears how it went; without a login nothing is written.</summary>
public static class LogEvent
{
    /// <summary>On the wire these names are in small letters.</summary>
    public enum AnalyticEvent
    {
        FIRST_INTERACTION, TUTORIAL_START, TUTORIAL_COMPLETE, TUTORIAL_SKIP, TUTORIAL_STEP, ACCOUNT_LEVEL_UP, CHARACTER_LEVEL_UP,
        ACCOUNT_RANK_UP, ACHIEVEMENT_UNLOCKED, SCREEN_VISIT, RATE_GAME_INTERACTION, CHEST_OPEN_STARTED, CHEST_OPEN_END, SHOP_ITEM_VIEWED,
        DLC_PROGRESSION, ITEM_CLICK, ABILITY_UPGRADED, EQUIPMENT_LEVEL_UPGRADED, EQUIPMENT_STAR_UPGRADED, ENHANCE_EQUIPMENT,
        TUTORIAL_BEGIN, TUTORIAL_FINISH, MATCH_MAKE_FAILED, USER_COMMON_DATA,
    }

    public static void TutorialComplete(string stepId, string tutorialId, string description) =>
        Write(AnalyticEvent.TUTORIAL_COMPLETE, new() { ["step_id"] = stepId, ["tutorial_id"] = tutorialId, ["description"] = description });

    public static void UpdateCommonData(string jsonData) => Write(AnalyticEvent.USER_COMMON_DATA, new() { ["data"] = jsonData });

    public static void Write(AnalyticEvent what, JsonObject body) => Write(what.ToString().ToLowerInvariant(), body);

    public static void Write(string name, JsonObject body)
    {
        if (BackEnd.Instance.IsLoggedIn)
            BackEnd.Instance.Call(BackEndCalls.WritePlayerEvent, new(name, body), error: _ => { });
    }
}
