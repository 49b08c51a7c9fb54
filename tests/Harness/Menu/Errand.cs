using Quellmark.Client.UI;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Harness;

/// <summary>
/// One thing that a player does in the menu, told once and played in every way in which it can go. Each way has an evening of its
/// own, with a rich account, and throws a sentence where something is wrong.
/// </summary>
/// <param name="LeadUp">Goes from the home tab to where the deciding button is.</param>
/// <param name="Button">Sends the request.</param>
public sealed record Errand(Action<Player> LeadUp, string Button)
{
    /// <summary>Changes the rich account before the player sees it.</summary>
    public Action<Account>? Given { get; init; }

    /// <summary>Arranges the evening round the player once he has an account: its hour, the other people.</summary>
    public Action<Evening, Account>? Around { get; init; }

    /// <summary>The currency that it costs; none for what is free.</summary>
    public string? Costs { get; init; }

    /// <summary>Goes on after the answer, and looks at the screen and at the store's account.</summary>
    public Action<Player, Account>? Then { get; init; }

    /// <summary>Goes on after the answer was lost, when the player has been told so.</summary>
    public Action<Player>? ThenUnanswered { get; init; }

    /// <summary>What it changes in the store that no client has a copy of, as a text.</summary>
    public Func<Evening, Player, string>? Leaves { get; init; }

    /// <summary>All ways, one after the other.</summary>
    public void Run()
    {
        string done = Play(Succeed);
        Play((evening, player) => PressTwice(evening, player, done, isSlow: false));
        Play((evening, player) => PressTwice(evening, player, done, isSlow: true));
        Play((evening, player) => LoseLink(evening, player, done, isSent: false));
        Play((evening, player) => LoseLink(evening, player, done, isSent: true));

        if (Costs is not null)
            Play(BePoor, account => account.TryPay(Costs, account.Holds(Costs)));
    }

    private static void Expect(bool isSo, string otherwise)
    {
        if (!isSo)
            throw new StuckException(otherwise);
    }

    private string Stored(Evening evening, Player player) => $"{Ledger.Of(evening, player)} {Leaves?.Invoke(evening, player)}";

    private string Play(Func<Evening, Player, string> way, Action<Account>? change = null)
    {
        using var evening = new Evening(seed: 13);
        var player = evening.JoinRich("Ada", (account => Around?.Invoke(evening, account)) + Given + change);
        LeadUp(player);
        return way(evening, player);
    }

    private string Succeed(Evening evening, Player player)
    {
        player.Press(Button);
        player.Wait(1);
        Expect(!player.Ask(() => UIManager.Instance.onLoading), "The overlay stays after the answer.");
        string done = Stored(evening, player);

        Then?.Invoke(player, evening.Services.Account(player.Id));
        Ledger.CheckScreens(evening, player);
        Ledger.CheckScreens(evening, evening.Return(player));
        Expect(evening.Errors.Count == 0, string.Join('\n', evening.Errors));
        return done;
    }

    /// <param name="isSlow">The second click comes before the answer to the first, and not after it.</param>
    private string PressTwice(Evening evening, Player player, string done, bool isSlow)
    {
        evening.Simulation.Network.Delay = isSlow ? 0.3 : 0;
        player.DoubleClick(Button);
        player.Wait(1);
        string now = Stored(evening, player);

        Expect(now == done, $"A double click leaves\n{now}\nand a single one\n{done}");
        Expect(!player.Ask(() => UIManager.Instance.onLoading), "The overlay stays after a double click.");
        Ledger.Check(evening, player);
        Expect(evening.Errors.Count == 0, string.Join('\n', evening.Errors));
        return now;
    }

    private string LoseLink(Evening evening, Player player, string done, bool isSent)
    {
        string before = Stored(evening, player);
        evening.PressAndCut(player, Button, isSent, hasArrived: () => Stored(evening, player) != before);
        player.SitOutCut();

        var (now, due) = (Stored(evening, player), isSent ? done : before);
        Expect(now == due, $"A link that is cut {(isSent ? "after" : "before")} the request leaves\n{now}\nand not\n{due}");

        if (isSent)
            ThenUnanswered?.Invoke(player);

        Ledger.CheckScreens(evening, player);
        return now;
    }

    private string BePoor(Evening evening, Player player)
    {
        string before = Stored(evening, player);
        player.Press(Button);
        player.WaitUntil(() => player.Reads("Not enough"), "a word on what he lacks", seconds: 2);

        Expect(Stored(evening, player) == before, "Without the price, the account has changed.");
        Expect(!player.Ask(() => UIManager.Instance.onLoading), "The overlay stays after the refusal.");
        return before;
    }
}
