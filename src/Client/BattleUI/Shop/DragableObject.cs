using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The drag of one card. Within the shop the card follows the pointer; beyond it the card shrinks away and its piece is in the
/// player's hand, to be bought by the drop. A press that stays on the card is no drag.
/// </summary>
public sealed class DragableObject(MainGameUI screen, ChessPoolInfoComp chessPoolInfo)
{
    private const float Slack = 16, SecondsToSwitch = 0.2f;

    // The card may be dealt anew under the finger; its successor was not pressed.
    private AIController? pressed;
    private bool hasLeftCard, isModelShown;

    private bool IsHeld => pressed is not null && pressed == chessPoolInfo.model;

    public void Press() => (pressed, hasLeftCard) = (chessPoolInfo.model, false);

    public void Drag(Touch touch)
    {
        if (!IsHeld || screen.IsTutorial || !screen.IsAtHome || touch.Way.Length() < Slack && !hasLeftCard)
            return;

        hasLeftCard |= !touch.IsOver(chessPoolInfo);
        chessPoolInfo.Depth = int.MaxValue;
        chessPoolInfo.dragAlong!.Offset = touch.Way;
        ToggleModelAndCard(hideCard: !screen.Shop.Holds(touch.Position), touch.Position);

        if (isModelShown && screen.Selector.IsFromShop)
            screen.Selector.Move(touch.Position);
    }

    /// <returns>False for a tap.</returns>
    public bool Release(Touch touch)
    {
        bool isTap = IsHeld && !hasLeftCard;

        if (isModelShown && screen.Selector.IsFromShop)
            screen.Selector.Release(touch.Position);

        End();
        return !isTap;
    }

    /// <summary>The card goes back to its place, if it is still there.</summary>
    public void End()
    {
        ToggleModelAndCard(hideCard: false, default);
        pressed = null;

        if (chessPoolInfo.dragAlong is { } face && face.Offset != Vector2.Zero)
            face.MoveTo(Vector2.Zero, SecondsToSwitch);
    }

    private void ToggleModelAndCard(bool hideCard, Vector2 point)
    {
        if (hideCard == isModelShown)
            return;

        isModelShown = hideCard;
        chessPoolInfo.dragAlong?.ScaleTo(hideCard ? Vector2.Zero : Vector2.One, SecondsToSwitch);

        if (hideCard)
            screen.Selector.Pickup(pressed!, point, chessPoolInfo.OnClickedPick);
        else
            screen.Selector.UnPick();
    }
}
