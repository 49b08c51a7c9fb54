using System.Globalization;

namespace Quellmark.Harness;

public static class ChestHand
{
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
