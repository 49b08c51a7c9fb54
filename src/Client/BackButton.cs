using Quellmark.Client.UI;

namespace Quellmark.Client;

/// <summary>The way back for those without an Escape key; there while there is a page to go back to.</summary>
public sealed class BackButton : SignButton
{
    public BackButton(GameClient client) : base(Signs.Back, Theme.Quiet, 96)
    {
        Name = "Back";
        VisibleWhen = () => client.CanGoBack;
        Pressed = () => client.GoBack();
    }
}
