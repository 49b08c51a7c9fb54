using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>
/// Two copies of a Druid merge as soon as their player has enough different Druids. A new Druid can complete that number, and then the
/// copies of another one merge.
/// </summary>
public class DruidCondition(IContainerAffective container) : ConditionUpgradeCharacter(container, amount: 2)
{
    /// <summary>The different Druids that it takes to merge at one star and at two.</summary>
    private static readonly int[] SpecificCharacterUpgradeNeed = [2, 4];

    public override List<AIController>? Find(AIController piece, bool isPrevCheck = false)
    {
        if (!IsDruid(piece))
            return null;

        int druids = piecesManager.CountSpecificCharacterOwnedBaseOndPiece(EClass.Druid).Count;
        var pieces = piecesManager.GetAffected();
        pieces.Reverse();

        if (isPrevCheck)
            pieces.Add(piece);

        // The pieces stand here from the last on the board to the first on the bench. Of several pairs that one merges whose second copy
        // comes last, and all further copies of this Druid go with it.
        var candidates = pieces.FindAll(other => IsDruid(other) && AreEnoughDruids(druids, other.Home.Star));

        return candidates.GroupBy(druid => (druid.Home.Id, druid.Home.Star))
            .Select(group => group.ToList())
            .Where(copies => copies.Count >= Amount && (!isPrevCheck || copies.Contains(piece)))
            .MaxBy(copies => candidates.IndexOf(copies[Amount - 1]));
    }

    /// <summary>Whether this player may merge two copies of a Druid at this star.</summary>
    internal static bool MayMergePairs(QMGameManager seat, int star) =>
        AreEnoughDruids(AdapterContainer.CountSpecific(EClass.Druid, seat.OwnPieces).Count, star);

    protected static bool IsDruid(AIController piece) => piece.Home.Classes.IsSet(EClass.Druid) && piece.Home.Id != ExceptionID;

    protected static bool AreEnoughDruids(int druids, int star) =>
        star is >= 1 and < TopStar && druids >= SpecificCharacterUpgradeNeed[star - 1];
}
