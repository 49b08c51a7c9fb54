namespace Quellmark.Game.Wire;

/// <summary>The keys of account and session data in the local preferences.</summary>
public static class SaveTag
{
    /// <summary>Text: the id that was typed into the developer login last.</summary>
    public const string TestCustomID = "CustomID";

    /// <summary>Text: the id of the device login; a new one is drawn while it is empty.</summary>
    public const string CustomUID = "CustomUID";

    /// <summary>1 when the login scene shall use the chosen account, else 0.</summary>
    public const string UseLoginUID = "UseLoginUID";

    /// <summary>JSON: the ticket of the match that was joined last, empty when there is nothing to resume.</summary>
    public const string LastBattleConnInfo = "LastBattleConnInfo";

    /// <summary>How many online rewards were claimed in a row, each less than a day after the one before.</summary>
    public const string CollectOnlineRewardStreak = "CollectOnlineRewardStreak";

    /// <summary>Text: the server's time at the last claim, empty before the first.</summary>
    public const string CollectOnlineRewardDateTime = "CollectOnlineRewardDateTime";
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
