using System.Numerics;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Board;

namespace Quellmark.Client.Tutorial;

/// <summary>All that scripts can point at on the game's screens, which know nothing of it. The marks end with their scene.</summary>
public static class ScreenTargets
{
    private const string SellZone = "SellZone";

    /// <summary>Spots on the table, which tasks move to the two ends of the dragging hand's way.</summary>
    private static readonly string[] spots = ["HandFrom", "HandTo"];

    private static readonly Mark<MainGameUI>[] battle =
    [
        new("ShopCard", screen => screen.Shop.poolComp.FirstOrDefault(card => !card.IsSold)),
        new("MergeCard", screen => screen.Shop.poolComp.FirstOrDefault(card => card is { IsSold: false, Hint: Hint.Merge })),
        new("ShopToggle", screen => screen.Shop.toggleShowPickChess),
        new("Reroll", screen => screen.Shop.reroll),
        new("BuyExp", screen => screen.Shop.btnBuyExp),
        new("Fight", screen => screen.skipBtn, EnumTutorialEvent.OnClickSkip),
        new("PieceCount", screen => screen.chessCount, EnumTutorialEvent.OnClickedNumChessOnBoard),
        new("KingInfo", screen => screen.botInfo.kingInfo),
        new("ChessInfo", screen => screen.botInfo.chessInfo),
        new("BuffRaces", screen => screen.Synergies.Find("BuffRaces"), EnumTutorialEvent.OnClickBuff),
        new("BuffClasses", screen => screen.Synergies.Find("BuffClasses"), EnumTutorialEvent.OnClickBuff),

        // It lies over a guide who speaks of it, and takes the press that was meant for him.
        new("Tooltip", _ => UIManager.Instance.tooltipPopup, EnumTutorialEvent.PlayerClickToNPC1),
    ];

    private static readonly Mark<MainMenuUI>[] menu =
    [
        new("CrownChest", screen => screen.battleTab.crownChest),
    ];

    public static IEnumerable<string> Ids => [SellZone, .. spots, .. battle.Select(mark => mark.Id), .. menu.Select(mark => mark.Id)];

    /// <summary>
    /// Draws a place out over what a learner has to see with it. For a card that is the bench, which lies right above it in a wide
    /// window; for the reroll it is the cards and the gold, which do so in an upright one. Any other place stays as it is.
    /// </summary>
    internal static Rect WithNeighbours(Rect place, Rect target)
    {
        if (MainGameUI.Instance is not { Arrangement: { } at, gameManager: var seat })
            return place;

        if (!at.IsWide)
            return at.Reroll.Contains(target.Center) ? Rect.Between(new(place.X, Math.Min(place.Y, at.Gold.Y)), place.To) : place;

        if (!at.Cards.Contains(place.Center))
            return place;

        var head = seat.chessBoard.Transform.Position + PlacePutChess.PointOf(0) + 2 * Vector3.UnitY;
        return seat.World.Display.PointOf(head) is { } top ? Rect.Between(new(place.X, Math.Min(place.Y, top.Y)), place.To) : place;
    }

    internal static void MarkBattle(MainGameUI screen)
    {
        foreach (string id in spots)
            new SceneObject(id).AddTutorialObject(id);

        new SceneObject(SellZone).Add(new TutorialObjectComp(SellZone) { Place = () => screen.Arrangement?.Sell });
        Array.ForEach(battle, mark => mark.PutOn(screen));
    }

    internal static void MarkMenu()
    {
        if (MainMenuUI.Instance is { } screen)
            Array.ForEach(menu, mark => mark.PutOn(screen));
    }

    private sealed record Mark<TScreen>(string Id, Func<TScreen, Element?> Find, EnumTutorialEvent? Clicked = null)
    {
        public void PutOn(TScreen screen)
        {
            if (Clicked is { } clicked)
                new SceneObject(Id).AddTutorialButton(Id, clicked, () => Find(screen));
            else
                new SceneObject(Id).AddTutorialObject(Id, () => Find(screen));
        }
    }
}
