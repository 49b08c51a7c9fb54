namespace Quellmark.Game.Wire;

/// <summary>The keys of account and session data in the local preferences.</summary>
public static class SaveTag
{
    /// <summary>Text: the id that was typed into the developer login last.</summary>
    public const string TestCustomID = "CustomID";

    /// <summary>Text: the id of the device login at home; a new one is drawn while it is empty.</summary>
    public const string CustomUID = "CustomUID";

    /// <summary>Text: the ids of the device logins at other hosts, the newest first, joined by commas.</summary>
    public const string GuestUIDs = "GuestUIDs";

    /// <summary>1 when the login scene shall use the chosen account, else 0.</summary>
    public const string UseLoginUID = "UseLoginUID";

    /// <summary>JSON, with a dot and a player's id behind the name: the ticket of the match that he joined last.</summary>
    public const string LastBattleConnInfo = "LastBattleConnInfo";

    /// <summary>With a dot and a player's id behind the name: the number of the match that he gave up last.</summary>
    public const string GivenUpMatch = "GivenUpMatch";

    /// <summary>The number of the last match that was played for a run in a tournament.</summary>
    public const string LastRunMatch = "LastRunMatch";

    /// <summary>How many online rewards were claimed in a row, each less than a day after the one before.</summary>
    public const string CollectOnlineRewardStreak = "CollectOnlineRewardStreak";

    /// <summary>Text: the server's time at the last claim, empty before the first.</summary>
    public const string CollectOnlineRewardDateTime = "CollectOnlineRewardDateTime";

    /// <summary>Text: the ids of the news that were read, joined by commas.</summary>
    public const string ListNewsRead = "ListNewsRead";
}

/// <summary>The keys of what the screens of a match remember.</summary>
public static class PlayerCache
{
    /// <summary>The player's place in the running match; 1 while there is none.</summary>
    public const string MATCH_RANK = "match_rank";

    /// <summary>Whether pieces merge by themselves.</summary>
    public const string AUCOMBINATION = "use_autocombination";

    /// <summary>1 keeps a margin for the notch of a screen.</summary>
    public const string NOTCH_OPTION = "notchoption";

    /// <summary>Which of the two layouts of the battle screen is used; 1 unless the player has chosen.</summary>
    public const string MAIN_GAME_UI_VERSION = "mguiv";
}

/// <summary>The keys under which the question for a rating remembers the player's answers.</summary>
public static class PlayerPrefKeys
{
    public const string RateGame_Shown = "RateGame_Shown";
    public const string RateGame_Rated = "RateGame_Rated";
    public const string RateGame_CancelTime = "RateGame_CancelTime";
    public const string RateGame_NotRateDays = "RateGame_NotRateDays";
    public const string RateGame_Declined = "RateGame_Declined";
    public const string RateGame_Version = "RateGame_Version";
}

/// <summary>The keys of settings in the local preferences.</summary>
public static class SettingSaveTag
{
    /// <summary>Number of a <see cref="Wire.QualityLevel"/>.</summary>
    public const string QualitySetting = "QualitySetting";

    /// <summary>Frames per second that the program aims at.</summary>
    public const string FrameRate = "FrameRate";

    public const string Sound = "Sound";
    public const string SoundValue = "SoundValue";
    public const string Music = "Music";
    public const string MusicValue = "MusicValue";
    public const string DropdownNoti = "DropdownNoti";
}
