namespace Quellmark.Client.UI.Elements;

/// <summary>Something to press. It sinks under the finger, springs back, and is grey while it is not enabled.</summary>
public abstract class Control : Element
{
    private const float Sunk = 0.93f;

    private Spring give = new(1);
    private Touch? touch;

    protected Control() => BlocksPointer = true;

    /// <summary>Asked in every frame, and once more when somebody presses.</summary>
    public Func<bool>? Enabled { get; set; }

    public bool IsEnabled => (Enabled?.Invoke() ?? true) && !(Costs && IsHovered && Canvas!.HasClickedThrough);

    /// <summary>It takes click after click, and the last one closes it.</summary>
    public bool IsClickedThrough { get; set; }

    /// <summary>A press takes something from the player. Where he has clicked through a show he has to rest before, or to move.</summary>
    public bool Costs { get; init; }

    /// <summary>What a press sounds like; nothing where what it does has a sound of its own.</summary>
    public string OnClickSFX { get; set; } = "sfx_button_click";

    /// <summary>A finger is on it that will press it when it is let go.</summary>
    public bool IsDown => touch is not null && touch.IsOver(this);

    protected bool IsHovered => Holds(Canvas?.Hovered);

    /// <summary>As if a player had pressed and let go, whether it is enabled or not.</summary>
    public void Activate()
    {
        Canvas?.Report(this);
        OnActivate();
    }

    protected abstract void OnActivate();

    protected override void Update(float seconds)
    {
        Grey = IsEnabled ? 0 : 1;
        give.Step(IsDown ? Sunk : 1, seconds);
        Give = give.Value;
    }

    protected override void OnHidden() => touch = null;

    protected internal override void OnEnter()
    {
        if (IsEnabled)
            Activate();
    }

    protected internal override bool OnPress(Touch touch)
    {
        // Only the first finger or the main button presses; a disabled control still keeps the pointer from what lies behind.
        if (touch.Pointer == 0 && IsEnabled)
            this.touch = touch;

        return true;
    }

    protected internal override void OnRelease(Touch touch)
    {
        bool isPressed = this.touch == touch && touch.IsOver(this) && IsEnabled;
        OnLost(touch);

        if (isPressed)
            Activate();
    }

    protected internal override void OnLost(Touch touch)
    {
        if (this.touch == touch)
            this.touch = null;
    }
}
