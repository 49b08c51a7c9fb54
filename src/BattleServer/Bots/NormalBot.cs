using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using static Quellmark.BattleServer.QMServerBotController;

namespace Quellmark.BattleServer;

/// <summary>
/// A sound player: it fields the best team that it has, collects copies of it, keeps gold for the interest and levels on time. It
/// never pays for new cards and never looks at another board; that is where a good player gets ahead of it.
/// </summary>
public class NormalBot(QMServerBotController bot, Habits habits) : IBotMind
{
    private const int FirstRoundToSave = 4;

    // The round in which a king should reach each level.
    private static readonly int[] roundOfLevel = [0, 1, 2, 3, 5, 7, 10, 13, 16, 20, 25];

    private QMGameManager Seat => bot.gameManager;

    private Team Team => new(bot.Board.Select(Fighter.Of), habits.Loyalty);

    /// <summary>What it will not spend on wishes; needs go before it.</summary>
    protected virtual int Savings =>
        Seat.playerHP < Habits.Desperate ? 0 : Math.Clamp(10 * (bot.round - FirstRoundToSave), 0, habits.Purse);

    public bool Move() =>
        Merge() || FillBoard() || SwapInBetterPiece() || StandInFormation()
        || BuyForEmptyPlace() || KeepUpWithLevels() || BuyBestCard() || SpendSurplus() || SellClutter();

    private bool Merge() =>
        bot.FindChessOwnedCanUpgrade() != NoCard
            ? bot.UpgradeChess()
            : bot.GetRequiredBuyChessIdToUpgrade() is > 0 and int card && bot.CheckCanBuyChessWithId(card)
                && (bot.BuyChess(card) || MakeRoom(forPromise: float.PositiveInfinity, keeping: card));

    private bool FillBoard()
    {
        if (bot.IsFullChessOnBoard() || !bot.HasChessInPool())
            return false;

        var team = Team;
        return bot.PutChessInFormation(NumberOf(bot.Bench.MaxBy(piece => team.GainBy(Fighter.Of(piece)))!));
    }

    private bool SwapInBetterPiece()
    {
        if (!bot.HasChessInPool())
            return false;

        var team = Team;
        var (waiting, swap) = bot.Bench.Select(piece => (Piece: piece, Swap: team.BestSwap(Fighter.Of(piece)))).MaxBy(one => one.Swap.Gain);

        if (swap.Gain <= 0)
            return false;

        bot.SetReplacePieceToCached(NumberOf(waiting), NumberOf(bot.Board[swap.Leaving]));
        return bot.ReplaceChessOnBoard();
    }

    private bool StandInFormation() => bot.PutChessInFormation(bot.FindChessOnBoardWrongFomation());

    private bool BuyForEmptyPlace()
    {
        if (!bot.IsLevelLargerNumChessOwned())
            return false;

        var team = Team;
        var cards = bot.Shop.Where(card => card.cost <= bot.Gold).Select(Fighter.Of).OrderByDescending(team.GainBy);
        return cards.Any(card => bot.BuyChess(card.Id));
    }

    /// <summary>Half a level is worth nothing: it begins to pay only when it can pay for all that is missing.</summary>
    private bool KeepUpWithLevels()
    {
        int next = Seat.playerLevel + 1;
        int bundles = (Seat.ExpNeeded - Seat.playerExp - 1) / Seat.expBundle + 1;
        int ahead = habits.Haste * (next - 5) / 2;
        bool isDue = Seat.playerHP < Habits.Desperate || (next < roundOfLevel.Length && next > 4 && bot.round + ahead >= roundOfLevel[next]);

        return isDue && bundles <= bot.Gold / Seat.expBundleCost && bot.BuyKingExp();
    }

    private bool BuyBestCard()
    {
        var team = Team;

        var wishes =
            from card in bot.Shop.Select(Fighter.Of)
            where card.Id != ChessPool.IO
            let promise = PromiseOf(card, team, isOwned: false)
            where promise >= 1 && card.Price <= bot.Gold - (promise >= 2 ? 0 : Savings)
            orderby promise descending
            select (card.Id, Promise: promise);

        return wishes.Any(wish => bot.CheckFreeSlotPool() ? bot.BuyChess(wish.Id) : MakeRoom(wish.Promise, keeping: wish.Id));
    }

    protected virtual bool SpendSurplus() => !bot.IsBuyExpMakeLowGold(Savings - 1) && bot.BuyKingExp();

    /// <summary>A full bench cannot take what the next shop brings.</summary>
    private bool SellClutter() => bot.Bench.Count >= PlacePutChess.Count - 1 && MakeRoom(forPromise: 1, keeping: NoCard);

    /// <summary>Sells the piece of the bench that promises least, if that is clearly less than what the place is wanted for.</summary>
    private bool MakeRoom(float forPromise, int keeping)
    {
        var team = Team;

        var clutter =
            from piece in bot.Bench
            where piece.Home.Id != keeping
            let promise = PromiseOf(Fighter.Of(piece), team, isOwned: true)
            where promise < forPromise - 0.05f
            orderby promise
            select piece;

        return clutter.FirstOrDefault() is { } least && bot.SellChessOnPool(NumberOf(least));
    }

    /// <summary>
    /// What a card, or a piece of the bench, may come to. From 1 on it is worth its place, and from 2 on the savings: it makes the
    /// team better now, or is a step towards a star that would.
    /// </summary>
    private float PromiseOf(Fighter piece, Team team, bool isOwned)
    {
        var copies = Seat.OwnPieces.Select(Fighter.Of).Where(copy => copy.Id == piece.Id).ToList();
        int cards = copies.Sum(copy => copy.Cards) + (isOwned ? 0 : 1);
        float average = team.Worth / Math.Max(1, bot.Board.Count);

        if (copies.Exists(copy => copy.Star == 3))
            return 0;

        if (team.BestSwap(piece).Gain / average is > 0.1f and float gain)
            return 2 + gain;

        // The fewer cards are missing for its next star, the more that star counts.
        var (grown, missing) = cards <= 3 && !copies.Exists(copy => copy.Star == 2) ? (2, 3 - cards) : (3, 9 - cards);
        float then = (piece with { Star = grown }).Strength / average;
        bool isInTeam = bot.Board.Exists(member => member.Home.Id == piece.Id);

        return then * (isInTeam ? 2.5f : 2) / (1 + 0.5f * Math.Max(0, missing));
    }
}
