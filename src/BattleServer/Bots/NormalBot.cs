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

    // The round in which a king should reach each level. Early ones are cheap, and one piece more wins these fights.
    private static readonly int[] roundOfLevel = [0, 1, 2, 3, 3, 5, 8, 11, 14, 18, 23];

    public Habits Habits => habits;

    private QMGameManager Seat => bot.gameManager;

    private Team Team => new(bot.Board.Select(Fighter.Of), habits.Loyalty);

    private Prospects Prospects => Prospects.Of(Seat, habits.Loyalty);

    /// <summary>What it keeps when it buys experience for what is left over. Good cards and levels that are due go before it.</summary>
    protected virtual int Savings =>
        Seat.playerHP < Habits.Desperate ? 0 : Math.Clamp(10 * (bot.round - FirstRoundToSave), 0, habits.Purse);

    public bool Move() =>
        Merge() || FillBoard() || SwapInBetterPiece() || StandInFormation()
        || BuyForEmptyPlace() || KeepUpWithLevels() || BuyBestCard() || SpendSurplus() || SellClutter();

    private bool Merge() =>
        bot.FindChessOwnedCanUpgrade() != NoCard
            ? bot.UpgradeChess()
            : bot.GetRequiredBuyChessIdToUpgrade() is > 0 and int card && bot.CheckCanBuyChessWithId(card)
                && (bot.BuyChess(card) || MakeRoom(forGain: float.PositiveInfinity, keeping: card));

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
        int ahead = habits.Haste * Math.Max(0, next - 5) / 2;
        bool isDue = Seat.playerHP < Habits.Desperate || (next < roundOfLevel.Length && bot.round + ahead >= roundOfLevel[next]);

        return isDue && (long)bundles * Seat.expBundleCost <= bot.Gold && bot.BuyKingExp();
    }

    private bool BuyBestCard()
    {
        var prospects = Prospects;

        var wishes =
            from card in bot.Shop.Select(Fighter.Of)
            where card.Id != ChessPool.IO && card.Price <= bot.Gold
            let gain = prospects.GainBy(card)
            where gain >= Prospects.LeastGain * card.Price
            orderby gain / card.Price descending
            select (card.Id, Gain: gain);

        return wishes.Any(wish => bot.CheckFreeSlotPool() ? bot.BuyChess(wish.Id) : MakeRoom(wish.Gain, keeping: wish.Id));
    }

    protected virtual bool SpendSurplus() => !bot.IsBuyExpMakeLowGold(Savings - 1) && bot.BuyKingExp();

    /// <summary>A full bench cannot take what the next shop brings.</summary>
    private bool SellClutter() => bot.Bench.Count >= PlacePutChess.Count - 1 && MakeRoom(forGain: Prospects.LeastGain, keeping: NoCard);

    /// <summary>Sells the piece of the bench that would be missed least, if the place is wanted for more.</summary>
    private bool MakeRoom(float forGain, int keeping)
    {
        var prospects = Prospects;

        var clutter =
            from piece in bot.Bench
            where piece.Home.Id != keeping
            let loss = prospects.LossBy(Fighter.Of(piece))
            where loss < forGain
            orderby loss
            select piece;

        return clutter.FirstOrDefault() is { } least && bot.SellChessOnPool(NumberOf(least));
    }
}
