using Quellmark.Client.UI;

namespace Quellmark.Gallery;

/// <summary>The way back for those without an Escape key; there while there is a page to go back to.</summary>
public sealed class BackButton : SignButton
{
    public BackButton(Browser browser) : base(Signs.Back, Theme.Quiet, 96)
    {
        Name = "Back";
        VisibleWhen = () => browser.CanGoBack;
        Pressed = () => browser.GoBack();
    }
}
