using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// What merges, panels and the battle link want to know about a board. A piece counts as the unit that it was bought as,
// whatever a skill has turned it into.
public partial class ChessManager : IContainerAffective
{
    /// <summary>The player's own pieces in list order, dead or alive, without the creatures and images that they have called.</summary>
    public List<AIController> OwnOnBoard() => listChessOnBoard.FindAll(IsOwn);

    public List<int> GetPlayerChessIdOnBoard(bool checkDuplicate)
    {
        var ids = OwnOnBoard().Select(unit => unit.Home.Id);
        return [.. checkDuplicate ? ids.Distinct() : ids];
    }

    /// <summary>The own pieces that are free to merge.</summary>
    public List<AIController> GetAffected() => listChessOnBoard.FindAll(unit => IsOwn(unit) && !unit.IsWaittingUpgrade);

    public List<AIController> GetChessOwenedInChess(int id, int star) => GetAffected().FindAll(unit => unit.IsCopyOf(id, star));

    public List<AIController> CountSpecificCharacterOwnedBaseOndPiece(EClass classes) =>
        [.. GetChessOwnedBasedOnPiece(classes).DistinctBy(unit => unit.Home.Id)];

    public List<AIController> GetChessOwnedBasedOnPiece(ERace race) => GetChessOwnedBasedOnRaces(listChessOnBoard, race, GameTag.Player);

    public List<AIController> GetChessOwnedBasedOnPiece(EClass grade) =>
        GetChessOwnedBasedOnClasses(listChessOnBoard, grade, GameTag.Player);

    public static List<AIController> GetChessOwnedBasedOnRaces(IEnumerable<AIController> units, ERace race, string tag) =>
        [.. Side(units, tag).Where(unit => unit.Home.Races.IsSet(race))];

    public static List<AIController> GetChessOwnedBasedOnClasses(IEnumerable<AIController> units, EClass grade, string tag) =>
        [.. Side(units, tag).Where(unit => unit.Home.Classes.IsSet(grade))];

    /// <summary>A piece of the board's owner: no enemy, and nothing that a skill has called.</summary>
    public static bool IsOwn(AIController unit) => IsPieceOf(unit, GameTag.Player);

    private static bool IsPieceOf(AIController unit, string tag) => unit.Exists() && unit.Object.Tag == tag && !unit.IsGuest;

    private static IEnumerable<AIController> Side(IEnumerable<AIController> units, string tag) => units.Where(unit => IsPieceOf(unit, tag));
}
