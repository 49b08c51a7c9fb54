using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>
/// A bar that fills. What is lost stays for a moment as a pale part, so that one sees how much it was. With another owner nothing is lost.
/// </summary>
public sealed class Bar : Element
{
    private static readonly BoxStyle loss = new() { Color = Theme.Lost, Radius = 100 };

    private readonly Func<float> filled;
    private BoxStyle filling;
    private float shown, lost;
    private string? shownOwner;

    public Bar(Func<float> filled, Color color)
    {
        this.filled = filled;
        filling = Theme.Filling(Color = color);
        Height = 26;
        Width = Length.Fill;
        Box = Theme.Well;
        Align = Anchor.Center;
    }

    /// <summary>Of whom it tells, where that can change.</summary>
    public Func<string>? Owner { get; init; }

    public Color Color
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            filling = Theme.Filling(value);
        }
    }

    protected override void OnShown() => (shown, shownOwner) = (lost = Math.Clamp(filled(), 0, 1), Owner?.Invoke());

    protected override void Update(float seconds)
    {
        if (shownOwner != Owner?.Invoke())
            OnShown();

        float wanted = Math.Clamp(filled(), 0, 1);
        shown = Ease.Towards(shown, wanted, 0.06f, seconds);
        lost = Math.Max(shown, Ease.Towards(lost, wanted, 0.25f, seconds));
    }

    protected override void Draw(Painter painter)
    {
        DrawPart(painter, lost, loss);
        DrawPart(painter, shown, filling);
    }

    /// <summary>Round at both ends; what is shorter than it is high shows only a part of the round start.</summary>
    private void DrawPart(Painter painter, float share, BoxStyle style)
    {
        const float Edge = 3;
        var whole = new Rect(new Vector2(Edge), Size - new Vector2(2 * Edge));
        float width = whole.Width * share;

        if (share <= 0.001f)
            return;

        var before = painter.Enter(Matrix3x2.Identity, 1, 0);
        painter.Clip(whole with { Width = width });
        painter.Box(whole with { Width = MathF.Max(width, whole.Height) }, style);
        painter.Leave(before);
    }
}
