using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>The frame of every dialog: its name on a ribbon, a button to close it, and the content below.</summary>
public sealed class DialogFrame : Element
{
    private static readonly BoxStyle ribbon = Theme.Pressable(Theme.Secondary, 44) with { Bevel = 12 };

    public DialogFrame(string title, params ReadOnlySpan<Element> content)
    {
        Title = new Label(title) { Style = Theme.On(Theme.Secondary, Theme.Heading) };
        Width = 960;
        At = Anchor.Center;
        Padding = new Edges(0, 52, 0, 0);

        Content = new Column { Width = Length.Fill, Gap = Theme.WideGap };

        foreach (var element in content)
            Content.Add(element);

        Add(new Element
        {
            Width = Length.Fill,
            Box = Theme.Panel with { Radius = 56, Border = 6, BorderColor = Theme.BrightEdge, Shadow = 40, ShadowOffset = new(0, 20) },
            Padding = new Edges(48, 96, 48, 48),
            Children = { Content },
        });

        Add(new Element
        {
            Box = ribbon,
            Height = 112,
            Width = Length.AtLeast(420),
            Padding = new Edges(60, 0),
            Margin = new Edges(130, -52, 130, 0),
            At = Anchor.Top,
            Align = Anchor.Center,
            VisibleWhen = () => Title.Text.Length > 0 || Title.Ask is not null,
            Children = { Title },
        });

        Add(new SignButton(Signs.Close, Theme.Danger, 96)
        {
            Name = "Close",
            At = Anchor.TopRight,
            Margin = new Edges(0, -24, -12, 0),
            Pressed = () => Closed?.Invoke(),
            VisibleWhen = () => Closed is not null,
        });
    }

    /// <summary>Without a text there is no ribbon.</summary>
    public Label Title { get; }

    public Column Content { get; }

    /// <summary>What the closing button does; without it there is none.</summary>
    public Action? Closed { get; set; }

    protected override void OnShown() => this.PopIn();
}
