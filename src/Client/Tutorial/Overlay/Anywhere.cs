/*
 * Fills its whole parent and turns an activation there into the one tutorial event that was handed
 * over when it was built.
 */
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Tutorial;

/// <summary>Takes a press anywhere in its parent.</summary>
internal sealed class Anywhere : Control
{
    private readonly EnumTutorialEvent raised;

    public Anywhere(EnumTutorialEvent raised)
    {
        this.raised = raised;
        Name = "GoOn";
        Width = Height = Length.Fill;
        IsMain = true;
    }

    protected override void OnActivate() => TutorialEntity.RaiseEvent(raised);
}
