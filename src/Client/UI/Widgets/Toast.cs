/*
 * Shows a wrapped line in the middle that pops in, moves up and fades, all started once it is
 * shown. It destroys itself when the fade completes, so the caller need not remove it.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>A line that rises over everything, says its say and is gone. Fingers reach what is behind it.</summary>
public sealed class Toast : Element
{
    public Toast(string text, Color color)
    {
        Box = new BoxStyle { Color = Theme.Night.Fade(0.84f), Radius = 44, Border = 4, BorderColor = color.Fade(0.8f), Shadow = 20 };
        BlocksPointer = false;
        Padding = new Edges(48, 20);
        Margin = new Edges(60, 0);
        At = Anchor.Center;
        Align = Anchor.Center;
        Add(new Label(text) { Style = Theme.Strong with { Size = 48, Color = color.Lighter(0.3f) }, Wraps = true, TextAlign = 0.5f });
    }

    public float Seconds { get; init; } = 2;

    protected override void OnShown()
    {
        this.PopIn();
        this.MoveTo(Offset - new Vector2(0, 200), Seconds);
        // With the default 2 seconds the fade waits 1.5 and ends together with the rise.
        this.Animate(0.5f, t => Alpha = 1 - t).Delay(Seconds - 0.5f).OnComplete(Destroy);
    }
}
