using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>The frame of every dialog: its name on a ribbon, a button to close it, and the content below.</summary>
public sealed class DialogFrame : Element
{
    // No cream edge and no band of light: it must not be taken for a button.
    private static readonly BoxStyle ribbon = Theme.Panel with
    {
        Color = 0x6A4CCB, LowerColor = 0x37257E, Radius = 30, Border = 6, BorderColor = Theme.Gold, Shadow = 16,
    };

    private static readonly TextStyle letters = Theme.Title with { Size = 60, Outline = 3, Drop = 4, OutlineColor = Theme.Night };

    private readonly Element panel;
    private readonly Row halves = new() { Width = Length.Fill, Gap = Theme.WideGap * 2, Align = Anchor.Left };
    private readonly Column right = new() { Width = Length.Fill, Visible = false };
    private bool isSpread;

    public DialogFrame(string title, params ReadOnlySpan<Element> content)
    {
        Title = new Label(title) { Style = letters, Margin = new Edges(56, 0) };
        Width = 960;
        At = Anchor.Center;
        Padding = new Edges(0, 52, 0, 0);
        Habits.Add(new DeafAtFirst());

        halves.Add(Content = new Column { Width = Length.Fill, Gap = Theme.WideGap });
        halves.Add(right);

        foreach (var element in content)
            Content.Add(element);

        Add(panel = new Element
        {
            Width = Length.Fill,
            Box = Theme.Panel with { Radius = 56, Border = 6, BorderColor = Theme.BrightEdge, Shadow = 40, ShadowOffset = new(0, 20) },
            Padding = new Edges(48, 96, 48, 48),
            Children = { halves },
        });

        Add(new Element
        {
            Box = ribbon,
            Height = 112,
            Width = Length.AtLeast(420),
            Margin = new Edges(130, -52, 130, 0),
            At = Anchor.Top,
            Align = Anchor.Center,
            VisibleWhen = () => Title.Text.Length > 0 || Title.Ask is not null,
            Children = { Title, Stud(Anchor.Left), Stud(Anchor.Right) },
        });

        Add(new SignButton(Signs.Close, Theme.Danger, 96)
        {
            Name = "Close",
            At = Anchor.TopRight,
            Margin = new Edges(0, -24, -12, 0),
            Pressed = () => Closed?.Invoke(),
            VisibleWhen = () => HasCross && Closed is not null,
        });
    }

    /// <summary>Without a text there is no ribbon.</summary>
    public Label Title { get; }

    public Column Content { get; }

    /// <summary>What the closing button does; without it there is none.</summary>
    public Action? Closed { get; set; }

    /// <summary>False for one whose other buttons close it as well.</summary>
    public bool HasCross { get; init; } = true;

    /// <summary>It waits for an answer, and a click beside it is none. Every other one closes by that.</summary>
    public bool Asks { get; init; }

    /// <summary>It is nearly as high as an upright window whatever is in it, and a list in it can fill what the rest leaves.</summary>
    public bool IsTall
    {
        init
        {
            if (!value)
                return;

            (Width, Height, panel.Height, halves.Height, Content.Height) = (1020, 1680, Length.Fill, Length.Fill, Length.Fill);
            (panel.Padding, Content.Gap) = (new Edges(30, 88, 30, 30), Theme.Gap);
            panel.Children.Insert(0, new Wallpaper { Margin = new Edges(-24, 0) });
        }
    }

    /// <summary>
    /// In a wide window it is twice as broad, and so many of its things stand on the left, with the others beside them. With 0 all stay
    /// below each other.
    /// </summary>
    public int Left
    {
        init => Habits.Add(new WideForm(isWide => Spread(isWide, value)));
    }

    /// <summary>What a dialog has to say, in its middle.</summary>
    public static Label Sentence(string text) =>
        new(text) { Style = Theme.Text with { Size = 42, Color = Theme.Cream }, Wraps = true, TextAlign = 0.5f, At = Anchor.Center };

    /// <summary>Two answers side by side, equally wide.</summary>
    public static Row Pair(Element left, Element right)
    {
        left.Width = right.Width = Length.Fill;
        return new() { Width = Length.Fill, Gap = Theme.WideGap, Children = { left, right } };
    }

    /// <summary>For a click beside it. One that has only just come is not there yet.</summary>
    public void PressBeside()
    {
        if (!Asks && !IsDeaf)
            Closed?.Invoke();
    }

    protected override void OnShown() => this.PopIn();

    private void Spread(bool isWide, int left)
    {
        if (isWide == isSpread)
            return;

        isSpread = isWide;
        Width = Width.Units!.Value * (isWide ? 2 : 0.5f);

        if (left == 0)
            return;

        var (from, to, first) = isWide ? (Content, right, left) : (right, Content, 0);

        while (from.Children.Count > first)
            to.Add(from.Children[first]);

        (right.Height, right.Gap, right.Margin, right.Visible) = (Content.Height, Content.Gap, Content.Margin, isWide);
        Content.Align = isWide ? Anchor.Center : Anchor.TopLeft;

        // An empty left half would only push the right one aside.
        Content.VisibleWhen = () => !isSpread || Content.Children.Any(thing => thing.Visible);
    }

    private static Element Stud(Anchor side) =>
        new() { Box = Theme.Stud, Width = 34, Height = 34, At = side, Rotation = 45, Offset = new((side.X - 0.5f) * 28, 0) };
}
