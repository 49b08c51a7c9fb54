/*
 * Plays whole fights in simulated worlds and checks how they end, whether they repeat and what
 * they leave behind. NewWorld makes a world from the program's content and a seed, and that world
 * is entered before a Fight is built in it. Armies are drawn or placed with world.Random, so the
 * seed decides them as well. Write turns one fight into text for comparison, while FightAndClear
 * plays one to the end and hands back only weak references.
 */
using Quellmark.Engine;
using Quellmark.Game.Buffs;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Game.Tests.Units;

/// <summary>Whole fights with everything that the content has.</summary>
public sealed class FightTests
{
    [Fact]
    public void The_same_seed_gives_the_same_fight_on_every_thread()
    {
        // Slots 0 to 6 use seed 5 and slot 7 uses seed 6. Parallel.For may play them at the same
        // time, so state that leaked from one world into another could show as a difference
        // between the logs.
        var logs = new string[8];
        Parallel.For(0, logs.Length, i => logs[i] = Write(seed: i < 7 ? 5u : 6u));

        Assert.All(logs[..7], log => Assert.Equal(logs[0], log));
        Assert.NotEqual(logs[0], logs[7]);
        // Equal logs prove little if nothing happens in them, so the text must hold at least one
        // cast and one death.
        Assert.Contains(" casts ", logs[0]);
        Assert.Contains(" falls", logs[0]);
    }

    [Fact]
    public void Fights_end_in_time_without_errors_and_leave_nothing_behind()
    {
        var world = NewWorld(seed: 1);
        var errors = new List<string>();
        // The handler only collects. The texts are checked after the fights, and a failure then
        // lists them together.
        world.Log.Written += (level, _, text) =>
        {
            if (level == LogLevel.Error)
                errors.Add(text);
        };

        using var _ = world.Enter();
        // ToList makes the lazy query play all twelve fights here, before the collection below.
        // The units are created inside FightAndClear, so no local of this method keeps one alive.
        var units = Enumerable.Range(1, 12).SelectMany(size => FightAndClear(world, size)).ToList();
        GC.Collect();

        // Twelve fights with two teams of at least one unit give 24 references. Without this check
        // an empty list would pass the next one.
        Assert.True(units.Count >= 24);
        Assert.DoesNotContain(units, unit => unit.IsAlive);
        Assert.Empty(errors);
    }

    /// <summary>The units of the fight, as far as anybody still holds them.</summary>
    private static List<WeakReference> FightAndClear(World world, int size)
    {
        var fight = new Fight(world, Army.DrawTeam(world.Random, size), Army.DrawTeam(world.Random, size));
        Assert.NotEqual(BattleResult.NONE, fight.Run());
        List<WeakReference> units = [.. fight.Units.Select(unit => new WeakReference(unit))]; // the list is empty after the end
        fight.End();

        // Sixteen steps of 0.5 move the world on by 8, which gives delayed work time to finish
        // before the counts below must be zero.
        for (int i = 0; i < 16; i++)
            world.Step(0.5f);

        Assert.DoesNotContain(world.Scene.Roots, thing => thing.Active);
        Assert.Equal((0, 0, 0), (world.Routines.Count, world.Bus.ListenerCount, world.FrameActions.Count));
        Assert.Equal(0, world.Pools[QM_POOL.KEY].Taken);
        return units;
    }

    /// <summary>The benchmark "fights" does the same with thousands of armies.</summary>
    [Theory]
    [InlineData(8)] // Clatter shoots
    [InlineData(40)] // Dame Latch strikes
    public void The_same_pieces_win_as_often_on_either_side(int id)
    {
        const int fights = 200;
        var world = NewWorld(seed: 1);
        using var _ = world.Enter();
        int won = 0;

        for (int i = 0; i < fights; i++)
        {
            // Both sides get the same list, places included, so only the side itself can tip the
            // result. The places are drawn anew for each fight.
            List<PiecesInfo> army = Army.Place([(id, 1), (id, 1)], world.Random);
            var fight = new Fight(world, army, army);
            won += fight.Run() == BattleResult.WIN ? 1 : 0;
            fight.End();
        }

        // Of 200 fights, 80 to 120 must be won. A draw counts as not won and so pulls the number
        // down.
        Assert.InRange(won, 0.4 * fights, 0.6 * fights);
    }

    [Theory]
    [InlineData(61, 34)] // Prof Hoot hexes whom Cobble has petrified
    [InlineData(39, 48)] // Harpwyn refreshes a Hartwood who is still at work
    [InlineData(1, 37)] // many melee pieces around a few
    public void Nobody_stands_about_or_fights_with_a_frozen_body(int one, int other)
    {
        var world = NewWorld(seed: 1);
        using var _ = world.Enter();

        // All 30 fights share one world and its random numbers, so each gets other places than the
        // one before, yet the whole row repeats from run to run.
        for (int i = 0; i < 30; i++)
        {
            (int, int)[] units = [(one, 2), (other, 2), (one, 2), (other, 2), (one, 2), (other, 2), (1, 1), (3, 1)];
            var fight = new Fight(world, Army.Place(units, world.Random), Army.Place(units, world.Random));
            // The watch is attached after the fight is built and before it runs, so that it can
            // follow the fight from the start.
            var watch = new FightWatch(fight);
            fight.Run();
            fight.End();
            Assert.Empty(watch.Faults);
        }
    }

    [Fact]
    public void Whoever_rises_again_has_not_lost()
    {
        var world = NewWorld(seed: 1);
        using var _ = world.Enter();
        // With one unit on each side, the first death would decide the fight if nobody rose again.
        var fight = new Fight(world, [new(1, 1, new(3, 3))], [new(1, 1, new(3, 3))]);
        world.Step(0.1f);
        var last = fight.Units[0].Character;
        BaseBuffExecutioner.Buff(last, last, new BuffData
        {
            BuffTypeName = "Reincarnation",
            Attributes = new Dictionary<string, string> { ["instant_when_cast"] = "" },
        });

        last.Controller.hp = 0;
        last.Controller.Die();
        // The risen unit is a third entry in Units, behind the two that began, and the result
        // stays open.
        Assert.Equal((BattleResult.NONE, 3), (fight.Result, fight.Units.Count));

        // Now the risen one falls without the buff being given to it again, and the side of
        // Units[0] has lost.
        fight.Units[2].hp = 0;
        fight.Units[2].Die();
        Assert.Equal(BattleResult.LOSE, fight.Result);
    }

    [Fact]
    public void Boards_with_the_simpler_minds_fight_to_the_end_too()
    {
        var world = NewWorld(seed: 3);
        using var _ = world.Enter();
        var fight = new Fight(world, Army.Draw(world.Random, 5), Army.Draw(world.Random, 5),
            seat => seat.aiBehaviorType = AIBehaviorType.FiniteStateMachine);
        // A draw counts as a failure here, since these boards are expected to fight until one side
        // wins.
        Assert.NotEqual(BattleResult.DRAW, fight.Run());
        Assert.Equal(0, world.Log.Errors);
    }

    [Fact]
    public void A_simple_mind_that_has_died_once_strikes_again_in_the_next_fight()
    {
        var world = NewWorld(seed: 3);
        using var _ = world.Enter();
        var fight = new Fight(world, Army.Draw(world.Random, 2), Army.Draw(world.Random, 2),
            seat => seat.aiBehaviorType = AIBehaviorType.FiniteStateMachine);
        fight.Run();
        // A dead unit is known by its disabled AttackComboData. First throws if there is none, so
        // a fight without a death cannot pass unnoticed.
        var fallen = fight.Units.First(unit => !unit.Get<AttackComboData>()!.Enabled);

        // Init on the same object stands for its set-up in the next fight and has to enable the
        // attack again.
        fallen.Init(fight.Seat, null);

        Assert.True(fallen.Get<AttackComboData>()!.Enabled);
    }

    /// <summary>
    /// Runs on several threads at once, so it makes its own world, fight and log. The log is
    /// attached before Run, otherwise it would miss what happens in the fight.
    /// </summary>
    private static string Write(ulong seed)
    {
        var world = NewWorld(seed);
        using var _ = world.Enter();
        var fight = new Fight(world, Army.DrawTeam(world.Random, 8), Army.DrawTeam(world.Random, 8));
        var log = new FightLog(fight);
        fight.Run();
        return log.ToString();
    }

    private static World NewWorld(ulong seed) => new(new WorldOptions { Content = TextFolder.ProgramContent, Seed = seed });
}
