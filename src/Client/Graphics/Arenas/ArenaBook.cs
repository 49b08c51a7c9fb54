namespace Quellmark.Client.Graphics.Arenas;

/// <summary>Finds an arena by its model name.</summary>
public static class ArenaBook
{
    private static readonly OrderedDictionary<string, Func<Arena>> recipes = new(StringComparer.Ordinal)
    {
        ["ArenaGreenBaize"] = GreenBaize.Create,
        ["ArenaKitchenTable"] = KitchenTable.Create,
        ["ArenaGardenBench"] = GardenBench.Create,
        ["ArenaLibraryDesk"] = LibraryDesk.Create,
        ["ArenaWinterSill"] = WinterSill.Create,
        ["ArenaToyTheatre"] = ToyTheatre.Create,
    };

    public static IReadOnlyList<string> Names { get; } = [.. recipes.Keys];

    /// <summary>The arena of this name; the first one for a name that nobody knows.</summary>
    public static Arena Find(string name) => (recipes.TryGetValue(name, out var recipe) ? recipe : recipes.GetAt(0).Value)();
}
