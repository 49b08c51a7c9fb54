/*
 * Dresses a toggle and a text input in the theme's boxes. The switch paints itself from the
 * toggle's sliding position, and the field swaps its box as focus comes and goes.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.UI;

/// <summary>A switch for settings: green and to the right when it is on.</summary>
public sealed class Switch : KToggle
{
    private static readonly BoxStyle on = Theme.Filling(Theme.Confirm) with { Border = 4, BorderColor = Theme.Cream };
    private static readonly BoxStyle off = Theme.Well with { Radius = 100, Border = 4 };
    private static readonly BoxStyle grip = new()
    {
        LowerColor = Theme.Faint.Lighter(0.45f), Radius = 100, Shadow = 8, ShadowOffset = new(0, 4), Bevel = 4,
    };

    public Switch()
    {
        Width = 136;
        Height = 76;
    }

    protected override void Draw(Painter painter)
    {
        var whole = new Rect(Vector2.Zero, Size);
        painter.Box(whole, off);

        // The green is laid over the dark ground as strongly as the switch is on. The clamp holds
        // for this strength only; the grip below follows the unclamped position.
        var before = painter.Enter(Matrix3x2.Identity, Math.Clamp(Shown, 0, 1), 0);
        painter.Box(whole, on);
        painter.Leave(before);

        float size = Size.Y - 16;
        // At 136 by 76 the grip is 60 wide and runs from 8 to 68, so 8 remain free at either end.
        painter.Box(new Rect(8 + (Size.X - size - 16) * Shown, 8, size, size), grip);
    }
}

/// <summary>A line to write in, on the ground of the theme.</summary>
public sealed class TextField : TextInput
{
    private static readonly BoxStyle active = Theme.Well with { BorderColor = Theme.Gold, Border = 4 };

    public TextField(string hint = "")
    {
        Hint = hint;
        Width = Length.Fill;
        Style = Theme.Text;
        Box = Theme.Well;
    }

    protected internal override void OnFocus(bool hasFocus)
    {
        base.OnFocus(hasFocus);
        Box = hasFocus ? active : Theme.Well;
    }
}
