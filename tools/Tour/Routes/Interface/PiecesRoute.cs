/*
 * Shows sample tiles and a ranking list in a framed layer over the joined player's screen. The
 * first station joins as Ada and shows the tiles, and the second replaces them with a new list.
 * The remaining stations drive that same list through its empty, failed and filled states. The
 * rows appear only when TryAgain is pressed, which runs the callback that the failed station gave
 * to ShowFailed.
 */
using Quellmark.Client.Menu;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;

namespace Quellmark.Tour;

/// <summary>The pieces that the menu's screens are made of, side by side.</summary>
public sealed class PiecesRoute : Route
{
    /// <summary>
    /// Null until the loading station assigns it, so the stations after that one cannot run without
    /// it.
    /// </summary>
    private ListView<int> list = null!;

    public override IReadOnlyList<Station> Stations =>
    [
        new("tiles", () =>
        {
            Player = Venue.Join("Ada");
            Player.Do(() => Show(Tiles()));
        }),
        new("loading", () => Player.Do(() => Show(list = new ListView<int>(RowOf, "Nobody has sat down yet. Be the first.")))),
        new("nothing-here", () => Player.Do(() => list.Show([]))),
        new("failed", () => Player.Do(() => list.ShowFailed(() => list.Show([21, 20, 15, 10, 7, 1, 0, 0, 0, 0, 0])))),
        new("rows", () => Player.Press("TryAgain")),
    ];

    /// <summary>
    /// Derives the whole row from the rank: 15 gives 1,500 points (grouped as the culture does),
    /// 150 of GE and 15 of CR, while 0 gives zeros.
    /// </summary>
    private static ListRow RowOf(int rank) => new(
        new RankingIcon(rank),
        ListRow.Caption(new Label(QMUtils.GetRankNameLocalize(rank)), new Label($"{100 * rank:N0} points")),
        new RewardRow([new("GE", "", $"{10 * rank}"), new("CR", "", $"{rank}"), new("Chest", "CH_EPIC", "")], size: 104))
    {
        // Among the ranks shown only one is 15, so a single row is marked.
        IsMarked = rank == 15,
    };

    private static Column Tiles()
    {
        var grid = new VNUIGrid { Width = Length.Fill, Columns = 3, Gap = 22 };

        (string Class, string Id, TileState State)[] things =
        [
            ("King", "king_4", TileState.Normal), ("Chest", "CH_GOLDEN", TileState.Normal), ("Emote", "emote_7", TileState.Owned),
            ("Arena", "arena_1", TileState.Equipped), ("Avatar", "avatar_9", TileState.SoldOut), ("SSR", "ssr_card", TileState.Missing),
            ("GO", "", TileState.Normal), ("Booster", "EXP_BOOST", TileState.Locked), ("SSR", "ssr_domino", TileState.Normal),
        ];

        // The index gives the first tile alone its NewMark and sets the prices in steps of 30,
        // from 0 on the first tile to 240 on the ninth.
        foreach (var (index, (itemClass, id, state)) in things.Index())
        {
            // Each class and id in the table must be one that ItemLook.Find knows, since the
            // result is passed on without a null check.
            grid.Add(new ItemTile(ItemLook.Find(itemClass, id)!)
            {
                State = () => state,
                Top = { Children = { new NewMark(() => index == 0) } },
                Footer = { Children = { new PriceTag("GE", () => 30 * index) } },
            });
        }

        return new Column
        {
            Width = Length.Fill, Gap = Theme.Gap, Children = { new SectionTitle("Deals", Chip.EndsIn(() => "6m 40s")), grid },
        };
    }

    private void Show(Element content)
    {
        var layer = Player.Display.SceneLayer;
        // The old samples go before the new ones are added under the same name, so Find meets one
        // layer at most. On the first call there is none, and the null check skips the step.
        layer.Find("Samples")?.Destroy();
        layer.Add(new Layer("Samples") { Box = Theme.Dim, Children = { new DialogFrame("Samples", content) { IsTall = true } } });
    }
}
