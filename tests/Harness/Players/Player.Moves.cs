using Quellmark.Client.BattleUI;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

// What he does in a match: he opens the shop for its buttons, and closes it where it lies over the board.
public sealed partial class Player : IHand
{
    public void Buy(int unit)
    {
        ShowShop();

        if (Ask(() => Screen.Shop.poolComp.FirstOrDefault(card => card.currHeroId == unit)) is { } card)
            Press(card);
    }

    public void BuyExp() => PressInShop("BuyExp");

    public void Reroll() => PressInShop("Reroll");

    public void Put(AIController piece, Cell cell)
    {
        HideShop();
        Drag(PointOf(piece), Cell(cell.X, cell.Y));
    }

    public void Sell(AIController piece)
    {
        HideShop();
        Drag(PointOf(piece), Cell(3, 2), letsGo: false);

        // It shows itself, and where it is, when a piece is in the hand.
        Wait(0.1);
        Move(Screen.Sell.Bounds.Center);
        Up(Screen.Sell.Bounds.Center);
    }

    private void PressInShop(string button)
    {
        ShowShop();
        Press(button);
    }

    private void ShowShop()
    {
        if (!Screen.Shop.isShopOpen)
            Press("ShopToggle");
    }

    private void HideShop()
    {
        if (Screen is not { version: not CanvasVersion.V1, Shop.isShopOpen: true })
            return;

        Press("ShopToggle");
        Wait(0.1);
    }
}
