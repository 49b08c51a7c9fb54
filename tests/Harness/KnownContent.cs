using System.Collections.Concurrent;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Harness;

/// <summary>The game's own content, read once for the thousands of worlds that a run of the tests makes.</summary>
internal sealed class KnownContent : ITextSource
{
    private readonly ConcurrentDictionary<string, string> texts = [];
    private readonly ConcurrentDictionary<string, string[]> folders = [];

    private KnownContent() => Tables = new GameTables(new TableFolder(new Engine.Resources(this)));

    public static KnownContent Instance { get; } = new();

    public GameTables Tables { get; }

    // What does not exist is not kept: its names may be forged, and without number.
    public string? Read(string path) =>
        texts.GetValueOrDefault(path) ?? (TextFolder.ProgramContent.Read(path) is { } text ? texts[path] = text : null);

    public IEnumerable<string> List(string folder) => folders.GetOrAdd(folder, _ => [.. TextFolder.ProgramContent.List(folder)]);
}
