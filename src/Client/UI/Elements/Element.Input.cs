using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

// What the canvas tells an element of pointer and keys, and how it finds the one that is meant.
public partial class Element
{
    /// <summary>For a moment the pointer passes as with <see cref="IgnoresPointer"/>; see <see cref="DeafAtFirst"/>.</summary>
    internal bool IsDeaf { get; set; }

    /// <summary>While this is true, a pointer over the element is not for its children.</summary>
    protected virtual bool TakesPointerFirst => false;

    /// <summary>Somebody presses here. With true the element takes the pointer until it is let go or lost.</summary>
    protected internal virtual bool OnPress(Touch touch) => false;

    /// <summary>The pointer that the element has taken moves, inside or outside.</summary>
    protected internal virtual void OnDrag(Touch touch)
    {
    }

    protected internal virtual void OnRelease(Touch touch)
    {
    }

    /// <summary>The pointer goes to somebody else, a scroll area for example.</summary>
    protected internal virtual void OnLost(Touch touch)
    {
    }

    /// <summary>Asked from the inside out while a pointer moves that nobody holds: true takes it over and holds it.</summary>
    protected internal virtual bool WantsDrag(Touch touch) => false;

    protected internal virtual bool OnWheel(Vector2 notches) => false;

    /// <summary>A key or a letter for the element that has the canvas's focus.</summary>
    protected internal virtual bool OnKey(in InputEvent input) => false;

    protected internal virtual void OnFocus(bool hasFocus)
    {
    }

    /// <summary>The obvious next step of what lies uppermost: the Enter key and the space bar mean it, when nobody types.</summary>
    public bool IsMain { get; set; }

    protected internal virtual void OnEnter()
    {
    }

    /// <summary>The topmost element under a point of the parent's space that does not let the pointer through.</summary>
    internal Element? Hit(Vector2 point)
    {
        if (!Visible || IgnoresPointer || IsDeaf || Alpha <= 0 || !Matrix3x2.Invert(ToParent, out var back))
            return null;

        point = Vector2.Transform(point, back);
        bool isInside = new Rect(Vector2.Zero, Size).Contains(point);

        if (Clips && !isInside)
            return null;

        if (isInside && TakesPointerFirst)
            return this;

        for (int i = Children.Count - 1; i >= 0; i--)
        {
            if (Children[i].Hit(point) is { } hit)
                return hit;
        }

        return isInside && (BlocksPointer ?? Box is not null) ? this : null;
    }

    /// <summary>Whether that is this element, or lies anywhere in it.</summary>
    internal bool Holds(Element? element)
    {
        while (element is not null && element != this)
            element = element.Parent;

        return element is not null;
    }
}
