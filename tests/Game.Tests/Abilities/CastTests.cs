/*
 * Checks the life of a cast skill: mana and cooldown, the cast point, repeated performance, and
 * what stuns, death, the end of a fight or a new setup do to it. Each test teaches the caster a
 * variant of Strike, starts it, runs the board for some seconds and then reads the skill's state
 * and the enemy's lost life. Stuns and deaths are brought about by invoking the caster's events
 * directly. Dispose adds a last check for errors on the board.
 */
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Abilities;

public sealed class CastTests : IDisposable
{
    private readonly SkillBoard board = new();
    private readonly BaseCharacter caster, enemy;

    public CastTests()
    {
        caster = board.Put(3, 1);
        enemy = board.Put(3, 2, isEnemy: true);
    }

    /// <summary>
    /// A default Strike takes 10 of the enemy's 1000, so lost life divided by 10 counts the hits.
    /// </summary>
    private int Hits => (1000 - enemy.totalAttr.currentHP) / 10;

    [Fact]
    public void A_cast_takes_mana_at_once_and_acts_at_its_cast_point()
    {
        var skill = board.Teach(caster, Strike() with { ManaCost = 80, Cooldown = 3 });
        skill.StartCastingAbility();
        skill.StartCastingAbility(); // one at a time

        Assert.Equal((20, CastingState.Casting, 0), (caster.totalAttr.currentMana, skill.State, Hits));
        // At 0.6 s the cast point of 0.5 is past. At 1.2 s the cooldown of 3 has run for 0.2,
        // which leaves about 2.8.
        board.Run(0.6f);
        Assert.Equal((CastingState.Performing, 1, 0), (skill.State, Hits, skill.GetCastingTimer()));
        board.Run(0.6f);
        Assert.Equal(CastingState.Idle, skill.State);
        Assert.InRange(skill.GetCooldownTimer(), 2.7f, 2.9f); // counted from the end of the casting second
    }

    [Fact]
    public void A_refreshed_skill_waits_for_its_own_end()
    {
        var skill = board.Teach(caster, Strike() with { ManaCost = 80, PerformDuration = 5 });
        skill.StartCastingAbility();
        board.Run(2);
        // The performance goes on from 0.5 s to 5.5 s, so a refresh at 2 s must not make the skill
        // ready. At 7 s it is over.
        SkillBoard.Refresh(caster);
        Assert.False(caster.IsAbilityReadyToCast);
        board.Run(5);
        Assert.True(caster.IsAbilityReadyToCast);
    }

    [Fact]
    public void A_shorter_cooldown_starts_lower()
    {
        caster.totalAttr.cooldownReduction = 0.5f;
        var skill = board.Teach(caster, Strike() with { Cooldown = 10 });
        skill.StartCastingAbility();

        // Half of 10 is shown at once, but it runs down after the casting second: it ends at 1 + 5
        // = 6 s, between the two readings at 5.9 and 6.1.
        Assert.Equal(5, skill.GetCooldownTimer());
        board.Run(5.9f);
        Assert.NotEqual(0, skill.GetCooldownTimer());
        board.Run(0.2f);
        Assert.Equal(0, skill.GetCooldownTimer());
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(1 / 7f)]
    public void A_repeated_performance_acts_as_often_at_any_frame_rate(float frame)
    {
        var skill = board.Teach(caster, Strike("interval=0.5") with { PerformDuration = 2 });
        skill.StartCastingAbility();
        board.Run(5, frame);
        // 2 / 0.5 = 4, with no extra action at the very end. At seven frames a second an action
        // may come most of a frame late, and this lateness must not add up.
        Assert.Equal(4, Hits);
    }

    [Theory]
    [InlineData(false, false, 0.2f, 0, CastingState.Idle)] // interrupted for nothing
    [InlineData(true, false, 0.2f, 1, CastingState.Performing)] // released early
    [InlineData(false, false, 0.6f, 1, CastingState.Performing)] // too late to matter
    [InlineData(false, true, 0.6f, 1, CastingState.Idle)]
    public void A_stun_stops_or_releases_a_skill(bool channelsCast, bool channelsPerform, float when, int hits, CastingState state)
    {
        var skill = board.Teach(caster,
            Strike() with { IsChannelingCast = channelsCast, IsChannelingPerform = channelsPerform, PerformDuration = 3 });
        skill.StartCastingAbility();
        board.Run(when);
        caster.OnStartStun?.Invoke(1);

        Assert.Equal((hits, state), (Hits, skill.State));
    }

    [Fact]
    public void A_charged_skill_does_more_the_longer_it_was_charged()
    {
        var skill = board.Teach(caster,
            Strike(buff: "damage_inflict_flat=100 is_casting_charge=true") with { IsChannelingCast = true, CastPoint = 1 });
        skill.StartCastingAbility();
        board.Run(0.5f);
        caster.OnStartHexed?.Invoke(1);

        // Released at half of its cast point, the skill does about half of the 100 damage; the
        // range leaves room for whole frames.
        Assert.InRange(enemy.totalAttr.currentHP, 945, 955);
    }

    [Theory]
    [InlineData("interval=0.5", 4)]
    [InlineData("interval=0.5 instance_caster_die=true", 1)]
    public void A_dead_caster_may_leave_something_behind(string attributes, int hits)
    {
        // The first strike lands at 0.5 s, before the death at 0.7 s. With
        // instance_caster_die=true it stays the only one; without it the other three still land.
        var skill = board.Teach(caster, Strike(attributes) with { PerformDuration = 2 });
        skill.StartCastingAbility();
        board.Run(0.7f);
        caster.IsDied = true;
        caster.OnDead?.Invoke(caster);
        board.Run(3);
        Assert.Equal(hits, Hits);
    }

    public static readonly TheoryData<Action<MessageBus, string>> Ends = new(
        (bus, seat) => bus.Post(null, MessageType.OnFinishedRound, BattleResult.WIN, seat),
        (bus, seat) => bus.Post(null, MessageType.OnPreparePhase, null, seat),
        (bus, seat) => bus.Post(null, MessageType.OnWattingPhaseServer, seat, recipient: seat));

    [Theory]
    [MemberData(nameof(Ends))]
    public void Nothing_goes_on_after_the_fight_of_its_own_board(Action<MessageBus, string> end)
    {
        // The delay puts strikes at 0.7 s and 1.2 s, with a third due at 1.7 s. The other seat's
        // message at 1 s must not stop the second; the board's own at 1.5 s must stop the third
        // and leave no routine.
        var skill = board.Teach(caster, Strike("interval=0.5 delay_perform=0.2") with { PerformDuration = 5 });
        skill.StartCastingAbility();
        board.Run(1);
        end(board.World.Bus, "another seat");
        board.Run(0.5f);
        Assert.Equal(2, Hits);

        end(board.World.Bus, board.Game.MessageFilter);
        board.Run(3);
        Assert.Equal((2, 0), (Hits, board.World.Routines.Count));
    }

    [Fact]
    public void A_unit_that_is_set_up_again_is_ready_at_once()
    {
        var skill = board.Teach(caster, Strike("interval=0.5") with { PerformDuration = 5, Cooldown = 20 });
        skill.StartCastingAbility();
        board.Run(0.7f);
        // The old performance would have gone on until 5.5 s. Init has to end it, so that Hits
        // stays at 1.
        caster.Controller.Init(board.Game, null);

        Assert.Equal((CastingState.Idle, 0, 0), (skill.State, skill.GetCooldownTimer(), skill.GetCastingTimer()));
        board.Run(3);
        Assert.Equal(1, Hits);
    }

    /// <summary>
    /// Teach itself reads the record, so an unreadable value, an absent attribute or an unfit
    /// modifier type fails before any cast.
    /// </summary>
    [Theory]
    [InlineData("interval=often")]
    [InlineData("interval=0")]
    [InlineData("radius=wide")]
    [InlineData("", "Summoner")]
    [InlineData("id_of_projectile=bone_dart", "ProjectileLauncher")]
    [InlineData("modifier_type=Mover", "AttackModifier")]
    public void A_record_that_cannot_be_read_makes_no_skill(string attributes, string module = "BuffGiver") =>
        Assert.Throws<FormatException>(() => board.Teach(caster, Strike(attributes) with { AbilityTypeName = [module] }));

    /// <summary>
    /// xUnit calls this after each case, so an error gathered by the board fails even a test whose
    /// own assertions hold.
    /// </summary>
    public void Dispose()
    {
        Assert.Empty(board.Errors);
        board.Dispose();
    }

    [Fact]
    public void A_stun_releases_nothing_of_a_dead_caster()
    {
        // For a living caster the same stun would release this channelled cast early, with a hit.
        board.Teach(caster, Strike() with { IsChannelingCast = true }).StartCastingAbility();
        caster.IsDied = true;
        caster.OnDead?.Invoke(caster);
        caster.OnStartStun?.Invoke(1);

        Assert.Equal(0, Hits);
    }

    /// <summary>
    /// Tests change single values of this record by "with". The one enemy on the board makes the
    /// random target certain, and 0.1 s of performance without an interval gives a single strike.
    /// </summary>
    private static AbilityData Strike(string attributes = "", string buff = "damage_inflict_flat=10") => new()
    {
        AbilityTypeName = [nameof(AbilityType.BuffGiver)],
        TargetBehaviorName = nameof(TargetBehavior.UnitEnemyRandom),
        CastingDuration = 1,
        CastPoint = 0.5f,
        PerformDuration = 0.1f,
        CustomAttributes = SkillBoard.Attributes(attributes),
        Buffs = [new BuffData
        {
            BuffTypeName = nameof(BuffType.TakeDamagePure),
            Attributes = SkillBoard.Attributes($"instant_when_cast=true duration=0 {buff}"),
        }],
    };
}
