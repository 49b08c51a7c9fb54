
namespace Quellmark.Client.UI.Elements;

/// <summary>A value that is dragged from left to right. It keeps the pointer, even within something that scrolls.</summary>
public class Slider : Element
{
    private float value;

    public Slider() => BlocksPointer = true;

    public float Least { get; set; }

    public float Greatest { get; set; } = 1;

    /// <summary>The distance of the values that it can take; 0 allows all.</summary>
    public float Interval { get; set; }

    public Func<bool>? Enabled { get; set; }

    /// <summary>Hears every new value, also while it is dragged.</summary>
    public Action<float>? Changed { get; set; }

    /// <summary>Hears the value at which it was let go.</summary>
    public Action<float>? Released { get; set; }

    public float Value
    {
        get => value;
        set => Set(value, reports: true);
    }

    /// <summary>From 0 at the left to 1 at the right.</summary>
    public float Share => Greatest > Least ? (value - Least) / (Greatest - Least) : 0;

    public bool IsDragged { get; private set; }

    /// <summary>Left and right of the way that the value takes, where the grip would stand out.</summary>
    protected virtual float Reach => Size.Y / 2;

    public void Set(float value, bool reports)
    {
        if (Interval > 0)
            value = Least + MathF.Round((value - Least) / Interval) * Interval;

        value = Math.Clamp(value, Least, Greatest);

        if (this.value == value)
            return;

        this.value = value;

        if (reports)
            Changed?.Invoke(value);
    }

    protected override void Update(float seconds) => Grey = Enabled?.Invoke() ?? true ? 0 : 1;

    protected internal override bool OnPress(Touch touch)
    {
        if (Enabled?.Invoke() ?? true)
        {
            touch.Hold();
            IsDragged = true;
            OnDrag(touch);
        }

        return true;
    }

    protected internal override void OnDrag(Touch touch)
    {
        if (!IsDragged)
            return;

        float share = (FromCanvas(touch.Position).X - Reach) / Math.Max(1, Size.X - 2 * Reach);
        Value = Least + Math.Clamp(share, 0, 1) * (Greatest - Least);
    }

    protected internal override void OnRelease(Touch touch)
    {
        if (!IsDragged)
            return;

        IsDragged = false;
        Released?.Invoke(value);
    }

    protected internal override void OnLost(Touch touch) => OnRelease(touch);
}
