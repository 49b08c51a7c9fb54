/*
 * Checks the bots by letting them play inside a simulated match. The private helper `Bot` deals a
 * hand to one seat and takes the bot's mind away, so nothing moves until a test says so. A test
 * then either gives the bot a mind and lets simulated time run, or calls the controller's actions
 * itself. Two tests play hosted matches with bots in the seats and look at levels, errors and the
 * books. Whatever touches the world directly does so between `World.Enter` and its disposal.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.Harness;
using Quellmark.Sparring;
using static Quellmark.Harness.Chessmen;

namespace Quellmark.BattleServer.Tests;

public sealed class BotTests
{
    // Different pieces for one coin: all, and those who fight hand to hand.
    private static readonly int[] cheap = Chessmen.Tables.PiecesFor(1), fighters = [.. cheap.Where(unit => !Chessmen.Tables.Shoots(unit))];

    [Fact]
    public void Four_sound_bots_and_four_beginners_play_a_whole_match_whose_books_add_up()
    {
        // The short phases keep the simulated match brief. It must reach its first preparation
        // before the minds are exchanged. `ToList` fixes the four beginners at this moment,
        // because the last assertion looks at whoever then stands first among the seats.
        var table = Tables.For(HostedMatch.RecordFor(seed: 1), new Deployment { Phases = new(4, 1, 45) });
        var audit = new MatchAudit(table.World);
        table.RunUntil(GamePhase.PREPARE);
        var easy = table.Match.userManagers.Take(4).Select(seat => seat.Get<QMServerBotController>()!).ToList();

        using (table.World.Enter())
            easy.ForEach(bot => bot.Mind = new EasyBot(bot));

        table.RunUntil(GamePhase.READY, round: 10);

        foreach (var seat in table.Match.userManagers)
        {
            // A seat's level is also the number of pieces it should field, so the next check finds
            // a bot that leaves places on the board empty.
            Assert.InRange(seat.playerLevel, 5, 7);
            Assert.Equal(seat.playerLevel, seat.piecesManager.CountPlayerChessOnBoard);
        }

        Assert.True(table.Simulation.RunUntil(() => table.World.IsQuitting, seconds: 3600));
        audit.CheckEnd(table);
        Assert.Empty(audit.Faults);
        Assert.Empty(table.Simulation.Errors);
        Assert.DoesNotContain(table.Match.userManagers[0], easy.Select(bot => bot.gameManager));
    }

    [Fact]
    public void The_sound_bot_completes_its_star_fields_it_and_stands_in_formation()
    {
        int shooter = cheap.Except(fighters).First();
        // The single coin has to go to the second offer: with the two copies owned it makes three
        // of `fighters[0]`, and those become one piece of two stars. That leaves three pieces for
        // the two places of level 2, hence two on the board and no gold.
        var (table, bot) = Bot(
            level: 2, gold: 1, owned: [fighters[1], shooter, fighters[0], fighters[0]], shop: [fighters[2], fighters[0]]);
        bot.Mind = new NormalBot(bot, Habits.Good(bot.World.Random));
        table.Run(2.5);

        var star = Assert.Single(bot.Board, piece => piece.Home.Star == 2);
        Assert.Equal(fighters[0], star.Home.Id);
        Assert.InRange(star.Character.Cell.Y, 2, 3);
        Assert.Equal((2, 0), (bot.Board.Count, bot.Gold));
        Assert.Equal(QMServerBotController.NoPiece, bot.FindChessOnBoardWrongFomation());
    }

    [Fact]
    public void The_sound_bot_sells_what_has_no_future_to_buy_the_third_copy()
    {
        // Eight different pieces include one copy of `cheap[0]`, and the two coins pay for both
        // copies on offer: 1 + 2 = 3, enough for a star. The check covers all pieces owned, on the
        // board or not.
        var (table, bot) = Bot(level: 1, gold: 2, owned: cheap[..8], shop: [cheap[0], cheap[0]]);
        bot.Mind = new NormalBot(bot, Habits.Good(bot.World.Random));
        table.Run(2.5);

        Assert.Contains(bot.gameManager.OwnPieces, piece => piece.Home.Id == cheap[0] && piece.Home.Star == 2);
    }

    [Fact]
    public void A_bot_is_refused_what_a_player_would_be_and_a_plan_that_has_gone_stale_does_nothing()
    {
        var (table, bot) = Bot(level: 1, gold: 0, owned: [Pawn, Pawn, Pawn], shop: [Rook]);
        using var _ = table.World.Enter();
        // The id is taken while three pawns are there. Selling the third one makes the upgrade
        // just found stale, since two copies are not enough.
        int first = bot.Bench[0].Object.GetNetId();
        Assert.Equal(Pawn, bot.FindChessOwnedCanUpgrade());
        Assert.True(bot.SellChessOnPool(bot.Bench[2].Object.GetNetId()));

        Assert.False(bot.UpgradeChess());
        Assert.False(bot.BuyChess(Pawn));
        Assert.False(bot.BuyKingExp());
        Assert.False(bot.PutChess(first, new Cell(3, 4)));
        Assert.False(bot.ReplaceChessOnBoard());
        // The seat began with no gold, so the rook is paid for by the pawn sold above. The bench
        // then shows that the refused calls have taken and added nothing.
        Assert.True(bot.BuyChess(Rook));
        Assert.Equal([Pawn, Pawn, Rook], bot.Bench.Select(piece => piece.Home.Id));
    }

    [Fact]
    public void Sound_bots_take_experience_that_costs_nothing()
    {
        string[] lines = TextFolder.ProgramContent.Read("Configs/ClientOnly/ConfigGamePhases")!.Split('\n');
        string[] prices = lines[1].Split('\t');
        // A column that is no longer in the header gives the index -1, and the test fails here
        // instead of playing with the old price.
        prices[Array.IndexOf(lines[0].Split('\t'), "expBundleCost")] = "0";
        // The empty first line takes the header's place, so that the prices remain the second line
        // as in the real file.
        var rules = new ConfigGamePhases(TableText.FromLines("rules", $"\n{string.Join('\t', prices)}"));

        var table = new HostedMatch(new Simulation(1), HostedMatch.RecordFor(seed: 1), Tables.Quick,
            world => world.Set(Chessmen.Tables with { configGamePhases = rules }));
        table.RunUntil(GamePhase.READY, round: 5);

        Assert.All(table.Match.userManagers, seat => Assert.InRange(seat.playerLevel, 5, 10));
        Assert.Empty(table.Simulation.Errors);
    }

    /// <summary>A bot without a mind, in the first preparation, with pieces on its bench.</summary>
    private static (HostedMatch Table, QMServerBotController Bot) Bot(int level, int gold, int[] owned, int[] shop)
    {
        // The match has to be in preparation before the seat can buy. The mind goes first, then
        // 100 gold and a shop made of the wanted pieces let the seat acquire them by real
        // purchases.
        var table = Tables.Of("bot_01", "bot_02");
        table.RunUntil(GamePhase.PREPARE);
        using var _ = table.World.Enter();
        var seat = table.Seat("bot_01");
        var bot = seat.Get<QMServerBotController>()!;
        (bot.Mind, seat.playerGold, seat.roundInfo.drawChesses) = (null, 100, owned);
        // Level, gold and shop get their final values only after this, because buying changes the
        // gold and needs the wanted pieces on offer.
        Assert.All(owned, id => Assert.Equal(Purchase.Bought, seat.Buy(id)));
        (seat.playerLevel, seat.playerGold, seat.roundInfo.drawChesses) = (level, gold, shop);
        return (table, bot);
    }
}
