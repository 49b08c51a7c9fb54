using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>A toggle that asks before it goes on, and may wait for a request first. A finger never switches it off.</summary>
public class ToggleCondition : KToggle
{
    public Func<int, bool> isCondition { get; set; } = static _ => true;

    /// <summary>Hears that it may not go on.</summary>
    public Action<int>? callback { get; set; }

    public int param { get; set; }

    /// <summary>With it, a press waits behind the loading overlay until this is true, but no longer than <see cref="Duration"/>.</summary>
    public Func<bool>? IsWaitForCompletedCondition { get; set; }

    public float Duration { get; set; } = 5;

    /// <summary>Set during the wait, it makes the answer no.</summary>
    public bool ForceFail { get; set; }

    protected override void OnActivate()
    {
        ForceFail = false;

        // Not the toggle's own routine: the overlay must go even if the toggle has gone first.
        if (IsWaitForCompletedCondition is { } isCompleted)
            Canvas!.World.Routines.Start(WaitTimeFor(isCompleted), Canvas);
        else
            Decide();
    }

    private IEnumerator<Wait> WaitTimeFor(Func<bool> isCompleted)
    {
        UIManager.Instance.ShowLoading();
        yield return Wait.Until(() => !IsShown || isCompleted(), Duration);
        UIManager.Instance.HideLoading();

        if (IsShown)
            Decide();
    }

    private void Decide()
    {
        if (!isCondition(param) || ForceFail)
            callback?.Invoke(param);
        else
            IsOn = true;

        ForceFail = false;
    }
}
