using System.Globalization;
using Quellmark.Client.UI;
using Quellmark.Game.NetClient;

namespace Quellmark.Harness;

/// <summary>What a player does in the menu that takes more than one press.</summary>
public static class MenuHand
{
    /// <summary>Closes whatever is open, by the back key.</summary>
    public static void CloseAll(this Player player)
    {
        const int MostSteps = 40;

        for (int step = 0; player.Ask(() => UIManager.Instance is { isAnyDialogShown: true } or { messageBox.Newest: not null }); step++)
        {
            if (step == MostSteps)
                throw new StuckException($"The back key does not lead {player} out of {string.Join(" | ", player.Texts.TakeLast(10))}");

            player.WaitUntilGone("Interlude");
            player.Back();
            player.Wait(0.4);
        }
    }

    /// <summary>Makes the network slow, and pulls the player's cable at the press of a button.</summary>
    /// <param name="isSent">What the button sends still gets through, but its answer does not.</param>
    /// <param name="hasArrived">For a button that does not send at once.</param>
    public static void PressAndCut(this Evening evening, Player player, string button, bool isSent, Func<bool>? hasArrived = null)
    {
        const double Way = 0.15;

        evening.Simulation.Network.Delay = Way;
        player.Hover(button);
        Simulation.Cut(player.World, isCut: !isSent);
        player.Press(button);

        if (isSent && hasArrived is not null)
            player.WaitUntil(hasArrived, "his request to arrive", seconds: 1);
        else
            player.Wait(1.3 * Way);

        Simulation.Cut(player.World);
    }

    /// <summary>
    /// With his cable cut: waits until the link is given up, mends the cable, and answers what he is told until the menu is his again.
    /// What was under way is lost by then.
    /// </summary>
    /// <param name="toldBy">What must come to tell him that something went wrong.</param>
    public static void SitOutCut(this Player player, string toldBy = "Message")
    {
        player.WaitUntil(() => !VNNetClient.Instance!.IsConnectedServerAPI, "the end of the link");
        Simulation.Cut(player.World, isCut: false);
        player.WaitFor(toldBy);

        for (int i = 0; i < 3; i++)
        {
            while (player.Ask(() => UIManager.Instance.messageBox.Newest) is not null)
                player.Press("Buttons/Btn02");

            player.Wait(2);
        }

        player.WaitForMenu();
        player.WaitUntil(() => !UIManager.Instance.onLoading, "the overlay to go", seconds: 12);
    }

    /// <summary>Taps a chest until it has gone, and gives how much the cards have shown of each thing, by its name.</summary>
    public static Dictionary<string, int> EmptyChest(this Player player)
    {
        Dictionary<string, int> dealt = [];

        while (true)
        {
            player.Press("PopupOpenChest/Tap");
            player.WaitFor("Hint", seconds: 5);

            if (player.Sees("Summary"))
                break;

            player.Wait(0.05);
            string title = player.TextOf("Reveal/Title"), amount = player.TextOf("Reveal/Amount")[1..];
            dealt[title] = dealt.GetValueOrDefault(title) + int.Parse(amount, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
        }

        player.Press("PopupOpenChest/Tap");
        player.WaitUntilGone("PopupOpenChest", seconds: 1);
        return dealt;
    }
}
