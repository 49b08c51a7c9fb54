using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Projectiles;

/// <summary>Flies one projectile at a time and goes back to the pool when the flight is over, however it ends.</summary>
public sealed class Projectile : Component, IUpdate
{
    public enum ProjectileStatus { Idle, Launching, Flying, End }

    /// <summary>Where the projectile has touched something; no object when it ended at a point or ran out of time.</summary>
    private readonly record struct CollisionInfo(Vector3 Point, SceneObject? ContactObject);

    private readonly List<AIController> contacts = [];
    private ProjectileMoveType moveType;
    private BaseCharacter? launcherCharacter;
    private Vector3 launchingPosition;
    private Vector3 targetPosition;
    private SceneObject? targetObject;
    private Action<SceneObject?>? OnHitAction;
    private float DistanceFromLaunchingToTarget;
    private int MaxCollide;
    private int LinkRadius;
    private bool DontDestroyWhenHitTarget;
    private double timeStartLaunch;
    private SceneObject? objEff;

    // Every flight hangs it on its launcher, so it is made only once.
    private readonly Action<BaseCharacter> endWithFight;

    public Projectile() => endWithFight = _ => End();

    public ProjectileStatus status { get; private set; }

    public ProjectileData Data { get; private set; } = null!;

    private Presentation Presentation => World.Get<Presentation>();

    private QMGameManager? Board => launcherCharacter?.GameManager;

    private bool IsLauncherAlive => launcherCharacter.Exists() && !launcherCharacter.IsDied;

    private bool DeadthByOverTime => Data.LifeTime <= World.Clock.Time - timeStartLaunch;

    /// <summary>
    /// Where the flight leads by now. A target that has left the scene is still flown at; one that is gone is remembered.
    /// </summary>
    private Vector3 Aim
    {
        get
        {
            if (IsAimedAtPoint)
                return targetPosition;

            if (targetObject.Exists())
                targetPosition = targetObject.Transform.Position;

            return targetPosition;
        }
    }

    private bool IsAimedAtPoint => moveType is ProjectileMoveType.StraightThrough or ProjectileMoveType.MoveToPoint;

    /// <summary>Binds a flight to this object. It starts in the next frame.</summary>
    public void Launch(
        ProjectileData data,
        ProjectileMoveType moveType,
        SceneObject launcher,
        Vector3 launchingPosition,
        Vector3 targetPosition,
        SceneObject? targetObject,
        Action<SceneObject?>? onHitAction)
    {
        Data = data;
        this.moveType = moveType;
        launcherCharacter = launcher.Get<BaseCharacter>(); // the kings throw, too, and are no units

        // A link that nothing breaks would last for ever.
        if (launcherCharacter is not null)
            launcherCharacter.OnInitCharacter += endWithFight;

        this.launchingPosition = launchingPosition;
        this.targetObject = targetObject;
        this.targetPosition = targetObject.Exists() ? targetObject.Transform.Position : targetPosition;

        // Not at the ground, and not at the feet.
        if (IsAimedAtPoint)
            this.targetPosition += Vector3.UnitY;

        OnHitAction = onHitAction;
        Object.Name = data.Id;
        timeStartLaunch = World.Clock.Time;
        DistanceFromLaunchingToTarget = Limit(AttributeKey.MaxDistanceCanFly) ?? float.MaxValue;
        MaxCollide = (int?)Limit(AttributeKey.MaxTargetBeCollided) ?? int.MaxValue;
        LinkRadius = (int?)Limit(AttributeKey.Radius) ?? 1;
        DontDestroyWhenHitTarget = data.CustomAttributes.IsTrue("DontDestroyWhenHitTarget");
        contacts.Clear();
        status = ProjectileStatus.Launching;
    }

    public void Update()
    {
        if (status == ProjectileStatus.Launching)
        {
            TakeOff();
        }
        else if (status == ProjectileStatus.Flying)
        {
            Fly();

            if (status != ProjectileStatus.Flying)
                return;

            if (Data.IsHittingWhenFlying)
                HitWhileFlying();
            else if (TryCollide(out var contact))
                Arrive(contact);
        }
    }

    protected override void OnEnabled() => status = ProjectileStatus.Idle;

    protected override void OnDisabled()
    {
        if (objEff.Exists())
            Presentation.StopParticle(objEff, Board);

        if (launcherCharacter is not null)
            launcherCharacter.OnInitCharacter -= endWithFight;

        // The pool must not keep units and boards of an old fight alive.
        (launcherCharacter, targetObject, OnHitAction, objEff) = (null, null, null, null);
        contacts.Clear();
    }

    private void TakeOff()
    {
        Transform.Position = launchingPosition;
        Transform.Rotation = Transform.Look(Aim - launchingPosition);
        objEff = Presentation.PlayParticle(Data.ProjectileEffectId, launchingPosition, Board);
        CarryEffect();
        status = ProjectileStatus.Flying;
    }

    private void Fly()
    {
        float way = Data.StartingSpeed * World.Clock.DeltaTime;

        switch (moveType)
        {
            case ProjectileMoveType.StraightThrough:
                Transform.Position += Transform.Forward * way;
                break;

            case ProjectileMoveType.Chasing
                when !targetObject.Exists() || Vector3.Distance(launchingPosition, Transform.Position) >= DistanceFromLaunchingToTarget:
                End();
                return;

            case ProjectileMoveType.Linked:
                if (targetObject.Exists() && CellsBetween(Transform.Position, Aim) > LinkRadius)
                    End();

                return;

            case ProjectileMoveType.RollBack when !targetObject.Exists():
                return;

            default:
                Transform.Position = MoveToWardTrajectory.MoveTowards(Transform.Position, Aim, way);
                break;
        }

        CarryEffect();
    }

    /// <summary>Whether a flight that ends at its first contact has come to it.</summary>
    private bool TryCollide(out CollisionInfo contact)
    {
        Vector3 place = Transform.Position;
        contact = new CollisionInfo(place, null);

        if (DeadthByOverTime)
            return true;

        if (moveType == ProjectileMoveType.StraightThrough)
            return false;

        // Heights do not matter: a target right below counts as reached.
        Vector3 goal = targetObject.Exists() ? targetObject.Transform.Position : targetPosition;
        Vector3 gap = (place - goal) with { Y = 0 };
        contact = new CollisionInfo(place - Direction(place - goal) * Data.CollisionSize, targetObject.Exists() ? targetObject : null);
        return gap.LengthSquared() <= Data.CollisionSize * Data.CollisionSize;
    }

    private void Arrive(CollisionInfo contact)
    {
        if (moveType != ProjectileMoveType.RollBack)
        {
            if (!DontDestroyWhenHitTarget)
                Hit(contact);

            return;
        }

        // There is nobody to fly back to.
        if (launcherCharacter is null)
        {
            Hit(contact);
            return;
        }

        if (targetObject == launcherCharacter.Object)
        {
            End();
            return;
        }

        targetObject = launcherCharacter.Object;
        Report(contact);
    }

    private void Hit(CollisionInfo contact)
    {
        status = ProjectileStatus.End;
        Report(contact);
        ProjectileManager.PushToPool(this);
    }

    /// <summary>Touches everybody whom the projectile has passed closely enough since its launch, each once.</summary>
    private void HitWhileFlying()
    {
        if (DeadthByOverTime)
        {
            if (IsLauncherAlive)
                Presentation.PlayParticle(Data.OnEndEffectId, Transform.Position, Board);

            End();
            return;
        }

        if (!launcherCharacter.Exists())
            return;

        var units = launcherCharacter.GameManager.piecesManager.listChessOnBoard;

        // By index: a hit may bring new units to the board.
        for (int i = 0; i < units.Count && contacts.Count < MaxCollide; i++)
        {
            var unit = units[i];

            if (!IsWanted(unit) || !IsHit(unit.Transform.Position) || contacts.Contains(unit))
                continue;

            contacts.Add(unit);
            Vector3 place = Transform.Position;
            OnHitAction?.Invoke(unit.Object);
            Presentation.PlayParticle(Data.OnDestroyEffectId, place - Direction(place - targetPosition) * Data.CollisionSize, Board);
        }

        if (contacts.Count >= MaxCollide)
            End();
    }

    private bool IsWanted(AIController unit) => unit.Exists() && !unit.Character.IsDied && Data.TargetFilter switch
    {
        TargetFilter.Enemy => launcherCharacter!.IsEnemy(unit.Character),
        TargetFilter.Ally => !launcherCharacter!.IsEnemy(unit.Character),
        TargetFilter.EnemyAndAlly => true,
        _ => false,
    };

    /// <summary>Whether the projectile has reached or passed a point and its line of flight leads closely by.</summary>
    private bool IsHit(Vector3 point)
    {
        Vector3 gap = point - Transform.Position with { Y = 0 };
        Vector3 forward = Transform.Forward;
        return Vector3.Dot(gap, forward) <= 0 && Vector3.Cross(gap, forward).LengthSquared() <= Data.CollisionSize * Data.CollisionSize;
    }

    private void Report(CollisionInfo contact)
    {
        OnHitAction?.Invoke(contact.ContactObject);

        if (IsLauncherAlive)
            Presentation.PlayParticle(Data.OnDestroyEffectId, contact.Point, Board);
    }

    private void End()
    {
        status = ProjectileStatus.End;
        ProjectileManager.PushToPool(this);
    }

    private void CarryEffect()
    {
        if (objEff.Exists())
            (objEff.Transform.Position, objEff.Transform.Rotation) = (Transform.Position, Transform.Rotation);
    }

    private int CellsBetween(Vector3 from, Vector3 to)
    {
        var board = Board?.chessBoard.Transform.Position ?? Vector3.Zero;
        return BoardGeometryHexagon.GridFromPoint(from, board).Apart(BoardGeometryHexagon.GridFromPoint(to, board));
    }

    /// <summary>A limit of the flight; a text that is no number lets nothing through.</summary>
    private float? Limit(string key) => Data.CustomAttributes.FindFloatOrZero(key);

    private static Vector3 Direction(Vector3 way) => way == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(way);
}
