using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>A place where pieces are: the board, its bench, the shop bar. The merge check looks for copies in all of them.</summary>
public interface IContainerAffective
{
    /// <summary>The pieces that are there.</summary>
    List<AIController> GetAffected();

    /// <summary>The player's own copies of a unit at one star.</summary>
    List<AIController> GetChessOwenedInChess(int id, int star);

    /// <summary>The player's own units of a class, one of each kind.</summary>
    List<AIController> CountSpecificCharacterOwnedBaseOndPiece(EClass classes);
}
