namespace Quellmark.BattleServer;

/// <summary>
/// A cheerful beginner. It buys something in every round, fills its board and is glad of a star; but it knows nothing of synergies,
/// sends shooters to the front and is late with its levels. Most of them dream, so that anybody's first match ends somewhere in the
/// middle; some are keen, so that winning it takes a little learning.
/// </summary>
public sealed class EasyBot(QMServerBotController bot) : IBotMind
{
    /// <summary>With so much gold it wants something dear.</summary>
    private const int FeelsRich = 25;

    private readonly bool isKeen = bot.World.Random.Range(0, 5) < 2;

    private int CardsInRound => isKeen ? 2 : 1;

    private int FirstRoundForExperience => isKeen ? 10 : 18;

    public bool Move() =>
        Merge() || FillBoard() || BuyForEmptyPlace() || SwapOutSmallest() || BuyExperience() || MakeRoom() || GoShopping();

    private bool Merge() => bot.FindChessOwnedCanUpgrade() != QMServerBotController.NoCard && bot.UpgradeChess();

    private bool FillBoard()
    {
        if (!bot.CheckCanPutChess() || !bot.HasChessInPool())
            return false;

        int piece = bot.FindChessWithHighestStarInPool();
        return OneIn(2) ? bot.PutChess(piece, bot.FindRandomPosition()) : bot.PutChessInFormation(piece);
    }

    private bool BuyForEmptyPlace() => bot.IsLevelLargerNumChessOwned() && bot.BuyChess(bot.FindDrawChessWithPlayerGoldHigherOrEqual(1));

    private bool SwapOutSmallest()
    {
        if (!isKeen)
            return false;

        bot.SetReplacePieceToCached(
            bot.FindChessWithHighestStarCostOnPool(remember: true), bot.FindChessWithLowestStarCostOnBoard(remember: true));

        return bot.CheckCompareChesses() && bot.ReplaceChessOnBoard();
    }

    /// <summary>Once in a round, and once more when that brings the level.</summary>
    private bool BuyExperience() =>
        bot.round >= FirstRoundForExperience && (!bot.playerBoughtExp || bot.CheckNextBuyExpLevelUp())
        && bot.CheckCanBuyKingExp() && bot.CheckCanBuyChessAfterBuyExp() && bot.BuyKingExp();

    /// <summary>Something cheap goes first; where there is nothing cheap, what has no company.</summary>
    private bool MakeRoom() =>
        bot.IsFullChessOnPool()
        && (bot.SellChessOnPool(bot.FindChessWithLowestStarCostOnPool()) || bot.SellChessOnPool(bot.FindLoneChessOnPool()));

    private bool GoShopping()
    {
        if (bot.CardsBought >= CardsInRound || !bot.HasChessInShop() || !bot.CheckFreeSlotPool())
            return false;

        int card = OneIn(isKeen ? 2 : 3) ? bot.FindChessWithStockHighest()
            : isKeen && bot.Gold >= FeelsRich ? bot.FindDrawChessWithCostHigherOrEqual(3)
            : bot.FindRandomChess();

        return bot.CheckCanBuyChessWithId(card) && bot.BuyChess(card);
    }

    private bool OneIn(int times) => bot.World.Random.Range(0, times) == 0;
}
