using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The talk at the table: the picker of phrases and emotes, the log of what everybody says, and the bubble of the own king.
/// </summary>
public sealed class QMUserMessagesManager : Layer
{
    private const float UprightWidth = 1020;

    // From the king's feet to where his bubble begins: above the pieces beside him, or else below the counters.
    private static readonly Vector3 Crown = new(1.6f, 3.8f, 0), Head = new(0.5f, 1.6f, 0), Foot = new(1.3f, -0.4f, -0.95f);

    private readonly Viewpoint view;
    private readonly Layer picker = new("QuickReactions") { Visible = false };
    private readonly Column HolderQuickReaction = new() { Width = UprightWidth, Box = HudLook.Panel, Padding = 20, Gap = 12 };
    private double quietUntil, bubbleUntil;

    public QMUserMessagesManager(Viewpoint view) : base("QuickChat")
    {
        this.view = view;
        ToggleQuickReaction = new WordedButton(Signs.Chat, "UI_HUD_CHAT", Theme.Primary)
        {
            Name = "Chat",
            Pressed = () => ToggleHolderQuickReaction(!picker.Visible),
            Enabled = () => !view.IsViewing,
            Visible = !SceneName.IsTutorialScene,
        };

        picker.Add(new Button
        {
            Name = "CloseChat",
            Width = Length.Fill,
            Height = Length.Fill,
            Pressed = () => ToggleHolderQuickReaction(false),
            Habits = { new ActionBackUI() },
        });

        picker.Add(HolderQuickReaction);
        Add(picker);
        SetUp();
        Listen(MessageType.UIReceiveChatFromGameManager, ReceiQuickMessage);
    }

    /// <summary>The own king's bubble. The screen lays it under the card that introduces an opponent.</summary>
    public Element PositionMine { get; } = new() { Name = "OwnBubble", IgnoresPointer = true };

    /// <summary>The button that opens the picker. The screen gives it its place.</summary>
    public Button ToggleQuickReaction { get; }

    /// <summary>The screen gives it its place, too.</summary>
    public KChatLayout LayoutController { get; } = new() { At = Anchor.Left, Margin = new Edges(24, 0, 0, 0) };

    /// <summary>Where a wide window has room for the picker beside the board. In an upright one it opens over its button.</summary>
    public Rect? Corner
    {
        get;
        set => (field, HolderQuickReaction.Width) = (value, value?.Width ?? UprightWidth);
    }

    /// <summary>The picker is open, and lies over what stands in its <see cref="Corner"/>.</summary>
    public bool IsPicking => picker.Visible;

    /// <summary>The player has just said something, and all buttons rest.</summary>
    public bool IsCooldown => Now < quietUntil;

    private double Now => view.Own.World.Clock.Time;

    public void ToggleHolderQuickReaction(bool isShown)
    {
        if (isShown && !picker.Visible)
            HolderQuickReaction.PopIn();

        picker.Visible = isShown;
    }

    public void ReceiQuickMessage(DataMessageChat chat)
    {
        if (VNPlayersManager.Instance.GetPlayerModelByID(chat.IdUser) is not { } sender
            || UserQuickReaction.Of(chat, sender.isVip) is not { } bubble)
            return;

        LayoutController.Add(sender.Nickname, bubble);

        if (chat.IdUser != view.Own.PlayerId)
            return;

        var own = UserQuickReaction.Of(chat, sender.isVip)!;
        PositionMine.Children.Clear();
        PositionMine.Add(own);
        own.PopIn();
        bubbleUntil = Now + own.CooldownTime;
    }

    protected override void Update(float seconds)
    {
        PositionMine.Visible = Now < bubbleUntil && !view.IsViewing;

        if (PositionMine.Visible)
            PlaceBubble();

        if (!picker.Visible)
            return;

        var button = FromCanvas(ToggleQuickReaction.ToCanvas(new Vector2(ToggleQuickReaction.Size.X / 2, -16)));
        var size = HolderQuickReaction.Size;
        var foot = Corner is { } corner ? corner.To + new Vector2(0, 12) : button + new Vector2(size.X / 2, 0);

        HolderQuickReaction.Offset = Layer.Within(this, foot - size, size);
    }

    private void PlaceBubble()
    {
        // In an upright window the king has synergies and counters at his side; an emote is small enough to lie on himself.
        var (way, by) = Corner is not null ? (Crown, Anchor.Left)
            : PositionMine.Children is [EMojiReaction] ? (Head, Anchor.Center)
            : (Foot, Anchor.Left);

        if (view.Own.kingManager is { } kings && Canvas!.World.Display.PointOf(kings.posKingPlayer.Position + way) is { } point)
            PositionMine.Offset = Layer.Within(this, FromCanvas(point) - by.Of(PositionMine.Size), PositionMine.Size);
    }

    private void SetUp()
    {
        if (VNPlayersManager.PlayerMe is not { } me)
            return;

        AddGrid("GridEmoji", columns: Math.Clamp(me.Emotes.Count, 4, 6), me.Emotes.Select(id => EMojiReaction.Find(id, true, me.isVip)));
        AddGrid("GridQuickChat", columns: 3,
            QMConfigManager.Tables.configQuickChat.Records.Select(phrase => EQuickChatReaction.Find(phrase.Id, isMine: true, me.isVip)));
    }

    private void AddGrid(string name, int columns, IEnumerable<UserQuickReaction?> reactions)
    {
        var grid = new VNUIGrid { Name = name, Columns = columns, Gap = 12, Width = Length.Fill };
        HolderQuickReaction.Add(grid);

        foreach (var reaction in reactions.OfType<UserQuickReaction>())
        {
            (reaction.Enabled, reaction.Pressed) = (() => !IsCooldown, () => OnClickReaction(reaction));
            grid.Add(reaction);
        }
    }

    private void OnClickReaction(UserQuickReaction reaction)
    {
        reaction.SendMessageToServer(view.Own);
        ToggleHolderQuickReaction(false);
        quietUntil = Now + reaction.CooldownTime;
    }
}
