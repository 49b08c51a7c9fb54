using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>A widget that is compact in an upright window and stands open in a wide one. It is built anew when that changes.</summary>
public abstract class TwoForms : Element
{
    private bool? isBuiltOpen;

    public bool IsOpen { get; set; }

    /// <summary>What is in it, in the form that <see cref="IsOpen"/> asks for.</summary>
    protected abstract Element Build();

    protected void Rebuild() => isBuiltOpen = null;

    protected override void Update(float seconds)
    {
        if (isBuiltOpen == IsOpen)
            return;

        isBuiltOpen = IsOpen;
        Children.Clear();
        Add(Build());
    }
}
