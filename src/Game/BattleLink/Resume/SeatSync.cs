using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// Keeps the player's table equal to his seat on the server. He acts without waiting, so the two can part: a buy crosses a
/// new shop on the wire, a move is lost with the connection. So whenever a preparation begins, the link asks for the
/// seat's state, and where it differs the server is right.
/// <para>
/// An answer holds every action that was sent before its question and none after it. So it only counts when the player has
/// done nothing meanwhile; else the question is asked again.
/// </para>
/// </summary>
public sealed class SeatSync(QMBattleClient link)
{
    /// <summary>What was done so shortly before a phase changed here may have arrived after it had changed there.</summary>
    private const double SecondsOfDoubt = 3;

    /// <summary>So long after an action, news of the gold may still be from before it.</summary>
    private const double SecondsOfEcho = 1;

    private int? heldGold;
    private bool isWanted, wasRefused;
    private int actions;
    private int? actionsAtQuestion;
    private double actedAt = double.NegativeInfinity;

    // The last turn of the lock, with the cards that it was meant for.
    private (double At, int[] Cards)? lockTurn;

    /// <summary>The table was not what the seat is, and has been put right. Hears the first difference.</summary>
    public event Action<string>? Mended;

    /// <summary>Messages have been missed; nothing on the table can be trusted until the answer is there.</summary>
    public bool IsResuming { get; private set; }

    /// <summary>No question is open or about to be asked.</summary>
    public bool IsSettled => !isWanted;

    private double Now => link.World.Clock.Seconds;

    /// <summary>Has the whole table built anew, in whichever phase the match is.</summary>
    public void Resume() => IsResuming = isWanted = true;

    /// <summary>Has the table compared with the seat, which can be done between fights.</summary>
    public void Check() => isWanted = true;

    /// <summary>The same, and up to the moment when the fight begins: more may have been built on what the server has refused.</summary>
    internal void CheckAfterRefusal() => isWanted = wasRefused = true;

    /// <summary>Sends something that changes the seat.</summary>
    internal void Act(IVNUMessageSender action)
    {
        actions++;
        actedAt = Now;
        link.SendMessageToBattleServer(action);
    }

    /// <summary>It opens the lock on both ends, whenever it arrives.</summary>
    internal void Reroll()
    {
        lockTurn = null;
        Act(new C2S_Reroll());
    }

    internal void TurnLock()
    {
        lockTurn = QMGameManager.clientMeInstance is { IsAwaitingShop: false } player ? (Now, player.roundInfo.drawChesses) : null;
        Act(new C2S_LockDrawChess());
    }

    /// <summary>
    /// A new round opens the lock, and a turn that arrives just after that shuts it again. The round's cards give it away: they are
    /// new although the lock is shut here, or the old ones although it is open. One more turn leaves it open on both ends.
    /// </summary>
    internal void OpenLateLock(QMGameManager player, int[] cards)
    {
        if (lockTurn is var (at, old) && Now - at <= SecondsOfDoubt && cards.All(old.Contains) != player.isLockDrawChess)
            Act(new C2S_LockDrawChess());

        lockTurn = null;
    }

    /// <summary>
    /// Both ends trim and fill the board by themselves when the preparation ends. After a last-moment move the server has
    /// done so with other pieces. What the player sees is what he has chosen, so he says once more where everybody stands.
    /// </summary>
    internal void InsistOnFormation(QMGameManager player)
    {
        if (Now - actedAt > SecondsOfDoubt)
            return;

        var nowhere = BoardGeometryHexagon.EMPTY_GRID;

        // Every put swaps, so none undoes an earlier one.
        foreach (var (cell, piece) in player.piecesManager.chessPlayerOwnedOnBoard)
            Act(C2S_PutPieceToBoard.Of(piece.Object, new PutPieceInfo(piece.Object, cell, nowhere)));

        foreach (var place in player.chessBoard.PlacesPutChessIn)
        {
            if (place.Chess is { } piece)
                Act(C2S_SwapPieceToPool.Of(piece, new PutPieceInfo(piece, nowhere, nowhere, place)));
        }
    }

    /// <summary>
    /// The server tells the gold after each purchase and sale. Who trades quickly would see it jump back, and spend it twice or not
    /// at all; so a word that would change it waits until he pauses.
    /// </summary>
    internal void TakeGold(int gold)
    {
        heldGold = gold;
        ReleaseGold();
    }

    /// <summary>A newer message has brought the gold along.</summary>
    internal void DropGold() => heldGold = null;

    /// <summary>A question that was on its way has gone with the connection.</summary>
    internal void Forget() => (actionsAtQuestion, heldGold) = (null, null);

    internal void Update()
    {
        ReleaseGold();

        if (!isWanted || actionsAtQuestion is not null || link.HostBattleServer is null)
            return;

        actionsAtQuestion = actions;
        link.SendMessageToBattleServer(new C2S_ResumeGame(link.PlayerId));
    }

    internal void Take(ResumeUserDataPacket packet)
    {
        bool isCurrent = actionsAtQuestion == actions;
        actionsAtQuestion = null;

        if (!isCurrent || QMGameManager.clientMeInstance is not { } player)
            return;

        if (IsResuming)
        {
            link.World.Log.Info("Resume data received");
            IsResuming = isWanted = wasRefused = false;
            new QMResumeDataHandler(player).LoadDataPacket(packet);
            return;
        }

        bool isUrgent = wasRefused;
        isWanted = wasRefused = false;

        // The word on a purchase may be a frame behind the answer that counts it in.
        if (heldGold == packet.boardInfo?.gold)
            ReleaseGold(isCurrent: true);

        DropGold();

        var table = new QMResumeDataHandler(player);

        if ((isUrgent && player.IsReadyPhase ? table.MendBeforeFight(packet) : table.Mend(packet)) is { } difference)
        {
            link.World.Log.Warning($"The table differed from the seat: {difference}");
            Mended?.Invoke(difference);
        }
    }

    /// <param name="isCurrent">It is known that the server has heard all that the player did.</param>
    private void ReleaseGold(bool isCurrent = false)
    {
        if (heldGold is not { } gold || QMGameManager.clientMeInstance is not { } player)
            return;

        // In READY both ends have sold who is too many, and he may have been paid twice.
        bool isDue = gold == player.playerGold || (gold < player.playerGold && player.IsReadyPhase);

        if (isDue || Now - actedAt >= SecondsOfEcho || isCurrent)
            (player.playerGold, heldGold) = (gold, null);
    }
}
