using System.Numerics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;

namespace Quellmark.Client.Resources;

/// <summary>
/// Moves the body of a piece by what happens to the piece. It sits beside the <see cref="BaseCharacter"/> and finds the
/// body below itself; the fight knows nothing of it.
/// </summary>
public sealed class CharacterAnimatorController : Component
{
    private const float Fade = 0.15f;
    private const float CastFade = 0.1f;
    private const float OpacityOfGhosts = 0.5f;

    /// <summary>Longer than every fade: by then the clip that plays is the one that was asked for.</summary>
    private const float UntilFaded = 0.16f;

    // The fallen lie there long enough to be seen, and make room for those who still fight.
    private const float SecondsToLie = 0.95f, SecondsToFade = 0.25f;

    // Of its hit points; less than that is the daily bread of a fighter.
    private const float HeavyBlow = 0.1f;

    private static readonly string[] triggers = ["StartIdle", "StartCastSkill", "StartDie", "StartVictory", "StartStun", "StartMove"];
    private static readonly string[] switches = ["IsStun", "IsAttacking", "IsCastingSkill", "IsPerformingSkill", "IsMoving", "IsDead"];

    private BaseCharacter character = null!;
    private FigurineView? body;
    private Routine? passing;

    private Animator? Animator => body?.Animator;

    // Towards the onlooker, who else would see nothing but the underside of a pedestal.
    private bool FallsToTheRight => Vector3.Transform(Vector3.UnitX, Transform.Rotation).Z <= 0;

    // Nobody stands beside a bot's board.
    private bool IsHeard => character is not { GameManager.IsBot: true };

    protected override void Created()
    {
        character = Get<BaseCharacter>()!;
        body = Object.GetInChildren<FigurineView>();
        character.OnChangedModel += FollowModel;

        // The fallen are out of sight when they are set up for the next round, and have to stand up all the same.
        character.OnInitCharacter += ResetAnimation;
    }

    protected override void OnEnabled()
    {
        character.OnStartAttack += StartAttack;
        character.OnEndAttack += EndAttack;
        character.OnStartCastSkill += StartCast;
        character.OnEndCastSkill += EndCast;
        character.OnStartPerformSkill += StartPerforming;
        character.OnEndPerformSkill += EndPerforming;
        character.OnStartMove += StartMove;
        character.OnEndMove += EndMove;
        character.OnStartStun += StartStun;
        character.OnEndStun += EndStun;
        character.OnStartGhost += StartGhost;
        character.OnEndGhost += EndGhost;
        character.OnVictory += Cheer;
        character.OnDead += Die;
        character.OnStartIdle += StartIdle;
        character.OnForceIdle += ForceIdle;
        character.OnCurrentHPChange += Flinch;
    }

    protected override void OnDisabled()
    {
        character.OnStartAttack -= StartAttack;
        character.OnEndAttack -= EndAttack;
        character.OnStartCastSkill -= StartCast;
        character.OnEndCastSkill -= EndCast;
        character.OnStartPerformSkill -= StartPerforming;
        character.OnEndPerformSkill -= EndPerforming;
        character.OnStartMove -= StartMove;
        character.OnEndMove -= EndMove;
        character.OnStartStun -= StartStun;
        character.OnEndStun -= EndStun;
        character.OnStartGhost -= StartGhost;
        character.OnEndGhost -= EndGhost;
        character.OnVictory -= Cheer;
        character.OnDead -= Die;
        character.OnStartIdle -= StartIdle;
        character.OnForceIdle -= ForceIdle;
        character.OnCurrentHPChange -= Flinch;
    }

    protected override void Destroyed()
    {
        character.OnChangedModel -= FollowModel;
        character.OnInitCharacter -= ResetAnimation;
    }

    private void StartAttack(int kind, SceneObject target)
    {
        Animator?.SetFloat("AttackIndex", kind);
        Animator?.SetBool("IsAttacking", true);
        Animator?.CrossFade("Attack", Fade);
        PlaySoundAttack(isCritical: kind == 0);
        StartRoutine(SetSpeed("AttackSpeed", clipSeconds => clipSeconds * character.totalAttr.atkSpeed));
    }

    private void PlaySoundAttack(bool isCritical)
    {
        if (IsHeard)
            World.Sounds.Play3DAttack(character.Id, Transform.Position, character.Data is not SummonData, isCritical);
    }

    private void EndAttack() => Animator?.SetBool("IsAttacking", false);

    private void StartCast(AbilityExecutioner skill, AbilityData data)
    {
        Animator?.CrossFade("Cast", CastFade);
        Animator?.SetBool("IsCastingSkill", true);
        StartRoutine(SetSpeed("CastSpeed", clipSeconds => data.CastingDuration / clipSeconds));
    }

    private void EndCast(AbilityExecutioner skill, AbilityData data) => Animator?.SetBool("IsCastingSkill", false);

    private void StartPerforming(AbilityExecutioner skill, AbilityData data)
    {
        Animator?.CrossFade(data.IsChannelingPerform ? "ChannelingPerform" : "Perform", Fade);
        Animator?.SetBool("IsPerformingSkill", true);
    }

    private void EndPerforming(AbilityExecutioner skill, AbilityData data) => Animator?.SetBool("IsPerformingSkill", false);

    private void StartMove(BaseCharacter mover)
    {
        Animator?.SetTrigger("StartMove");
        Animator?.SetBool("IsMoving", true);
    }

    private void EndMove(BaseCharacter mover) => Animator?.SetBool("IsMoving", false);

    private void StartStun(float seconds)
    {
        Animator?.CrossFade("Stun", Fade);
        Animator?.SetBool("IsStun", true);
    }

    private void EndStun() => Animator?.SetBool("IsStun", false);

    private void StartGhost(float seconds) => SetOpacity(OpacityOfGhosts);

    private void EndGhost() => SetOpacity(1);

    private void SetOpacity(float opacity)
    {
        if (body is not null)
            body.Look = body.Look with { Opacity = opacity };
    }

    // Who is turned to stone does not budge.
    private void Flinch(int hitPointsBefore, int hitPoints)
    {
        if (hitPointsBefore - hitPoints >= HeavyBlow * character.totalAttr.maxHP && Animator is { Enabled: true })
            body!.Flinch();
    }

    // The switch that keeps the dead down keeps the winners dancing, too.
    private void Cheer()
    {
        Animator?.SetBool("IsDead", true);
        Animator?.CrossFade("Victory", Fade);
    }

    private void Die(BaseCharacter dead)
    {
        Reset();

        if (IsHeard)
            World.Sounds.Play3DDeath(Transform.Position);

        if (Animator is not { } animator)
            return;

        animator.Enabled = true;
        animator.SetBool("IsDead", true);
        animator.CrossFade(FallsToTheRight ? "Dead" : "DeadToTheLeft", Fade);
        passing = StartRoutine(PassAway());
    }

    private IEnumerator<Wait> PassAway()
    {
        yield return Wait.Seconds(SecondsToLie);

        for (float left = SecondsToFade; left > 0; left -= World.Clock.DeltaTime)
        {
            SetOpacity(left / SecondsToFade);
            yield return Wait.NextFrame;
        }

        SetOpacity(0);
    }

    private void StartIdle()
    {
        if (Animator is { CurrentState: not "Idle" })
            Animator.CrossFade("Idle", Fade);
    }

    private void ResetAnimation(BaseCharacter unit)
    {
        Reset();
        Animator?.CrossFade("Idle", Fade);
    }

    private void ForceIdle()
    {
        Reset();
        StartIdle();
    }

    private void Reset()
    {
        StopRoutine(passing);
        SetOpacity(1);

        foreach (string trigger in triggers)
            Animator?.ResetTrigger(trigger);

        foreach (string name in switches)
            Animator?.SetBool(name, false);
    }

    private IEnumerator<Wait> SetSpeed(string parameter, Func<float, float> speed)
    {
        yield return Wait.Seconds(UntilFaded);
        Animator?.SetFloat(parameter, speed(Animator.CurrentClip.Seconds));
    }

    /// <summary>The new body goes on where the old one was.</summary>
    private void FollowModel(SceneObject? previous, SceneObject? next)
    {
        var old = Animator;
        body = next?.GetInChildren<FigurineView>();
        SetOpacity(character.IsGhost ? OpacityOfGhosts : 1);

        // Who is turned into the same thing twice may get the same body back.
        if (old is null || Animator is not { } animator || animator == old)
            return;

        foreach (var (name, value) in old.Parameters)
            animator.SetFloat(name, value);

        animator.Play(old.CurrentState, old.NormalizedTime);
    }
}
