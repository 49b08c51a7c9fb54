using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>The panel that tells of the king, or of the piece that was tapped last.</summary>
public sealed class BotInfoController : Element
{
    /// <summary>Its place is so much higher while it tells of a card, of which there is more to say.</summary>
    public const float MoreForCard = 240;

    private readonly Viewpoint view;
    private readonly SellChess sell;
    private readonly Element content = new() { Name = "Contents", Width = Length.Fill, Box = HudLook.Panel, Padding = 22 };
    private readonly SignButton close;
    private bool isUnfolded;

    // What the pointer rests on is shown for so long, and then this again.
    private Func<bool>? isGlancing;
    private (BaseCharacter? Unit, bool IsUnfolded) before;
    private BaseCharacter? card;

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

        // Where it lies over something else, that is the far half or the cards, and each phase needs the one that the last could spare.
        Listen(MessageType.OnReadyPhase, _ => MakeWay(), view.Own.MessageFilter);
        Listen(MessageType.OnWattingPhaseClient, _ => MakeWay(), view.Own.MessageFilter);
        Listen(MessageType.OnPreparePhase, _ => MakeWay(), view.Own.MessageFilter);
    }

    public KingInfo kingInfo { get; }

    public ChessInfo chessInfo { get; }

    public bool IsOpen { get; set; }

    /// <summary>It lies over something else, and is only there from a tap on a king or a piece until one beside them.</summary>
    public bool Folds { get; set; }

    /// <summary>It hangs over the board, and takes no more of it than it needs.</summary>
    public bool IsAfloat { get; set; }

    /// <summary>It stands on the lower edge of its place while it is afloat.</summary>
    public bool HangsLow { get; set; }

    /// <summary>It is afloat over the opponent's half, and shown at the moment.</summary>
    public bool HangsOverBoard => IsAfloat && !HangsLow && content.Visible && Alpha > 0;

    /// <summary>The panel's upper and lower edge on the canvas.</summary>
    public float Head => content.ToCanvas(Vector2.Zero).Y;

    /// <inheritdoc cref="Head"/>
    public float Foot => content.ToCanvas(content.Size).Y;

    /// <summary>It tells of a piece that is still on its card.</summary>
    public bool IsAboutCard => ShowChessInfo && chessInfo.IsOfCard;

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

    /// <summary>Tells of a piece without a tap on it, also of one that is still on its card.</summary>
    /// <param name="whileSo">Until it says no, nothing can be pressed in the panel; without it, the panel stays open.</param>
    public void Read(AIController piece, Func<bool>? whileSo = null)
    {
        // Who trembles on a piece that he has tapped reads of it already.
        if (ShowChessInfoCustomAction is not null || isGlancing is null && isUnfolded && ShowChessInfo && chessInfo.curData == piece.Character)
            return;

        // On the way to what the panel says of this one, he must not meet the button that sells the piece of before.
        chessInfo.IsForSale = false;
        var shown = isGlancing is null ? (ShowChessInfo ? chessInfo.curData : null, isUnfolded) : before;
        Show(piece.Character, unfolds: true);
        (before, isGlancing) = (shown, whileSo);
    }

    protected override void Update(float seconds)
    {
        if (isGlancing?.Invoke() == false)
            Show(before.Unit.Exists() ? before.Unit : null, before.IsUnfolded);

        // He has bought what he has read of, and goes on to the other cards: in a fight it would now lie over them.
        if (chessInfo.Visible && (!chessInfo.IsAlive || Folds && !IsAboutCard && chessInfo.curData == card))
            Fold();

        card = IsAboutCard ? chessInfo.curData : null;
        kingInfo.IsOpen = chessInfo.IsOpen = IsOpen;
        Align = IsAfloat && !HangsLow ? Anchor.Top : Anchor.Bottom;
        content.Height = IsOpen || IsAfloat ? Length.Fit : IsAboutCard ? Length.AtLeast(Size.Y - MoreForCard) : Length.Fill;
        (content.Visible, content.IgnoresPointer) = (isUnfolded || !Folds, isGlancing is not null);
        close.Visible = isGlancing is null && (Folds || ShowChessInfo);
    }

    private void MakeWay()
    {
        if (!Folds)
            return;

        before = default;

        if (!isUnfolded || isGlancing is not null)
            return;

        UIManager.Instance.tooltipPopup.HidePopup();
        Fold();
    }

    private void OnChessUnBeClicked(ChessUnBeSelected tap)
    {
        if (ShowChessInfoCustomAction is { } instead)
            instead();
        else if (!tap.isDraging && tap.Chess.Exists())
        {
            chessInfo.IsForSale = true;
            Show(tap.Chess.Get<BaseCharacter>(), unfolds: true);
        }
    }

    private void Show(BaseCharacter? unit, bool unfolds)
    {
        isGlancing = null;

        if (unit is not null)
            chessInfo.Init(unit);

        if (Folds && unfolds && !isUnfolded)
            content.SlideIn(new Vector2(0, 80));

        isUnfolded = unfolds;
        ShowChessInfo = unit is not null;
    }
}
