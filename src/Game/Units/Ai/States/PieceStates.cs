/*
 * Builds the state machine for one piece and holds the states it runs through. The usual round is
 * to find a target, find the next cell and move there, again and again until the target is in
 * range, and then to attack. A lost target leads back to the search, and death leads to
 * SelfDiedState. The states hand the target on through piece.target: FindTargetState sets it and
 * HasLostTarget clears it. What Act finds out is mostly turned into a transition by Reason in the
 * next frame.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>
/// No match asks for it at present: the simpler way to fight. A piece goes for the farthest enemy, one cell at a time, strikes by its
/// animation and knows no skills.
/// </summary>
internal static class PieceStates
{
    /// <summary>
    /// Makes new state objects on each call, because some of them keep fields of their own, such as
    /// the cell found or whether death was handled; two pieces must not share them.
    /// </summary>
    public static FSMSystem CreateFor(AIController piece)
    {
        // Without it the piece would never strike; a death in an earlier fight has switched it off.
        var combo = piece.Get<AttackComboData>() ?? piece.Object.Add<AttackComboData>();
        // Blows still waiting from an earlier fight would otherwise be struck at the start of this
        // one.
        combo.ClearInputQueue();
        combo.Enabled = true;

        var system = new FSMSystem();

        // Added first, so the piece begins here. This state has no fields to prepare, which
        // matters because the first state is not entered through DoBeforeEntering.
        system.AddState(With(new FindTargetState(),
            (AITransition.FIND_MOVE_POINT, AIState.FindMovePoint),
            (AITransition.TARGET_IN_RANGE, AIState.Attack),
            (AITransition.DYING, AIState.Dead)));
        system.AddState(With(new FindAttackPointState(),
            (AITransition.NOT_TARGET, AIState.FindTarget),
            (AITransition.MOVING, AIState.Move),
            (AITransition.TARGET_IN_RANGE, AIState.Attack),
            (AITransition.DYING, AIState.Dead)));
        system.AddState(With(new MoveToPointState(),
            (AITransition.NOT_TARGET, AIState.FindTarget),
            (AITransition.FIND_MOVE_POINT, AIState.FindMovePoint),
            (AITransition.TARGET_IN_RANGE, AIState.Attack),
            (AITransition.DYING, AIState.Dead)));
        system.AddState(With(new AttackTargetState(),
            (AITransition.NOT_TARGET, AIState.FindTarget),
            (AITransition.FIND_MOVE_POINT, AIState.FindMovePoint),
            (AITransition.DYING, AIState.Dead)));
        // The state's own Reason does nothing, so a dead piece leaves only when NOT_TARGET is set
        // from elsewhere.
        system.AddState(With(new SelfDiedState(), (AITransition.NOT_TARGET, AIState.FindTarget)));
        return system;
    }

    public static bool IsInRange(AIController piece) =>
        piece.gameManager.chessBoard.IsTargetInRange(piece.Object, piece.target, piece.atkRange);

    /// <summary>The target is gone or dead; the piece lets go of it.</summary>
    public static bool HasLostTarget(AIController piece)
    {
        // The pattern also fails when there is no controller, so a target without one counts as
        // lost.
        if (piece.target.Exists() && piece.TargetController is { Character.IsDied: false })
            return false;

        // FindTargetState moves on as soon as a target exists, so a dead one whose object is still
        // there would send the piece straight back instead of letting it search.
        piece.target = null;
        return true;
    }

    /// <summary>
    /// Hands back the same state, so that it can be built, wired and added in one expression.
    /// </summary>
    private static FSMState With(FSMState state, params ReadOnlySpan<(AITransition Transition, AIState State)> ways)
    {
        foreach (var (transition, next) in ways)
            state.AddTransition(transition, next);

        return state;
    }
}

internal sealed class FindTargetState() : FSMState(AIState.FindTarget)
{
    public override void Reason(AIController piece)
    {
        if (piece.Character.IsDied)
            piece.SetTransition(AITransition.DYING);
        else if (piece.target.Exists())
            piece.SetTransition(PieceStates.IsInRange(piece) ? AITransition.TARGET_IN_RANGE : AITransition.FIND_MOVE_POINT);
    }

    public override void Act(AIController piece)
    {
        // Below any squared distance, so even an enemy at distance 0 is taken. With squared
        // distances 4, 9 and 9 the first 9 wins, because an equal one does not replace it. Without
        // enemies the target stays as it is and the search runs again next frame.
        float farthest = -1;

        foreach (var unit in piece.gameManager.piecesManager.GetChessByTag(GameTag.OtherSide(piece.Object.Tag), aliveOnly: true))
        {
            float distance = Vector3.DistanceSquared(unit.Transform.Position, piece.Transform.Position);

            if (distance > farthest)
                (piece.target, farthest) = (unit.Object, distance);
        }
    }
}

internal sealed class FindAttackPointState() : FSMState(AIState.FindMovePoint)
{
    /// <summary>
    /// Both fields belong to one visit and are reset on entering; a cell left from the last visit
    /// would make Reason report a move that nobody has ordered.
    /// </summary>
    private bool hasSearched;
    private Cell desMovePos;

    public override void DoBeforeEntering()
    {
        hasSearched = false;
        desMovePos = BoardGeometryHexagon.EMPTY_GRID;
    }

    public override void Reason(AIController piece)
    {
        // The order counts: a step already announced is asked about before the range, so the piece
        // goes on to Move even if the target has come within range meanwhile.
        if (piece.Character.IsDied)
            piece.SetTransition(AITransition.DYING);
        else if (PieceStates.HasLostTarget(piece))
            piece.SetTransition(AITransition.NOT_TARGET);
        else if (desMovePos != BoardGeometryHexagon.EMPTY_GRID)
            piece.SetTransition(AITransition.MOVING);
        else if (PieceStates.IsInRange(piece))
            piece.SetTransition(AITransition.TARGET_IN_RANGE);
    }

    public override void Act(AIController piece)
    {
        if (hasSearched)
            return;

        if (!piece.target.Exists())
        {
            piece.SetTransition(AITransition.NOT_TARGET);
            return;
        }

        var board = piece.gameManager.chessBoard;
        var places = board.GetFreeGridAroundTarget(piece.target, piece.atkRange);

        // Leaves hasSearched false, so the places are looked up again next frame if none is free;
        // if the target is in range, Reason goes over to the attack.
        if (PieceStates.IsInRange(piece) || places.Count == 0)
            return;

        // One search per visit: whoever finds no way waits for the target to come.
        hasSearched = true;
        var from = board.GridForChessObj(piece.Object);
        var path = BFSHexagon.FindPath(board.map, from, Nearest(places, from));

        // desMovePos stays empty and hasSearched stays true, so only range, a lost target or death
        // ends this visit.
        if (path.Count == 0)
            return;

        // Only the first cell of the path is taken. After it the piece comes back here and
        // searches anew, so the way follows a target that moves.
        desMovePos = piece.nextMovePos = path[0];
        piece.World.Bus.Post(piece.Object, MessageType.OnChessMoveTo, new ChessMoveToInfo(piece.Object, from, desMovePos),
            piece.gameManager.MessageFilter);
    }

    /// <summary>On the plain coordinates; the first of equally near cells.</summary>
    private static Cell Nearest(CellList cells, Cell from)
    {
        // Needs at least one cell; Act has returned before this when there are none.
        var nearest = cells[0];

        foreach (var cell in cells)
        {
            if (cell.DistanceSquared(from) < nearest.DistanceSquared(from))
                nearest = cell;
        }

        return nearest;
    }
}

internal sealed class MoveToPointState() : FSMState(AIState.Move)
{
    /// <summary>
    /// Being in range is asked before arrival, so a piece that can strike goes to the attack
    /// without another search.
    /// </summary>
    public override void Reason(AIController piece)
    {
        if (piece.Character.IsDied)
            piece.SetTransition(AITransition.DYING);
        else if (PieceStates.HasLostTarget(piece))
            piece.SetTransition(AITransition.NOT_TARGET);
        else if (PieceStates.IsInRange(piece))
            piece.SetTransition(AITransition.TARGET_IN_RANGE);
        else if (piece.HasArrived)
            piece.SetTransition(AITransition.FIND_MOVE_POINT);
    }

    /// <summary>
    /// Nothing to do: the step was announced by FindAttackPointState, and this state only waits for
    /// its end.
    /// </summary>
    public override void Act(AIController piece)
    {
    }
}

internal sealed class AttackTargetState() : FSMState(AIState.Attack)
{
    public override void Reason(AIController piece)
    {
        if (piece.Character.IsDied)
        {
            piece.SetTransition(AITransition.DYING);
        }
        else if (PieceStates.HasLostTarget(piece))
        {
            // Drops the blows that still wait; one already being played is not touched by this.
            piece.Get<AttackComboData>()?.ClearInputQueue();
            piece.SetTransition(AITransition.NOT_TARGET);
        }
        else if (!PieceStates.IsInRange(piece))
        {
            piece.SetTransition(AITransition.FIND_MOVE_POINT);
        }
    }

    public override void Act(AIController piece)
    {
        // A new row starts only when the last one has been played out. By the times in
        // AttackComboData the next blow follows after 0.71 seconds and the last ends after 0.72,
        // so a row takes about 0.71 + 0.71 + 0.72 = 2.14 seconds, and the piece turns to its
        // target once in that time.
        if (piece.Get<AttackComboData>() is not { IsIdle: true } combo || !piece.target.Exists())
            return;

        combo.AddToInputQueue(0, 1, 2);
        piece.FaceTarget();
    }
}

internal sealed class SelfDiedState() : FSMState(AIState.Dead)
{
    /// <summary>
    /// Act runs every frame, but the clip and Die must come once per death; entering the state
    /// again arms it anew.
    /// </summary>
    private bool triggerDied;

    public override void DoBeforeEntering() => triggerDied = false;

    public override void Reason(AIController piece)
    {
    }

    public override void Act(AIController piece)
    {
        if (triggerDied)
            return;

        triggerDied = true;
        piece.World.Get<Presentation>().PlayClip(piece.Object, "Dead", fadeSeconds: 0);

        // AttackComboData runs by its own Update, so leaving the attack state does not stop it;
        // switched on, it could still land a blow or play Idle over the death clip.
        if (piece.Get<AttackComboData>() is { } combo)
            combo.Enabled = false;

        piece.Die();
    }
}
