/*
 * Shows a chest on a cushion in a small 3D scene of its own and makes it sway, rattle and glow.
 * The constructor sets up camera, cushion and an empty place for the chest; Show then puts a model
 * there. From outside, Strain and Glow are set and triggers are passed to the animator, and Update
 * turns them into rotation and tint each frame. Mouth gives the point on the canvas from which
 * cards and sparks start.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Menu;

/// <summary>A chest on its cushion.</summary>
public sealed class ChestStand : Element
{
    /// <summary>
    /// Yaw turns cushion and chest alike. CushionHeight is slightly below the cushion's top at
    /// 0.28, so the chest sinks in a little.
    /// </summary>
    private const float Yaw = 20, CushionHeight = 0.27f, SecondsToDim = 0.12f;

    /// <summary>
    /// Built once and shared by all stands.
    /// </summary>
    private static readonly Model cushion = new(Cushion());

    private readonly Diorama stage;
    private readonly FigurineView chest;
    private float time, light;

    public ChestStand(World world, float size)
    {
        (Name, Width, Height, IgnoresPointer) = ("Chest", size, size, true);
        Add(stage = new Diorama(world) { Width = Length.Fill, Height = Length.Fill });
        stage.Stage.Camera = new Camera(new Vector3(0, 2.7f, -5.1f), new Vector3(0, 0.66f, 0), 26.5f);
        stage.Stage.ShadowBox = _ => (new(-1.3f, 0, -1.3f), new(1.3f, 2, 1.3f));

        new SceneObject(world, "Cushion", stage.Root).Add(new SolidView(cushion) { IsGround = true });
        chest = stage.Stand("", Vector3.UnitY * CushionHeight);
        chest.IsGround = true;
    }

    /// <summary>From 0 to 1: how hard that which is inside wants out. It rattles, and light leaks through.</summary>
    public float Strain { get; set; }

    /// <summary>Of the light that leaks.</summary>
    public Color Glow { get; set; } = Color.White;

    /// <summary>Where cards come out, on the canvas.</summary>
    public Vector2 Mouth => stage.ToCanvas(stage.PointOf(Vector3.UnitY * (CushionHeight + 0.5f)) ?? Size / 2);

    /// <param name="name">Of the chest's model.</param>
    public void Show(string name)
    {
        (chest.Model, Strain) = (FigurineModel.Find(name), 0);
        // Brings models of any size to the same 1.15: a recipe of size 2.3 is scaled by 0.5.
        // Without a model the size counts as 1, which avoids a null here.
        chest.Transform.Scale = new Vector3(1.15f / (float)(chest.Model?.Recipe.Size ?? 1));
    }

    public void SetTrigger(string trigger) => chest.Animator.SetTrigger(trigger);

    protected override void Update(float seconds)
    {
        time += seconds;
        // A slow sway of 4 degrees goes on all the time; full strain adds up to 7 degrees of yaw
        // and 6 of roll. Their rates differ, so the shaking does not look like one regular swing.
        float yaw = 180 + Yaw + 4 * MathF.Sin(time * 0.9f) + Strain * 7 * MathF.Sin(time * 47);
        // Light rises with Strain at once but falls over time: from 1 with Strain back at 0, a
        // frame of 0.03 seconds leaves 0.75. So it outlasts the moment when the lid opens.
        light = Math.Max(Strain, light - seconds / SecondsToDim);
        float roll = Strain * 6 * MathF.Sin(time * 61);

        chest.Transform.Rotation = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), 0, float.DegreesToRadians(roll));
        // Squared, so weak strain hardly shows: half light tints by 0.1, full light by 0.4.
        chest.Look = new Look { Tint = new Vector4(new Vector3(Glow.R, Glow.G, Glow.B) / byte.MaxValue, 0.4f * light * light) };
    }

    private static Part Cushion()
    {
        const double Half = 0.72;
        var velvet = new Paint(0x9C2440, 0.2f);

        // One side of the seam, drawn in by 8% at its middle just as Stuffed draws in the cloth;
        // Ring repeats it on all four sides.
        var cord = Curve(Paints.Gold, 0.022, 0.022, 16, t => ((2 * t - 1) * Half, 0.13, Half * (1 - 0.08 * Math.Sin(t * Math.PI))));
        var tassel = Part.Of(Ball(Paints.Gold, 0.055), Folded(Paints.Gold, 7, 0.15, (0.085, -0.2), (0.06, -0.1), (0.03, -0.02)))
            .Turn(pitch: -35)
            .At(0, 0.13, Half * Math.Sqrt(2) + 0.02);

        // The lower cloth swaps its two parameters, which turns its face the other way, outwards
        // from below. Ring starts the tassels at 45 degrees to put them on the corners.
        return Part.Of(Cloth(velvet, 14, 14, (x, z) => Stuffed(x, z, 1)), Cloth(velvet, 14, 14, (z, x) => Stuffed(x, z, -1)),
            cord.Ring(4), tassel.Ring(4, fromDegrees: 45)).Turn(yaw: Yaw);

        // Plump in the middle, flat at the seam, and drawn in a little between its corners.
        static Spot Stuffed(double across, double along, int side)
        {
            // The cosine runs from -1 to 1 and sets the points closer together near the seam,
            // where the cloth bends most.
            double x = -Math.Cos(across * Math.PI), z = -Math.Cos(along * Math.PI);
            // Is 1 in the middle and 0 at the seam. Max catches tiny negatives from rounding, for
            // which Pow with this exponent would give NaN.
            double plump = Math.Pow(Math.Max((1 - x * x) * (1 - z * z), 0), 0.3);
            return (x * Half * (0.92 + 0.08 * z * z), 0.13 + side * 0.15 * plump, z * Half * (0.92 + 0.08 * x * x));
        }
    }
}
