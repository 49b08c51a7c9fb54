namespace Quellmark.Client.Graphics.Interface;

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

    public TrueTypeFont this[Typeface face] => all[(int)face];

    /// <param name="folder">Where the font files are; normally "fonts" beside the program.</param>
    public static Fonts Load(string folder)
    {
        TrueTypeFont Read(string name) => new(File.ReadAllBytes(Path.Combine(folder, name)));

        var pictograms = Read("fa-solid-900.ttf");

        foreach (var (character, drawn) in OwnSigns.All())
            pictograms.Add(character, drawn);

        return new(Read("Roboto-Bold.ttf"), Read("Roboto-Black.ttf"), pictograms);
    }
}
