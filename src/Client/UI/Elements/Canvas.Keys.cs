using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

// Keys go to whoever has the focus; what he leaves does on any screen what it does in other programs.
public sealed partial class Canvas
{
    private readonly HashSet<int> keysDown = [];
    private readonly SecondClick secondEnter = new();
    private Element? interrupted;

    // The key that went down last and is still held, and who had the focus then.
    private (int Key, Element? Focus)? press;
    private bool endedTyping;

    /// <summary>Who gets the keys.</summary>
    public Element? Focus { get; private set; }

    public bool IsShiftDown { get; private set; }

    public bool IsControlDown { get; private set; }

    /// <summary>The back key was let go, and nobody was typing.</summary>
    public event Action? Back;

    public void SetFocus(Element? element)
    {
        interrupted = null;

        if (Focus == element)
            return;

        var before = Focus;
        Focus = element;
        before?.OnFocus(false);
        element?.OnFocus(true);
    }

    /// <summary>Something comes over the screen. Whoever typed goes on when it has gone.</summary>
    public void InterruptTyping()
    {
        var typing = Focus ?? interrupted;
        SetFocus(null);
        interrupted = typing;
    }

    public void ResumeTyping()
    {
        if (interrupted is { } typing && Focus is null && IsWithinReach(typing))
            SetFocus(typing);
    }

    /// <summary>Nothing lies over an element, so that a press in its middle would reach it.</summary>
    private bool IsWithinReach(Element element) => element.IsShown && element.Holds(Hit(element.ToCanvas(element.Size / 2)));

    private bool HandleKey(in InputEvent input)
    {
        bool isDown = input.Kind == InputKind.KeyDown, isRepeated = false;

        if (input.Kind != InputKind.Letter)
        {
            isRepeated = isDown ? !keysDown.Add(input.Code) : !keysDown.Remove(input.Code);

            if (isDown && press?.Key != input.Code)
                press = (input.Code, Focus);
            else if (!isDown && press?.Key == input.Code)
                press = null;

            if (input.Code is Keys.LeftShift or Keys.RightShift)
                IsShiftDown = isDown;
            else if (input.Code is Keys.LeftControl or Keys.RightControl or Keys.LeftCommand or Keys.RightCommand)
                IsControlDown = isDown;
        }

        bool isBack = input.Kind != InputKind.Letter && input.Code == Keys.Escape;

        // A press that has led to a field writes no letter there, and goes on meaning what it meant while it is held.
        bool isForFocus = input.Kind == InputKind.KeyUp || press is null || press.Value.Focus == Focus;

        if (isForFocus && Focus?.OnKey(input) == true)
        {
            endedTyping |= isBack && isDown;
            return true;
        }

        if (!isBack)
            return isDown && Do(input.Code, isRepeated);

        if (Back is null)
            return false;

        // The key that ended typing is let go only now, and means nothing more.
        if (!isDown && !endedTyping)
            Back();

        endedTyping &= isRepeated;
        return true;
    }

    private bool Do(int key, bool isRepeated) => key switch
    {
        Keys.Enter or Keys.KeypadEnter or Keys.Space => !isRepeated && PressMain(),
        Keys.Tab => GoToNextField(),
        Keys.PageUp or Keys.PageDown or Keys.Home or Keys.End => MainList()?.Turn(key) == true,
        _ => false,
    };

    /// <summary>The second half of a double press is for the same thing, as with the pointer.</summary>
    private bool PressMain()
    {
        if (Uppermost<Element>(this, static element => element.IsMain) is not { } main)
            return false;

        if (main is Control { Costs: true } && secondEnter.HasClickedThrough(Vector2.Zero, World.Clock))
        {
            secondEnter.GoOn(World.Clock);
        }
        else if (secondEnter.IsMeantFor(main, Vector2.Zero, World.Clock))
        {
            secondEnter.Begin(main, Vector2.Zero, World.Clock);
            main.OnEnter();
        }

        return true;
    }

    private bool GoToNextField()
    {
        List<TextInput> fields = [];
        Gather(this);

        if (fields.Count == 0)
            return false;

        int now = Focus is TextInput typing ? fields.IndexOf(typing) : -1, step = IsShiftDown ? -1 : 1;
        var next = fields[now < 0 ? 0 : (now + step + fields.Count) % fields.Count];
        SetFocus(next);
        next.SelectAll();
        return true;

        void Gather(Element element)
        {
            if (element is TextInput field && IsWithinReach(field))
                fields.Add(field);

            foreach (var child in element.Children)
                Gather(child);
        }
    }

    /// <summary>What a page scrolls by: of the lists within reach, the largest that has more than it shows.</summary>
    private ScrollArea? MainList()
    {
        ScrollArea? largest = null;
        Uppermost<ScrollArea>(this, area =>
        {
            if (area.IsVertical && area.Limit.Y > 0 && (largest is null || area.Size.X * area.Size.Y > largest.Size.X * largest.Size.Y))
                largest = area;

            return false;
        });
        return largest;
    }

    private T? Uppermost<T>(Element element, Func<T, bool> counts) where T : Element
    {
        if (!element.IsShown || element.IgnoresPointer || element.IsDeaf)
            return null;

        for (int i = element.Children.Count - 1; i >= 0; i--)
        {
            if (Uppermost(element.Children[i], counts) is { } found)
                return found;
        }

        return element is T wanted && IsWithinReach(wanted) && counts(wanted) ? wanted : null;
    }
}
