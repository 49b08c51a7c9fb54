using Quellmark.Game.Account;

namespace Quellmark.Client.Tutorial;

/// <summary>The tutorials that the program starts by itself, and the steps of the main one at which it can go on.</summary>
public static class TutorialConstant
{
    public const string TutorialIdMain = TutorialData.Main;
    public const string TutorialIdPurchaseChessReminder = TutorialData.PurchaseReminder;
    public const string TutorialIdDragChessReminder = TutorialData.DragReminder;
    public const string TutorialIdInitDataRound1 = "init_data_round1";
    public const string TutorialIdInitDataRound1DragChess = "init_data_round1_drag_chess";
    public const string TutorialIdInitDataRound2 = "init_data_round2";
    public const string TutorialIdInitDataRound3 = "init_data_round3";
    public const string TutorialIdInitDataRound3Resume = "init_data_round3_resume";
    public const string TutorialIdInitDataRound4 = "init_data_round4";
    public const string TutorialIdInitDataRound5 = "init_data_round5";

    /// <summary>The pieces of the first round are bought, and wait on the bench.</summary>
    public const int StepOfFirstDrag = 8;

    public const int StepOfThirdRound = 15;

    /// <summary>The last step of the battle: the one that tells the player that he has won it.</summary>
    public const int TutorialIdMainStepInBattle = 18;

    /// <summary>The last of all: the choice of a name.</summary>
    public const int TutorialIdMainTotalStep = 20;

    public const int LastRound = 5;

    public static IReadOnlyList<string> Reminders { get; } = [TutorialIdPurchaseChessReminder, TutorialIdDragChessReminder];

    /// <summary>What lays the table when round 1, 2, 3 or 4 is over.</summary>
    public static IReadOnlyList<string> LaterRounds { get; } =
        [TutorialIdInitDataRound2, TutorialIdInitDataRound3, TutorialIdInitDataRound4, TutorialIdInitDataRound5];

    public static IReadOnlyList<string> All { get; } =
    [
        TutorialIdMain, .. Reminders, TutorialIdInitDataRound1, TutorialIdInitDataRound1DragChess, TutorialIdInitDataRound3Resume,
        .. LaterRounds,
    ];
}
