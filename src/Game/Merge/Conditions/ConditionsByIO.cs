using Quellmark.Game.Board;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

// What merges with the help of a stand-in. Copies alone merge by the rules without "ByIO".

/// <summary>Three of a kind, of which one or two are stand-ins.</summary>
public sealed class OverrideTheSameThreeToOneConditionByIO(IContainerAffective container) : TheSameStarThreeToOneCondition(container)
{
    public override List<AIController>? Find(AIController piece, bool isPrevCheck = false) =>
        StandIns.Complete(piecesManager, piece, Amount, _ => true) is { } copies
        && copies.Exists(copy => copy.Home.Id == ExceptionID) && AreEnough(piece, copies)
            ? copies
            : null;
}

/// <summary>A pair of Druids, of which one may be a stand-in.</summary>
public sealed class OverrideDruidConditionByIO(IContainerAffective container) : DruidCondition(container)
{
    public override List<AIController>? Find(AIController piece, bool isPrevCheck = false) =>
        (IsDruid(piece) || piece.Home.Id == ExceptionID)
        && AreEnoughDruids(piecesManager.CountSpecificCharacterOwnedBaseOndPiece(EClass.Druid).Count, piece.Home.Star)
            ? StandIns.Complete(piecesManager, piece, Amount, IsDruid)
            : null;
}

file static class StandIns
{
    /// <summary>
    /// The largest group of copies at the star of a piece, of whichever unit, with all stand-ins of that star; none if
    /// they are too few. Of equal groups the one with the newest piece is taken.
    /// </summary>
    public static List<AIController>? Complete(
        IContainerAffective container, AIController piece, int amount, Predicate<AIController> mayMerge)
    {
        var pieces = container.GetAffected().FindAll(other => other.Home.Star == piece.Home.Star);
        pieces.Reverse();

        var standIns = pieces.FindAll(other => other.Home.Id == ConditionUpgradeCharacter.ExceptionID);
        var group = pieces.Except(standIns).Where(other => mayMerge(other)).GroupBy(other => other.Home.Id).MaxBy(same => same.Count());

        if (group is null || group.Count() + standIns.Count < amount)
            return null;

        List<AIController> copies = [.. group, .. standIns];

        if (group.Key == piece.Home.Id && !copies.Contains(piece))
            copies.Add(piece);

        return copies;
    }
}
