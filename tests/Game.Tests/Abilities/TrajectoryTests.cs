/*
 * Tests projectile paths by calling Update with chosen time steps and reading positions. Launch
 * makes an owner at the origin and a target ten units ahead, and TrajectoryManager builds the path
 * from type names joined by dots. One test goes further and lets a TrajectoryController shoot and
 * deal damage on a SkillBoard.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Projectiles;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Abilities;

public class TrajectoryTests
{
    private const string Homing = "FollowTrajectory.LinearTrajectory";

    private readonly World world = new();

    [Fact]
    public void A_following_trajectory_catches_a_target_that_walks_and_says_so_once()
    {
        var (owner, target, path) = Launch(Homing);
        int arrivals = 0;
        path.CallbackWhenCompleted = () => arrivals++;

        for (int frame = 0; frame < 60; frame++)
        {
            // The target walks one unit in the first half second; the other 50 frames let the shot
            // catch up and go on after its arrival, which must not be reported again.
            if (frame < 10)
                target.Transform.Position += Vector3.UnitX * 0.1f;

            path.Update(0.05f);
        }

        Assert.Equal(target.Transform.Position + Vector3.UnitY, owner.Transform.Position);
        Assert.Equal(1, arrivals);
    }

    [Fact]
    public void A_following_trajectory_stops_when_its_target_leaves()
    {
        var (owner, target, path) = Launch(Homing);
        path.Update(0.1f);
        var place = owner.Transform.Position;
        target.Active = false;
        path.Update(0.1f);

        // Makes sure the shot had moved at all, else standing still afterwards would prove
        // nothing.
        Assert.NotEqual(Vector3.Zero, place);
        Assert.Equal(place, owner.Transform.Position);
    }

    [Fact]
    public void A_returned_trajectory_is_used_again_under_its_own_name()
    {
        var (owner, target, path) = Launch(Homing);
        var trajectories = world.Get<TrajectoryManager>();
        // ToString gives the name under which the path is kept, so the next Create with that name
        // finds it. It is then taken, and the Create after that has to make another.
        trajectories.Return(path.ToString()!, path);

        var again = trajectories.Create(Homing, default, Vector3.UnitZ, owner, target, timeToFinish: 2)!;
        Assert.Same(path, again);
        Assert.Equal(5, again.TimeToFinish);
        Assert.NotSame(path, trajectories.Create(Homing, default, Vector3.UnitZ, owner, target, timeToFinish: 2));
    }

    [Fact]
    public void The_second_shot_of_a_kind_flies_like_the_first_and_hits()
    {
        using var board = new SkillBoard();
        board.World.Set(QMConfigManager.Tables with
        {
            configProjectiles = new(TableText.FromLines("shots", $"header\n1\tcork\t{Homing}\t8\t\t0\t0\t\n")),
        });
        var (thrower, target) = (board.Put(3, 0), board.Put(3, 4, isEnemy: true));
        board.Run(0.1f); // from now on they hear

        for (int shot = 1; shot <= 2; shot++)
        {
            var controller = new SceneObject("cork").Add<TrajectoryController>();
            controller.hitInfo = new OnTakeDamageData(100, DamageType.Pure, isCritDmg: false);
            controller.SetUp(1, thrower.Transform.Position, target.Transform.Position, thrower.Object, target.Object);
            board.Run(0.8f); // seven units at eight a second
            // Seven units at 8 take 0.875 seconds: at 0.8 the shot is still on its way, at 1.0 it
            // has hit. For the first shot that is 1000 and then 900 hit points, for the second 900
            // and 800.
            Assert.Equal(1100 - 100 * shot, target.totalAttr.currentHP);
            board.Run(0.2f);
            Assert.Equal(1000 - 100 * shot, target.totalAttr.currentHP);
        }
    }

    /// <summary>
    /// Spaces around a dot are dropped, and a chain that ends in FollowTrajectory gets
    /// LinearTrajectory added. A refused name gives null and one logged error, even if it names a
    /// real type such as System.String.
    /// </summary>
    [Theory]
    [InlineData("LinearTrajectory", "LinearTrajectory")]
    [InlineData("LookAtTrajectory . FollowTrajectory", "LookAtTrajectory.FollowTrajectory.LinearTrajectory")]
    [InlineData("LinearTrajectory.LinearTrajectory", null)]
    [InlineData("System.String", null)]
    [InlineData("A.B.C", null)]
    public void Only_known_names_make_a_trajectory(string name, string? made)
    {
        using var _ = world.Enter();
        Assert.Equal(made, world.Get<TrajectoryManager>().Create(name, default, default, null, null, 1)?.ToString());
        Assert.Equal(made is null ? 1 : 0, world.Log.Errors);
    }

    [Fact]
    public void A_straight_way_ends_at_its_target()
    {
        var path = new LinearTrajectory();
        path.SetUp(Vector3.Zero, new Vector3(4, 0, 0), 2);
        path.Update(1);
        Assert.Equal(2, path.CurrentPosition.X);
        // Six seconds have then passed on a way of two, and the position stays at the end point.
        path.Update(5);
        Assert.Equal(4, path.CurrentPosition.X);
    }

    private (SceneObject Owner, SceneObject Target, IProjectilePath Path) Launch(string name)
    {
        var owner = new SceneObject(world, "shot");
        var target = new SceneObject(world, "target");
        target.Transform.Position = new Vector3(0, 0, 10);
        return (owner, target, world.Get<TrajectoryManager>().Create(name, default, target.Transform.Position, owner, target, 1)!);
    }
}
