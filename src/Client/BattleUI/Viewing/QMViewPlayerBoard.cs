using System.Numerics;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Shows other players' boards, on a second seat beside the own one. That seat is laid from what the battle server says when it
/// is asked, and it is asked again whenever the round moves on. Its fights are fought here once more, for the eye alone: they
/// follow those of the battle server, look by look, until the result that counts ends them.
/// </summary>
public sealed partial class QMViewPlayerBoard(MainGameUI screen) : Component
{
    private const string Address = MessageType.BotBoardQMGameManager, Link = QMNetConst.MESSAGE_BATTLE_CLIENT_FILTER;
    private const float ShotSpeed = 25, SecondsAtFallenKing = 2, SecondsAfterFight = 4, SecondsBetweenLooks = 0.5f;

    // An answer does not say whose board it is, but answers come in order: those to one connection, that is.
    private readonly Queue<Question> asked = [];
    private PlayerBoardInfoPacket packetPlayerBoardInfo = new();
    private BattleRoundResultPacket? resultsOfRound;
    private BattleResult result = BattleResult.NONE;
    private bool isResultShown;
    private Routine? afterResult;

    /// <summary>The player whose board was wanted last; empty when that is the own one.</summary>
    public string playfabIdPlayerToView { get; private set; } = "";

    public bool isMoveToBotBoard => screen.View.IsViewing;

    private QMGameManager Own => screen.gameManager;

    // Many matches go by without a look at another board.
    private QMGameManager botGameManager => field ??= Seats.Build(World, Address, SeatRole.Viewed);

    private bool IsStaying => isMoveToBotBoard && playfabIdPlayerToView == screen.View.ViewedId;

    /// <summary>Leads to a player's board, or home.</summary>
    public void View(string playerId)
    {
        if (playerId == Own.PlayerId)
            GoToMyBoard();
        else if (playerId != playfabIdPlayerToView || !isMoveToBotBoard)
            Request(playerId);
    }

    protected override void Created()
    {
        screen.View.ViewBoard = View;
        screen.Listen(MessageType.OnUserViewPlayerBoard, OnUserViewPlayerBoard, Link);
        screen.Listen(MessageType.OnUserResumeGame, _ => Refresh());
        screen.Listen(MessageType.OnBattlePhase, _ => resultsOfRound = null, Own.MessageFilter);
        screen.Listen(MessageType.OnRoundResult, round => resultsOfRound = round, Own.MessageFilter);
        Follow(MessageType.OnPreparePhase, _ => Refresh());
        Follow(MessageType.OnCooldown, OnCooldown);
        Follow(MessageType.OnBattlePhase, _ => OnBattlePhase());
        Follow(MessageType.OnWattingPhaseClient, _ => Look());
        Follow(MessageType.OnRoundResult, OnRoundResult);
        StartRoutine(FollowFights());

        void Follow<T>(MessageType<T> type, Action<T> handler) => screen.Listen(type, data =>
        {
            if (IsStaying)
                handler(data);
        }, Own.MessageFilter);
    }

    /// <param name="isLook">The answer is for a fight that goes on. Once that has ended here, its end stays to be seen.</param>
    private void Request(string playerId, bool isLook = false)
    {
        if (QMBattleClient.Instance?.HostBattleServer is not { } link)
            return;

        playfabIdPlayerToView = playerId;
        asked.Enqueue(new Question(playerId, link, isLook));
        World.Bus.Post(this, MessageType.OnUserRequestViewPlayerBoard, playerId, Link);
    }

    private void Refresh()
    {
        if (IsStaying)
            Request(playfabIdPlayerToView);
    }

    private void Look()
    {
        if (IsStaying)
            Request(playfabIdPlayerToView, isLook: true);
    }

    private IEnumerator<Wait> FollowFights()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);

            if (IsStaying && !Clouds.IsClosed && asked.Count == 0 && botGameManager.IsFighting)
                Look();
        }
    }

    private void OnUserViewPlayerBoard(PlayerBoardInfoPacket board)
    {
        while (asked.TryPeek(out var lost) && lost.Link != QMBattleClient.Instance?.HostBattleServer)
            asked.Dequeue();

        if (asked.TryDequeue(out var question) && question.PlayerId == playfabIdPlayerToView)
            GoToBoard(question, board);
    }

    private void LoadOtherPlayerBoard(Question question, PlayerBoardInfoPacket board, Vector3 position)
    {
        string playerId = question.PlayerId;
        var (seat, owner) = (botGameManager, VNPlayersManager.Instance.GetPlayerModelByID(playerId)!);
        var table = new QMResumeDataHandler(seat);

        if (playerId == screen.View.ViewedId && table.FollowFight(board))
        {
            if (result != BattleResult.NONE)
                table.EndFight(result);

            return;
        }

        if (question.IsLook && seat.currBattleResult != BattleResult.NONE)
            return;

        var king = QMConfigManager.Tables.configKing.GetConfigById(owner.KingIdEquipped);
        bool isUndecided = Own.IsBattlePhase && board.hp > 0 && !HasResult(playerId);
        StopRoutine(afterResult);
        result = BattleResult.NONE;

        seat.kingManager!.LoadModelKingPlayer(king?.id ?? seat.defaultKingPlayerId, owner.EquippedKingStar);
        table.LoadOtherPlayerBoard(packetPlayerBoardInfo = board, Own.gamePhase, isUndecided, position);
        seat.Get<ArenaManager>()!.LoadModelMapPlayer(owner.ArenaIdEquipped);
        isResultShown = !seat.IsBoardBusy;

        screen.View.ViewedId = playerId;
        screen.ShowSeat(seat);

        // His fight may have ended before the visitor was here to hear of it.
        if (IsStaying && seat.IsFighting && resultsOfRound is { } round)
            OnRoundResult(round);
    }

    private bool HasResult(string playerId) => resultsOfRound is { userPFIDs: { } players, battleResult: { } results }
        && players.Zip(results).Any(seat => seat.First == playerId && seat.Second != BattleResult.NONE);

    // By the first tick the battle server has let the opponents in.
    private void OnCooldown(CooldownData tick)
    {
        if (tick.gamePhase == GamePhase.READY && tick.intCooldown == Own.timeReady - 1)
            Refresh();
    }

    private void OnBattlePhase()
    {
        if (botGameManager.IsReadyPhase)
            World.Bus.Post(this, MessageType.OnBattlePhase, Address);
        else
            Refresh();
    }

    private void OnRoundResult(BattleRoundResultPacket round)
    {
        if (round is not { userPFIDs: { } players, kingHPs: { } kings, battleResult: { } results })
            return;

        int index = Array.IndexOf(players, playfabIdPlayerToView);

        if ((uint)index >= Math.Min(kings.Length, results.Length) || results[index] == BattleResult.NONE)
            return;

        int damage = botGameManager.playerHP - kings[index];

        if (isResultShown && damage < 1)
            return;

        (isResultShown, botGameManager.playerHP, result) = (true, kings[index], results[index]);

        // One more look says who is left. As long as the clouds are closed, the board has only just been laid from one.
        if (botGameManager.IsFighting && Clouds.IsClosed)
            new QMResumeDataHandler(botGameManager).EndFight(result);
        else if (botGameManager.IsFighting)
            Look();

        if (damage >= 1 && botGameManager.IsOpponentSpawned)
            botGameManager.kingManager!.DoShootToPlayerKing(damage, ShotSpeed);

        StopRoutine(afterResult);
        afterResult = StartRoutine(
            kings[index] < 1 ? Wait.Seconds(SecondsAtFallenKing).Then(GoToMyBoard) : Wait.Seconds(SecondsAfterFight).Then(Refresh));
    }

    private readonly record struct Question(string PlayerId, Peer Link, bool IsLook);
}
