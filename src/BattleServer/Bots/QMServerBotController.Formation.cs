using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// Where pieces stand: fighters in front, shooters behind. Every bot begins its lines at places of its own, so no two boards look alike.
public partial class QMServerBotController
{
    private static readonly Cell[] MELEE_FORMATION =
        [new(0, 3), new(1, 3), new(2, 3), new(3, 3), new(4, 3), new(5, 3), new(6, 3), new(3, 2), new(4, 2), new(5, 2), new(6, 2)];

    private static readonly Cell[] RANGER_FORMATION =
    [
        new(0, 0), new(1, 0), new(2, 0), new(5, 0), new(6, 0),
        new(0, 1), new(1, 1), new(2, 1), new(3, 1), new(4, 1), new(5, 1), new(6, 1),
    ];

    private int? randSeedMelee;
    private int? randSeedRanger;

    public Cell FindRandomPosition() => seat.chessBoard.FindRandomEmptyPlayerGrid();

    public Cell FindMeleeFormation() => FirstFree(MELEE_FORMATION, ref randSeedMelee);

    public Cell FindRangerFormation() => FirstFree(RANGER_FORMATION, ref randSeedRanger);

    public Cell FindPosFormationByChessInstanceId(int instanceId) =>
        instanceId == NoPiece ? BoardGeometryHexagon.EMPTY_GRID
        : GetChessPuttingWeaponType(instanceId) == WeaponRange.Ranger ? FindRangerFormation()
        : FindMeleeFormation();

    public int FindChessOnBoardWrongFomation() => NumberOf(Board.Find(piece =>
        !(piece.Character.weaponRange == WeaponRange.Ranger ? RANGER_FORMATION : MELEE_FORMATION).Contains(piece.Character.Cell)));

    public WeaponRange GetChessPuttingWeaponType(int instanceId) =>
        seat.FindOwnPiece(instanceId)?.Character.weaponRange ?? WeaponRange.Melee;

    /// <summary>Lets both lines begin in one column, with room beside it: so the shooters stand behind the fighters.</summary>
    public void CloseRanks()
    {
        int column = World.Random.Range(0, 4);
        randSeedMelee = Array.IndexOf(MELEE_FORMATION, new Cell(column, 3));
        randSeedRanger = Array.IndexOf(RANGER_FORMATION, new Cell(column, 1));
    }

    /// <summary>Moves a piece of the bench or the board to the next free cell of its line.</summary>
    public bool PutChessInFormation(int instanceId) => PutChess(instanceId, FindPosFormationByChessInstanceId(instanceId));

    private Cell FirstFree(Cell[] line, ref int? start)
    {
        int first = start ??= World.Random.Range(0, line.Length);

        for (int i = 0; i < line.Length; i++)
        {
            if (line[(first + i) % line.Length] is var cell && seat.chessBoard.IsFreeGrid(cell))
                return cell;
        }

        start = (first + 1) % line.Length;
        return FindRandomPosition();
    }
}
