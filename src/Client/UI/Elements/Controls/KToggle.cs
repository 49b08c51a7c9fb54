namespace Quellmark.Client.UI.Elements;

/// <summary>Something that is on or off. In a group, one that goes on switches the others off.</summary>
public class KToggle : Control
{
    private Spring shown;
    private bool isOn;

    public KToggle() => Align = Anchor.Center;

    public bool IsOn
    {
        get => isOn;
        set => Set(value, reports: true);
    }

    public KToggleGroup? Group
    {
        get;
        set
        {
            field?.Members.Remove(this);
            field = value;
            field?.Members.Add(this);
        }
    }

    /// <summary>Hears the new state. In a group, the one that went off reports before the one that went on.</summary>
    public Action<bool>? Changed { get; set; }

    /// <summary>0 when off, 1 when on, and between them for the moment that the change takes.</summary>
    public float Shown => shown.Value;

    /// <param name="reports">
    /// False leaves out this toggle's own <see cref="Changed"/>; others of the group that go off still report.
    /// </param>
    public virtual void Set(bool isOn, bool reports)
    {
        if (this.isOn == isOn)
            return;

        this.isOn = isOn;

        if (Group is not null && (isOn || Group is { AllowsNone: false, Chosen: null }))
        {
            // The last one does not go off: it is on again before anybody hears of it.
            this.isOn = true;
            Group.SwitchOffOthers(this);
        }

        if (reports)
            Changed?.Invoke(this.isOn);
    }

    protected override void OnActivate() => Set(!isOn, reports: true);

    protected override void OnShown() => shown = new Spring(isOn ? 1 : 0);

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        shown.Step(isOn ? 1 : 0, seconds, stiffness: 500, damping: 0.65f);
    }
}

/// <summary>Toggles of which at most one is on.</summary>
public sealed class KToggleGroup
{
    /// <summary>All of them may be off.</summary>
    public bool AllowsNone { get; set; }

    public KToggle? Chosen => Members.Find(toggle => toggle.IsOn);

    internal List<KToggle> Members { get; } = [];

    internal void SwitchOffOthers(KToggle chosen)
    {
        // A copy: who hears of it may change the group.
        foreach (var toggle in Members.ToArray())
        {
            if (toggle != chosen)
                toggle.Set(false, reports: true);
        }
    }
}
