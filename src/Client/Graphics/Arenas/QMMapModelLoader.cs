using Quellmark.Engine;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>One prop that a loader is to set.</summary>
/// <param name="ModelToLoad">The name under which it is counted; an empty one is left out.</param>
/// <param name="MaxCount">How many of that name there may be at once, on all stages. The first loader that names it decides.</param>
/// <param name="Dress">Gives the prop's object its looks.</param>
public sealed record ModelSetup(string ModelToLoad, int MaxCount, Action<SceneObject> Dress);

/// <summary>Sets the props of an arena under its object. They come and go with it.</summary>
public sealed class QMMapModelLoader(IEnumerable<ModelSetup> MyModels) : Component
{
    private readonly List<Tally> counted = [];

    protected override void Created()
    {
        var allModels = World.Get<AllModels>();

        foreach (var setup in MyModels.Where(setup => setup.ModelToLoad.Length > 0))
        {
            if (!allModels.TryGetValue(setup.ModelToLoad, out var shared))
                allModels[setup.ModelToLoad] = shared = new Tally(setup.MaxCount);

            if (shared.CurrentCount >= shared.MaxCount)
                continue;

            shared.CurrentCount++;
            counted.Add(shared);
            setup.Dress(VNSceneObjectUtils.LoadSceneObject(Object, () => new SceneObject(World, setup.ModelToLoad), resetScale: true));
        }
    }

    // Only what this one has set makes room for others.
    protected override void Destroyed() => counted.ForEach(shared => shared.CurrentCount--);

    private sealed record Tally(int MaxCount)
    {
        public int CurrentCount { get; set; }
    }

    private sealed class AllModels : Dictionary<string, Tally>;
}
