using Quellmark.Client.UI;
using Quellmark.Game.BattleLink;

namespace Quellmark.Harness;

/// <summary>Lets the monkey loose in the menu, and looks after every minute whether the back key still leads home.</summary>
public static class MenuMonkey
{
    private const int MostStepsHome = 40;

    /// <summary>Gives what went wrong. Odd seeds play a rich account, even ones a new.</summary>
    public static List<string> Play(ulong seed, int minutes)
    {
        using var evening = new Evening(seed);
        var player = seed % 2 == 1 ? evening.JoinRich("Ada") : evening.Join("Ada");

        try
        {
            for (int minute = 0; minute < minutes; minute++)
            {
                Romp(player, new Monkey(player, seed * 1000 + (ulong)minute) { Spares = control => control.Name == "Match" });

                // He may have found another way to a table, or given up its search too late. The bots play on, and he begins anew.
                if (!TryGoHome(player))
                    return [.. evening.Errors.Select(error => $"seed {seed}: {error}"), .. Play(seed + 1_000_000, minutes - minute)];

                Ledger.Check(evening, player);
            }
        }
        catch (StuckException stuck)
        {
            return [$"seed {seed}: {stuck.Message}"];
        }

        return [.. evening.Errors.Select(error => $"seed {seed}: {error}")];
    }

    private static bool IsAtTable(Player player) => player.Ask(() => QMBattleClient.IsInstanceValid);

    private static bool IsAskedToLeave(Player player) => IsAsked(player, "UI_EXIT_CONFIRM");

    private static bool IsAsked(Player player, string term) =>
        player.Ask(() => UIManager.Instance.messageBox.Newest?.message == player.World.Terms.Translate(term));

    private static void Romp(Player player, Monkey monkey)
    {
        for (double end = player.World.Clock.Seconds + 60; player.World.Clock.Seconds < end;)
        {
            monkey.Act();

            if (IsAtTable(player))
                return;

            // He is here for the menu: he neither leaves the game nor waits for a match.
            if (IsAskedToLeave(player) || player.Sees("Matchmaking/Cancel"))
                player.Back();
        }
    }

    private static bool TryGoHome(Player player)
    {
        for (int step = 0; step < MostStepsHome && !IsAskedToLeave(player); step++)
        {
            if (IsAtTable(player))
                return false;

            // Nobody leaves his friends by a slip of the finger: there the key asks first.
            if (IsAsked(player, "UI_ASK_LEAVE_ROOM"))
                player.Press("Yes");
            else
                player.Back();

            player.Wait(0.4);
        }

        player.Walk("No", "Tabs/Battle");
        player.Hover("Play");
        return true;
    }
}
