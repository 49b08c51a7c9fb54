/*
 * Checks how copies of a unit merge into one piece with a star more, on the player's side, on the
 * server and during a fight. Armies are written as text: "1:4" is unit 1 on bench place 4, "1@3,1"
 * is unit 1 on cell 3,1, and an asterisk adds a star. A test gives pieces to a Table, runs its
 * time or posts a phase, and compares Army, which is written in the same way. The later tests
 * cover what surrounds a merge: sale, full bench, reports between client and server, and the hints
 * in the shop.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Merge;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Matches;

// 4, 17, 26, 39 and 48 are Druids; 59 is the stand-in.
public sealed class MergeTests
{
    [Theory]
    [InlineData("1:1 1:4 1:6", "1*:1")]
    [InlineData("1:2 1:5 1@3,1 1@4,1", "1@3,1 1*@4,1")]
    [InlineData("1:0 1*:1 1:2", "1:0 1*:1 1:2")]
    [InlineData("1*:0 1*@2,2 1:1 1:2 1:3", "1**@2,2")]
    [InlineData("1**:0 1**:1 1**:2", "1**:0 1**:1 1**:2")]
    [InlineData("4:0 4:1", "4:0 4:1")]
    [InlineData("4:0 4:1 4:2", "4*:0")]
    [InlineData("4:0 4:1 17:2", "4*:1 17:2")]
    [InlineData("4*:0 4*:1 17:2 26:3", "4*:0 4*:1 17:2 26:3")]
    [InlineData("4*:0 4*:1 17:2 26:3 39@0,0", "4**:1 17:2 26:3 39@0,0")]
    [InlineData("4*:0 4*:1 17:2 17:3", "4*:0 4*:1 17*:3")]
    [InlineData("1@0,0 1@1,0 59@2,0", "1*@1,0")]
    [InlineData("1@0,0 1@1,0 59:0", "59:0 1@0,0 1@1,0")]
    [InlineData("1@0,0 1@1,0 59@2,0 59@3,0", "1*@1,0")]
    [InlineData("1@0,0 1@1,0 2@2,0 2@3,0 59@4,0", "1@0,0 1@1,0 2*@3,0")]
    [InlineData("4@0,0 17*@1,0 59@2,0", "17*@1,0 4*@0,0")]
    [InlineData("59:0 59:1 59:2", "59*:0")]
    [InlineData("59*@0,0 59*@1,0 59*@2,0", "59*@0,0 59*@1,0 59*@2,0")]
    public void Copies_merge_alike_for_a_player_and_for_a_bot(string before, string after)
    {
        foreach (var role in (SeatRole[])[SeatRole.Own, SeatRole.Server])
        {
            using var table = new Table(role, isBot: role == SeatRole.Server);
            table.Give(before);
            table.Run(0.2f);
            Assert.Equal(after, table.Army);

            // The result of a merge may be hidden at first, so its visibility is checked after
            // three more seconds.
            table.Run(3);
            Assert.All(table.Seat.OwnPieces, piece => Assert.True(piece.Object.Active));
        }
    }

    /// <summary>
    /// A piece returns the copies that it is made of, and brings 2 gold above its price for each
    /// star after the first. Nine copies bought in three groups become one piece with three stars,
    /// which gives back 9 copies and 4 extra gold. Units 57 and 59 return nothing to the stock.
    /// </summary>
    [Theory]
    [InlineData("1:0 1:1 1:2", 1, 3, 2)]
    [InlineData("1:0 1:1 1:2|1:3 1:4 1:5|1:1 1:2 1:4", 1, 9, 4)]
    [InlineData("1@0,0 1@1,0 59@2,0", 1, 3, 2)]
    [InlineData("59:0 59:1 59:2", 59, 0, 2)]
    [InlineData("57:0", 57, 0, 0)]
    public void A_sale_gives_the_pool_what_the_piece_took_from_it(string purchases, int unit, int copies, int forStars)
    {
        using var table = new Table();

        // Every group has time to merge before the next comes, because the third group uses bench
        // places that the first two have filled.
        foreach (string pieces in purchases.Split('|'))
        {
            table.Give(pieces);
            table.Run(0.2f);
        }

        // Counted after the purchases, so the difference shows the sale alone.
        int before = table.Pool.CountOf(unit);
        Assert.True(table.Seat.Sell(Assert.Single(table.Seat.OwnPieces)));
        table.Run(3);
        Assert.Equal((copies, Table.PriceOf(unit) + forStars, ""), (table.Pool.CountOf(unit) - before, table.Seat.playerGold, table.Army));
    }

    /// <summary>
    /// Two merges follow each other: 1:2, 1:3 and 1:4 make a second star, which joins the two
    /// others for the third. The new piece is the sole own piece after 0.2 seconds, but it stays
    /// hidden while the object of an old one can still be seen. At 1.8 seconds that one is gone,
    /// and at 2.5 the new one shows.
    /// </summary>
    [Fact]
    public void A_third_star_lets_the_second_be_seen_first_but_frees_the_bench_at_once()
    {
        using var table = new Table();
        var old = table.Give("1*:0 1*:1 1:2 1:3 1:4");
        table.Run(0.2f);
        var merged = Assert.Single(table.Seat.OwnPieces);
        Assert.Equal((true, false, false), (old[1].Exists(), old[4].Exists(), merged.Object.Active));

        table.Run(1.6f);
        Assert.Equal((false, false), (old[1].Exists(), merged.Object.Active));

        table.Run(0.7f);
        Assert.True(merged.Object.Active);
    }

    /// <summary>
    /// Two fighters and the copy on place 5 are three, so the merge is reported during the fight
    /// but carried out after it. The fourth copy on place 6 starts no second merge and is left
    /// over. Both a waiting phase and a prepare phase must release the merge.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Copies_that_fight_go_on_fighting_and_merge_after_it(bool isWaiting)
    {
        using var table = new Table();
        table.Seat.playerLevel = 2;
        var fighters = table.Give("1@2,3 1@4,3");
        table.Fight(new PiecesInfo(51, 3, new(3, 0)));
        table.Run(2);
        var reports = table.Hear(MessageType.OnUpgradedPiece);

        table.Give("1:5");
        table.Run(0.1f);
        table.Give("1:6");
        table.Run(1);
        Assert.Single(reports);
        Assert.All(fighters, piece => Assert.True(piece.Exists()));
        // A fighter that is promised to a merge cannot be sold away from it.
        Assert.False(table.Seat.Sell(fighters[0]));

        table.Prepare(isWaiting);
        table.Run(3);
        Assert.Equal("1:6 1*@2,3", table.Army);
        Assert.All(table.Seat.OwnPieces, piece => Assert.True(piece.Object.Active));
    }

    [Fact]
    public void A_stand_in_waits_for_the_end_of_the_fight_and_a_guest_is_no_copy()
    {
        using var table = new Table();
        table.Seat.playerLevel = 3;
        table.Give("1:0 1:1 59:2");
        table.Fight(new PiecesInfo(1, 1, new(3, 0)));
        // The guest is a unit 2 on the player's side. If it counted as a copy, it would merge with
        // the two that the bench gets next.
        BoardFight.Of(table.Seat).AddGuest(table.Seat.SpawnACharacter(2, 1, GameTag.Player, new(0, 0))!);
        table.Give("2:0 2:1");
        table.Run(0.2f);
        // Three fighters and two on the bench: the guest is not among the own pieces, and nothing
        // has merged yet.
        Assert.Equal(5, table.Seat.OwnPieces.Count);

        table.Prepare();
        table.Run(0.2f);
        Assert.StartsWith("2:0 2:1 1*@", table.Army);
        // The merged piece stands alone, so the guest has left the board with the fight.
        Assert.Single(table.Seat.piecesManager.listChessOnBoard);
    }

    /// <summary>
    /// Plays the same purchase first on a client and then on a server that gets the client's
    /// reports. A full bench refuses a card, unless the card completes a merge that frees places.
    /// </summary>
    [Fact]
    public void A_card_bought_for_a_merge_with_the_bench_full_is_paid_at_both_ends()
    {
        const string Bench = "1:0 2:1 3:2 1:3 5:4 6:5 7:6 8:7";
        using var client = new Table();
        var told = client.Hear(MessageType.OnClientBuyChessSuccess, MessageType.OnPutChessToPool, MessageType.OnUpgradedPiece);
        var ids = client.Give(Bench).ConvertAll(piece => piece.Object.GetNetId());
        (client.Seat.playerGold, client.Seat.roundInfo.drawChesses) = (10 + Table.PriceOf(1), [9, 1, 1]);
        // Messages from setting up the bench are dropped, because the purchase and the merge are
        // read by their position below.
        told.Clear();

        Assert.Equal(Purchase.BenchFull, client.Seat.Buy(9));
        Assert.Equal(Purchase.Bought, client.Seat.Buy(1));
        var (purchase, merge) = ((BuyChessInfo)told[0].Data!, (UpgradedPiece)told[1].Data!);

        using var server = new Table(SeatRole.Server, seed: 2);
        // The reports name pieces by net id, so the server's pieces take the ids of the client's
        // in the same order.
        Assert.All(server.Give(Bench).Zip(ids), pair => Assert.True(server.Seat.TrySetNetId(pair.First.Object, pair.Second)));
        (server.Seat.playerGold, server.Seat.roundInfo.drawChesses) = (10 + Table.PriceOf(1), [9, 1, 1]);
        Assert.Equal(Purchase.Bought, server.Seat.Buy(1, netId: purchase.pieceGO.GetNetId()));
        // The bought copy waits for the reported merge and the bench is still full, so another
        // card is refused here too.
        Assert.Equal(Purchase.BenchFull, server.Seat.Buy(9, netId: 77));

        var copies = merge.consumed.ConvertAll(copy => server.Seat.FindOwnPiece(copy.GetNetId())!);
        server.Seat.UpgradeCharacterController.ApplyReportedMerge(copies, 1, merge.piece.GetNetId(), merge.put.gridPoint, server.Place(0));

        // Both ends agree: one card of unit 1 and its price are gone, place 3 is free, and the new
        // piece counts as 3 copies for the pool.
        Assert.All((Table[])[client, server], table =>
        {
            Assert.Equal(("1*:0 2:1 3:2 5:4 6:5 7:6 8:7", 10), (table.Army, table.Seat.playerGold));
            Assert.Equal([9, 1], table.Seat.roundInfo.drawChesses);
            Assert.Equal(3, table.Seat.FindOwnPiece(merge.piece.GetNetId())!.Copies);
        });
    }

    /// <summary>Whose line was down while the board closed has the copies on his bench, and the server still has them beside a full one.</summary>
    [Fact]
    public void A_merge_for_which_the_server_has_no_place_during_the_fight_waits_for_its_end()
    {
        using var table = new Table(SeatRole.Server);
        table.Seat.IsPeerConnected = () => true;
        // The eight bench places are taken and the board keeps 11*, so the two copies have nowhere
        // to go and end up in Unplaced.
        table.Give("2:0 3:1 5:2 6:3 7:4 8:5 9:6 10:7 11*@0,0");
        var copies = table.Give("1@1,0 1@2,0");
        table.Fight(new PiecesInfo(51, 3, new(3, 0)));
        Assert.Equal(copies, table.Seat.Unplaced);

        (table.Seat.playerGold, table.Seat.roundInfo.drawChesses) = (Table.PriceOf(1), [1]);
        // The purchase succeeds in spite of the full bench, because the two unplaced copies and
        // this one make three.
        Assert.Equal(Purchase.Bought, table.Seat.Buy(1, netId: 77));
        copies.Add(table.Seat.FindOwnPiece(77)!);
        // Neither target has room: the grid point is the empty one and place 0 holds 2:0. The
        // merge must therefore wait until the prepare phase is posted.
        table.Seat.UpgradeCharacterController.ApplyReportedMerge(copies, 1, 78, BoardGeometryHexagon.EMPTY_GRID, table.Place(0));

        table.Post(MessageType.OnPreparePhase, table.Seat.roundInfo);
        table.Run(0.2f);
        Assert.Equal(3, table.Seat.FindOwnPiece(78)?.Copies);
    }

    [Fact]
    public void The_bench_rule_leaves_Druids_and_the_board_alone()
    {
        using var table = new Table(SeatRole.Server, isBot: true);
        var merges = table.Seat.UpgradeCharacterController;
        // The other rules are taken out, so the result shows what UpgradeInPlace does by itself.
        // It merges the three of unit 1, but not the Druids, nor unit 2 with one of its copies on
        // the board.
        merges.UpgradeController.Clear();
        merges.UpgradeController.Add(new UpgradeInPlace(table.Seat, merges));
        table.Give("4:0 4:1 4:2 1:3 1:4 1:5 2:6 2:7 2@0,0");
        table.Run(0.2f);
        Assert.Equal("4:0 4:1 4:2 1*:3 2:6 2:7 2@0,0", table.Army);
    }

    [Fact]
    public void A_held_piece_that_no_merge_comes_for_is_no_ninth_place()
    {
        using var table = new Table(SeatRole.Server);
        table.Give("1:0 2:1 3:2 4:3 5:4 6:5 7:6 8:7");
        (table.Seat.playerGold, table.Seat.roundInfo.drawChesses) = (Table.PriceOf(9), [9]);
        table.Seat.Buy(9, netId: 77);
        // The piece was bought without a free place, and it cannot be played from there. When the
        // prepare phase comes it is gone and its price is back.
        Assert.False(table.Seat.Move(table.Seat.FindOwnPiece(77)!, new Cell(0, 0)));

        table.Post(MessageType.OnPreparePhase, table.Seat.roundInfo);
        Assert.Equal((null, Table.PriceOf(9)), (table.Seat.FindOwnPiece(77), table.Seat.playerGold));
    }

    /// <summary>
    /// Hint 0 stands for cards that complete a merge, 1 for cards that merely go with an owned
    /// piece, and -1 for none. The last number counts the marked pieces and cards together: with
    /// "1:0" and the cards "1 1" that is one piece and two cards, so 3. Two cards without a piece
    /// of their kind give no hint.
    /// </summary>
    [Theory]
    [InlineData("1:0 1@0,0", "1", 0, 3)]
    [InlineData("1:0", "1 1", 0, 3)]
    [InlineData("1:0", "1 2", 1, 2)]
    [InlineData("1*:0", "1", 1, 2)]
    [InlineData("", "1 1", -1, 0)]
    [InlineData("4:0 17:1", "4", 0, 2)]
    [InlineData("4:0", "4 17", 1, 2)]
    public void Hints_mark_the_cards_that_fit_what_the_player_has(string army, string cards, int hint, int marked)
    {
        using var table = new Table();
        var merges = table.Seat.UpgradeCharacterController;
        table.Give(army);
        merges.AddContainer(new Shop([.. cards.Split(' ').Select(Card)]));
        table.Post(MessageType.OnRefreshUIRankUp);

        Assert.Equal(hint, merges.SuggestInButtonShop());
        // There is no controller at -1, so without a hint the first one is read, and it must have
        // marked nothing.
        Assert.Equal(marked, merges.SuggestedController[Math.Max(hint, 0)].Requests.Sum(group => group.affected.Count));

        merges.IsShowRankUp = false;
        Assert.False(merges.RequestAvailable());

        AIController Card(string id)
        {
            var card = table.Seat.CreatePiece(new CharacterData(Convert.ToInt32(id, 10)), GameTag.Player);
            card.IsOnMainGameUI = true;
            return card;
        }
    }

    private sealed class Shop(List<AIController> cards) : IContainerAffective
    {
        /// <summary>
        /// Hands out a new list, so a caller who changes it does not change the shop.
        /// </summary>
        public List<AIController> GetAffected() => [.. cards];

        public List<AIController> GetChessOwenedInChess(int id, int star) => cards.FindAll(card => card.IsCopyOf(id, star));

        public List<AIController> CountSpecificCharacterOwnedBaseOndPiece(EClass classes) => AdapterContainer.CountSpecific(classes, cards);
    }
}
