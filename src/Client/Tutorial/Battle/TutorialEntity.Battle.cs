/*
 * Ties the running battle to the tutorial's steps. Subscribe hangs handlers for the player's seat
 * on the message bus, and these pass on what matters through RaiseEvent. Shops are dealt by
 * GetDrawChess, and a finished round leads, after a pause, to the next scripted tutorial or to the
 * victory event. Skipping takes the same way out, with the seat's round first set to the last.
 * Reset has to empty the listeners before Subscribe will attach to another seat.
 */
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Match;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

// The first battle as the tutorials hear it: its messages become events, its shops are dealt from a list, and its rounds follow
// each other by script.
public sealed partial class TutorialEntity
{
    private const float SecondsBetweenRounds = 2;
    private const int SecondsBeforeShopReminder = 3, SecondsLeftAtDragReminder = 15, FirstRoundToLevelUp = 3;

    /// <summary>
    /// Holds round numbers, not piece ids, so a new round counts as one without purchases although
    /// nothing is removed.
    /// </summary>
    private readonly HashSet<int> dictChessBuyInRound = [];
    /// <summary>
    /// The name is kept together with its player model, so that after a change of account the old
    /// name is not taken for the new player's.
    /// </summary>
    private (PlayerMeModel Player, string Name)? borrowed;

    /// <summary>The first shops; the later ones come from the pool.</summary>
    public static IReadOnlyList<int[]> ScriptedDraws { get; } = [[9, 9, 9, 24, 3], [9, 3, 9, 24, 3], [24, 24, 15, 9, 3]];

    /// <summary>None outside the tutorial's scene.</summary>
    public TutorialTable? Table { get => field.Exists() ? field : null; internal set; }

    public QMGameManager? QMGameManager => Table?.Seat;

    /// <summary>Which of the <see cref="ScriptedDraws"/> is next.</summary>
    public int indexReroll { get; set; }

    /// <summary>The player has bought a piece in this round while its countdown ran.</summary>
    public bool IsRoundBuyChess => QMGameManager is { } seat && dictChessBuyInRound.Contains(seat.round);

    /// <summary>What the player was called before the tutorial called him "You".</summary>
    public string OwnName => borrowed is var (player, name) && player == VNPlayersManager.PlayerMe
        ? name
        : VNPlayersManager.PlayerMe?.Nickname ?? "";

    /// <summary>
    /// Emptying the listeners is what allows Subscribe to attach again, and the index goes back to
    /// zero so that the next battle starts with the first scripted shop.
    /// </summary>
    public void Reset()
    {
        dictChessBuyInRound.Clear();
        Listeners.Clear();
        indexReroll = 0;
        Table?.isBlockClickCloseShop = false;
    }

    public void CallPlayerYou()
    {
        if (VNPlayersManager.PlayerMe is not { } me)
            return;

        // OwnName must be read before the nickname is replaced. On a repeated call for the same
        // player it returns the stored name, so the translated "You" does not become his own name.
        borrowed = (me, OwnName);
        me.Nickname = World.Terms.Translate("Tutorial/TUT_PLAYER_INDICATOR");
    }

    public int[] GetDrawChess()
    {
        World.Log.Info($"getting draw chess. index reroll = {indexReroll}");

        // Each call uses up one shop, whether a round or a reroll asks for it: indices 0, 1 and 2
        // deal the scripted lists, and from 3 on the pool is drawn from. A negative index gives an
        // empty shop and does not advance. The list is copied, so a caller that changes its cards
        // leaves the script intact.
        if (indexReroll < ScriptedDraws.Count)
            return indexReroll < 0 ? [] : [.. ScriptedDraws[indexReroll++]];

        return QMGameManager is { } seat ? TutorialTable.DrawFromPool(seat) : [];
    }

    /// <summary>Offers the way out. The game stands still until it is answered; closing the box means staying.</summary>
    public void AskToSkip()
    {
        SceneController.SetGameSpeed(0);

        World.Get<Prompts>().ShowMessage(new MessageItem
        {
            message = World.Terms.Translate("Tutorial/TUT_1020"),
            buttons = Buttons.StaySkip,
            closeAnswer = DialogResult.No,
            callback = answer =>
            {
                // Undone for both answers, and before the battle is brought to its end.
                SceneController.UnSetGameSpeed();

                if (answer == DialogResult.Yes)
                    WinBattle();

                return true;
            },
        });
    }

    public void Subscribe()
    {
        // Called again for each round that is laid out; listeners that are still attached make it
        // do nothing, or every event would be raised twice.
        if (!Listeners.IsEmpty || QMGameManager is not { } seat)
            return;

        string filter = seat.MessageFilter;

        Relay(MessageType.OnPutChessToBoard, EnumTutorialEvent.PutChessOnBoard, filter);
        Relay(MessageType.OnChessWithPool, EnumTutorialEvent.OnPutPiecePool, filter);
        Relay(MessageType.OnBuyExp, EnumTutorialEvent.OnBuyExp, filter);
        Relay(MessageType.OnLockDrawChess, EnumTutorialEvent.OnLock);
        Relay(MessageType.OnKingClicked, EnumTutorialEvent.OnClickKing);
        Relay(MessageType.OnClickTogglePickPiece, EnumTutorialEvent.OnClickTogglePickPiece);
        Hear(MessageType.OnBuyChessSuccess, purchase => OnBuy(seat, purchase), filter);
        Hear(MessageType.OnCooldown, tick => OnCooldown(seat, tick), filter);
        Hear(MessageType.OnReadyPhase, _ => Table!.ChooseOpponents(), filter);
        Hear(MessageType.OnFinishedRound, _ => OnFinishedRound(seat), filter);
        // Takes the whole message, because OnReroll tells the player's seat by the sender and not
        // by a filter.
        Listeners.Add(MessageType.OnReroll, (_, message) => OnReroll(seat, message));

        void Relay<T>(MessageType<T> type, EnumTutorialEvent eveType, string? to = null) => Hear(type, _ => RaiseEvent(eveType), to);

        // The seat of a later match has the same address.
        void Hear<T>(MessageType<T> type, Action<T> handler, string? to = null) => Listeners.Add(type, data =>
        {
            if (seat.Exists())
                handler(data);
        }, to);
    }

    private void WinBattle()
    {
        // Skipping has an effect only while a main step below the in-battle limit is playing.
        if (QMGameManager is not { } seat || PlayController.MainStep is null or >= TutorialConstant.TutorialIdMainStepInBattle)
            return;

        PlayController.SkipToVictory();
        UIController.SetTutBlocker(true);
        // Set before the round is finished, since OnFinishedRound and the delayed NextRound both
        // compare this number to choose the ending over another round.
        seat.round = TutorialConstant.LastRound;

        // A round that is already over cannot be finished again by a phase change, so its handler
        // is called directly.
        if (seat.IsFinishedRound)
            OnFinishedRound(seat);
        else
            seat.ChangeGamePhase(GamePhase.FINISHED_ROUND, BattleResult.WIN);
    }

    private void OnBuy(QMGameManager seat, BuyChessInfo purchase)
    {
        // Compares ids alone, so pieces of different stars count together.
        if (seat.OwnPieces.Count(piece => piece.Home.Id == purchase.pieceId) >= 3)
            RaiseEvent(EnumTutorialEvent.ThreePieceSame);

        RaiseEvent(EnumTutorialEvent.BuyChessSuccess);

        if (seat.isCooldown)
            dictChessBuyInRound.Add(seat.round);
    }

    private void OnReroll(QMGameManager seat, Message message)
    {
        if (message.Sender != seat)
            return;

        // The new cards are posted before the event, so a step that reacts to the reroll comes
        // after them.
        World.Bus.Post(this, MessageType.OnSendReRollData, new ChessPool.RerollData(GetDrawChess()));
        RaiseEvent(EnumTutorialEvent.OnReroll);
    }

    private void OnFinishedRound(QMGameManager seat)
    {
        if (seat.round == TutorialConstant.LastRound)
            Table!.ShowAllOthersOut();

        RaiseEvent(EnumTutorialEvent.FinishedRound);
        StartRoutine(Wait.Seconds(SecondsBetweenRounds).Then(NextRound));

        void NextRound()
        {
            // The round is read after the pause, not when it finished. The list of later rounds
            // starts at index 0, so the end of round 1 plays its first entry; past its end nothing
            // is played.
            if (seat.round == TutorialConstant.LastRound)
                RaiseEvent(EnumTutorialEvent.OnVictoryGoal);
            else if (TutorialConstant.LaterRounds.ElementAtOrDefault(seat.round - 1) is { } next)
                PlayController.PlayTutorial(next);
        }
    }

    // Most of these come with every tick; whoever waits for one takes it when he is ready.
    private static void OnCooldown(QMGameManager seat, CooldownData tick)
    {
        int left = tick.intCooldown;

        if (tick.gamePhase == GamePhase.READY && left <= seat.timeReady)
            RaiseEvent(EnumTutorialEvent.OnReadyPhase);

        if (tick.gamePhase != GamePhase.PREPARE)
            return;

        // An exact match, so only one value of the countdown fits: with 30 seconds to prepare, it
        // is 27.
        if (left == seat.timePrepare - SecondsBeforeShopReminder)
            RaiseEvent(EnumTutorialEvent.PurchaseChessReminder);

        // Needs all three: 15 seconds or fewer left, a count of places above zero, and fewer own
        // pieces on the board than the player's level allows.
        if (left <= SecondsLeftAtDragReminder && seat.chessBoard.CountPlacesPutChessIn > 0 &&
            seat.piecesManager.OwnOnBoard().Count < seat.playerLevel)
            RaiseEvent(EnumTutorialEvent.DragChessReminder);

        if (left < seat.timePrepare)
            RaiseEvent(EnumTutorialEvent.PrepareToShowUpgradeNote);

        // Only the full countdown qualifies, from round 3 on, and only if the gold covers the
        // price of experience; a player who can afford it later in the round is not prompted.
        if (left == seat.timePrepare && tick.round >= FirstRoundToLevelUp && seat.playerGold >= seat.expBundleCost)
            RaiseEvent(EnumTutorialEvent.StepLevelUp);
    }
}
