using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Start;

/// <summary>The game's name as a painter would set it: on an arch, with no letter quite straight, and the first one larger.</summary>
internal sealed class PaintedName : Element
{
    private const float FirstIsLarger = 1.28f, FirstSinks = 0.05f, Bend = 0.17f, Lean = 5, Tilt = 1.8f;

    public PaintedName(string name, TextStyle style)
    {
        Align = Anchor.Center;

        // The letters once more without their outlines, or each would wear a piece of its neighbour's.
        Add(Letters(name, style));
        Add(Letters(name, style with { Outline = 0, Drop = 0 }));
    }

    private static Row Letters(string name, TextStyle style)
    {
        var row = new Row { Align = Anchor.Bottom };

        for (int i = 0; i < name.Length; i++)
        {
            float size = style.Size * (i == 0 ? FirstIsLarger : 1), aside = 2f * i / (name.Length - 1) - 1;

            row.Add(new Label(name[i..(i + 1)])
            {
                Style = style with { Size = size },
                Offset = new(0, style.Size * (Bend * aside * aside + (i == 0 ? FirstSinks : 0))),
                Rotation = Lean * aside + (i % 2 == 0 ? Tilt : -Tilt),
            });
        }

        return row;
    }
}
