/*
 * Sets one object for each name in ShotBook on a grid and flies it around its own cell. The
 * constructor fills the list in the order of the names, and an object's index there decides its
 * cell, both for its name tag and in Update. Update works out each place anew from the world's
 * clock, so no error adds up over the frames.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Resources;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>Everything that flies, each in a circle of its own.</summary>
public sealed class ShotsPage : Page
{
    private const int Columns = 5;
    private const float Across = 4.2f, Down = 7.4f;

    private static readonly Camera camera = new(new Vector3(0, 60, -70), new Vector3(0, 0, 0.8f)) { FlatHeight = 39, Near = 10, Far = 180 };

    private readonly List<SceneObject> flying = [];

    public ShotsPage(Browser browser, World world) : base(world)
    {
        var effects = new EffectManager(world);
        Stage.Camera = camera;
        Stage.Light = Light.Studio with { Backdrop = new Vector3(0.56f, 0.54f, 0.42f) };

        Layer.Add(new GalleryBar(browser, () => "Shots", () => "What flies, a little larger than life"));

        foreach (string name in ShotBook.Names)
        {
            // The count before the thing is added is the index it will get, so tag and thing share
            // a cell.
            Layer.Add(new NameTag(name, camera, Place(flying.Count) - Vector3.UnitZ * 1.8f));
            var thing = new SceneObject(world, name);
            effects.Dress(thing, name);
            flying.Add(thing);
        }
    }

    public override void Update(float seconds)
    {
        float angle = (float)World.Clock.Time * 4;

        for (int i = 0; i < flying.Count; i++)
        {
            var place = flying[i].Transform;
            var (sin, cos) = MathF.SinCos(angle + i);
            place.Position = Place(i) + new Vector3(sin, 0, cos) * 1.2f;
            // (cos, 0, -sin) is the derivative of (sin, 0, cos), so the nose points along the
            // circle.
            place.LookAt(place.Position + new Vector3(cos, 0, -sin));
        }
    }

    /// <summary>
    /// The columns are centred on x = 0: index 7 is column 2 of row 1, which gives x = 0 and z = 2
    /// * 7.4 = 14.8.
    /// </summary>
    private static Vector3 Place(int i) => new((i % Columns - (Columns - 1) / 2f) * Across, 0, (3 - i / Columns) * Down);
}
