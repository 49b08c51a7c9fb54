using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// A dialog that tells its news step by step. A click anywhere cuts all its pauses short, once it has been seen for a moment; its
/// buttons wait a moment after the cut, for it may put them under the finger.
/// </summary>
public abstract class Ceremony : UIDialog
{
    private const float SecondsToSee = 1, SecondsAfterCut = 0.5f;

    private double deafUntil;

    protected Ceremony() => BlocksPointer = IsMain = true;

    protected bool IsCutShort { get; private set; }

    protected override bool TakesPointerFirst => Now < deafUntil;

    private static double Now => World.Current.Clock.RealTime;

    /// <summary>What happens from the opening on; it ends with the dialog.</summary>
    protected abstract IEnumerator<Wait> Perform();

    protected override void Shown()
    {
        (IsCutShort, deafUntil) = (false, Now + SecondsToSee);
        StartRoutine(Perform());
    }

    protected internal override bool OnPress(Touch touch)
    {
        OnEnter();
        return true;
    }

    protected internal override void OnEnter()
    {
        if (Now >= deafUntil && !IsCutShort)
            (IsCutShort, deafUntil) = (true, Now + SecondsAfterCut);
    }

    protected Wait Pause(float seconds) => Wait.Until(() => IsCutShort, seconds);

    /// <summary>Leads a number evenly from one value to another.</summary>
    protected Wait Count(int from, int to, float seconds, Action<int> show)
    {
        return Wait.For(StartRoutine(Run()));

        IEnumerator<Wait> Run()
        {
            for (float passed = 0; passed < seconds && from != to && !IsCutShort; passed += World.Current.Clock.RealDeltaTime)
            {
                show((int)float.Lerp(from, to, passed / seconds));
                yield return Wait.NextFrame;
            }

            show(to);
        }
    }

    protected static void Play(string sound) => World.Current.Sounds.Play2D(sound);
}
