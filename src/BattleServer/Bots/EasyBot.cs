using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>
/// A cheerful beginner. It has a favourite race, is glad of every star and spends what it has; but it knows little of synergies, sends
/// shooters to the front, and buys levels with what is left over.
/// </summary>
public sealed class EasyBot(QMServerBotController bot) : IBotMind
{
    /// <summary>Before this round it saves its gold, as beginners do, unless its king is in danger.</summary>
    private const int FirstRoundToSpend = 5;

    // Every fourth of them is slow at first.
    private readonly int cardsInEarlyRound = bot.World.Random.Range(0, 4) == 0 ? 1 : 2;
    private readonly int purse = 10 * bot.World.Random.Range(1, 3);
    private readonly ERace favourite = bot.World.Random.Pick([.. QMConfigManager.Tables.configBuffRaceNew.Records]).id;

    private bool HasTooMuch => bot.gameManager.playerHP < Habits.Desperate || (bot.round >= FirstRoundToSpend && bot.Gold > purse);

    public bool Move() =>
        Merge() || FillBoard() || BuyForEmptyPlace() || SwapOutSmallest() || MakeRoom() || GoShopping() || BuyExperience();

    private bool Merge() => bot.FindChessOwnedCanUpgrade() != QMServerBotController.NoCard && bot.UpgradeChess();

    private bool FillBoard()
    {
        if (!bot.CheckCanPutChess() || !bot.HasChessInPool())
            return false;

        int piece = bot.Bench.Find(piece => (piece.Home.Races & favourite) != 0) is { } darling
            ? QMServerBotController.NumberOf(darling)
            : bot.FindChessWithHighestStarInPool();

        return bot.PutChess(piece, bot.FindRandomPosition());
    }

    private bool BuyForEmptyPlace() => bot.IsLevelLargerNumChessOwned() && bot.BuyChess(bot.FindDrawChessWithPlayerGoldHigherOrEqual(1));

    private bool SwapOutSmallest()
    {
        bot.SetReplacePieceToCached(
            bot.FindChessWithHighestStarCostOnPool(remember: true), bot.FindChessWithLowestStarCostOnBoard(remember: true));

        return bot.CheckCompareChesses() && bot.ReplaceChessOnBoard();
    }

    /// <summary>Something cheap goes first; where there is nothing cheap, what has no company.</summary>
    private bool MakeRoom() =>
        bot.IsFullChessOnPool()
        && (bot.SellChessOnPool(bot.FindChessWithLowestStarCostOnPool()) || bot.SellChessOnPool(bot.FindLoneChessOnPool()));

    private bool GoShopping()
    {
        if ((bot.CardsBought >= cardsInEarlyRound && !HasTooMuch) || !bot.HasChessInShop() || !bot.CheckFreeSlotPool())
            return false;

        int card = bot.Shop.Find(card => (card.Pieces & favourite) != 0)?.id
            ?? (bot.World.Random.Range(0, 2) == 0 ? bot.FindChessWithStockHighest() : bot.FindRandomChess());

        return bot.CheckCanBuyChessWithId(card) && bot.BuyChess(card);
    }

    private bool BuyExperience() => HasTooMuch && bot.CheckCanBuyKingExp() && bot.BuyKingExp();
}
