using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>Three chessmen who hop to pass the time.</summary>
public sealed class HoppingMen : Row
{
    private float time;

    public HoppingMen()
    {
        (Gap, Margin) = (22, new Edges(0, 56, 0, 0));

        foreach (char man in (ReadOnlySpan<char>)[Signs.Pawn, Signs.Knight, Signs.King])
            Add(new Pictogram(man) { Style = Theme.Title with { Size = 104 }, Pivot = Anchor.Bottom });
    }

    protected override void Update(float seconds)
    {
        time += seconds;

        for (int i = 0; i < Children.Count; i++)
        {
            // Up in the first half of its turn, flat for a moment when it lands.
            float turn = (time * 1.1f + 1 - i * 0.16f) % 1;
            float hop = turn < 0.45f ? MathF.Sin(turn / 0.45f * MathF.PI) : 0;
            float squash = turn is >= 0.45f and < 0.6f ? MathF.Sin((turn - 0.45f) / 0.15f * MathF.PI) : 0;
            Children[i].Offset = new Vector2(0, -52 * hop);
            Children[i].Scale = new Vector2(1 + 0.12f * squash, 1 - 0.16f * squash);
        }
    }
}
