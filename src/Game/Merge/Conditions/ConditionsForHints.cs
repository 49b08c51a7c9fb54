using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

// What a hint marks. Unlike the rules that merge, these count the cards of the shop too. The first two want as many copies as a merge
// takes ("buy this, and they merge"), the last one fewer ("this is one of yours").

/// <summary>The pair of Druids for a hint: a card of the shop counts as a copy, but not as one of the different Druids.</summary>
public sealed class OverrideDruidConditionForShopCondition(IContainerAffective container) : DruidCondition(container)
{
    public override List<AIController>? Find(AIController piece, bool isPrevCheck = false)
    {
        if (!IsDruid(piece))
            return null;

        var druids = AdapterContainer.CountSpecific(EClass.Druid, piecesManager.GetAffected().Where(other => !other.IsOnMainGameUI));
        var copies = piecesManager.GetChessOwenedInChess(piece.Home.Id, piece.Home.Star);
        return copies.Count >= Amount && AreEnoughDruids(druids.Count, piece.Home.Star) ? copies : null;
    }
}

/// <summary>Three of a kind for a hint: all copies are shown, the cards of the shop among them.</summary>
public class OverrideTheSameStarThreeToOneCondition(IContainerAffective container, int amount = 3)
    : TheSameStarThreeToOneCondition(container, amount)
{
    public override List<AIController>? Find(AIController piece, bool isPrevCheck = false)
    {
        var copies = AllStarsOf(piece).FindAll(copy => copy.Home.Star == piece.Home.Star);
        return AreEnough(piece, copies) ? copies : null;
    }

    protected List<AIController> AllStarsOf(AIController piece) =>
        piecesManager.GetAffected().FindAll(other => other.Object.Tag == GameTag.Player && other.Home.Id == piece.Home.Id);
}

/// <summary>A card of a unit that the player collects, where a merge is not in reach yet. The copies of all stars are shown.</summary>
public sealed class OverrideTheSameStarThreeToOneConditionForSuggestBuy(IContainerAffective container)
    : OverrideTheSameStarThreeToOneCondition(container, amount: 2)
{
    public override List<AIController>? Find(AIController piece, bool isPrevCheck = false)
    {
        var all = AllStarsOf(piece);
        int cards = all.Count(copy => copy.Home.Star == piece.Home.Star && copy.IsOnMainGameUI);
        int owned = all.Count(copy => copy.Home.Star == piece.Home.Star) - cards;

        bool isMergeInReach = owned >= Amount || (owned >= 1 && cards >= Amount);
        return cards > 0 && cards < all.Count && !isMergeInReach && piece.Home.Star < TopStar ? all : null;
    }
}
