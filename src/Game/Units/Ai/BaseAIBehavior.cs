using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>What a piece sees, and how it searches, walks and strikes. <see cref="CharacterBTBaked"/> decides when.</summary>
public class BaseAIBehavior : Component, IUpdate
{
    private AIController? controller;
    private string? targetTag;
    private bool triggerDied;
    private bool isMeOnChessBoard = true;

    /// <summary>The way to the cell that was chosen last.</summary>
    private CellList path;

    /// <summary>The piece stands where it wanted to go.</summary>
    public bool isMoveFinish { get; private set; }

    public SceneObject? target
    {
        get => Controller.target;
        set => Controller.target = value;
    }

    public bool isDied => Unit.IsDied;

    /// <summary>The fight is on, the piece takes part in it, and it has not been won yet.</summary>
    public bool IsInBattle => gameManager.IsFighting && isMeOnChessBoard && !Unit.IsVictory;

    /// <summary>The last search found a way; the piece may have gone it already.</summary>
    public virtual bool isPathAvaiable => path.Count > 0;

    public bool IsTargetAlive => target.Exists() && Controller.TargetController is { Character.IsDied: false };

    public bool IsTargetInRange => Board.IsTargetInRange(Object, target, Controller.atkRange);

    public bool CanDoNormalAttack =>
        !(Unit.IsStunned || Unit.IsHexed || Unit.IsRooted || Unit.IsDisarmed || Unit.IsIntoStone || Unit.IsGhost)
        && IsTargetAlive && Controller.CanInteract(InteractionDisable.ATTACK) && Unit.IsDoneUseSkill && IsTargetInRange;

    public bool CanUseSkill =>
        !(Unit.IsSilenced || Unit.IsStunned || Unit.IsHexed || Unit.IsIntoStone || Unit.IsTaunted)
        && Unit.IsAbilityReadyToCast && IsTargetAlive && Controller.CanInteract(InteractionDisable.ABILITY_USAGE) && Unit.IsDoneUseSkill;

    public bool CanFindTarget =>
        !(isDied || Unit.IsStunned || Unit.IsHexed || Unit.IsIntoStone || Unit.IsTaunted) && IsFreeToMove;

    public bool CanMove =>
        !(isDied || Unit.IsStunned || Unit.IsRooted || Unit.IsIntoStone) && Unit.totalAttr.movSpeed > 0 && IsFreeToMove;

    protected AIController Controller => controller ??= Object.Get<AIController>()!;

    protected BaseCharacter Unit => Controller.Character;

    protected QMGameManager gameManager => Controller.gameManager;

    protected ChessBoardHexagon Board => gameManager.chessBoard;

    private bool IsFreeToMove => Unit.IsDoneUseSkill || Unit.CanMoveOnPerformingSkill;

    // Whether the piece has arrived; the machine asks for it later in the frame.
    void IUpdate.Update()
    {
        if (!IsInBattle)
            return;

        bool wasSent = Controller.nextMovePos != BoardGeometryHexagon.EMPTY_GRID;
        isMoveFinish = !wasSent || Controller.HasArrived;

        if (wasSent)
            OnMoveFinish();
    }

    /// <summary>Once per battle.</summary>
    public void OnDie()
    {
        if (triggerDied)
            return;

        triggerDied = true;
        Controller.Die();
    }

    /// <summary>Lets the piece stand about, unless it is in the middle of a skill.</summary>
    public void ForceIdle()
    {
        if (!Unit.IsDoneUseSkill)
            return;

        ClearAttackInputQueue();
        Controller.ForceIdle();
    }

    public void DoUseSkill()
    {
        ClearAttackInputQueue();
        Controller.DoUseSkill();
    }

    public void DoNormalAttack() => Controller.SetAttackState(true);

    public void DoFindTarget()
    {
        if (!CanFindTarget)
            return;

        ClearAttackInputQueue();
        FindTarget();
    }

    public void DoFindAttackPoint()
    {
        if (!CanMove)
            return;

        ClearAttackInputQueue();
        FindAttackPoint();
    }

    /// <summary>The piece has come to rest: true when it can strike from here, else it remembers whom it did not reach.</summary>
    public bool Arrive()
    {
        if (IsTargetInRange)
        {
            Controller.ClearExceptionTargetCantBeAttack();
            return true;
        }

        Controller.AddNewException();
        return false;
    }

    protected override void Created() => Listeners.AddLater(MessageType.OnBattlePhase, _ => OnBattlePhase(), gameManager.MessageFilter);

    /// <summary>Everything that a battle leaves behind is forgotten before the next one.</summary>
    protected virtual void Reset()
    {
        triggerDied = false;
        isMeOnChessBoard = true;
    }

    /// <summary>Runs every frame after the first step, whether the piece has arrived or not.</summary>
    protected virtual void OnMoveFinish()
    {
    }

    /// <summary>
    /// The nearest unit that can be reached at all; without one the old target stays. The first of equally near ones counts.
    /// </summary>
    protected virtual void FindTarget()
    {
        var units = gameManager.piecesManager.listChessOnBoard;
        string side = targetTag ??= GameTag.OtherSide(Object.Tag);
        var position = Transform.Position;
        var reachable = Board.FindReachable(Object);
        float nearest = float.PositiveInfinity;
        AIController? found = null;

        for (int i = 0; i < units.Count; i++)
        {
            var unit = units[i];

            if (!unit.Exists() || unit.Object.Tag != side || unit.Character.IsDied || unit.Character.IsGhost)
                continue;

            float distance = Vector3.DistanceSquared(unit.Transform.Position, position);

            if (distance < nearest && Board.CanAttackFrom(reachable, unit.Object, Controller.atkRange))
                (found, nearest) = (unit, distance);
        }

        if (found is not null)
            target = found.Object;
    }

    /// <summary>Sets out for the cell from which the target is reached soonest and goes half of the way; then it looks again.</summary>
    protected virtual void FindAttackPoint()
    {
        if (IsTargetInRange || !target.Exists())
            return;

        path = Board.FindWayToAttack(Object, target, Controller.atkRange);

        if (path.Count > 0)
            MoveTo(Board.GridForChessObj(Object), path[path.Count / 2]);
    }

    protected void MoveTo(Cell from, Cell to)
    {
        Controller.nextMovePos = to;
        World.Bus.Post(Object, MessageType.OnChessMoveTo, new ChessMoveToInfo(Object, from, to), gameManager.MessageFilter);
    }

    protected void ClearAttackInputQueue() => Controller.SetAttackState(false);

    // The opponent's copy always fights; own pieces on the bench look on.
    private void OnBattlePhase()
    {
        Reset();
        isMeOnChessBoard = Object.Tag != GameTag.Player || gameManager.piecesManager.listChessOnBoard.Contains(Controller);
    }
}
