using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>The dark between two scenes.</summary>
internal sealed class FadeOverlay : Layer
{
    private const float FadeTime = 0.5f;
    private const float Half = 0.5f;

    public FadeOverlay() : base("Fade")
    {
        Box = new BoxStyle { Color = Theme.Night };
        Visible = false;
        Alpha = 0.01f;
    }

    public void FadeOut(Action? callback, float delay) => Fade(1, delay, () => callback?.Invoke());

    public void FadeIn(Action? callback, float delay) => Fade(Half, delay, () =>
    {
        Visible = false;
        callback?.Invoke();
    });

    /// <summary>The scene that it was darkening for will not come.</summary>
    public void Cancel()
    {
        this.StopMoving();
        Visible = false;
    }

    private void Fade(float alpha, float delay, Action done)
    {
        this.StopMoving();
        Visible = true;
        this.FadeTo(alpha, FadeTime).Delay(delay).OnComplete(done);
    }
}
