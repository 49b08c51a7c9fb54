using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Sparring;

/// <summary>
/// Two armies on a board of their own, from the first step to the last blow, without a match around them. The same
/// seed, armies and frame times give the same fight, in a window and without one.
/// </summary>
public sealed class Fight
{
    private const string Name = "Fight";

    private readonly World world;
    private readonly SceneObject seat;
    private readonly double start;

    /// <summary>Sets both armies up; each stands on its own half as its owner sees it.</summary>
    /// <param name="arrange">Has the seat before the table is laid:
    /// for kings, levels and everything else that a fight can do without.</param>
    /// <param name="ready">Seconds until the fight begins, in which kings give their gifts;
    /// without any it begins with the world's next frame.</param>
    public Fight(
        World world, IEnumerable<PiecesInfo> own, IEnumerable<PiecesInfo> other, Action<QMGameManager>? arrange = null, float ready = 0)
    {
        this.world = world;
        using var _ = world.Enter();

        seat = new SceneObject(world, Name);
        Seat = seat.Add<QMGameManager>();
        Seat.chessBoard = new SceneObject(world, "Board", seat).Add<ChessBoardHexagon>();
        arrange?.Invoke(Seat);
        Seat.LayTable();
        Seat.gamePhase = GamePhase.READY;

        foreach (var piece in own)
            Seat.SpawnACharacter(piece.id, piece.star, GameTag.Player, piece.gridPoint);

        foreach (var piece in other)
            Seat.SpawnEnemy(piece);

        Seat.PrepareFight();
        world.Bus.Post(this, MessageType.OnBattlePhase, Seat.MessageFilter, delay: ready > 0 ? ready : MessageBus.NextUpdate);
        start = world.Clock.Time + ready;
        seat.Add(new TimeLimit(this));
    }

    public QMGameManager Seat { get; }

    public IReadOnlyList<AIController> Units => Seat.piecesManager.listChessOnBoard;

    /// <summary>From the view of the first army; NONE while they fight.</summary>
    public BattleResult Result => Seat.currBattleResult;

    /// <summary>Since the fight began; below 0 while the sides get ready.</summary>
    public float Seconds => (float)(world.Clock.Time - start);

    /// <summary>Fights to the end in frames of the same length.</summary>
    public BattleResult Run(float step = 1 / 30f)
    {
        while (Result == BattleResult.NONE)
            world.Step(step);

        return Result;
    }

    /// <summary>Clears the table.</summary>
    public void End()
    {
        using var _ = world.Enter();
        seat.Destroy();
    }

    /// <summary>A battle that takes longer than a match allows is a draw.</summary>
    private sealed class TimeLimit(Fight fight) : Component, IUpdate
    {
        private readonly float seconds = QMConfigManager.Tables.configGamePhases.GetConfigById(0)?.timeBattle ?? float.PositiveInfinity;

        public void Update()
        {
            if (fight.Seconds >= seconds)
                fight.Seat.FinishFight(BattleResult.DRAW);
        }
    }
}
