using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>The collection: a page each for the pieces, the kings and the emotes, all in the order of their tables.</summary>
public sealed partial class UIChessPanel() : MenuTab(hasTopBar: false)
{
    private CollectionPage[] pages = [];

    public void InitChess(CollectionPage page)
    {
        var table = QMConfigManager.configUnitData;
        var pieces = table.Records.Where(unit => unit.isLock != 1).Select(unit => new UnitInfoData(unit)).ToList();
        var (chessNum, ultimateChessNum) = (table.CountNormalChess(), table.CountUltimateChess());
        var normal = new TileShelf("Normal", Terms.Translate("UI_COLLECTION_COMMON"), columns: 4, () => $"{chessNum}");

        var ultimate = new TileShelf(
            "Ultimate", Terms.Translate("UI_COLLECTION_ULTIMATE"), columns: 4, () => $"{ultimateChessNum}",
            Terms.Translate("UI_COLLECTION_ULTIMATE_HELP"));

        normal.Fill(pieces.Where(piece => !UIChessComponent.IsUltimate(piece)).Select(piece => new UIChessComponent(piece)));
        ultimate.Fill(pieces.Where(UIChessComponent.IsUltimate).Select(piece => new UIChessComponent(piece)));

        if (pieces.Count > 0)
            page.Parts.Add(new StarParade(Canvas!.World, pieces));

        page.Parts.Add(normal);
        page.Parts.Add(ultimate);
    }

    protected internal override void Init()
    {
        pages = [new CollectionPage("PiecesPage"), KingsPage(), new UIEmoteTab()];
        InitChess(pages[0]);

        var tabs = SubTabs = new TabBar(
            Terms.Translate("UI_COLLECTION_PIECES"), Terms.Translate("UI_COLLECTION_KINGS"), Terms.Translate("UI_COLLECTION_EMOTES"))
        {
            Name = "Pages", Height = 108, Margin = new Edges(30, 24, 30, 8), Changed = Open,
        };

        foreach (var (tab, news) in tabs.Children.Zip([TargetNotify.SSR, TargetNotify.KING, TargetNotify.EMOTE]))
            tab.Add(new UINotifiyComponent(news) { Offset = new(8, -14) });

        Add(new Column { Width = Length.Fill, Height = Length.Fill, Children = { tabs, pages[0], pages[1], pages[2] } });
        Open(0);
    }

    private void Open(int index)
    {
        for (int i = 0; i < pages.Length; i++)
            pages[i].Visible = i == index;

        if (IsShown)
            pages[index].Parts.SlideIn(new Vector2(0, 50));
    }
}
