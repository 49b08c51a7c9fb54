/*
 * Checks which state an Animator is in after it has been given parameters, triggers and
 * cross-fades and some simulated time has passed. xUnit builds a new instance of the class for
 * each test, so the shared animator starts fresh each time. Tests about a particular body build
 * their own Animator from a figurine. Time passes only through Update, mostly by way of Run, so
 * nothing depends on the real clock.
 */
using Quellmark.Client.Graphics.Animation;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Tests;

public class AnimatorTests
{
    private readonly Animator animator = new();

    [Fact]
    public void An_attack_takes_its_period_and_is_finished_before_the_piece_rests()
    {
        animator.SetBool("IsAttacking", true);
        animator.CrossFade("Attack", 0.15f);
        // Has to come after CrossFade, because it reads the clip of the state just entered. A clip
        // of 0.8 seconds gets the speed 0.4 and so lasts 0.8 / 0.4 = 2 seconds.
        animator.SetFloat("AttackSpeed", animator.CurrentClip.Seconds * 0.5f); // an attack every two seconds

        Run(1);
        Assert.Equal(0.5f, animator.NormalizedTime, 0.02f);

        // The flag goes at 1 second of 2. At 1.9 seconds the blow is still under way, at 2.1 it is
        // over and the piece rests.
        animator.SetBool("IsAttacking", false);
        Run(0.9f);
        Assert.Equal("Attack", animator.CurrentState);

        Run(0.2f);
        Assert.Equal("Idle", animator.CurrentState);
    }

    [Fact]
    public void A_stun_ends_at_once()
    {
        animator.SetBool("IsStun", true);
        animator.CrossFade("Stun", 0.15f);
        Run(3);
        Assert.Equal("Stun", animator.CurrentState);

        // Unlike an attack, a stun is not played to its end: two updates of a hundredth are
        // enough.
        animator.SetBool("IsStun", false);
        Run(0.02f);
        Assert.Equal("Idle", animator.CurrentState);
    }

    [Fact]
    public void A_trigger_that_is_taken_back_does_nothing()
    {
        // No update lies between the two calls, so the trigger is withdrawn before the animator
        // could act on it.
        animator.SetTrigger("StartDie");
        animator.ResetTrigger("StartDie");
        Run(0.1f);
        Assert.Equal("Idle", animator.CurrentState);

        animator.SetBool("IsDead", true);
        animator.SetTrigger("StartDie");
        Run(5);
        Assert.Equal("Dead", animator.CurrentState);
    }

    [Theory]
    [InlineData("StartLevelUp", "LevelUp", false)]
    [InlineData("StartKingBuff", "KingBuff", false)]
    [InlineData("StartBeingHit", "BeingHit", false)]
    [InlineData("StartVictory", "Victory", true)]
    [InlineData("StartLose", "Lose", true)]
    public void A_king_moves_by_his_triggers_and_remembers_how_a_round_ended(string trigger, string state, bool lasts)
    {
        Assert.True(FigurineBook.TryFind("Aldwin", out var king));
        // Hides the field of the same name, since the movements asked for here belong to a king's
        // body.
        var animator = new Animator(king);
        animator.SetTrigger(trigger);
        animator.Update(0.1f);
        Assert.Equal(state, animator.CurrentState);

        // Four seconds are enough for a passing movement to end, while Victory and Lose must still
        // hold.
        for (int i = 0; i < 40; i++)
            animator.Update(0.1f);

        Assert.Equal(lasts ? state : "Idle", animator.CurrentState);

        // For the lasting states this is the way out; the others are in Idle already and must stay
        // there.
        animator.SetTrigger("StartIdle");
        animator.Update(0.1f);
        Assert.Equal("Idle", animator.CurrentState);
    }

    [Fact]
    public void Another_body_goes_on_in_the_middle_of_a_movement()
    {
        animator.SetBool("IsCastingSkill", true);
        animator.CrossFade("Cast", 0.1f);
        Run(0.7f);

        Assert.True(FigurineBook.TryFind("Cobble", out var other));
        var next = new Animator(other);
        // Flags such as IsCastingSkill are handed over as numbers too, so SetFloat serves for each
        // parameter.
        foreach (var (name, value) in animator.Parameters)
            next.SetFloat(name, value);

        next.Play(animator.CurrentState, animator.NormalizedTime);
        // Lets no time pass, so both animators stand at the same place in the movement when their
        // poses are compared.
        animator.Update(0);
        Assert.Equal(animator.Pose.ToArray(), next.Pose.ToArray());
    }

    [Fact]
    public void A_king_shows_what_hit_him_and_cheers_until_he_is_told_to_stop()
    {
        Assert.True(FigurineBook.TryFind("Aldwin", out var aldwin));
        var king = new Animator(aldwin);

        king.SetTrigger("StartBeingHit");
        Run(0.1f, king);
        Assert.Equal("BeingHit", king.CurrentState);
        Run(2, king);
        Assert.Equal("Idle", king.CurrentState);

        king.SetTrigger("StartVictory");
        Run(5, king);
        Assert.Equal("Victory", king.CurrentState);
        king.SetTrigger("StartIdle");
        Run(0.1f, king);
        Assert.Equal("Idle", king.CurrentState);
    }

    /// <summary>
    /// Feeds the time in steps of 0.01 seconds, so Run(0.1f) makes ten updates. Without a second
    /// argument it moves the shared animator.
    /// </summary>
    private void Run(float seconds, Animator? who = null)
    {
        for (int i = 0; i < seconds * 100; i++)
            (who ?? animator).Update(0.01f);
    }
}
