using System.Numerics;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

/// <summary>All that scripts can point at on the game's screens, which know nothing of it. The marks end with their scene.</summary>
public static class ScreenTargets
{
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

    /// <summary>Parts of the screen, for lessons that speak of them.</summary>
    private static readonly Dictionary<string, Func<MainGameUI, Rect?>> places = new()
    {
        ["SellZone"] = screen => screen.Arrangement?.Sell,
        ["Phase"] = screen => screen.Arrangement?.Phase,
        ["Players"] = screen => screen.Arrangement?.Players,
        ["Synergies"] = screen => screen.Arrangement?.Synergies,
        ["Gold"] = screen => screen.Arrangement?.Gold,
        ["Level"] = screen => screen.Arrangement?.Level,
        ["Cards"] = screen => screen.Arrangement?.Cards,
        ["Army"] = screen => Around(screen.gameManager.piecesManager.OwnOnBoard()),
        ["Bench"] = screen => Around(screen.gameManager.chessBoard.PlacesPutChessIn),
        ["OwnHalf"] = screen => OwnHalf(screen.gameManager.chessBoard),
        ["PiecesInMap"] = screen => screen.Find("PiecesInMap") is { IsShown: true } sign ? new Rect(sign.Offset, sign.Size) : null,
    };

    public static IEnumerable<string> Ids => [.. spots, .. places.Keys, .. battle.Select(mark => mark.Id), .. menu.Select(mark => mark.Id)];

    /// <summary>
    /// What a speaker never hides: how many pieces are still missing, and the button that calls the fight. In a wide window there is also
    /// room enough beside the names.
    /// </summary>
    internal static IEnumerable<Rect> Kept => TutorialEntity.AreasOf(
        ["PiecesInMap", "PieceCount", "Fight", .. World.Current.Display.Canvas.IsWide ? (string[])["Players"] : []]);

    /// <summary>What is good to see at any time, whatever is spoken of.</summary>
    internal static List<Rect> Spared => [.. TutorialEntity.AreasOf(["Army", "Bench", "Players", "Synergies", "Phase"])];

    internal static void MarkBattle(MainGameUI screen)
    {
        foreach (string id in spots)
            new SceneObject(id).AddTutorialObject(id);

        foreach (var (id, place) in places)
            new SceneObject(id).Add(new TutorialObjectComp(id) { Place = () => place(screen) });

        Array.ForEach(battle, mark => mark.PutOn(screen));
    }

    internal static void MarkMenu()
    {
        if (MainMenuUI.Instance is { } screen)
            Array.ForEach(menu, mark => mark.PutOn(screen));
    }

    private static Rect? OwnHalf(ChessBoardHexagon board)
    {
        Vector3 first = board.PointOf(default), last = board.PointOf(new Cell(ChessBoardHexagon.COLUMN - 1, ChessBoardHexagon.ROW / 2 - 1));
        var edge = new Vector3(2 * BoardGeometryHexagon.outerRadius, 0, BoardGeometryHexagon.outerRadius);

        return World.Current.Display.RectOf((Vector3.Min(first, last) - edge, Vector3.Max(first, last) + edge));
    }

    private static Rect? Around(IEnumerable<Component> spots)
    {
        var areas = spots.Select(spot => TutorialObjectComp.AreaOver(spot.Transform.Position)).OfType<Rect>().ToList();

        return areas.Count > 0 ? areas.Aggregate((all, one) => all.Around(one)) : null;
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
