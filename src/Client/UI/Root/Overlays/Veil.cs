using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>A shade over all that lies behind. It stops and frees the pointer at once; only its looks take a moment.</summary>
public class Veil : Layer
{
    // An element that is wholly clear would let the pointer through.
    private const float Faintest = 0.004f;

    public Veil(string name) : base(name)
    {
        Box = Theme.Dim;
        Visible = false;
        Alpha = Faintest;
    }

    public bool IsUp
    {
        get;
        set
        {
            field = value;
            IgnoresPointer = !value;
            Visible |= value;
        }
    }

    /// <summary>Hears a click on the shade itself, beside all that lies on it.</summary>
    public Action? PressedBeside { get; set; }

    /// <summary>How dense it wants to be while it is up.</summary>
    protected virtual float Density => 1;

    protected internal override bool OnPress(Touch touch) => true;

    protected internal override void OnRelease(Touch touch)
    {
        if (Canvas!.Hit(touch.Start) == this && Canvas.Hit(touch.Position) == this)
            PressedBeside?.Invoke();
    }

    protected override void Update(float seconds)
    {
        float wanted = IsUp ? Math.Max(Density, Faintest) : 0;
        Alpha = Math.Abs(wanted - Alpha) < 0.02f ? wanted : Ease.Towards(Alpha, wanted, halfLife: IsUp ? 0.035f : 0.02f, seconds);

        if (Alpha == 0)
            (Visible, Alpha) = (false, Faintest);
    }
}
