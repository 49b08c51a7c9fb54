using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Merge;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>Who moves the phases of a seat, and whose word counts when its fight is over.</summary>
public enum SeatRole
{
    /// <summary>A client's own board: it follows the battle server, fights by itself and reports the result.</summary>
    Own,

    /// <summary>A client's board without a battle server: it keeps its own time.</summary>
    Offline,

    /// <summary>A client's picture of another player's board. It decides nothing.</summary>
    Viewed,

    /// <summary>One of the seats of a battle server.</summary>
    Server,
}

/// <summary>Builds the seats of all programs.</summary>
public static class Seats
{
    /// <summary>
    /// A seat with board, bench and managers, set up and listening when the call returns. One that a player looks at also
    /// has its kings and the opponent's bench. Destroying its object takes everything along, the pieces too.
    /// </summary>
    /// <param name="name">Its address on the bus.</param>
    /// <param name="pool">Where its shop is drawn; without one, the pool of the scene.</param>
    /// <param name="position">Where the board's first cell lies.</param>
    /// <param name="arrange">Has the seat just before its set-up.</param>
    public static QMGameManager Build(
        World world, string name, SeatRole role, bool isBot = false, ChessPool? pool = null, Vector3 position = default,
        Action<QMGameManager>? arrange = null)
    {
        using var _ = world.Enter();

        var table = new SceneObject(world, name);
        table.Transform.Position = position;

        var seat = table.Add<QMGameManager>();
        (seat.Role, seat.IsBot) = (role, isBot);
        seat.PoolData = pool ?? ChessPool.Instance ?? ChessPool.Create(world);
        seat.chessBoard = new SceneObject(world, $"ChessBoard_{name}", table).Add<ChessBoardHexagon>();
        seat.UpgradeCharacterController = table.Add<QMMappingController>();

        if (seat.IsWatched)
        {
            seat.enemyPool = new SceneObject(world, "enemyPool", table).Add<EnemyBench>();
            seat.kingManager = table.Add<KingManager>();
            seat.kingManager.posKingPlayer = KingsPlace(table, "King", column: 0);
            seat.kingManager.posKingEnemy = KingsPlace(table, "Enemy king", column: ChessBoardHexagon.COLUMN - 1);
        }

        arrange?.Invoke(seat);
        seat.InitialSetup();
        return seat;
    }

    // Kings stand behind the far corners, until a screen that has an arena moves them to its thrones.
    private static Transform KingsPlace(SceneObject table, string name, int column)
    {
        var place = new SceneObject(table.World, name, table).Transform;
        var corner = BoardGeometryHexagon.PointFromGrid(new Cell(column, ChessBoardHexagon.ROW - 1), Vector3.Zero);
        place.LocalPosition = corner + new Vector3(0, 0.4f, 4);
        return place;
    }
}
