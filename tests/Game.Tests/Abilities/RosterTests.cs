/*
 * Lets every unit record fight at three star levels and checks that it casts its skill, logs no
 * error and leaves nothing running. Faults are gathered in a list and asserted once at the end, so
 * one failing piece does not hide the others. The tables and data records are loaded once and
 * shared, while each piece gets a fresh world, so leftovers can be traced to it.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Game.Tests.Abilities;

/// <summary>Every piece of the roster shows its skill in a real fight.</summary>
public class RosterTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Every_piece_can_use_its_skill_and_leaves_nothing_behind(int star)
    {
        var faults = new List<string>();
        var records = new DataRecords();
        using var _ = new World(new WorldOptions { Content = TextFolder.ProgramContent }).Enter();
        var tables = QMConfigManager.Tables;

        foreach (var piece in tables.configUnitData.Records)
        {
            var world = new World(new WorldOptions { Content = TextFolder.ProgramContent, Name = $"{piece.name} {star}" });
            world.Set(tables);
            world.Set(records);
            world.Log.Written += (level, name, text) => faults.AddRange(level == LogLevel.Error ? [$"{name}: {text}"] : []);

            if (!Perform(world, piece.id, star))
                faults.Add($"{piece.name} {star} has not used a skill");

            // Perform has already ended the fight and stepped on, so what is counted here has
            // outlived both.
            if (world.Routines.Count > 0 || world.FrameActions.Count > 0 || world.Pools["Projectiles"].Taken > 0)
                faults.Add($"{piece.name} {star} has left something behind");
        }

        Assert.Empty(faults);
    }

    private static bool Perform(World world, int id, int star)
    {
        var fight = new Fight(
            world,
            [new PiecesInfo(id, star, new Cell(3, 2)), new PiecesInfo(1, star, new Cell(2, 3)), new PiecesInfo(4, star, new Cell(4, 1))],
            [new PiecesInfo(1, star, new Cell(3, 3)), new PiecesInfo(6, star, new Cell(2, 3)), new PiecesInfo(5, star, new Cell(4, 1))]);

        int performances = 0;
        // The piece under test is listed first, hence Units[0]. Full mana lets it cast without
        // having to earn any first.
        var performer = fight.Units[0].Character;
        performer.totalAttr.currentMana = performer.totalAttr.mana;
        performer.OnCastAbilitySuccess += () => performances++;

        fight.Run();
        world.Step(10); // whatever is still in the air comes down
        world.Step(10);
        fight.End();
        world.Step(1);
        return performances > 0;
    }
}
