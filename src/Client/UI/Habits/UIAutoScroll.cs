using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>Lets a scroll area run from its top to its end by itself, and back if it has several passes; then it hides the area.</summary>
public sealed class UIAutoScroll : Habit
{
    private float passes;

    /// <summary>Of one pass.</summary>
    public float duration { get; init; } = 10;

    public int TimesScrollSq { get; init; } = 1;

    /// <summary>Hears the end of a run.</summary>
    public Action? Ended { get; init; }

    /// <summary>Begins a new run.</summary>
    public void Show()
    {
        passes = 0;
        Element.Visible = true;
    }

    protected internal override void Update(float seconds)
    {
        var area = (ScrollArea)Element;
        passes = Math.Min(TimesScrollSq, passes + seconds / duration);
        area.Position = new Vector2(0, area.Limit.Y * (1 - MathF.Abs(passes % 2 - 1)));

        if (passes < TimesScrollSq)
            return;

        area.Visible = false;
        Ended?.Invoke();
    }
}
