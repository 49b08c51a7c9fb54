namespace Quellmark.Engine;

/// <summary>
/// The scenes of a program by name. A scene is a function that builds its objects; a load that is asked for in
/// the middle of a frame happens at its end.
/// </summary>
public sealed class Scenes(World world)
{
    private readonly Dictionary<string, Action<World>> builders = [];
    private string? wanted;

    /// <summary>The name of the scene that was loaded last; empty before the first.</summary>
    public string Active { get; private set; } = "";

    /// <summary>The old scene is gone, the new one not built yet. Hears the old and the new name.</summary>
    public event Action<string, string>? ActiveChanged;

    /// <summary>The scene with this name stands.</summary>
    public event Action<string>? Loaded;

    public void Register(string name, Action<World> build) => builders[name] = build;

    public void Load(string name)
    {
        if (!builders.ContainsKey(name))
            throw new ArgumentException($"There is no scene \"{name}\".", nameof(name));

        wanted = name;
    }

    internal void EndFrame()
    {
        if (wanted is not { } name)
            return;

        wanted = null;

        // By index: what ends may still add objects, and those go as well.
        for (int i = 0; i < world.Scene.RootList.Count; i++)
        {
            if (!world.Scene.RootList[i].SurvivesSceneChange)
                world.Scene.RootList[i].Destroy();
        }

        world.Scene.EndFrame();
        world.Frames.EndFrame();
        world.ObjectPool.ReleasePool();
        world.Pools.ClearShelves();

        string old = Active;
        Active = name;
        ActiveChanged?.Invoke(old, name);
        world.ForgetDestroyed();
        builders[name](world);
        Loaded?.Invoke(name);
    }
}
