/*
 * Runs complete fights on the program's own content and asks only that no error is logged and no
 * routine is left over. The theory data are read from the content tables, so a new synergy step or
 * king gets its case without a change here. A case builds a seeded world, enters it, draws two
 * armies and hands them to Fight, which plays to the end and checks the log.
 */
using Quellmark.Engine;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Game.Tests.Buffs;

/// <summary>Whole fights with the real content: they may end as they like, but nothing in them may go wrong.</summary>
public class SynergyFightTests
{
    /// <summary>
    /// Static because the theory data need a world before any instance of the class exists. The
    /// same records go into all worlds made here.
    /// </summary>
    private static readonly DataRecords records = new();

    public static TheoryData<string, int> Steps()
    {
        // The tables are looked up through the world that is entered, so this must come before the
        // first use of QMConfigManager.
        using var _ = NewWorld(1).Enter();
        var steps = new TheoryData<string, int>();

        // Classes and races go into one list with their id as text. Belongs later turns the text
        // back into the right enum.
        foreach (var row in QMConfigManager.Tables.configBuffClassNew.Records)
        {
            foreach (int amount in row.amounts)
                steps.Add(row.id.ToString(), amount);
        }

        foreach (var row in QMConfigManager.Tables.configBuffRaceNew.Records)
        {
            foreach (int amount in row.amounts)
                steps.Add(row.id.ToString(), amount);
        }

        return steps;
    }

    [Theory]
    [MemberData(nameof(Steps))]
    public void Every_synergy_step_can_be_fought_with(string group, int amount)
    {
        for (ulong seed = 1; seed <= 4; seed++)
        {
            var world = NewWorld(seed);
            using var _ = world.Enter();
            // ToList draws the random numbers now, before the armies draw theirs from the same
            // source. Left lazy, the order of the draws, and with it the fight of a seed, would
            // depend on when the list is read.
            var members = QMConfigManager.Tables.configUnitData.Records
                .Where(unit => unit.isLock == 0 && Belongs(unit, group))
                .Take(amount).Select(unit => (unit.id, world.Random.Range(1, 4))).ToList();

            Fight(world, Army.Place(members, world.Random), Army.Draw(world.Random, amount));
        }
    }

    public static TheoryData<int> Kings()
    {
        using var _ = NewWorld(1).Enter();
        return [.. QMConfigManager.Tables.configKing.Records.Select(king => king.id)];
    }

    [Theory]
    [MemberData(nameof(Kings))]
    public void Every_king_can_cast_all_he_knows(int king)
    {
        for (int star = 1; star <= 3; star++)
        {
            var world = NewWorld((ulong)star);
            using var _ = world.Enter();
            int casts = 0;
            world.Bus.ListenNow(MessageType.OnKingBuffTarget, _ => casts++);

            Fight(world, Army.Draw(world.Random, 8), Army.Draw(world.Random, 8), seat =>
            {
                // High enough to open all three buffs, which the count of casts below relies on.
                seat.playerLevel = 10;
                seat.kingManager = new SceneObject("Kings", seat.Object).Add<KingManager>();
                seat.kingManager.posKingPlayer = new SceneObject("King") { Tag = GameTag.Player }.Transform;
                seat.kingManager.posKingEnemy = new SceneObject("Other king") { Tag = GameTag.Enemy }.Transform;
                seat.kingManager.LoadModelKingPlayer(king, star);
                seat.kingManager.LoadModelKingEnemy(king, star);
            });

            // Both kings cast, but the message comes once for a buff and not once for a king, so
            // three buffs make three.
            Assert.Equal(3, casts);
        }
    }

    private static World NewWorld(ulong seed)
    {
        var world = new World(new WorldOptions { Content = TextFolder.ProgramContent, Seed = seed });
        world.Set(records);
        return world;
    }

    /// <summary>
    /// A name is tried as a class first and then as a race; one that is neither throws.
    /// </summary>
    private static bool Belongs(UnitInfoDataRecord unit, string group) =>
        Enum.TryParse(group, out EClass grade) ? unit.grades.IsSet(grade) : unit.pieces.IsSet(Enum.Parse<ERace>(group));

    private static void Fight(World world, List<PiecesInfo> own, List<PiecesInfo> other, Action<QMGameManager>? arrange = null)
    {
        var errors = new List<string>();
        // Subscribed before the fight is built, so that errors from setting up the armies and
        // kings count too.
        world.Log.Written += (level, _, text) =>
        {
            if (level == LogLevel.Error)
                errors.Add(text);
        };

        var fight = new Fight(world, own, other, arrange);
        fight.Run();
        fight.End();
        // One more frame after the end lets routines that were told to stop leave the list before
        // it is counted.
        world.Step(1 / 30f);

        Assert.Empty(errors);
        Assert.Equal(0, world.Routines.Count);
    }
}
