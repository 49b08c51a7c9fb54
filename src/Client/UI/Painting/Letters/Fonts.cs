namespace Quellmark.Client.UI.Painting;

public enum Typeface
{
    Text,
    Title,
    Pictograms,
}

/// <summary>The fonts of the interface, read once.</summary>
public sealed class Fonts
{
    private readonly TrueTypeFont[] all;

    private Fonts(params TrueTypeFont[] all) => this.all = all;

    /// <summary>Those that lie beside the program. They never change, so all worlds share them.</summary>
    public static Fonts Shipped { get; } = Load();

    public TrueTypeFont this[Typeface face] => all[(int)face];

    private static Fonts Load()
    {
        TrueTypeFont Read(string name) => new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", name)));

        TrueTypeFont text = Read("Roboto-Bold.ttf"), title = Read("Roboto-Black.ttf"), pictograms = Read("fa-solid-900.ttf");
        text.AddPerTenThousand();
        title.AddPerTenThousand();

        foreach (var (character, drawn) in OwnSigns.All())
            pictograms.Add(character, drawn);

        return new(text, title, pictograms);
    }
}
