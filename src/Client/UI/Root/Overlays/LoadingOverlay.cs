using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>Keeps the player from the screen while an answer is on its way; three chessmen hop to pass the time.</summary>
internal sealed class LoadingOverlay : Veil
{
    private const float TIME_OUT_LOADING = 60;

    // Most answers are here before this, and the screen should not flicker for them.
    private const float UnseenSeconds = 0.2f;

    private readonly Row men = new() { Gap = 22, Margin = new Edges(0, 56, 0, 0) };
    private float curTimeOutLoading, upFor;

    public LoadingOverlay() : base("Loading")
    {
        foreach (char man in (ReadOnlySpan<char>)[Signs.Pawn, Signs.Knight, Signs.King])
            men.Add(new Pictogram(man) { Style = Theme.Title with { Size = 104 }, Pivot = Anchor.Bottom });

        Add(new Column
        {
            At = Anchor.Center,
            Box = Theme.Panel with { Radius = 56 },
            Padding = new Edges(64, 36),
            Gap = 22,
            Align = Anchor.Center,
            Children = { men, new Label(() => Terms.Translate("UI_LOADING")) { Style = Theme.Strong with { Color = Theme.Cream } } },
        });
    }

    protected override float Density => upFor < UnseenSeconds ? 0 : 1;

    public void Show()
    {
        if (!Visible)
            upFor = 0;

        IsUp = true;
        curTimeOutLoading = 0;
    }

    protected override void Update(float seconds)
    {
        upFor += seconds;

        if ((curTimeOutLoading += seconds) >= TIME_OUT_LOADING)
            IsUp = false;

        for (int i = 0; i < men.Children.Count; i++)
        {
            // Up in the first half of its turn, flat for a moment when it lands.
            float turn = (upFor * 1.1f + 1 - i * 0.16f) % 1;
            float hop = turn < 0.45f ? MathF.Sin(turn / 0.45f * MathF.PI) : 0;
            float squash = turn is >= 0.45f and < 0.6f ? MathF.Sin((turn - 0.45f) / 0.15f * MathF.PI) : 0;
            men.Children[i].Offset = new Vector2(0, -52 * hop);
            men.Children[i].Scale = new Vector2(1 + 0.12f * squash, 1 - 0.16f * squash);
        }

        base.Update(seconds);
    }
}
