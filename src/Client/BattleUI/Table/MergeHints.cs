using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Merge;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>What a hint says of a piece or a card.</summary>
public enum Hint
{
    None,

    /// <summary>The player collects this unit, and the shop has one.</summary>
    Buy,

    /// <summary>There are enough for a merge, the cards of the shop included.</summary>
    Merge,
}

/// <summary>Keeps a <see cref="RequestUpgradeChess"/> beside every piece that belongs together with others or with a card.</summary>
public sealed class MergeHints : Element
{
    private readonly MainGameUI screen;
    private bool isStale;

    public MergeHints(MainGameUI screen)
    {
        this.screen = screen;
        Width = Height = Length.Fill;
        VisibleWhen = () => screen.IsAtHome && !screen.Selector.IsDragging;
        screen.gameManager.UpgradeCharacterController.HintsChanged += () => isStale = true;
    }

    /// <summary>The hint of a piece or of a card's piece. Cards that only match each other have none.</summary>
    public static Hint Of(AIController piece) => Find(piece).Hint;

    protected override void Update(float seconds)
    {
        if (!isStale)
            return;

        isStale = false;
        Children.Clear();

        foreach (var piece in screen.gameManager.OwnPieces)
        {
            if (Find(piece) is (var hint, { } group))
                Add(new RequestUpgradeChess(piece, group, hint));
        }
    }

    private static (Hint Hint, UpgradeRequest? Group) Find(AIController piece)
    {
        foreach (var strategy in piece.gameManager.UpgradeCharacterController.SuggestedController)
        {
            if (strategy.Requests.Find(group => group.affected.Contains(piece) && group.countInShop < group.affected.Count) is { } group)
                return (strategy is SuggestBuy ? Hint.Buy : Hint.Merge, group);
        }

        return (Hint.None, null);
    }
}

/// <summary>The bobbing arrow of a hint: gold for a merge, green for a good buy.</summary>
public sealed class HintArrow : Element
{
    private readonly Pictogram sign = new(Signs.LevelUp);

    public HintArrow(Hint hint, float size)
    {
        var color = hint == Hint.Merge ? Theme.Primary : Theme.Confirm;
        Name = $"{hint}Hint";
        Width = Height = size;
        Align = Anchor.Center;
        IgnoresPointer = true;
        Box = Theme.Pressable(color, size) with { Border = 3, Bevel = 4, Shadow = 8, ShadowOffset = new(0, 3) };
        sign.Style = Theme.On(color, Theme.Strong with { Size = size * 0.56f, Outline = 2, Drop = 0 });
        Add(sign);
    }

    // By the clock, so that all of a group move as one.
    protected override void Update(float seconds) =>
        Offset = new(0, -8 * MathF.Abs(MathF.Sin((float)(Canvas!.World.Clock.Seconds % Math.PI) * 4)));
}

/// <summary>The hint beside one piece. It can be pressed when the player owns the whole group, and merges it if that may be.</summary>
public sealed class RequestUpgradeChess : Button
{
    private readonly AIController AI;
    private readonly UpgradeRequest OwnerRequest;

    public RequestUpgradeChess(AIController piece, UpgradeRequest group, Hint hint)
    {
        (AI, OwnerRequest) = (piece, group);
        IgnoresPointer = group.countInShop > 0;
        Pressed = OnClickRequest;
        Alpha = 0;
        Add(new HintArrow(hint, hint == Hint.Merge ? 50 : 40));
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        Alpha = 0;

        if (!AI.Exists() || !AI.IsActive || AI.gameManager.IsChessPieceOnBoardReadyBattle(AI)
            || AI.World.Display.PointOf(AI.Transform.Position + new Vector3(0.55f, 0, -0.4f)) is not { } foot)
            return;

        (Alpha, Offset) = (1, foot - Size / 2);
    }

    private void OnClickRequest()
    {
        if (!OwnerRequest.CanCheckUpgrade() || !AI.gameManager.UpgradeCharacterController.RequestUpgrade(AI))
            UIManager.Instance.AddFloatingText(Terms.Translate("UI_CHESS_CANT_UPGRADE_AT_THIS_TIME"));
    }
}
