using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>
/// Pieces by their races and classes. A seat has one for its board and one for its bench, and the first chooses from the
/// second who is to fill a free place.
/// </summary>
public sealed class QMChessFilterMananger(QMGameManager gameManager)
{
    private readonly List<GenusActivationCondition<ERace>> races =
        [.. QMConfigManager.Tables.configBuffRaceNew.Records.Select(row => new RaceActivate(row))];

    private readonly List<GenusActivationCondition<EClass>> classes =
        [.. QMConfigManager.Tables.configBuffClassNew.Records.Select(row => new ClassActivate(row))];

    /// <summary>In the order in which they are preferred.</summary>
    public List<AIController> AllChess { get; private set; } = [];

    private _Filter<ERace> _Races => new RaceFilter(AllChess);

    private _Filter<EClass> _Classes => new ClassFillter(AllChess);

    public void PointToList(List<AIController> pieces) => AllChess = pieces;

    /// <summary>
    /// Puts pieces of the bench on this board: a further copy of a unit that stands there, else who brings a race to its
    /// first step, else who does so for a class, else the strongest.
    /// </summary>
    /// <returns>How many were put.</returns>
    public int ChooseActionFill(QMChessFilterMananger bench, int amount) =>
        Fill(ChooseTheSameCharacter(bench) ?? ChooseFillRace(bench) ?? ChooseFillClasses(bench) ?? ChooseNormalFill(bench), amount);

    private List<AIController>? ChooseTheSameCharacter(QMChessFilterMananger bench) =>
        AllChess.Where(piece => piece.Home.Id != ChessPool.IO)
            .Select(piece => bench.AllChess.FindAll(copy => copy.Home.Id == piece.Home.Id))
            .FirstOrDefault(copies => copies.Count > 0);

    private List<AIController>? ChooseFillRace(QMChessFilterMananger bench) => ChooseGenus(races, _Races, bench._Races);

    private List<AIController>? ChooseFillClasses(QMChessFilterMananger bench) => ChooseGenus(classes, _Classes, bench._Classes);

    private static List<AIController> ChooseNormalFill(QMChessFilterMananger bench) => bench.AllChess;

    /// <summary>The bench's pieces of the first synergy in the table that the board has not and the bench could give it.</summary>
    private List<AIController>? ChooseGenus<T>(List<GenusActivationCondition<T>> synergies, _Filter<T> board, _Filter<T> bench)
        where T : struct, Enum
    {
        var within = AllChess.Count == 0 ? null : synergies.Find(synergy =>
            !synergy.IsActive(board) && !synergy.BeDisable(bench)
            && synergy.MissingToTheNextLevel >= 0 && synergy.MissingToTheNextLevel <= bench[synergy._Genus]);

        return within is null ? null : bench.Of(within._Genus);
    }

    // The battle server makes the same moves by itself, so they are marked as not to be sent.
    private int Fill(List<AIController> pieces, int amount)
    {
        var board = gameManager.chessBoard;
        int count = 0;

        foreach (var piece in pieces.Take(amount))
        {
            if (board.FindEmptySquaresInPlayerSide() is not { } square)
                break;

            var place = board.FindPlaceWithIndex(piece.indexPlace);
            gameManager.Post(MessageType.OnPutChessToBoard,
                new PutPieceInfo(piece.Object, square.Cell, BoardGeometryHexagon.EMPTY_GRID, place, isUpgrade: true));
            count++;
        }

        return count;
    }
}

/// <summary>Orders pieces from the weakest to the strongest: by the unit's level, then by star, then by id.</summary>
public sealed class CompareStrength : Comparer<AIController>
{
    public static CompareStrength Instance { get; } = new();

    public override int Compare(AIController? x, AIController? y) => Strength(x!.Home).CompareTo(Strength(y!.Home));

    private static (int, int, int) Strength(CharacterData unit) => (unit.Defaultevel, unit.Star, unit.Id);
}
