using System.Numerics;
using Quellmark.Client.Graphics.Arenas;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>An arena as it is drawn.</summary>
internal sealed class Scenery(Arena arena)
{
    private readonly Model still = new(arena.Cook), shadows = new(arena.CookShadows);
    private readonly Model[] moving = [.. arena.Moving.Select(prop => new Model(prop.Cook))];

    /// <param name="home">Where the arena stands.</param>
    /// <param name="age">For how many seconds its moving things have been on their way.</param>
    public void AddTo(Drawing drawing, Matrix4x4 home, float age)
    {
        // The first picture has to wait for all of them, but not for one after the other.
        if (!still.IsCooked)
            Array.ForEach([still, shadows, .. moving], model => model.Prepare());

        drawing.AddGround(still, home, shadows);

        for (int i = 0; i < arena.Moving.Count; i++)
        {
            var (prop, model) = (arena.Moving[i], moving[i]);
            drawing.Add(model, prop.Way(age) * home, new Look { Opacity = prop.Opacity }, model);
        }
    }
}
