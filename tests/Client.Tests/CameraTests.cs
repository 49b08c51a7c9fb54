/*
 * Checks the way from the world to the screen and back, for the camera itself, the canvas and rays
 * against boxes. The shared camera stands at (0, 10, -10) and looks at the origin, so greater z is
 * farther away and the origin falls on the middle of the picture. Pixels count downwards, which is
 * why higher things have a smaller Y.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Tests.UI;

namespace Quellmark.Client.Tests;

public class CameraTests
{
    private static readonly Camera camera = new(new Vector3(0, 10, -10), Vector3.Zero);

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1600, 900)]
    [InlineData(400, 1280)]
    public void A_place_is_found_again_under_its_pixel(float width, float height)
    {
        var size = new Vector2(width, height);
        var middle = camera.ToScreen(Vector3.Zero, size)!.Value;
        Assert.Equal(size / 2, middle);

        // The world is not mirrored: right is right, up is up, and what is farther away stands higher.
        Assert.True(camera.ToScreen(Vector3.UnitX, size)!.Value.X > middle.X);
        Assert.True(camera.ToScreen(Vector3.UnitY, size)!.Value.Y < middle.Y);
        Assert.True(camera.ToScreen(Vector3.UnitZ, size)!.Value.Y < middle.Y);

        var place = new Vector3(2, 0, 3);
        // A pixel only gives a ray, so the place is found by cutting it with the ground, on which
        // the place was chosen.
        var found = camera.ToWorld(camera.ToScreen(place, size)!.Value, size).AtHeight(0)!.Value;
        Assert.InRange(Vector3.Distance(place, found), 0, 0.01f);
    }

    [Fact]
    public void Headroom_adds_to_a_picture_and_changes_nothing_below()
    {
        var place = new Vector3(2, 1, 3);
        var without = camera.ToScreen(place, new(100, 100))!.Value;
        // A headroom of 0.3 makes a picture of 100 pixels 130 high. The place then moves down by
        // the 30 rows added above it.
        var with = (camera with { Headroom = 0.3f }).ToScreen(place, new(100, 130))!.Value;
        Assert.InRange(Vector2.Distance(without + new Vector2(0, 30), with), 0, 0.01f);
    }

    [Fact]
    public void The_interface_finds_a_place_of_the_scene_in_its_own_units()
    {
        var canvas = new TestScreen().Canvas;
        canvas.Resize(new Vector2(540, 960));

        Assert.Equal(new Vector2(540, 960), canvas.PointOf(Vector3.Zero, camera));
        // Twice its own position, (0, 20, -20), lies behind the camera and has no point on the
        // canvas.
        Assert.Null(canvas.PointOf(camera.Position * 2, camera));
    }

    [Fact]
    public void A_ray_enters_the_box_that_it_meets_first_and_misses_others()
    {
        var size = new Vector2(720, 1280);
        var ray = camera.ToWorld(size / 2, size);

        // The ray falls along y = -z. It enters the first box at z = -5 and the second only at z =
        // -1.
        float near = ray.Enters(new(-1, 0, -5), new(1, 6, -4))!.Value, far = ray.Enters(new(-1, 0, -1), new(1, 1, 1))!.Value;
        Assert.True(near < far);
        Assert.Null(ray.Enters(new(3, 0, -1), new(5, 1, 1)));
        // This box touches the same line at (0, 13, -13), but behind the camera, where the ray
        // does not go.
        Assert.Null(ray.Enters(new(-1, 12, -14), new(1, 13, -13)));
    }
}
