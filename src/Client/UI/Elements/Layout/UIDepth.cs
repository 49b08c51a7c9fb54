namespace Quellmark.Client.UI.Elements;

/// <summary>An element whose place among its siblings changes while the game runs.</summary>
public class UIDepth : Element
{
    public void BringForward() => Depth++;

    public void BringBackward() => Depth--;

    public void MoveFront() => Depth = int.MaxValue;

    public void MoveBack() => Depth = 0;
}
