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

    /// <summary>How dense it wants to be while it is up.</summary>
    protected virtual float Density => 1;

    protected override void Update(float seconds)
    {
        float wanted = IsUp ? Math.Max(Density, Faintest) : 0;
        Alpha = Math.Abs(wanted - Alpha) < 0.02f ? wanted : Ease.Towards(Alpha, wanted, halfLife: IsUp ? 0.035f : 0.02f, seconds);

        if (Alpha == 0)
            (Visible, Alpha) = (false, Faintest);
    }
}
