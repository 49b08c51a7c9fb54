using Quellmark.Client.UI;

namespace Quellmark.Harness;

/// <summary>One client, never restarted, plays match after match. Between them he walks through the menu, the same way each time.</summary>
public sealed class Sitting(Evening evening, Player player)
{
    // The presses that lead to a page or dialog from the home tab.
    private static readonly string[][] walks =
    [
        ["Tabs/Shop", "CH_EPIC"], ["Tabs/Collection", "Pages/Pieces", "Piece3"], ["Tabs/Collection", "Pages/Kings", "KingEquipped"],
        ["Tabs/Events", "Help"], ["Profile"], ["Arena"], ["Mail"], ["Quest"], ["BattleLog"], ["Leaderboard"], ["Settings"],
    ];

    /// <summary>Of each match; when it is over he gives up.</summary>
    public int LastRound { get; init; } = int.MaxValue;

    /// <summary>From the home tab to the home tab.</summary>
    public void PlayMatch()
    {
        player.SitDown();
        player.Visit(evening.RivalsOf(player)[0].PlayerId);
        player.Wait(1);
        player.Press("Home");

        var temper = new Careful(player);
        temper.PlayMatch(LastRound);

        if (!temper.IsOver)
            evening.Finish(player, place: evening.RivalsOf(player).Count + 1);

        player.WaitFor("ResultDialog");
        Rest();
        Look("Statistics");
        player.Press("Continue");
        player.WaitForMenu();
        Rest();

        foreach (string[] walk in walks)
        {
            Look(walk);
            player.Press("Tabs/Battle");
        }

        player.Press("Tabs/Social");
        player.Wait(1);
        player.Press("Tabs/Battle");
        player.Wait(5);
    }

    /// <summary>Dialogs hold what they showed last, much or little, until the next match begins. Here they go earlier.</summary>
    public Stocktaking TakeStock()
    {
        player.Do(() => UIManager.Instance.DestroyAllDialogsLoaded());
        player.Wait(1);
        return new Stocktaking(player.World);
    }

    private void Look(params string[] presses)
    {
        player.Walk(presses);
        player.Wait(1.5);
        player.Back();
    }

    /// <summary>Lets whatever announces itself have its say.</summary>
    private void Rest()
    {
        for (int second = 0; second < 8; second++)
        {
            player.Wait(1);

            if (Array.Exists(["PopupLevelUp", "PopupRankUp", "PopupRankDown", "PopupRateGame", "PopupWebView"], player.Sees))
            {
                player.Back();
                second = 0;
            }
        }
    }
}
