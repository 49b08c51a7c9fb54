namespace Quellmark.Client.UI.Elements;

/// <summary>Does something when it is pressed. What it looks like is in it.</summary>
public class Button : Control
{
    public Button() => Align = Anchor.Center;

    public Action? Pressed { get; set; }

    protected override void OnActivate() => Pressed?.Invoke();
}
