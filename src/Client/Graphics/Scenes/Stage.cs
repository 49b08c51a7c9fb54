using System.Numerics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Effects;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>
/// What the player sees of a world: a camera, an arena and everything in it that wants to be seen (<see cref="View"/>).
/// A world has one; a page draws it before its interface.
/// </summary>
public sealed class Stage : IDisposable
{
    private const float MeanwhileSeconds = 20;

    private readonly List<View> seen = [];
    private readonly List<PlayingEffect> air = [];
    private Scenery? scenery;
    private float age;

    public Camera Camera { get; set; } = Arena.Camera;

    public Light Light { get; set; } = new();

    public Particles Particles { get; } = new();

    /// <summary>Where shadows fall in a window of this size.</summary>
    public Func<Vector2, (Vector3 Low, Vector3 High)> ShadowBox { get; set; } = Arena.ShadowBox;

    /// <summary>Where cell (0, 0) of the arena lies in the world.</summary>
    public Vector3 Origin { get; set; }

    /// <summary>Sets up the scenery and its light.</summary>
    public void Show(Arena arena)
    {
        Dispose();
        Light = arena.Light;
        scenery = new Scenery(arena);

        foreach (var (effect, place) in arena.Effects)
            air.Add(Particles.Play(effect, place + Origin));

        // It has been snowing for a while.
        Particles.Update(MeanwhileSeconds);
    }

    /// <summary>Lets time pass for what is no component.</summary>
    public void Update(float seconds)
    {
        age += seconds;
        Particles.Update(seconds);
    }

    public void Draw(Renderer renderer, Vector2 size)
    {
        Particles.Density = renderer.Settings.Particles;
        var (low, high) = ShadowBox(size);
        renderer.ShadowBox = (low + Origin, high + Origin);
        scenery?.AddTo(renderer, Matrix4x4.CreateTranslation(Origin), age);

        foreach (var thing in seen)
            thing.AddTo(renderer);

        renderer.Draw(Camera, Light.At(age), size, Particles);
    }

    public void Dispose()
    {
        scenery?.Dispose();
        scenery = null;

        foreach (var effect in air)
            effect.Stop();

        air.Clear();
    }

    internal void Join(View thing) => seen.Add(thing);

    internal void Leave(View thing) => seen.Remove(thing);
}
