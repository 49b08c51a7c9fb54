/*
 * Checks when a swing lands, whom it hits and how much it takes. A test sets units into the Arena,
 * lets Strike name the target and switch the attack on, runs the time forward and reads the result
 * from the victim's lost hit points through Hits. Pair supplies the usual two neighbours. All
 * times count from Strike, so whatever has to be in force when the swing begins is set before it.
 */
using Quellmark.Engine;
using Quellmark.Game.Tests.Buffs;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Units;

public sealed class AttackTests : IDisposable
{
    private readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    // 50 damage against 10 armour leaves 32.
    private static int Hits(BaseCharacter victim) => (600 - victim.totalAttr.currentHP) / 32;

    /// <summary>
    /// A swing lasts 1 / speed seconds and lands at the share given by point. Speed 1 with point
    /// 0.6 lands at 0.6, 1.6 and 2.6 s, so 3.5 s see three hits. Speed 0 counts as a swing of 10 s,
    /// landing at 6 s. Speed 40 is held to 0.2 s, landing at 0.1, 0.3, 0.5, 0.7 and 0.9 s.
    /// </summary>
    [Theory]
    [InlineData(1, 0.6f, 0.55f, 0)]
    [InlineData(1, 0.6f, 0.7f, 1)]
    [InlineData(1, 0.6f, 3.5f, 3)]
    [InlineData(0, 0.6f, 5.9f, 0)] // never slower than once in ten seconds
    [InlineData(0, 0.6f, 6.1f, 1)]
    [InlineData(40, 0.5f, 1.05f, 5)] // never faster than five times a second
    public void Hits_fall_in_their_rhythm(float speed, float point, float seconds, int hits)
    {
        var (attacker, victim) = Pair(numbers => (numbers.atkSpeed, numbers.atkPoint) = (speed, point));
        Strike(attacker, victim);
        arena.Run(seconds);
        Assert.Equal(hits, Hits(victim));
    }

    [Fact]
    public void A_swing_keeps_the_speed_with_which_it_has_begun()
    {
        var (attacker, victim) = Pair();
        // Half speed stretches the swing to 2 s and its hit to 1.2 s.
        var slow = Arena.Give(attacker, "Slowed", "duration=9 attack_speed_Percent=50")!;
        arena.Run(1.5f);
        Strike(attacker, victim);
        arena.Run(0.1f);
        slow.EndBuff();
        // Now 1.1 s have passed. A swing that took up the normal speed again would have landed by
        // now.
        arena.Run(1);
        Assert.Equal(0, Hits(victim)); // after 1.2 s of 2
        arena.Run(0.8f);
        Assert.Equal(1, Hits(victim));
        // The second swing starts at 2 s with normal speed and lands at 2.6 s, just before this
        // run ends at 2.7 s.
        arena.Run(0.8f);
        Assert.Equal(2, Hits(victim));
    }

    [Fact]
    public void A_slow_machine_strikes_as_often_as_a_fast_one()
    {
        var (attacker, victim) = Pair();
        Strike(attacker, victim);

        // Each step is longer than a whole swing. The 4.4 s hold the hits at 0.6, 1.6, 2.6 and 3.6
        // s; the fifth would come at 4.6 s.
        for (int i = 0; i < 4; i++)
            arena.World.Step(1.1f);

        Assert.Equal(4, Hits(victim));
    }

    [Fact]
    public void A_swing_is_settled_at_its_start_and_hits_whoever_is_the_target_then()
    {
        var (attacker, victim) = Pair();
        // A resistance of 225 would swallow the whole hit. That this unit still loses 32 shows
        // that the damage was worked out against the first victim.
        var other = arena.Unit(1, 1, isEnemy: true, change: numbers => (numbers.evasion, numbers.physicResist) = (0, 225));
        Strike(attacker, victim);
        arena.Run(0.2f);

        attacker.Controller.target = other.Object;
        arena.Run(0.6f);
        Assert.Equal((0, 1), (Hits(victim), Hits(other)));
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(100, 0, false)]
    [InlineData(100, 101, true)]
    public void Evasion_can_be_pierced(float evasion, float pierce, bool isHit)
    {
        var (attacker, victim) = Pair(numbers => numbers.pierceEvasionChance = pierce);
        victim.totalAttr.evasion = evasion;
        Strike(attacker, victim);
        arena.Run(0.7f);
        Assert.Equal(isHit, Hits(victim) == 1);
    }

    [Fact]
    public void Stone_skin_petrifies_a_fighter_but_no_shooter()
    {
        // A chance of 101 leaves nothing to luck, and without evasion both blows are sure to land.
        var victim = arena.Unit(change: numbers => (numbers.evasion, numbers.intoStoneChance) = (0, 101));
        var fighter = arena.Unit(1, isEnemy: true);
        fighter.totalAttr.atkRange = 3; // a long arm makes no shooter
        // Here the range is among the numbers the unit is created with, whereas the fighter's was
        // raised afterwards in totalAttr.
        var shooter = arena.Unit(2, isEnemy: true, change: numbers => numbers.atkRange = 3);
        Strike(fighter, victim);
        Strike(shooter, victim);
        arena.Run(1);
        Assert.Equal((true, false), (fighter.IsIntoStone, shooter.IsIntoStone));
        arena.Run(3);
        Assert.False(fighter.IsIntoStone);
    }

    // Fast, slow, from a high hand and at a target that walks on: only a straight shot may miss, and only the last.
    [Theory]
    [InlineData("DefaultProjectile", 40, 0, 1)]
    [InlineData("DefaultProjectile", 40, 3, 1)]
    [InlineData("straight", 10, 0, 1)]
    [InlineData("straight", 40, 0, 1)]
    [InlineData("straight", 10, 3, 0)]
    public void A_shot_arrives(string template, float speed, float walk, int hits)
    {
        arena.World.Pools[QM_POOL.KEY].Register("straight",
            () => new SceneObject("straight").Add(new BaseProjectile { timeDestroy = 2 }).Object);
        // A swing of 10 s that lands at 0.1 s, so the shot leaves early and a second one is far
        // off.
        var (attacker, victim) = Pair(numbers => (numbers.atkRange, numbers.atkSpeed, numbers.atkPoint) = (4, 0.1f, 0.01f));
        // Makes the flight long enough to walk out of: six units at speed 10 take 0.6 s, in which
        // a walk of 3 leads 1.8 units aside.
        victim.Transform.Position += new System.Numerics.Vector3(0, 0, 6);
        (attacker.Controller.projectileName, attacker.Controller.projectileSpeed) = (template, speed);
        Strike(attacker, victim);

        for (int i = 0; i < 100; i++)
        {
            arena.World.Step(Arena.Frame);
            victim.Transform.Position += new System.Numerics.Vector3(walk * Arena.Frame, 0, 0);
        }

        // Nothing may stay taken from the pool, so a shot that missed has to be given back too.
        Assert.Equal((hits, 0), (Hits(victim), arena.World.Pools[QM_POOL.KEY].Taken));
    }

    /// <summary>
    /// The change goes to the attacker alone. The victim gets no evasion, so that the count of hits
    /// does not hang on luck.
    /// </summary>
    private (BaseCharacter Attacker, BaseCharacter Victim) Pair(Action<CharacterAttribute>? change = null) =>
        (arena.Unit(0, 1, change: change), arena.Unit(1, 1, isEnemy: true, change: numbers => numbers.evasion = 0));

    private static void Strike(BaseCharacter attacker, BaseCharacter victim)
    {
        // The target comes first, so that the swing has somebody to aim at when it begins.
        attacker.Controller.target = victim.Object;
        attacker.Controller.SetAttackState(true);
    }
}
