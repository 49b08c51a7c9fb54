using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Merge;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// Buying, selling and new cards. Screen, bots and the battle server's handlers all come this way: the seat checks a
// wish and posts its message, and the seat, the battle link and the screen each do their part on hearing it.
public partial class QMGameManager
{
    private readonly ShopCards cards;

    /// <inheritdoc cref="ShopCards.IsLocked"/>
    public bool isLockDrawChess { get => cards.IsLocked; set => cards.IsLocked = value; }

    /// <inheritdoc cref="ShopCards.Avoided"/>
    public bool[] IgnoredBuyingChessIds => cards.Avoided;

    /// <summary>The battle server has been asked for new cards. It has taken the old ones back, so nobody can buy them now.</summary>
    public bool IsAwaitingShop => UnansweredRerolls > 0;

    /// <inheritdoc cref="ShopCards.UnansweredRerolls"/>
    internal int UnansweredRerolls { get => cards.UnansweredRerolls; set => cards.UnansweredRerolls = value; }

    public int rerollGold => gamPhaseConfig.rerollGold;

    /// <summary>The player is at the other end of a link: his client has made the move already, and makes the merges.</summary>
    internal bool IsRemote => IsServer && !IsBot;

    /// <summary>
    /// Buys a card of the shop for a cell, a place of the bench, or without either the first free place. With a full bench
    /// it can still be bought if it completes a merge. A refusal changes nothing, and the player in front hears why.
    /// </summary>
    /// <param name="model">The figurine of the card, which becomes the piece; without one the piece is made.</param>
    /// <param name="netId">The number that the player's client has given to the piece.</param>
    public Purchase Buy(int pieceId, Cell? cell = null, PlacePutChess? place = null, AIController? model = null, int? netId = null)
    {
        if (isEndGame || IsAwaitingShop || !roundInfo.drawChesses.Contains(pieceId)
            || CharacterData.TryCreate(pieceId, star: 1) is not { } unit)
            return Purchase.NotInShop;

        if (!CanPay(unit.Cost))
            return Purchase.NotEnoughGold;

        var target = cell ?? BoardGeometryHexagon.EMPTY_GRID;
        bool isDropped = target != BoardGeometryHexagon.EMPTY_GRID || place is not null;
        var piece = model ?? CreatePiece(unit, GameTag.Player);

        if (netId is { } number && !TrySetNetId(piece.Object, number))
            return TurnDown(Purchase.CannotPut);

        if (isDropped && CanDropNewPiece(target, place))
        {
            int slot = target == BoardGeometryHexagon.EMPTY_GRID ? place!.IndexInPlaces : AIController.NotOnBench;
            Post(MessageType.OnBuyAndPutChessSuccess,
                new BuyAndPutChessInfo(piece.Object, pieceId, playerGold - unit.Cost, 0, slot, target));
            return Purchase.Bought;
        }

        bool isForMerge = chessBoard.IsFull && CanHold(piece);

        // On the battle server the spot may have been taken meanwhile. Then the piece goes to the bench.
        if (isDropped && !isForMerge && !IsRemote)
            return TurnDown(Purchase.CannotPut);

        if (chessBoard.IsFull && !isForMerge)
            return TurnDown(Purchase.BenchFull);

        // The battle server hears of the purchase before it hears where the piece went, or what it has become.
        var purchase = new BuyChessInfo(piece.Object, pieceId, playerGold - unit.Cost);
        Post(MessageType.OnClientBuyChessSuccess, purchase);
        Post(MessageType.OnBuyChessSuccess, purchase);

        if (isForMerge && !IsRemote && UpgradeCharacterController.PrevCheckUpgrade(piece))
            UpgradeCharacterController.RemoveAndSpawnCharacter(piece, delay: 0);

        return Purchase.Bought;

        Purchase TurnDown(Purchase why)
        {
            if (model is null)
                piece.Object.Destroy();

            Refuse(why == Purchase.BenchFull ? "UI_FULL_CHEST" : null);
            return why;
        }
    }

    /// <summary>Sells an own piece, unless it is needed in the fight or promised to a merge.</summary>
    public bool Sell(AIController piece)
    {
        if (!CanTouch(piece) && piece != HeldPiece)
            return false;

        new SellChessBeSelected(this).Execute(piece);
        return true;
    }

    /// <summary>Pays for a new shop. The cards of a client with a battle server come with the answer.</summary>
    public bool Reroll()
    {
        if (isEndGame || !CanPay(rerollGold))
            return false;

        isLockDrawChess = false;
        playerGold -= rerollGold;
        Play("SFX_Reroll");

        if (Role == SeatRole.Own)
        {
            UnansweredRerolls++;
            Post(MessageType.OnUserRequestReroll);
            return true;
        }

        RenewShop();
        UpdateIgnoreChess(roundInfo.drawChesses);
        return true;
    }

    /// <inheritdoc cref="ShopCards.Renew"/>
    public void RenewShop() => cards.Renew();

    /// <inheritdoc cref="ShopCards.Recall"/>
    internal void RecallCard(int id) => cards.Recall(id);

    public void UpdateIgnoreChess(int[]? drawn) => cards.Avoid(drawn);

    /// <summary>The units of which the player has three stars on the board: more copies are of no use to him.</summary>
    public int[] GetChessThreeStarIds() => [.. piecesManager.OwnOnBoard().Where(unit => unit.Home.Star == 3).Select(unit => unit.Home.Id)];

    private bool CanDropNewPiece(Cell cell, PlacePutChess? place) =>
        chessBoard.CanPutPieceFromOutSide(BoardGeometryHexagon.EMPTY_GRID, cell, place)
        && (cell == BoardGeometryHexagon.EMPTY_GRID || (IsBoardOpen && chessBoard.IsFreeGrid(cell)));

    // Only the client knows whether a merge will follow, so the battle server believes it, for one piece at a time.
    private bool CanHold(AIController piece) => HeldPiece is null && (IsRemote || UpgradeCharacterController.PrevCheckUpgrade(piece));

    private void OnBuyPieceSuccess(BuyChessInfo purchase)
    {
        Array.Clear(IgnoredBuyingChessIds);
        var piece = Receive(purchase.pieceGO, purchase.pieceId, purchase.star, purchase.newPlayerGold);

        if (chessBoard.FirstFreePlace is not { } place)
        {
            unplaced.Held = piece;
            return;
        }

        Post(MessageType.OnPutChessToPool, PutPieceInfo.OnBench(piece.Object, place));
        ShowArrival(piece, place.Transform.Position);
    }

    private void OnBuyAndPutChessSuccess(BuyAndPutChessInfo purchase)
    {
        var piece = Receive(purchase.pieceGO, purchase.pieceId, purchase.star, purchase.newPlayerGold);
        var place = chessBoard.FindPlaceWithIndex(purchase.indexSlot);
        chessBoard.OnPutChessDontCareAnythingElse(
            new PutPieceInfo(piece.Object, purchase.gridPoint, BoardGeometryHexagon.EMPTY_GRID, place));
        ShowArrival(piece, (place?.Transform ?? piece.Transform).Position);
    }

    /// <summary>Takes the gold and the card, and makes a piece of the player of what was bought.</summary>
    private AIController Receive(SceneObject bought, int pieceId, int star, int gold)
    {
        playerGold = gold;
        cards.Take(pieceId);
        var piece = bought.Get<AIController>() ?? bought.Add<AIController>();
        piece.IsOnMainGameUI = false;
        Adopt(piece, new CharacterData(pieceId, Math.Max(star, 1)), GameTag.Player);
        return piece;
    }

    private void ShowArrival(AIController piece, Vector3 at)
    {
        Screen?.AddNewAIStar(piece, delay: 0);

        // The piece sets out for the bench only when the message that was just posted is delivered.
        if (Shown is { } shown)
            piece.StartRoutine(Land());

        IEnumerator<Wait> Land()
        {
            yield return Wait.NextFrame;
            yield return Wait.Until(() => !PieceMover.Of(piece.Object).IsMoving);
            shown.ShowEffect(QM_POOL.BUY_CHESS_PIECE, at, seconds: 2);
        }
    }

    // Board, list and pool let go of the piece on hearing of its release. The seller destroys it.
    private void OnSellChessSucces(ChessInfo<AIController> sale)
    {
        var piece = sale.Chess;
        Screen?.RemoveAI(piece);
        playerGold += piece.Home.Cost;
        Post(MessageType.OnReleaseChessSucces, sale);
        Shown?.ShowEffect(QM_POOL.SELL_CHESS, piece.Transform.Position + Vector3.UnitY, seconds: 2);
        Play("SFX_Piece_Sell");
        RedHighlightExcessChessPiece();
        piecesManager.SaveChessPlayerOwned();
    }

    // A shop without an address is the player's own; bots and viewed boards beside his have nothing to do with it.
    private void OnReceiveRerollData(ChessPool.RerollData shop, Message message)
    {
        if (!(message.Recipient is null ? IsOwnBoard : message.Recipient == MessageFilter))
            return;

        roundInfo.drawChesses = shop.Pieces;

        if (shop.newGold >= 0)
            playerGold = shop.newGold;
    }
}
