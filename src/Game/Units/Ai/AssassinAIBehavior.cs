namespace Quellmark.Game.Units;

/// <summary>Opens the fight with a leap to the farthest enemy, then fights like everybody else.</summary>
public sealed class AssassinAIBehavior : BaseAIBehavior
{
    /// <summary>The leap is still to come. The board asks when it shows a move.</summary>
    public bool isFirstTimeMove { get; private set; } = true;

    public override bool isPathAvaiable => isFirstTimeMove || base.isPathAvaiable;

    protected override void Reset()
    {
        base.Reset();
        isFirstTimeMove = true;
    }

    protected override void OnMoveFinish() => isFirstTimeMove = false;

    protected override void FindTarget()
    {
        if (!isFirstTimeMove)
            base.FindTarget();
        else if (Board.FindFarthestEnemy(Unit, Controller.ExceptionTargetFindAttack) is { } enemy)
            target = enemy.Object;
    }

    protected override void FindAttackPoint()
    {
        if (Controller.TargetController is not { } victim)
            return;

        if (!isFirstTimeMove)
            base.FindAttackPoint();
        else if (Board.FindFarthestEmptySquareCanAttackTo(Unit, victim.Character) is { } landing)
            MoveTo(Board.GridForChessObj(Object), landing.Cell);
        else if (Controller.ExceptionTargetFindAttack.Contains(victim.Character))
            isFirstTimeMove = false; // everybody was tried, and there is room behind nobody: on foot, then
    }
}
