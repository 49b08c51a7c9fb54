using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// The formation to which the player's pieces return after every fight.
public partial class ChessManager
{
    private const float chessShowupTime = 2;
    private const float effectDisableTime = 1;

    /// <summary>Where the player has put his pieces, in the order in which they came to the board.</summary>
    public OrderedDictionary<Cell, AIController> chessPlayerOwnedOnBoard { get; } = [];

    /// <summary>The units of the formation, as statistics and reports name them.</summary>
    public List<CharacterData> Army => [.. chessPlayerOwnedOnBoard.Values.Where(unit => unit.Exists()).Select(unit => unit.Home)];

    public int CountPlayerChessOnBoard => chessPlayerOwnedOnBoard.Values.Count(unit => unit.Exists());

    /// <summary>Remembers the formation as it stands. During a fight nothing changes: the pieces are anywhere then.</summary>
    public void SaveChessPlayerOwned()
    {
        if (GameManager is not ({ gamePhase: GamePhase.PREPARE or GamePhase.READY } or { isWaitingPhase: true }))
            return;

        chessPlayerOwnedOnBoard.Clear();

        foreach (var unit in listChessOnBoard)
        {
            if (IsOwn(unit))
                chessPlayerOwnedOnBoard[unit.Character.Cell] = unit;
        }
    }

    /// <summary>The cell that a piece has in the formation, wherever it fights.</summary>
    public bool FindGridAIOwned(AIController unit, out Cell cell)
    {
        foreach (var (saved, piece) in chessPlayerOwnedOnBoard)
        {
            if (piece != unit)
                continue;

            cell = saved;
            return true;
        }

        cell = BoardGeometryHexagon.EMPTY_GRID;
        return false;
    }

    /// <summary>The own pieces by the cells on which they stand now.</summary>
    public OrderedDictionary<Cell, AIController> GetChessPlayerOnBoardWithGridPoint()
    {
        listChessOnBoard.RemoveAll(unit => !unit.Exists());
        var cells = new OrderedDictionary<Cell, AIController>();

        foreach (var unit in OwnOnBoard())
            cells[unit.Character.Cell] = unit;

        return cells;
    }

    /// <summary>Empties the list. The player's pieces are hidden and live on in the formation; all others are gone.</summary>
    public void ClearAllPieces()
    {
        BoardFight.Of(GameManager).Clear();
        lyingDead.Clear();

        foreach (var unit in listChessOnBoard.ToArray())
        {
            if (IsOwn(unit))
                unit.Object.Active = false;
            else
                unit.Object.Destroy();
        }

        listChessOnBoard.Clear();
    }

    /// <summary>Destroys everybody on the board and in the formation.</summary>
    public void ClearListChessOnBoard()
    {
        foreach (var unit in listChessOnBoard.Concat(chessPlayerOwnedOnBoard.Values).ToArray())
            unit.Object.Destroy();

        listChessOnBoard.Clear();
        chessPlayerOwnedOnBoard.Clear();
    }

    /// <summary>
    /// Clears the board and brings the formation back, every piece healthy and in its own shape. While others still fight,
    /// a player sees them summoned first. The board's cells follow with <see cref="ChessBoardHexagon.InitOnPreparePhase"/>.
    /// </summary>
    public void InitOnPreparePhase()
    {
        ClearAllPieces();
        bool isAtOnce = !GameManager.IsWatched || GameManager.IsPreparePhase;

        foreach (var (cell, unit) in chessPlayerOwnedOnBoard)
        {
            if (!unit.Exists())
                continue;

            listChessOnBoard.Add(unit);
            unit.Init(GameManager, null);
            unit.Transform.Position = GameManager.chessBoard.PointOf(cell);
            unit.Transform.Rotation = BoardGeometryHexagon.DIR_UP;
            unit.Character.OnStartIdle?.Invoke();
            ChessBoardHexagon.ScaleObjOnBoard(unit.Object);
            unit.DisableAllEffectBuffClassRace();
            unit.Object.Active = isAtOnce;

            if (!isAtOnce)
                GameManager.StartRoutine(ShowUp(unit));
        }

        world.Get<Presentation>().ClearAllPlayingParticles(GameManager);
    }

    /// <summary>The same for a player whose fight has ended before those of the others.</summary>
    public void InitOnWaitingPhase() => InitOnPreparePhase();

    private IEnumerator<Wait> ShowUp(AIController unit)
    {
        world.Get<Presentation>().ShowEffect(QM_POOL.EFFECT_SUMMON, unit.Transform.Position, chessShowupTime + effectDisableTime);
        yield return Wait.Seconds(chessShowupTime);

        if (unit.Exists())
            unit.Object.Active = true;
    }
}
