using Quellmark.Engine;

namespace Quellmark.ContentCheck;

/// <summary>The content of the current world, for those who build it.</summary>
internal sealed class WorldContent : ITextSource
{
    public string? Read(string path) => World.Current.Resources.Read(path);

    public IEnumerable<string> List(string folder) => World.Current.Resources.List(folder);
}
