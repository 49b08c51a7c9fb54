using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>One button that counts, on screen and terminal: no click may get lost. "clicks/10" draws ten frames a second.</summary>
public sealed class ClicksPage : Page
{
    private int clicks;

    public ClicksPage(Browser browser, World world) : base(world)
    {
        if (int.TryParse(browser.Subject, out int frameRate))
            world.TargetFrameRate = frameRate;

        Layer.Add(new Backdrop(Theme.Ground));
        Layer.Add(new GalleryBar(browser, () => "Clicks", () => $"At {world.TargetFrameRate} frames a second"));
        Layer.Add(new TextButton(() => $"{clicks}", Theme.Primary) { At = Anchor.Center, Width = 600, Height = 300, Pressed = Count });
    }

    private void Count()
    {
        Console.WriteLine($"click {++clicks}");
        World.Display.Sparks.Play("UpgradeCharacter", Canvas.Pointer, unit: 140);
    }
}
