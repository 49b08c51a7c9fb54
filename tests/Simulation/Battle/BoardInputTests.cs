using System.Globalization;
using System.Numerics;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Menu;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Harness;
using static Quellmark.Harness.Chessmen;

namespace Quellmark.Simulations;

public sealed class BoardInputTests : IDisposable
{
    private readonly Evening evening = new(seed: 3, new Deployment { Phases = new(20, 2, 20) });
    private Player ada = null!;

    private ChessBoardHexagon Board => ada.Table.chessBoard;

    public void Dispose() => evening.Dispose();

    [Fact]
    public void A_piece_goes_where_its_mark_is_and_back_when_there_is_none()
    {
        Sit(seat =>
        {
            seat.PutOnBoard(Pawn, star: 2, 3, 3);
            seat.PutOnBench(Pawn);
            seat.PutOnBench(Queen);
        });
        var (veteran, pawn, queen) = (On(3, 3), Waiting(0), Waiting(1));
        Assert.Equal([veteran!], ada.Screen.Stars.Starred);

        ada.Drag(ada.PointOf(pawn!), ada.Cell(2, 1), letsGo: false);
        var marks = ada.Screen.Selector.Markers;
        Assert.Equal(new Cell(2, 1), marks.highlight.Cell);
        Assert.Equal(6, marks.HighlightRange.Count);
        Assert.Equal([veteran!], marks.EffectSyneries);

        // Over the opponent's half the mark stays behind.
        ada.Move(ada.Cell(2, 6));
        ada.Up(ada.Cell(2, 6));
        Assert.Same(pawn, On(2, 1));
        Assert.Empty(marks.HighlightRange);

        Drag(ada.Bench(1), ada.Cell(3, 3));
        Assert.Equal((queen, veteran), (On(3, 3), Waiting(1)));

        Drag(ada.Cell(3, 3), ada.PointOf("Phase"));
        Assert.Same(queen, On(3, 3));
        Assert.Equal(Board.GetPiece(new Cell(3, 3)).Transform.Position, queen!.Transform.Position);

        // A click that slips, or that comes too early on the way to a card, sells nothing.
        ada.Down(ada.Bench(1));
        ada.Move(ada.Screen.Sell.Bounds.Center);
        ada.Up(ada.Screen.Sell.Bounds.Center);
        ada.Wait(0.6);
        Assert.Equal(veteran, Waiting(1));

        // Nor does a slow one.
        ada.Resize(1600, 900);
        ada.Wait(0.5);
        var edge = ada.Ask(() => new Vector2(ada.Bench(1).X, ada.Screen.Arrangement!.Sell.Y - 12));
        ada.Down(edge);
        ada.Wait(0.3);
        ada.Move(edge + new Vector2(0, 24));
        ada.Wait(0.1);
        ada.Up(edge + new Vector2(0, 24));
        ada.Wait(0.6);
        Assert.Equal(veteran, Waiting(1));

        // A quick hand does.
        ada.Down(ada.Bench(1));
        ada.Wait(0.05);
        ada.Move(ada.Screen.Sell.Bounds.Center);
        ada.Up(ada.Screen.Sell.Bounds.Center);
        ada.Wait(0.6);
        Assert.Equal((null, 13), (Waiting(1), ada.Table.playerGold));
        AssertServerAgrees();
    }

    [Fact]
    public void Who_comes_to_a_place_under_the_finger_is_not_taken_for_the_one_who_stood_there()
    {
        Sit(seat =>
        {
            seat.PutOnBench(Pawn);
            seat.PutOnBench(Pawn);
            seat.Offer(Pawn, Queen, Jester, Jester, Jester);
        });
        ada.Press("Card0");
        ada.Wait(0.1);
        Assert.Equal((2, null), (Waiting(0)!.Home.Star, Waiting(1)));
        ada.Press("Card1");
        ada.Wait(0.1);

        Drag(ada.Bench(1), ada.Cell(3, 2));
        Assert.Equal((Queen, null), (Waiting(1)!.Home.Id, On(3, 2)));
        Drag(ada.Bench(1), ada.Cell(3, 2));
        Assert.Equal(Queen, On(3, 2)!.Home.Id);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Cards_are_bought_by_a_tap_or_a_drop_and_only_once(bool hasTray)
    {
        Sit(seat => seat.Offer(Pawn, Queen, Pawn, Pawn, Jester), hasTray);
        ada.WaitUntil(() => ada.Screen.Shop.isShopOpen, "the shop");
        var cards = ada.Screen.Shop.poolComp;

        // A long press only reads the card, and so does the right button; a tap buys, and of two equal cards the one that was meant.
        ada.Hold("Card2", seconds: 0.6);
        Assert.True(ada.Sees("ChessInfo/Gain") && !ada.Sees("SellButton"));
        ada.PressRight("Card1");
        Assert.Equal(NameOf(Queen), ada.TextOf("ChessInfo/ChessName"));
        Assert.DoesNotContain(cards, card => card.IsSold);
        ada.Press("Card2");
        ada.Press(ada.PointOf("Card2"));
        Assert.Equal([false, false, true, false, false], cards.Select(card => card.IsSold));
        Assert.Equal((Hint.Merge, Hint.None), (cards[0].Hint, cards[1].Hint));

        Drag(ada.PointOf("Card1"), ada.Bench(0));
        Assert.Contains("Somebody stands there", ada.Texts);
        Assert.Equal(9, ada.Table.playerGold);

        Drag(ada.PointOf("Card1"), ada.Cell(4, 1));
        Drag(ada.PointOf("Card1"), ada.Cell(5, 1));
        Assert.Equal((Queen, null, 7), (On(4, 1)!.Home.Id, On(5, 1), ada.Table.playerGold));

        ada.Press("Card0");
        ada.Press("Card3");
        ada.Press("Lock");
        ada.Wait(1);
        Assert.Equal(2, Assert.Single(Board.GetAffected()).Home.Star);
        Assert.True(evening.SeatOf(ada).isLockDrawChess);

        ada.Press("Reroll");
        ada.Wait(0.5);
        Assert.DoesNotContain(cards, card => card.IsSold);
        AssertServerAgrees();
    }

    [Fact]
    public void Who_merges_by_himself_presses_the_hint()
    {
        Sit(seat =>
        {
            seat.PutOnBench(Pawn);
            seat.PutOnBench(Pawn);
            seat.Offer(Pawn, Queen, Jester, Jester, Jester);
        });
        ada.Do(() => PlayerOptions.AutoCombination.Set(false));
        ada.Press("Card0");
        ada.Wait(2);
        Assert.Equal([1, 1, 1], ada.Table.OwnPieces.Select(piece => piece.Home.Star));

        ada.Press("MergeHint");
        ada.Wait(2);
        Assert.Equal(2, Assert.Single(ada.Table.OwnPieces).Home.Star);
        AssertServerAgrees();
    }

    [Fact]
    public void The_call_to_fight_takes_the_piece_out_of_the_hand_and_closes_the_board()
    {
        Sit(seat =>
        {
            seat.playerLevel = 1;
            seat.PutOnBoard(Pawn, star: 3, 3, 3);
            seat.PutOnBench(Queen);
        });
        var (fighter, spare) = (On(3, 3)!, Waiting(0)!);
        Assert.Equal(180, Math.Abs(fighter.Get<Bearing>()!.Body!.Turn), tolerance: 1);

        ada.Drag(ada.PointOf(fighter), ada.Cell(1, 0), letsGo: false);
        ada.WaitForPhase(GamePhase.READY);
        ada.Up(ada.Cell(5, 2));
        ada.Wait(1);
        Assert.Same(fighter, On(1, 0));
        Assert.Equal(0, fighter.Get<Bearing>()!.Body!.Turn);

        Drag(ada.Bench(0), ada.Cell(5, 2));
        Assert.True(ada.Reads("The board is busy"));
        Drag(ada.Bench(0), ada.Bench(6));
        Drag(ada.PointOf(fighter), ada.Screen.Sell.Bounds.Center);
        Assert.Equal([spare, fighter], ada.Table.OwnPieces);
        Assert.Same(spare, Waiting(6));

        ada.WaitFor("Victory");
        ada.WaitFor("Banner/base");
        int promised = int.Parse(ada.TextOf("Banner/base"), CultureInfo.InvariantCulture);
        ada.WaitForPhase(GamePhase.PREPARE);
        Assert.Equal(10 + promised, ada.Table.playerGold);
        AssertServerAgrees();
    }

    [Fact]
    public void The_sell_button_means_the_piece_that_is_told_of_whatever_was_moved_since()
    {
        Sit(seat =>
        {
            seat.PutOnBench(Pawn);
            seat.PutOnBench(Queen);
        });
        var queen = Waiting(1)!;

        ada.Press(ada.PointOf(Waiting(0)!));
        Drag(ada.Bench(1), ada.Cell(3, 2));
        ada.Press("SellButton");
        Assert.Equal([queen], ada.Table.OwnPieces);
        Assert.Null(ada.Screen.Selector.CachePieceSelected);
        AssertServerAgrees();
    }

    [Fact]
    public void No_sell_button_is_shown_for_a_piece_that_is_no_longer_told_of_on_the_way_there()
    {
        Sit(seat =>
        {
            seat.PutOnBench(Pawn);
            seat.PutOnBench(Queen);
        });

        // A tap, after which the pointer has slipped a little.
        var queen = ada.PointOf(Waiting(1)!);
        ada.Press(queen);
        ada.Wait(1.2);
        ada.Move(queen + new Vector2(3, 0));
        ada.Wait(0.8);
        Assert.True(ada.Sees("SellButton"));
        var pawn = ada.PointOf(Waiting(0)!);
        ada.Move(pawn);
        ada.Wait(0.8);
        Assert.Equal((true, false), (ada.Sees("ChessName"), ada.Sees("SellButton")));

        // Nor on the way to what the panel says.
        ada.Move(ada.Cell(0, 6));
        ada.Wait(3);
        Assert.False(ada.Sees("SellButton"));

        // A click that slips is meant for the piece, too.
        var piece = Waiting(0);
        ada.Down(pawn);
        ada.Wait(0.05);
        ada.Up(pawn + new Vector2(8 / ada.Display.Canvas.PixelsPerUnit, 0));
        ada.Press("SellButton");
        Assert.DoesNotContain(piece, ada.Table.OwnPieces);
        Assert.Single(ada.Table.OwnPieces);
    }

    [Theory]
    [InlineData(0.7f)]
    [InlineData(1.6f)]
    public void A_click_that_slips_on_a_piece_means_the_piece_and_moves_it_nowhere(float height)
    {
        Sit(seat =>
        {
            seat.PutOnBoard(Pawn, star: 1, 3, 1);
            seat.PutOnBench(Queen);
        });
        var pawn = On(3, 1)!;
        var place = ada.PointOf(pawn.Transform.Position + new Vector3(0, height, 0));

        ada.Press(ada.PointOf(Waiting(0)!));
        ada.Down(place);
        ada.Wait(0.05);
        ada.Up(place - new Vector2(0, 8 / ada.Display.Canvas.PixelsPerUnit));
        ada.Wait(0.1);
        Assert.Equal((pawn, pawn), (On(3, 1), ada.Screen.Selector.CachePieceSelected));
    }

    [Fact]
    public void Until_the_hand_has_gone_further_than_a_click_slips_no_other_cell_is_marked()
    {
        Sit(seat => seat.PutOnBoard(Pawn, star: 1, 3, 1));
        var pawn = On(3, 1)!;
        var marks = ada.Screen.Selector.Markers;

        // The head lies before the next cell.
        var head = ada.PointOf(pawn.Transform.Position + new Vector3(0, 1.6f, 0));
        ada.Down(head);
        ada.Wait(0.3);
        ada.Move(head - new Vector2(0, 28));
        ada.Wait(0.1);
        Assert.Equal(new Cell(3, 1), marks.highlight.Cell);
        ada.Move(head - new Vector2(0, 32));
        ada.Wait(0.1);
        var marked = marks.highlight.Cell!.Value;
        Assert.NotEqual(new Cell(3, 1), marked);
        ada.Up(head - new Vector2(0, 32));
        ada.Wait(0.6);
        Assert.Same(pawn, On(marked.X, marked.Y));
        AssertServerAgrees();
    }

    [Fact]
    public void Whose_hand_trembles_while_he_reads_can_sell_at_once()
    {
        Sit(seat => seat.PutOnBench(Pawn));
        var pawn = ada.PointOf(Waiting(0)!);
        ada.Press(pawn);
        ada.Wait(1.2);
        ada.Move(pawn + new Vector2(3, 0));
        ada.Wait(0.8);
        ada.Press(ada.PointOf("SellButton"));
        Assert.Empty(ada.Table.OwnPieces);
    }

    [Fact]
    public void Nothing_comes_over_the_cards_of_a_fight_that_he_has_not_tapped()
    {
        Sit(seat =>
        {
            seat.playerLevel = 1;
            seat.PutOnBoard(Queen, star: 3, 3, 1);
        });
        ada.Resize(540, 960);

        // A drag that comes too late.
        ada.WaitForPhase(GamePhase.READY);
        Drag(ada.PointOf(On(3, 1)!), ada.Cell(5, 1));
        Assert.False(ada.Sees("ChessInfo"));

        // What he has read of a card before he buys it.
        ada.WaitForPhase(GamePhase.BATTLE);
        ada.PressRight("Card0");
        Assert.True(ada.Sees("ChessInfo"));
        ada.Press("Card0");
        ada.Wait(0.1);
        Assert.False(ada.Sees("ChessInfo"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_widget_lies_on_a_cell_and_a_wide_window_is_mostly_board(bool hasTray)
    {
        Sit(seat =>
        {
            seat.playerLevel = 10;
            seat.GiveArmy(10);
        }, hasTray);
        ada.Do(() => ada.Screen.Shop.ToggleChessShop(false));

        foreach (var (width, height) in new[] { (540, 960), (900, 900), (1250, 900), (1600, 900) })
        {
            ada.Resize(width, height);
            ada.Wait(0.5);

            foreach (var cell in CellSet.All)
            {
                Assert.True(ada.ReachesBoardAt(ada.PointOf(Board.PointOf(cell) - Vector3.UnitX)));
                Assert.True(ada.ReachesBoardAt(ada.PointOf(Board.PointOf(cell) + Vector3.UnitX)));
            }

            float far = ada.PointOf(Board.PointOf(new Cell(3, 7)) + new Vector3(0, 0, 1.13f)).Y;
            float near = ada.PointOf(PlacePutChess.PointOf(0) - new Vector3(0, 0, 0.86f)).Y;
            Assert.InRange((near - far) / ada.Screen.Size.Y, ada.Screen.IsWide ? 0.55 : 0.38, 1);
        }
    }

    [Fact]
    public void A_shop_over_the_board_gives_way_to_a_piece_and_is_back_when_that_stands()
    {
        Sit(seat => seat.PutOnBench(Pawn), hasTray: false);
        ada.WaitUntil(() => ada.Screen.Shop.isShopOpen, "the shop");
        ada.Wait(0.5);

        // Let go over the far half, where the cards lay, it goes to the cell that was marked last.
        var behindCards = ada.PointOf("Card2");
        ada.Drag(ada.Bench(0), ada.Cell(3, 2), letsGo: false);
        ada.Move(behindCards);
        ada.Wait(0.2);
        var marked = ada.Screen.Selector.Markers.highlight.Cell;
        Assert.Equal((0, true), (ada.Screen.Shop.chessShop.Alpha, marked is not null));

        ada.Up(behindCards);
        ada.Wait(0.5);
        Assert.NotNull(Board.GetPiece(marked!.Value).chessObj);
        Assert.False(ada.ReachesBoardAt(behindCards));
    }

    [Fact]
    public void The_call_to_fight_ends_a_drag_as_if_he_had_let_go_over_the_bench_too()
    {
        Sit(seat =>
        {
            seat.playerLevel = 1;
            seat.PutOnBoard(Pawn, star: 1, 3, 3);
            seat.PutOnBench(Queen);
        });
        var (pawn, queen) = (On(3, 3), Waiting(0));

        ada.Drag(ada.Cell(3, 3), ada.Bench(0), letsGo: false);
        ada.WaitForPhase(GamePhase.READY);
        ada.Up(ada.Bench(0));

        Assert.Equal((queen, pawn), (On(3, 3), Waiting(0)));
        AssertServerAgrees();
    }

    [Fact]
    public void Who_has_no_place_left_for_a_piece_reads_what_it_will_be_sold_for()
    {
        Sit(seat =>
        {
            (seat.playerLevel, seat.playerGold) = (1, 0);
            seat.PutOnBoard(Queen, star: 2, 3, 3);
            seat.PutOnBoard(Queen, star: 2, 4, 3);
            seat.PutOnBench(Pawn);
        });
        Assert.False(ada.Sees("PiecesInMap/Sale"));

        evening.Stage(ada, seat =>
        {
            foreach (int unit in seat.PoolData.LevelByChess.Keys.Except([Pawn, Queen, ChessPool.IO]).Take(PlacePutChess.Count - 1))
                seat.PutOnBench(unit);
        });
        ada.Wait(0.1);
        string price = ada.TextOf("PiecesInMap/Sale");
        ada.WaitForPhase(GamePhase.READY);
        Assert.Equal(price, $"+{ada.Table.playerGold}");
        AssertServerAgrees();
    }

    [Fact]
    public void Who_wants_other_cards_just_when_a_round_brings_some_sees_them_first()
    {
        Sit(seat => seat.GiveArmy(3));
        ada.WaitForPhase(GamePhase.BATTLE);
        int[] before = ada.Table.roundInfo.drawChesses;
        ada.WaitUntil(() => ada.Table.roundInfo.drawChesses != before, "the next cards", seconds: 60);
        int gold = ada.Table.playerGold;

        ada.Wait(0.2);
        ada.Press("Reroll");
        Assert.Equal(gold, ada.Table.playerGold);
        ada.Wait(0.3);
        ada.Press("Reroll");
        Assert.Equal(gold - 2, ada.Table.playerGold);
    }

    [Fact]
    public void Every_press_on_reroll_counts_on_a_slow_line_too()
    {
        Sit(seat => seat.playerGold = 20);
        int price = ada.Table.rerollGold;
        evening.Simulation.Network.Delay = 0.2;

        for (int press = 1; press <= 6; press++)
        {
            ada.Press("Reroll");
            Assert.Equal(20 - press * price, ada.Table.playerGold);
        }

        ada.Wait(1);
        Assert.False(ada.Table.IsAwaitingShop);
        AssertServerAgrees();
    }

    [Fact]
    public void The_fallen_stand_again_in_the_tea_break()
    {
        Sit(seat => seat.PutOnBoard(Pawn, star: 1, 3, 3));
        var rivals = evening.RivalsOf(ada);

        evening.Stage(ada, _ => rivals.ForEach(rival =>
        {
            rival.playerLevel = 6;
            rival.GiveArmy(6);
        }));

        ada.WaitFor("Defeat", seconds: 60);
        ada.WaitUntil(() => ada.Table.isWaitingPhase && On(3, 3) is { IsActive: true }, "his piece");
        Assert.Equal("Idle", On(3, 3)!.Get<Bearing>()!.Body!.Animator.CurrentState);
    }

    [Theory]
    [InlineData(new[] { 40, 70, 90, 99 }, new[] { 40, 30, 20, 9, 1 })]
    [InlineData(new[] { 75 }, new[] { 75, 25, 0, 0, 0 })]
    [InlineData(new[] { 100 }, new[] { 100, 0, 0, 0, 0 })]
    public void The_shown_rates_are_the_gaps_between_the_thresholds(int[] thresholds, int[] shares) =>
        Assert.Equal(shares, RollRates.SharesOf(thresholds));

    [Fact]
    public void A_skills_tooltip_does_not_stay_over_the_fight_when_its_panel_makes_way()
    {
        Sit(seat => seat.PutOnBoard(Pawn, star: 1, 3, 1));
        ada.Press(ada.PointOf(On(3, 1)!));
        ada.Press("Skill");
        ada.Wait(2);
        Assert.True(ada.Sees("Tooltip"));

        ada.WaitForPhase(GamePhase.READY);
        ada.WaitUntilGone("Tooltip", seconds: 1);
        Assert.False(ada.Sees("ChessInfo"));
    }

    private void Sit(Action<QMGameManager> stage, bool hasTray = true)
    {
        ada = evening.JoinMatch("Ada", hasTray);

        evening.Stage(ada, seat =>
        {
            (seat.playerLevel, seat.playerGold) = (3, 10);
            stage(seat);
        });
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        ada.Drag(from, to);
        ada.Wait(0.6);
    }

    private AIController? On(int column, int row) => Board.GetPiece(new Cell(column, row)).chessObj?.Get<AIController>();

    private AIController? Waiting(int place) => Board.PlacesPutChessIn[place].Chess?.Get<AIController>();

    private void AssertServerAgrees()
    {
        ada.Wait(0.5);
        Assert.Null(SeatComparison.FirstDifference(ada.Table, evening.SeatOf(ada)));
        Assert.Empty(evening.Errors);
    }
}
