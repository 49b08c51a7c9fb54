using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// Which card, and which piece. None of these changes the seat; some keep what they have found for the step that follows.
public partial class QMServerBotController
{
    private int upgradeData;
    private int requiredBuyChessIdToUpgrade;
    private AIController? objectCompareOnBoard;
    private AIController? objectCompareOnPool;

    /// <summary>
    /// The unit of a merge that the bot's pieces allow, by the rules that hold for players. Where there is none, it looks for cards
    /// that would complete one: see <see cref="GetRequiredBuyChessIdToUpgrade"/>.
    /// </summary>
    public int FindChessOwnedCanUpgrade()
    {
        var owned = seat.OwnPieces;

        if (owned.Find(seat.UpgradeCharacterController.CanUpgrade) is { } piece)
        {
            upgradeData = NumberOf(piece);
            return piece.Home.Id;
        }

        var shop = Shop;
        requiredBuyChessIdToUpgrade = shop.FindLast(CompletesMerge)?.id ?? 0;
        return NoCard;

        bool CompletesMerge(UnitInfoData card)
        {
            bool isPairEnough = card.Grade.IsSet(EClass.Druid)
                && owned.Exists(other => other.Home.Id != card.id && other.Home.Classes.IsSet(EClass.Druid));

            int copies = owned.Count(copy => copy.Home.Id == card.id && copy.Home.Star == 1) + shop.Count(copy => copy.id == card.id);
            return copies >= (isPairEnough ? 2 : 3);
        }
    }

    /// <summary>Tells it once; 0 for none.</summary>
    public int GetRequiredBuyChessIdToUpgrade()
    {
        int unitId = requiredBuyChessIdToUpgrade;
        requiredBuyChessIdToUpgrade = 0;
        return unitId;
    }

    /// <summary>The card of which board, bench and shop together have the most. None for a bot that owns nothing.</summary>
    public int FindChessWithStockHighest()
    {
        int[] offered = [.. Shop.Select(card => card.id)];

        return CountChessPlayerOwned < 1 ? NoCard : Board.Concat(Bench).Select(piece => piece.Home.Id).Concat(offered)
            .CountBy(id => id).OrderByDescending(unit => unit.Value).Select(unit => unit.Key).FirstOrDefault(offered.Contains, NoCard);
    }

    public int FindChessWithHighestStarInPool() =>
        NumberOf(AnyOf(Bench.GroupBy(piece => piece.Home.Star).MaxBy(equals => equals.Key)?.ToList() ?? []));

    /// <param name="remember">For <see cref="CheckCompareChesses"/>.</param>
    public int FindChessWithHighestStarCostOnPool(bool remember)
    {
        var best = Bench.MaxBy(piece => (piece.Home.Star, piece.Home.Star == 1 ? piece.Home.Cost : 0));
        objectCompareOnPool = remember ? best : objectCompareOnPool;
        return NumberOf(best);
    }

    /// <inheritdoc cref="FindChessWithHighestStarCostOnPool"/>
    public int FindChessWithLowestStarCostOnBoard(bool remember)
    {
        var least = Board.Find(IsWorthOneCoin);
        objectCompareOnBoard = remember ? least : objectCompareOnBoard;
        return NumberOf(least);
    }

    /// <summary>A piece for one coin that is the only one of its kind on the bench.</summary>
    public int FindChessWithLowestStarCostOnPool()
    {
        var cheap = Bench.FindAll(IsWorthOneCoin);
        return NumberOf(AnyOf(cheap.FindAll(piece => cheap.Count(copy => copy.Home.Id == piece.Home.Id) == 1)));
    }

    /// <summary>The cheapest piece of the bench among those of which the bot has the fewest.</summary>
    public int FindLoneChessOnPool()
    {
        var owned = seat.OwnPieces;
        return NumberOf(Bench.MinBy(piece => (owned.Count(copy => copy.Home.Id == piece.Home.Id), piece.Home.Cost)));
    }

    public int FindDrawChessWithCostHigherOrEqual(int cost) => Shop.Find(card => card.cost >= cost && card.cost <= Gold)?.id ?? NoCard;

    /// <summary>The first card that the bot can pay, provided that it has so much gold.</summary>
    public int FindDrawChessWithPlayerGoldHigherOrEqual(int gold) => Gold < gold ? NoCard : FindDrawChessWithCostHigherOrEqual(0);

    public int FindRandomChess() => AnyOf(Shop)?.id ?? NoCard;

    private static bool IsWorthOneCoin(AIController piece) => piece.Home is { Star: 1, Cost: 1 };

    private T? AnyOf<T>(List<T> choice) where T : class => choice.Count > 0 ? World.Random.Pick(choice) : null;
}
