using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>What the widgets round the board have in common.</summary>
internal static class HudLook
{
    public static readonly BoxStyle Panel = Theme.Panel with { Radius = 36, Shadow = 14 };
    public static readonly BoxStyle Pill = Theme.Pill with { Border = 5, BorderColor = Theme.Edge, Shadow = 12 };
    public static readonly TextStyle Caption = Theme.Strong with { Size = 36, Color = Theme.Faint };

    public static Pictogram Sign(char sign, float size, Color color) =>
        new(sign) { Style = Theme.Strong with { Size = size }, Color = color };

    /// <summary>Side by side, on one middle line.</summary>
    public static Row Line(float gap, params Element[] parts)
    {
        var row = new Row { Gap = gap, Align = Anchor.Left };

        foreach (var part in parts)
            row.Add(part);

        return row;
    }

    /// <summary>The same across all the width that there is.</summary>
    public static Row FullLine(float gap, params Element[] parts)
    {
        var row = Line(gap, parts);
        row.Width = Length.Fill;
        return row;
    }

    public static Column Stack(float gap, params Element[] parts)
    {
        var column = new Column { Gap = gap, Width = Length.Fill };

        foreach (var part in parts)
            column.Add(part);

        return column;
    }

    /// <summary>What a list says while there is nothing in it.</summary>
    public static Label WhenEmpty(AskWords words, Func<bool> isEmpty) => new(words)
    {
        Name = "Hint", Style = Theme.Small with { Size = 32 }, Width = Length.Fill, Wraps = true, VisibleWhen = isEmpty,
    };
}
