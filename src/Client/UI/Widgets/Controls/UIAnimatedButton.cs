using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>A button that does not wait to be let go: it acts as soon as it has been seen to sink.</summary>
public class UIAnimatedButton : Button
{
    private const float SinkSeconds = 0.1f;

    protected internal override bool OnPress(Touch touch)
    {
        base.OnPress(touch);

        if (IsDown)
            this.After(SinkSeconds, Activate);

        return true;
    }

    protected internal override void OnRelease(Touch touch) => OnLost(touch);
}
