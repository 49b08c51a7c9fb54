using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The panel that tells of the king, or of the piece that was tapped last. While a piece is dragged it makes way for the zone
/// in which pieces are sold.
/// </summary>
public sealed class BotInfoController : Element
{
    private const float sellShowingTime = 0.2f, Slide = 90;

    private readonly Viewpoint view;
    private readonly Element content = new() { Name = "Contents", Width = Length.Fill, Box = HudLook.Panel, Padding = 22 };
    private float sellShown;
    private bool isSelling, isUnfolded;

    public BotInfoController(Viewpoint view)
    {
        this.view = view;
        Name = "BotInfo";
        Width = Length.Fill;
        Align = Anchor.Bottom;
        content.Add(kingInfo = new KingInfo(view));
        content.Add(chessInfo = new ChessInfo(view) { Visible = false });
        Add(content);
        Add(sell = new SellZone { Visible = false });

        Listen(MessageType.OnChessBeClicked, message => sell.Piece = (message.Data as ChessBeSelected)?.Target.Get<AIController>());
        Listen(MessageType.OnChessDrag, _ => ToggleSell(!view.IsViewing));
        Listen(MessageType.OnChessUnBeClicked, OnChessUnBeClicked);
        Listen(MessageType.OnKingClicked, _ => Show(null, unfolds: !isUnfolded || chessInfo.Visible));

        foreach (string end in (string[])[MessageType.OnReleaseChessSucces, MessageType.OnUpgradedPiece, MessageType.OnChessDied])
            Listen(end, OnPieceGone);

        Listen(MessageType.OnUserClickOnSpace, _ => Show(null, unfolds: false));
    }

    public KingInfo kingInfo { get; }

    public ChessInfo chessInfo { get; }

    public SellZone sell { get; }

    public bool IsOpen { get; set; }

    /// <summary>It shares its place with something else, and is only there from a tap on a king or a piece until one beside them.</summary>
    public bool Folds { get; set; }

    /// <summary>While there is one, it is called in place of every slide and of the opening of a piece's details.</summary>
    public Action? ShowChessInfoCustomAction { get; set; }

    /// <summary>The piece's details, or else the king.</summary>
    public bool ShowChessInfo
    {
        get => chessInfo.Visible;
        set
        {
            (chessInfo.Visible, kingInfo.Visible) = (value, !value);
            view.Own.World.Bus.Post(this, MessageType.OnChessInfoChange);
        }
    }

    public void ToggleSell(bool isOn)
    {
        if (ShowChessInfoCustomAction is { } instead)
            instead();
        else
            isSelling = isOn;
    }

    protected override void Update(float seconds)
    {
        if (chessInfo.Visible && !chessInfo.curData.Exists())
            Show(null, unfolds: false);

        // A piece may go while it is held: by a merge, or when the table is laid anew.
        isSelling &= sell.Piece.Exists();
        kingInfo.IsOpen = chessInfo.IsOpen = IsOpen;
        content.Height = Length.AtLeast(IsOpen ? 0 : 300);
        sellShown = Math.Clamp(sellShown + (isSelling ? seconds : -seconds) / sellShowingTime, 0, 1);

        float eased = Ease.InOutQuad(sellShown);
        (sell.Visible, sell.Alpha, sell.Offset) = (sellShown > 0, eased, new Vector2(0, Slide * (1 - eased)));
        (content.Visible, content.Alpha, content.Offset) = (isUnfolded || !Folds, 1 - eased, new Vector2(0, Slide * eased));
    }

    private void OnChessUnBeClicked(Message message)
    {
        ToggleSell(false);

        if (ShowChessInfoCustomAction is null && message.Data is ChessUnBeSelected { isDraging: false } tap
            && tap.Chess.Exists() && tap.Chess.Get<AIController>() is { } piece)
            Show(piece.Character, unfolds: true);
    }

    // Boards that nobody sees have their deaths and sales, too.
    private void OnPieceGone(Message message)
    {
        if (message.Recipient == view.Own.MessageFilter || message.Recipient == view.Shown.MessageFilter)
            Show(null, unfolds: false);
    }

    private void Show(BaseCharacter? unit, bool unfolds)
    {
        if (unit is not null)
            chessInfo.Init(unit);

        if (Folds && unfolds && !isUnfolded)
            content.Animate(sellShowingTime, t => content.Scale = new Vector2(0.8f + 0.2f * t)).Ease(Ease.OutBack);

        isUnfolded = unfolds;
        ShowChessInfo = unit is not null;
    }
}
