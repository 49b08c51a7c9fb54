namespace Quellmark.Game.Account;

// Accounts hold these as JSON under the names of the fields. A renamed field loses what players have; StoredNameTests says which.

/// <summary>Under "Tutorial_Step", which the client writes: how far the player has come in each tutorial.</summary>
public sealed class TutorialData
{
    public const string Main = "main";
    public const string PurchaseReminder = "purchase_chess_reminder";
    public const string DragReminder = "drag_chess_reminder";

    private const int LastMainStep = 21;

    public List<TutorialStat> Tutorials { get; set => field = value ?? []; } = [];

    public static TutorialData MakeNewData() => At(main: 0, reminders: 0);

    public static TutorialData MakeCompletedData() => At(LastMainStep, reminders: 1);

    /// <summary>How far the player has come in the main tutorial.</summary>
    public int MainStep() => Tutorials.Find(static stat => stat?.id == Main)?.st ?? 0;

    private static TutorialData At(int main, int reminders) => new()
    {
        Tutorials =
        [
            new() { id = Main, st = main },
            new() { id = PurchaseReminder, st = reminders },
            new() { id = DragReminder, st = reminders },
        ],
    };
}

public sealed class TutorialStat
{
    public string? id;

    /// <summary>The step that was reached.</summary>
    public int st;

    /// <summary>The player has skipped the rest.</summary>
    public bool skp;
}
