using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Units;

namespace Quellmark.Game.Merge;

/// <summary>One rule of merging: which pieces of a container belong together, and whether they are enough. It changes nothing.</summary>
public abstract class ConditionUpgradeCharacter(IContainerAffective container, int amount)
{
    /// <summary>The unit that stands in for a missing copy.</summary>
    public const int ExceptionID = ChessPool.IO;

    /// <summary>Pieces of this star are complete.</summary>
    public const int TopStar = 3;

    /// <summary>How many pieces a merge takes.</summary>
    public int Amount { get; } = amount;

    protected IContainerAffective piecesManager { get; } = container;

    /// <summary>
    /// The pieces that would merge now that <paramref name="piece"/> has come, or none. The first is of the unit that they become.
    /// </summary>
    /// <param name="isPrevCheck">The piece is in no container yet, and counts all the same.</param>
    public abstract List<AIController>? Find(AIController piece, bool isPrevCheck = false);
}

/// <summary>Three copies of a unit at one star.</summary>
public class TheSameStarThreeToOneCondition(IContainerAffective container, int amount = 3) : ConditionUpgradeCharacter(container, amount)
{
    /// <summary>Pieces of these classes never merge by this rule.</summary>
    public Wire.EClass Escape { get; init; }

    public override List<AIController>? Find(AIController piece, bool isPrevCheck = false)
    {
        var copies = piecesManager.GetChessOwenedInChess(piece.Home.Id, piece.Home.Star);

        if (isPrevCheck)
            copies.Add(piece);

        if (!AreEnough(piece, copies))
            return null;

        // There may be more copies than a merge takes. Then it takes the first ones of the bench, and as its last one a copy from the board
        // if any stands there.
        copies = [.. copies.OrderBy(copy => copy.indexPlace)];
        return [.. copies[..(Amount - 1)], copies[^1]];
    }

    /// <summary>Stand-ins alone reach two stars, but never three.</summary>
    protected bool AreEnough(AIController piece, List<AIController> copies) =>
        copies.Count >= Amount && (piece.Home.Classes & Escape) == 0 && piece.Home.Star switch
        {
            >= TopStar => false,
            2 => copies.Count(copy => copy.Home.Id == ExceptionID) < Amount,
            _ => true,
        };
}
