using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Gallery;

/// <summary>
/// The upper edge of a page to leaf through: the way back, what is there to see, and the arrows to what comes before and after it.
/// </summary>
public sealed class GalleryBar : Row
{
    /// <summary>What it takes of the window's height, in units of the canvas.</summary>
    public const float Room = 150;

    private const float ButtonSize = 96;

    /// <param name="leaf">Gets -1 or 1; without it there is nothing more to see.</param>
    public GalleryBar(Browser browser, AskWords title, AskWords words, Action<int>? leaf = null)
    {
        Width = Canvas.PortraitWidth;
        At = Anchor.Top;
        Padding = 28;
        Gap = 20;
        Add(new BackButton(browser));
        Add(new Column
        {
            Width = Length.Fill,
            Children =
            {
                new Label(title) { Style = Theme.Heading },
                new Label(words) { Style = Theme.Strong with { Size = 34 }, Width = Length.Fill, Wraps = true, HasMarkup = true },
            },
        });

        if (leaf is null)
            return;

        Add(new SignButton(Signs.Back, Theme.Secondary, ButtonSize) { Name = "Before", Pressed = () => leaf(-1) });
        Add(new SignButton(Signs.Next, Theme.Secondary, ButtonSize) { Name = "After", Pressed = () => leaf(1) });
    }
}
