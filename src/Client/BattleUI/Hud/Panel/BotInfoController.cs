using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>The panel that tells of the king, or of the piece that was tapped last.</summary>
public sealed class BotInfoController : Element
{
    private readonly Viewpoint view;
    private readonly SellChess sell;
    private readonly Element content = new() { Name = "Contents", Width = Length.Fill, Box = HudLook.Panel, Padding = 22 };
    private readonly SignButton close;
    private bool isUnfolded;

    public BotInfoController(Viewpoint view, SellChess sell)
    {
        (this.view, this.sell) = (view, sell);
        Name = "BotInfo";
        content.Align = Anchor.Left;
        content.Add(kingInfo = new KingInfo(view));
        content.Add(chessInfo = new ChessInfo(view, sell) { Visible = false });
        content.Add(close = new SignButton(Signs.Close, Theme.Quiet, 64)
        {
            Name = "CloseInfo", At = Anchor.TopRight, Offset = new(22, -50), Pressed = Fold, Habits = { new ActionBackUI() },
        });
        Add(content);

        Listen(MessageType.OnChessUnBeClicked, OnChessUnBeClicked);
        Listen(MessageType.OnKingClicked, _ => Show(null, unfolds: !isUnfolded || chessInfo.Visible));
        Listen(MessageType.OnUserClickOnSpace, _ => Fold());

        foreach (string end in (string[])[MessageType.OnReleaseChessSucces, MessageType.OnUpgradedPiece, MessageType.OnChessDied])
            Listen(end, OnPieceGone);
    }

    public KingInfo kingInfo { get; }

    public ChessInfo chessInfo { get; }

    public bool IsOpen { get; set; }

    /// <summary>It lies over something else, and is only there from a tap on a king or a piece until one beside them.</summary>
    public bool Folds { get; set; }

    /// <summary>It hangs over the board, and takes no more of it than it needs.</summary>
    public bool IsAfloat { get; set; }

    /// <summary>While there is one, it is called in place of opening a piece's details, and nothing is sold by dragging.</summary>
    public Action? ShowChessInfoCustomAction
    {
        get;
        set => (field, sell.IsOffered) = (value, value is null);
    }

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

    public void Fold() => Show(null, unfolds: false);

    protected override void Update(float seconds)
    {
        if (chessInfo.Visible && !chessInfo.curData.Exists())
            Fold();

        kingInfo.IsOpen = chessInfo.IsOpen = IsOpen;
        (Align, content.Height) = (IsAfloat ? Anchor.Top : Anchor.Bottom, IsOpen || IsAfloat ? Length.Fit : Length.Fill);
        (content.Visible, close.Visible) = (isUnfolded || !Folds, Folds);
    }

    private void OnChessUnBeClicked(Message message)
    {
        if (ShowChessInfoCustomAction is { } instead)
            instead();
        else if (message.Data is ChessUnBeSelected { isDraging: false } tap && tap.Chess.Exists())
            Show(tap.Chess.Get<BaseCharacter>(), unfolds: true);
    }

    // Boards that nobody sees have their deaths and sales, too.
    private void OnPieceGone(Message message)
    {
        if (message.Recipient == view.Own.MessageFilter || message.Recipient == view.Shown.MessageFilter)
            Fold();
    }

    private void Show(BaseCharacter? unit, bool unfolds)
    {
        if (unit is not null)
            chessInfo.Init(unit);

        if (Folds && unfolds && !isUnfolded)
            content.SlideIn(new Vector2(0, 80));

        isUnfolded = unfolds;
        ShowChessInfo = unit is not null;
    }
}
