/*
 * Checks that DataRecords finds an ability and a projectile by name through the read function it
 * is handed, answers null for a buff that nobody wrote, and that listing the buff folder shows a
 * record under its own path.
 */
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Content;

public class RecordFilesTests
{
    private readonly Quellmark.Engine.Resources content = new(TextFolder.ProgramContent);

    [Fact]
    public void Records_that_share_a_file_are_found_by_their_own_paths()
    {
        var records = new DataRecords();

        Assert.Equal([AbilityType.BuffGiver], records.Ability("dinner_gong_2", content.Read)!.AbilityTypes);
        Assert.Equal(TargetFilter.Enemy, records.Projectile("fork_throw", content.Read)!.TargetFilter);
        Assert.Null(records.Buff("nobody_wrote_this", content.Read));
        Assert.Contains("BuffData/race_god_1", content.List("BuffData"));
    }
}
