using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>A hook on a rope: it flies from the caster to what the skill aims at and holds on until its catch has been moved.</summary>
public class HookEffectComponent : BaseAbilityEffectComponent
{
    public enum HookState { Wait, Fly, PullingBack }

    private Vector3 StaticAnchorPosition;
    private BaseCharacter? caught;
    private float flyingDuration;
    private float flyingTime;
    private double pullsFrom;

    /// <summary>The hook's head. It hangs on the effect until the first throw; from then on it moves by itself.</summary>
    public Transform AnchorTransform { get; set; } = null!;

    public Rope RopeLineRenderer { get; } = new();

    /// <summary>The unit to which the hook holds on; none for a hook in the ground.</summary>
    public Transform? TargetTransform { get; set; }

    public HookState State { get; private set; }

    private Vector3 AnchorPosition =>
        TargetTransform is not null && TargetTransform.Object.Exists() ? TargetTransform.Position + Vector3.UnitY : StaticAnchorPosition;

    private Vector3 RootPosition =>
        Executioner.caster.Exists() ? Executioner.caster.Transform.Position + Vector3.UnitY : Transform.Position;

    public override void StartEffect()
    {
        EndEffect(keepsTarget: true);
        Aim(Executioner.workingData);
        flyingTime = 0;
        flyingDuration = Executioner.abilityData.CustomAttributes.FloatOrZero(AttributeKey.DelayPerform);
        pullsFrom = World.Clock.Time + Executioner.GetCastingPointTimer() + flyingDuration;
        Catch(TargetTransform?.Object.Get<BaseCharacter>());

        AnchorTransform.Object.SetParent(null);
        AnchorTransform.Object.Active = true;
        RopeLineRenderer.IsShown = true;
        State = HookState.Fly;
        Transform.Position = RootPosition;
        Timer.UpdateAction.Add(DoUpdate);
    }

    public override void EndEffect() => EndEffect(keepsTarget: false);

    /// <summary>The events of the caught unit that end the hook.</summary>
    protected virtual void HoldOn(BaseCharacter unit)
    {
        unit.OnEndMove += EndPull;
        unit.OnDead += End;
    }

    protected virtual void LetGo(BaseCharacter unit)
    {
        unit.OnEndMove -= EndPull;
        unit.OnDead -= End;
    }

    /// <summary>The flight is over.</summary>
    protected virtual void OnAttached()
    {
    }

    /// <summary>A frame in which the rope holds.</summary>
    protected virtual void OnStretched()
    {
    }

    protected void End(BaseCharacter unit) => EndEffect();

    protected override void OnDisabled() => EndEffect();

    protected override void Destroyed() => AnchorTransform.Object.Destroy();

    private void EndEffect(bool keepsTarget)
    {
        if (State != HookState.Wait)
            Timer.UpdateAction.Remove(DoUpdate);

        State = HookState.Wait;
        RopeLineRenderer.IsShown = false;
        AnchorTransform.Object.Active = false;

        Catch(null);

        // The effect may serve another skill next, which aims at a cell.
        if (!keepsTarget)
            TargetTransform = null;
    }

    private void Catch(BaseCharacter? unit)
    {
        if (caught is not null)
            LetGo(caught);

        caught = unit;

        if (caught is not null)
            HoldOn(caught);
    }

    // Before the skill pulls, the caught unit may still walk. The end of such a step does not free it.
    private void EndPull(BaseCharacter unit)
    {
        if (World.Clock.Time >= pullsFrom)
            EndEffect();
    }

    /// <summary>The skill aims anew when it pulls. If it finds somebody else then, the hook goes over to him.</summary>
    private void FollowAim()
    {
        if (caught is null || !Executioner.workingData.Unit.Exists() || Executioner.workingData.Unit == caught)
            return;

        Catch(Executioner.workingData.Unit);
        TargetTransform = caught.Transform;
    }

    private void Aim(WorkingData aim)
    {
        if (aim.Unit.Exists())
            TargetTransform = aim.Unit.Transform;
        else if (aim.Point is { } cell)
            StaticAnchorPosition = Executioner.caster.GameManager.chessBoard.GetPiece(cell).Transform.Position;
        else if (aim.Square is { } square)
            StaticAnchorPosition = square.Transform.Position;
    }

    private void DoUpdate()
    {
        if (State == HookState.Fly)
            FollowAim();

        Transform.Position = RootPosition;

        if (State == HookState.PullingBack)
        {
            AnchorTransform.Position = AnchorPosition;
            OnStretched();
        }
        else if (flyingDuration > 0)
        {
            flyingTime += World.Clock.DeltaTime;
            AnchorTransform.Position = Vector3.Lerp(Transform.Position, AnchorPosition, Math.Min(flyingTime / flyingDuration, 1));

            if (flyingTime >= flyingDuration)
            {
                State = HookState.PullingBack;
                OnAttached();
            }
        }
        else
        {
            State = HookState.PullingBack;
        }

        Transform.LookAt(AnchorTransform.Position);
        AnchorTransform.Rotation = Transform.Rotation;
        RopeLineRenderer.Length = Vector3.Distance(Transform.Position, AnchorTransform.Position);
    }
}
