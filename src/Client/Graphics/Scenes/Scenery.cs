using System.Numerics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Meshes;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>
/// An arena as it is drawn. Its meshes are cooked while the rest of a page is set up, and waited for by the first picture.
/// </summary>
internal sealed class Scenery : IDisposable
{
    private readonly Arena arena;
    private readonly Task<MeshData[]> cooking;
    private Model[] models = [];

    public Scenery(Arena arena)
    {
        this.arena = arena;
        cooking = Task.Run(() => (MeshData[])[arena.Cook(), arena.CookShadows(), .. arena.Moving.Select(prop => prop.Cook())]);
    }

    /// <param name="home">Where the arena stands.</param>
    /// <param name="age">For how many seconds its moving things have been on their way.</param>
    public void AddTo(Renderer renderer, Matrix4x4 home, float age)
    {
        if (models.Length == 0)
            models = [.. cooking.GetAwaiter().GetResult().Select(mesh => new Model(mesh))];

        renderer.AddGround(models[0], home, models[1]);

        for (int i = 0; i < arena.Moving.Count; i++)
        {
            var (prop, model) = (arena.Moving[i], models[i + 2]);
            renderer.Add(model, prop.Way(age) * home, new Look { Opacity = prop.Opacity }, model);
        }
    }

    public void Dispose()
    {
        foreach (var model in models)
            model.Dispose();
    }
}
