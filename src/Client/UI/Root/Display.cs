using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>Where a frame's time went: the world's step with its layout, the calls to the card, and the card itself.</summary>
public readonly record struct FrameTimes(TimeSpan Step, TimeSpan Draw, TimeSpan Show, int Calls);

/// <summary>
/// All that a player can see of a client, from back to front: the stage, the canvas, the sparks. It follows every step of its
/// world, whether a window shows it or not.
/// </summary>
public sealed class Display : IInputTarget
{
    private readonly World world;
    private Inspector? inspector;

    internal Display(World world)
    {
        this.world = world;
        Stage = world.Get<Stage>();
        Stage.Floor = new SceneObject(world, nameof(Stage)) { SurvivesSceneChange = true };

        // Later targets come first: this one gets what the canvas has left.
        world.Input.Add(this);
        Canvas = new Canvas(world, Fonts.Shipped) { Children = { SceneLayer } };

        world.Scenes.ActiveChanged += (_, _) => Clear();
        world.Stepped += Update;
    }

    public Stage Stage { get; }

    /// <summary>It stays from the first scene to the last, with whatever is added to it.</summary>
    public Canvas Canvas { get; }

    /// <summary>The lowest element of the canvas. A scene puts its own elements here, and they end with it.</summary>
    public Element SceneLayer { get; } = new() { Name = nameof(SceneLayer), Width = Length.Fill, Height = Length.Fill };

    /// <summary>Effects over the interface: a bought card, coins that arrive.</summary>
    public ScreenEffects Sparks { get; } = new();

    /// <summary>Gets the input that no element wanted, until the scene ends.</summary>
    public IInputTarget? Behind { get; set; }

    /// <summary>How finely a window draws this; none while nobody looks, and no mesh is worth preparing.</summary>
    public QualitySettings? Quality { get; internal set; }

    /// <summary>What the last frame in a window was spent with.</summary>
    public FrameTimes Times { get; internal set; }

    /// <summary>Where a place of the stage appears on the canvas; none when it is behind the eye.</summary>
    public Vector2? PointOf(Vector3 place) => Canvas.PointOf(place, Stage.Camera);

    /// <summary>The line of sight through a point of the canvas. <see cref="Stage.Pick"/> finds the figurine on it.</summary>
    public Ray RayAt(Vector2 point) => Stage.Camera.ToWorld(point, Canvas.Size);

    /// <summary>The part of the canvas that a box of the stage covers; none when a corner of it is behind the eye.</summary>
    public Rect? RectOf((Vector3 Low, Vector3 High) box)
    {
        Vector2 from = new(float.MaxValue), to = new(float.MinValue);

        for (int corner = 0; corner < 8; corner++)
        {
            if (PointOf(Vector3.Lerp(box.Low, box.High, new Vector3(corner & 1, corner >> 1 & 1, corner >> 2))) is not { } point)
                return null;

            (from, to) = (Vector2.Min(from, point), Vector2.Max(to, point));
        }

        return Rect.Between(from, to);
    }

    /// <summary>The part of the canvas that an element covers at this moment, moved and scaled as it is.</summary>
    public static Rect RectOf(Element element)
    {
        Vector2 a = element.ToCanvas(Vector2.Zero), b = element.ToCanvas(element.Size);
        return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    bool IInputTarget.Handle(in InputEvent input)
    {
        if (input is not { Kind: InputKind.KeyDown, Code: Keys.F1 })
            return Behind?.Handle(input) == true;

        if (inspector.Exists())
            inspector.Destroy();
        else
            Canvas.Add(inspector = new Inspector(world, () => Times));

        return true;
    }

    private void Update()
    {
        Stage.Update(world.Clock.DeltaTime);
        Sparks.Particles.Update(world.Clock.RealDeltaTime);
        Canvas.Update();
    }

    private void Clear()
    {
        SceneLayer.Children.Clear();
        Stage.Clear();
        Sparks.Particles.Clear();
        Behind = null;
    }
}
