using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>Lies under everything else on the screen, and hands the pointer that reaches it to the board's selector.</summary>
public sealed class BoardTouch : Element
{
    private readonly ChessSelector selector;

    public BoardTouch(MainGameUI screen)
    {
        selector = screen.Selector;
        Name = "Board";
        Width = Height = Length.Fill;
        BlocksPointer = true;
        Habits.Add(new ExplainsPieces(screen));
    }

    protected internal override bool OnPress(Touch touch)
    {
        if (touch.Pointer != 0)
            return false;

        touch.Hold();
        selector.Press(touch.Position);
        return true;
    }

    protected internal override void OnDrag(Touch touch) => selector.Move(touch.Position);

    protected internal override void OnRelease(Touch touch) => selector.Release(touch.Position);

    protected internal override void OnLost(Touch touch) => selector.UnPick();
}
