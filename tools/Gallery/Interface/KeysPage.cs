using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>
/// Two fields and a button that reads them out on the terminal: no letter may get lost. "keys/5" draws five frames a second.
/// </summary>
public sealed class KeysPage : Page
{
    private readonly TextField first = new("Tab leads here"), second = new("and here");

    public KeysPage(Browser browser, World world) : base(world)
    {
        if (int.TryParse(browser.Subject, out int frameRate))
            world.TargetFrameRate = frameRate;

        Layer.Add(new Backdrop(Theme.Ground));
        Layer.Add(new GalleryBar(browser, () => "Keys", () => $"At {world.TargetFrameRate} frames a second"));
        Layer.Add(new Column
        {
            Width = 900, At = Anchor.Center, Gap = Theme.WideGap,
            Children = { first, second, new MainButton("Enter says it") { Pressed = Say } },
        });
    }

    private void Say() => Console.WriteLine($"said {first.Text}, {second.Text}");
}
