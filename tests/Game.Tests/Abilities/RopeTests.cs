/*
 * Casts skills that draw a rope and checks when hooks and links show, hold on and let go. Theatre
 * replaces the Presentation: when a skill plays an effect, it builds a rope component and keeps it
 * in Ropes, from which Cast returns the newest. The tests then step the board, and raise OnEndMove
 * and OnDead by hand, because units here do not walk or die by themselves.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Abilities;

public sealed class RopeTests : IDisposable
{
    private readonly SkillBoard board = new();
    private readonly Theatre theatre = new();
    private readonly BaseCharacter caster, enemy;

    public RopeTests()
    {
        board.World.Set<Presentation>(theatre);
        caster = board.Put(3, 0);
        enemy = board.Put(3, 2, isEnemy: true);
    }

    [Fact]
    public void A_hook_flies_to_its_catch_and_lets_go_when_that_has_been_moved()
    {
        var hook = Cast<HookEffectComponent>(TargetBehavior.UnitEnemyRandom, "delay_perform=0.4");
        board.Run(0.2f);
        enemy.OnEndMove?.Invoke(enemy); // a step of its own
        Assert.Equal(HookEffectComponent.HookState.Fly, hook.State);
        // Two rows are 3.5 units, as four are seven, so half the way is about 1.75.
        Assert.InRange(hook.RopeLineRenderer.Length, 1.4f, 2.1f); // half the way

        board.Run(0.3f);
        // Moving the enemy after the catch shows that the anchor keeps to it, one unit above its
        // position, while pulling back.
        enemy.Transform.Position += Vector3.UnitX;
        board.Run(0.1f);
        Assert.Equal((HookEffectComponent.HookState.PullingBack, enemy.Transform.Position + Vector3.UnitY),
            (hook.State, hook.AnchorTransform.Position));

        // The same event that left the flying hook alone now ends the pull and hides the rope.
        enemy.OnEndMove?.Invoke(enemy);
        Assert.Equal((HookEffectComponent.HookState.Wait, false), (hook.State, hook.RopeLineRenderer.IsShown));
    }

    [Fact]
    public void A_link_outlasts_a_move_but_not_the_distance()
    {
        var link = Cast<LinkedEffectComponent>(TargetBehavior.UnitEnemyRandom, "radius=2 delay_perform=0.1");
        board.Run(0.3f);
        enemy.OnEndMove?.Invoke(enemy);
        // With radius=2 a distance of 6 still holds and 10 does not, so the limit is not the
        // radius in world units.
        enemy.Transform.Position = caster.Transform.Position + new Vector3(0, 0, 6);
        board.Run(0.1f);
        Assert.True(link.RopeLineRenderer.IsShown);

        enemy.Transform.Position = caster.Transform.Position + new Vector3(0, 0, 10);
        board.Run(0.1f);
        Assert.False(link.RopeLineRenderer.IsShown);
    }

    [Fact]
    public void Everybody_around_a_point_gets_a_link_until_the_caster_dies()
    {
        board.Put(2, 1, isEnemy: true);
        Cast<LinkedEffectComponent>(TargetBehavior.NoGoal, "radius=2");
        board.Run(0.1f);
        Assert.Equal(2, theatre.Ropes.Count(rope => rope.RopeLineRenderer.IsShown));

        caster.IsDied = true;
        caster.OnDead?.Invoke(caster);
        Assert.DoesNotContain(theatre.Ropes, rope => rope.RopeLineRenderer.IsShown);
    }

    public void Dispose()
    {
        // Checked after every test, so an error that a skill merely logs still fails it.
        Assert.Empty(board.Errors);
        board.Dispose();
    }

    private T Cast<T>(TargetBehavior rule, string attributes) where T : HookEffectComponent, new()
    {
        // Build has to be set before the cast starts, because the rope is made inside
        // StartCastingAbility; otherwise Ropes would have no last entry to return.
        theatre.Build = () => new T();
        var skill = board.Teach(caster, new AbilityData
        {
            TargetBehaviorName = rule.ToString(),
            CastingDuration = 9,
            CastPoint = 0.01f,
            CustomAttributes = SkillBoard.Attributes($"effect_use_ability_data=rope {attributes}"),
        });
        skill.StartCastingAbility();
        return (T)theatre.Ropes[^1];
    }

    /// <summary>Shows every effect as a rope.</summary>
    private sealed class Theatre : Presentation
    {
        public List<HookEffectComponent> Ropes { get; } = [];

        public Func<HookEffectComponent> Build { get; set; } = null!;

        public override SceneObject? PlayParticle(string? effectId, Vector3 position, QMGameManager? board = null)
        {
            var effect = new SceneObject("effect");
            var rope = Build();
            rope.AnchorTransform = new SceneObject("anchor", effect).Transform;
            Ropes.Add(effect.Add(rope));
            return effect;
        }
    }
}
