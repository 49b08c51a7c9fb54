using System.Numerics;
using System.Runtime.CompilerServices;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Engine;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>A component under whose object everything stands on another stage than the world's.</summary>
internal interface IStageOwner
{
    Stage Stage { get; }
}

/// <summary>
/// A camera, an arena and everything in it that wants to be seen (<see cref="View"/>). A world has one behind its interface,
/// which every scene finds bare.
/// </summary>
public sealed class Stage : IMotif
{
    private const float MeanwhileSeconds = 20;

    // A line that passes a spine so closely has hit the body, and sees nothing behind it.
    private const float HalfABody = 0.35f;

    private readonly List<View> seen = [];
    private readonly List<PlayingEffect> air = [];
    private readonly ConditionalWeakTable<Arena, Scenery> built = [];
    private Scenery? scenery;
    private SceneObject? props;

    public Camera Camera { get; set; } = Arena.Camera;

    public Light Light { get; set; } = new();

    public Particles Particles { get; } = new();

    /// <summary>Where shadows fall in a window of this size.</summary>
    public Func<Vector2, (Vector3 Low, Vector3 High)> ShadowBox { get; set; } = Arena.ShadowBox;

    /// <summary>How much further away the camera stands than the one that the light was made for; the haze moves with it.</summary>
    public float StepBack { get; set; }

    /// <summary>Where cell (0, 0) of the arena lies in the world.</summary>
    public Vector3 Origin { get; set; }

    /// <summary>Shows what lies behind it, and not the light's backdrop, unless it has an arena.</summary>
    public bool IsClear { get; set; }

    /// <summary>Set by a screen that hides all of it: it goes on living, and costs no drawing.</summary>
    public bool IsCovered { get; set; }

    public bool HasSomethingToShow => !IsCovered && (scenery is not null || seen.Count > 0 || Particles.Count > 0);

    /// <summary>Under it the props of its arena are set. A stage that is only there for a still picture does without both.</summary>
    internal SceneObject? Floor { get; set; }

    /// <summary>For how many seconds its moving things have been on their way.</summary>
    internal float Age { get; private set; }

    /// <summary>The stage on which an object stands.</summary>
    public static Stage Of(SceneObject thing) => thing.GetInParents<IStageOwner>()?.Stage ?? thing.World.Get<Stage>();

    /// <summary>The figurine that a line of sight is aimed at, of all or of those that count.</summary>
    public FigurineView? Pick(Ray line, Func<FigurineView, bool>? counts = null) => seen.OfType<FigurineView>()
        .Where(figurine => figurine.DistanceOn(line) is not null && counts?.Invoke(figurine) != false)
        .MinBy(figurine => (Math.Max(figurine.MissOf(line), HalfABody), figurine.DistanceOn(line)));

    /// <summary>Sets up the scenery and its light.</summary>
    public void Show(Arena arena)
    {
        StrikeScenery();
        Light = arena.Light;
        scenery = built.GetValue(arena, static arena => new Scenery(arena));

        if (Floor.Exists())
            (props = new SceneObject(Floor.World, arena.Name, Floor)).Add(new QMMapModelLoader(scenery.Props));

        foreach (var (effect, place) in arena.Effects)
            air.Add(Particles.Play(effect, place + Origin));

        // It has been snowing for a while.
        Particles.Update(MeanwhileSeconds);
    }

    /// <summary>Lets time pass for what is no component.</summary>
    public void Update(float seconds)
    {
        Age += seconds;
        Particles.Update(seconds);
    }

    public void AddTo(Drawing drawing)
    {
        Particles.Quality = drawing.Settings.Particles;
        var (low, high) = ShadowBox(drawing.Size);
        (drawing.Camera, drawing.Particles) = (Camera, Particles);
        drawing.Light = Light.At(Age) with { HazeFrom = Light.HazeFrom + StepBack };
        drawing.ShadowBox = (low + Origin, high + Origin);

        if (!IsClear || scenery is not null)
            drawing.Background = new Vector4(Light.Backdrop, 1);

        scenery?.AddTo(drawing, Matrix4x4.CreateTranslation(Origin));

        foreach (var thing in seen)
            thing.AddTo(drawing);
    }

    /// <summary>Takes away all that a scene has set. The views have left with their objects.</summary>
    internal void Clear()
    {
        StrikeScenery();
        Particles.Clear();
        (Camera, Light, ShadowBox, Origin, StepBack, IsCovered) = (Arena.Camera, new Light(), Arena.ShadowBox, default, 0, false);
    }

    internal void Join(View thing) => seen.Add(thing);

    internal void Leave(View thing) => seen.Remove(thing);

    private void StrikeScenery()
    {
        scenery = null;
        props?.Destroy();

        foreach (var effect in air)
            effect.Stop();

        air.Clear();
    }
}
