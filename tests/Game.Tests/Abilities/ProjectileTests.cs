/*
 * Launches projectiles on a SkillBoard and checks whom they report, how long they fly and whether
 * they return to their pool. A launch goes to ProjectileManager with Report as its callback,
 * stepping the board moves the projectile, and the outcome is read from Hits and Flying. xUnit
 * makes a new instance for each case, so the list of hits starts empty, but within one test it
 * keeps growing over several launches.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Projectiles;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Abilities;

public sealed class ProjectileTests : IDisposable
{
    private readonly SkillBoard board = new();
    private readonly BaseCharacter launcher, enemy;
    private readonly List<string> hits = [];

    public ProjectileTests()
    {
        launcher = board.Put(3, 0);
        enemy = board.Put(3, 4, isEnemy: true); // seven units ahead
    }

    private int Flying => board.World.Pools["Projectiles"].Taken;

    /// <summary>
    /// An empty text means that the callback was not called at all, while "nobody" means that it
    /// was called with null.
    /// </summary>
    private string Hits => string.Join(", ", hits);

    /// <summary>
    /// Seven units at speed 10 take 0.7 seconds, and a limit of 3 units cuts that to little more
    /// than 0.3, within 0.1 of the expected 0.4. The 3 seconds are the LifeTime set in Launch.
    /// </summary>
    [Theory]
    [InlineData(ProjectileMoveType.Chasing, "", 0.7f, "enemy 3,4")]
    [InlineData(ProjectileMoveType.Chasing, "max_distance_can_fly=3", 0.4f, "")]
    [InlineData(ProjectileMoveType.Chasing, "max_distance_can_fly=far", 0, "")]
    [InlineData(ProjectileMoveType.MoveToPoint, "", 0.7f, "enemy 3,4")]
    [InlineData(ProjectileMoveType.StraightThrough, "", 3, "nobody")]
    [InlineData(ProjectileMoveType.RollBack, "", 1.3f, "enemy 3,4")]
    [InlineData(ProjectileMoveType.Linked, "", 0, "")] // too far apart from the start
    [InlineData(ProjectileMoveType.Linked, "radius=4", 3, "nobody")]
    public void A_flight_ends_in_its_own_way_and_the_projectile_comes_back(
        ProjectileMoveType moveType, string attributes, float seconds, string expected)
    {
        Launch(moveType, attributes);

        // The clock starts at zero and moves only through Run, so its time afterwards is the
        // length of the flight. A refused launch leaves Flying at 0, and the loop is skipped.
        while (Flying > 0)
            board.Run(1 / 30f);

        Assert.Equal(expected, Hits);
        Assert.Equal(seconds, board.World.Clock.Time, 0.1);
    }

    [Fact]
    public void Whoever_leaves_the_scene_is_still_flown_at_and_whoever_is_gone_is_not()
    {
        Launch(ProjectileMoveType.Chasing);
        board.Run(0.2f);
        // Only 0.2 of about 0.7 seconds have passed, so the target is switched off in mid-flight
        // and must still be hit.
        enemy.Object.Active = false;
        board.Run(1);
        Assert.Equal("enemy 3,4", Hits);

        enemy.Object.Active = true;
        Launch(ProjectileMoveType.Chasing);
        board.Run(0.2f);
        enemy.Object.Destroy();
        board.Run(0.1f);
        Assert.Equal(("enemy 3,4", 0), (Hits, Flying));
    }

    /// <summary>
    /// The launcher counts as an ally and is touched first, since the flight starts at its place. A
    /// limit of 3 drops friend 3,6, the fourth in line. No "nobody" follows at the end, unlike in a
    /// plain StraightThrough flight.
    /// </summary>
    [Theory]
    [InlineData(TargetFilter.Enemy, "", "enemy 3,2, enemy 3,4")]
    [InlineData(TargetFilter.Ally, "", "friend 3,0, friend 3,6")]
    [InlineData(TargetFilter.EnemyAndAlly, "", "friend 3,0, enemy 3,2, enemy 3,4, friend 3,6")]
    [InlineData(TargetFilter.EnemyAndAlly, "max_target_be_collided=3", "friend 3,0, enemy 3,2, enemy 3,4")]
    [InlineData(TargetFilter.Enemy, "max_target_be_collided=0", "")]
    public void A_passing_projectile_touches_everybody_near_its_line_once(TargetFilter filter, string attributes, string expected)
    {
        board.Put(5, 3, isEnemy: true); // beside the line
        board.Put(3, 2, isEnemy: true);
        board.Put(3, 6);
        board.Put(3, 7, isEnemy: true).IsDied = true;

        Launch(ProjectileMoveType.StraightThrough, attributes, data => data with { IsHittingWhenFlying = true, TargetFilter = filter });
        board.Run(4);
        Assert.Equal((expected, 0), (Hits, Flying));
    }

    [Fact]
    public void A_link_that_nothing_breaks_ends_when_its_launcher_is_set_up_again()
    {
        // Without DontDestroyWhenHitTarget this link ends after 3 seconds; here it must outlast
        // 20, until Init ends it at once and without a report.
        Launch(ProjectileMoveType.Linked, "radius=4 DontDestroyWhenHitTarget=true");
        board.Run(20);
        Assert.Equal(1, Flying);

        launcher.Controller.Init(board.Game, null);
        Assert.Equal(("", 0), (Hits, Flying));
    }

    [Fact]
    public void A_king_throws_too()
    {
        // A bare SceneObject has no unit attached, so launching must not depend on one. The shot
        // at the origin, though launched second, lands first and reports null.
        var king = new SceneObject("king");
        ProjectileManager.LaunchAProjectile("kingbuff_projectile", ProjectileMoveType.Chasing, king,
            new Vector3(-5, 3, 0), enemy.Object, Report);
        ProjectileManager.LaunchAProjectile("kingbuff_projectile", ProjectileMoveType.MoveToPoint, king,
            new Vector3(-5, 3, 0), Vector3.Zero, Report);
        board.Run(3);
        Assert.Equal(("nobody, enemy 3,4", 0), (Hits, Flying));
    }

    [Fact]
    public void A_projectile_without_a_record_never_flies()
    {
        ProjectileManager.LaunchAProjectile("unheard_of", ProjectileMoveType.Chasing, launcher.Object, default, enemy.Object, Report);
        Assert.Equal(0, Flying);
        Assert.Contains("unheard_of", Assert.Single(board.Errors));
    }

    public void Dispose() => board.Dispose();

    [Fact]
    public void A_boomerang_of_somebody_who_is_no_unit_hits_all_the_same()
    {
        var data = new ProjectileData { Id = "test", CollisionSize = 0.5f, LifeTime = 3, StartingSpeed = 10 };
        ProjectileManager.LaunchAProjectile(data, ProjectileMoveType.RollBack,
            new SceneObject("king"), default, default, enemy.Object, Report);
        board.Run(2);
        Assert.Equal(("enemy 3,4", 0), (Hits, Flying));
    }

    private void Launch(ProjectileMoveType moveType, string attributes = "", Func<ProjectileData, ProjectileData>? change = null)
    {
        var data = new ProjectileData
        {
            Id = "test", CollisionSize = 0.5f, LifeTime = 3, StartingSpeed = 10,
            CustomAttributes = SkillBoard.Attributes(attributes),
        };
        // change gets the finished default data and returns an altered copy; without it the data
        // goes in as it is.
        ProjectileManager.LaunchAProjectile(change?.Invoke(data) ?? data, moveType,
            launcher.Object, launcher.Transform.Position, default, enemy.Object, Report);
    }

    private void Report(SceneObject? hit) => hits.Add(hit?.Name ?? "nobody");
}
