namespace Quellmark.Game.Match;

/// <summary>The cards that are on offer to a seat: which of them stay, which are taken, and which are not to come again soon.</summary>
internal sealed class ShopCards(QMGameManager seat)
{
    // Those of the shop before the present one.
    private int[] last = [];

    /// <summary>The next round keeps the cards. That, or a reroll, opens the lock again.</summary>
    public bool IsLocked { get; set; }

    /// <summary>By unit id: what the player has been shown since he last bought for the bench. New shops avoid it.</summary>
    public bool[] Avoided { get; } = new bool[ChessPool.UnitIds];

    /// <summary>Every press counts: on a slow line several may be on their way.</summary>
    public int UnansweredRerolls { get; set => field = Math.Max(value, 0); }

    private int[] OnOffer { get => seat.roundInfo.drawChesses; set => seat.roundInfo.drawChesses = value; }

    /// <summary>Gives the cards that are left back to the pool and draws new ones. A locked shop stays, this once.</summary>
    public void Renew()
    {
        if (IsLocked)
        {
            IsLocked = false;
        }
        else if (seat.IsOfflineMode)
        {
            seat.Post(MessageType.OnRequestPlayerGiveBackChess);
        }
        else
        {
            Avoid(last = OnOffer);
            OnOffer = seat.PoolData.DrawChessPieces(
                seat.playerLevel, ChessPool.ShopSize, OnOffer, seat.GetSSRInfo(), Avoided, seat.GetChessThreeStarIds());
        }
    }

    public void Avoid(int[]? drawn) => ChessPool.Avoiding(Avoided, drawn);

    public void Take(int id) => OnOffer = Without(id, OnOffer);

    /// <summary>
    /// For a purchase that was made in time but arrives after the shop has been renewed: puts the old card back into the shop, if the
    /// pool still has a copy.
    /// </summary>
    public void Recall(int id)
    {
        if (OnOffer.Contains(id) || !last.Contains(id) || !seat.PoolData.TryTake(id))
            return;

        last = Without(id, last);
        OnOffer = [.. OnOffer, id];
    }

    private static int[] Without(int id, int[] cards) =>
        Array.IndexOf(cards, id) is >= 0 and int card ? [.. cards[..card], .. cards[(card + 1)..]] : cards;
}
