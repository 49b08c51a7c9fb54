/*
 * Builds the three collection pages, joins them to a tab bar and shows one at a time. Init makes
 * the pages first, since the tabs, the layout and Arrange all reach into them, and opens the first
 * page last. A page's head is kept apart from its parts: Arrange moves the heads between the pages
 * and the side column, and Open shows or hides a page together with its head.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>The collection: a page each for the pieces, the kings and the emotes, all in the order of their tables.</summary>
public sealed partial class UIChessPanel() : MenuTab(hasTopBar: false)
{
    private const float BesideWidth = 1080;

    // Holds what the pages begin with, in a wide window.
    private readonly ShadedScroll beside = new()
    {
        Width = BesideWidth, Height = Length.Fill, Padding = new Edges(10, 24, 40, 24), Visible = false,
    };

    private CollectionPage[] pages = [];

    public void InitChess(CollectionPage page)
    {
        var table = QMConfigManager.Tables.configUnitData;
        // Units with isLock 1 get no card and stay out of the parade; the two totals are asked of
        // the table, not counted from this list.
        var pieces = table.Records.Where(unit => unit.isLock != 1).Select(unit => new UnitInfoData(unit)).ToList();
        var (chessNum, ultimateChessNum) = (table.CountNormalChess(), table.CountUltimateChess());
        var ultimate = new TileShelf(
            "Ultimate", Terms.Translate("UI_COLLECTION_ULTIMATE"), columns: 4, () => $"{ultimateChessNum}",
            Terms.Translate("UI_COLLECTION_ULTIMATE_HELP"));

        ultimate.Fill(pieces.Where(UIChessComponent.IsUltimate).Select(piece => new UIChessComponent(piece)));

        // The parade is built from the pieces and the facts from the parade, so without pieces
        // both are left out.
        if (pieces.Count > 0)
        {
            var parade = new StarParade(Canvas!.World, pieces);
            page.Head.Add(parade);
            page.Head.Add(new PieceFacts(parade));
        }

        // The table goes from the cheap to the dear; a heading for each price breaks up the wall of cards.
        foreach (var same in pieces.Where(piece => !UIChessComponent.IsUltimate(piece)).GroupBy(piece => piece.cost))
        {
            // GroupBy yields no empty group, so First finds a piece. Three pieces at cost 2 make
            // the shelf Cost2, with 3 and chessNum in its heading.
            int count = same.Count();
            string title = Terms.Translate("UI_COLLECTION_COST", ItemLook.Of(same.First()).RarityName, same.Key);
            var shelf = new TileShelf($"Cost{same.Key}", title, columns: 4, () => Terms.Translate("UI_COLLECTION_SHARE", count, chessNum));

            shelf.Fill(same.Select(piece => new UIChessComponent(piece)));
            page.Parts.Add(shelf);
        }

        // Filled above but added last, so it stands below the shelves by price.
        page.Parts.Add(ultimate);
    }

    protected internal override void Init()
    {
        // Titles, news marks and the index given to Open follow this same order; a change here
        // must be made in all of them.
        pages = [new CollectionPage("PiecesPage"), KingsPage(), new UIEmoteTab()];
        InitChess(pages[0]);

        var tabs = SubTabs = new TabBar(
            Terms.Translate("UI_COLLECTION_PIECES"), Terms.Translate("UI_COLLECTION_KINGS"), Terms.Translate("UI_COLLECTION_EMOTES"))
        {
            Name = "Pages", Height = 108, Margin = new Edges(30, 24, 30, 8), Changed = Open,
        };

        foreach (var (tab, news) in tabs.Children.Zip([TargetNotify.SSR, TargetNotify.KING, TargetNotify.EMOTE]))
            tab.Add(new UINotifiyComponent(news) { Offset = new(8, -14) });

        var shelves = new Column { Width = Length.Fill, Height = Length.Fill, Children = { tabs, pages[0], pages[1], pages[2] } };

        Add(new Row { Width = Broadest, Height = Length.Fill, At = Anchor.Top, Children = { shelves, beside } });
        Habits.Add(new WideForm(Arrange));
        Open(0);
    }

    private void Arrange(bool isWide)
    {
        beside.Visible = isWide;

        foreach (var page in pages)
        {
            Element holder = isWide ? beside : page.Parts;
            // In a wide window the heads of all pages lie in the one side column, so their own
            // visibility must keep them apart.
            holder.Children.Insert(0, page.Head);
        }
    }

    private void Open(int index)
    {
        for (int i = 0; i < pages.Length; i++)
            pages[i].Visible = pages[i].Head.Visible = i == index;

        if (IsShown)
            pages[index].Parts.SlideIn(new Vector2(0, 50));
    }
}
