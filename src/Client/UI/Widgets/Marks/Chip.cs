using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>A word or two on a small band of colour: a state, a count, a discount.</summary>
public class Chip : Row
{
    public Chip(string text, Color color, char? sign = null) : this(() => text, color, sign)
    {
    }

    public Chip(AskWords text, Color color, char? sign = null)
    {
        var letters = Theme.On(color, Theme.Strong with { Size = 32, Outline = 2 });
        Box = Theme.Filling(color) with { Shine = 0, Border = 3, BorderColor = color.Darker(0.5f) };
        (Height, Padding, Gap, Align, IgnoresPointer) = (54, new Edges(20, 0), 10, Anchor.Center, true);

        if (sign is { } pictogram)
            Add(new Pictogram(pictogram) { Style = letters with { Size = 30 } });

        Add(new Label(text) { Style = letters });
    }

    /// <summary>How long something still lasts. It is not there while that is not known.</summary>
    public static Chip EndsIn(Func<string> time) =>
        new(() => $"{World.Current.Terms.Translate("UI_END_IN")} {time()}", Theme.Quiet, Signs.Clock)
        {
            Name = "EndIn", VisibleWhen = () => time().Length > 0,
        };
}

/// <summary>Sits on the corner of what the player has not looked at yet, and shrinks away when he has.</summary>
public sealed class NewMark : Chip
{
    private const float ShrinkSeconds = 0.4f;

    private readonly Func<bool> isNew;
    private float size;

    public NewMark(Func<bool> isNew) : base(World.Current.Terms.Translate("UI_NEW"), Theme.Danger)
    {
        this.isNew = isNew;
        (Name, At, Offset, Rotation, Visible) = ("New", Anchor.TopLeft, new(-12, -14), -8, false);
        VisibleWhen = () => isNew() || size > 0;
    }

    protected override void OnHidden() => size = 0;

    protected override void Update(float seconds)
    {
        size = isNew() ? 1 : Math.Max(0, size - seconds / ShrinkSeconds);
        Scale = new Vector2(size);
    }
}
