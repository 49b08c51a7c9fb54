/*
 * Turns what the match posts on the bus into messages for the players' seats. ListenForRelays
 * registers the handlers once, when the host is created, and from then on the match drives them: a
 * phase change or cooldown tick arrives, the handler reads the current state of each seat's game
 * manager, and the seat sends it through the host. Most phase news goes to the seats in Playing,
 * results to whoever has health left, chat and the end of the match to all seats. Phase changes
 * and running cooldowns also arm the connector's idle watchdog, and the end of the match schedules
 * the last report and the shutdown.
 */
using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// What the players are told as the match goes on. Values are read when the message leaves, so they are never stale.
public partial class QMBattleServer
{
    // Time for the players to claim their rewards, and to look at the last statistics.
    private const float SecondsUntilGameServerHears = 10;
    private const float SecondsUntilQuit = 20;

    /// <summary>The seats that are still in the match and have somebody who listens.</summary>
    private IEnumerable<(UserBattleDataBundle Seat, QMGameManager Player)> Playing =>
        from seat in listUsers.Values
        where seat is { endPoint: not null, gameManager.isEndGame: false }
        /// <summary>
        /// The pattern above fails on a null gameManager, so the ! holds. The query runs anew on
        /// each enumeration, and a seat whose link is lost stays in it, because its endPoint
        /// outlasts the connection.
        /// </summary>
        select (seat, seat.gameManager!);

    private void ListenForRelays()
    {
        ListenForPhase(MessageType.OnPreparePhase, OnPreparePhase);
        // The pairing is read when the phase message arrives, not at registration, so it must be
        // set by then.
        ListenForPhase(MessageType.OnReadyPhase, () => OnReadyPhase(match.Pairing!));
        ListenForPhase(MessageType.OnBattlePhase, () => SendToPlaying(new S2C_ChangeBattlePhase()));
        ListenForPhase(MessageType.OnFinishedRound, () => SendResults(new S2C_FinishedRound(match.RoundResult())));
        ListenForPhase(MessageType.OnEndBattle, OnEndBattle);

        Listen(MessageType.OnRoundResult, _ => SendResults(new S2C_RoundResult(match.RoundResult())));
        Listen(MessageType.OnCooldown, OnCooldown);
        Listen(MessageType.OnWattingPhaseServer, player => OnWaitingPhase(SeatOf(player)));
        Listen(MessageType.ServerSendChatToClient, OnChat);
        // Handlers that take a seat run only if the message's sender has one; other senders are
        // passed over.
        Listen(MessageType.OnChangeGold, (seat, _) => seat.Send(new S2C_SyncResource(seat.gameManager!.playerGold)));
        Listen(MessageType.OnUserRerollSuccess, (seat, _) => OnUserRerollSuccess(seat, seat.gameManager!));
        Listen(MessageType.OnEndBattleForUser, (seat, _) => seat.Send(new S2C_EndBattle()));
        Listen(MessageType.OnReplayAction, (seat, action) => seat.Send(new S2C_ReplayBattleData(action)));
    }

    private void ListenForPhase<T>(MessageType<T> type, Action relay) => Listen(type, _ =>
    {
        connector.timeIdleTimeout.Arm(World.Clock);
        relay();
    });

    /// <summary>
    /// A tick at 0 is still passed on but does not arm the watchdog, so a match stuck there can
    /// still count as idle.
    /// </summary>
    private void OnCooldown(CooldownData tick)
    {
        // A long phase is not an idle one.
        if (tick.intCooldown > 0)
            connector.timeIdleTimeout.Arm(World.Clock);

        SendToPlaying(new S2C_CooldownGamePhase(tick));
    }

    private void SendToPlaying(IVNUMessageSender message)
    {
        foreach (var (seat, _) in Playing)
            seat.Send(message);
    }

    /// <summary>The winner's match has ended by the time that the last results leave; he still has to hear that he is first.</summary>
    private void SendResults(IVNUMessageSender results)
    {
        foreach (var seat in listUsers.Values)
        {
            // Health decides here instead of isEndGame, which would leave the winner out. Seats
            // without a game manager fail the pattern too.
            if (seat.gameManager is { playerHP: > 0 })
                seat.Send(results);
        }

        matchLog.UpdateChessOfRealDiedPlayers();
    }

    private void OnPreparePhase()
    {
        foreach (var (seat, player) in Playing)
        {
            seat.Send(new S2C_ChangePreparePhase(new ChangePreparePhasePacket
            {
                round = player.round,
                playerGold = player.playerGold,
                playerLevel = player.playerLevel,
                playerExp = player.playerExp,
                playerHP = player.playerHP,
                listDrawChess = player.roundInfo.drawChesses,
            }));
        }
    }

    private void OnReadyPhase(Pairing pairing)
    {
        foreach (var (seat, player) in Playing)
        {
            // A player without a pairing is told nothing about this phase.
            if (pairing.Of(player) is not var (_, opponent, pieces))
                continue;

            // Whoever fights a seat that fails hears of his fight all the same.
            List<(int Id, int Star)> bench = [];
            // The bench stays empty if reading the opponent's pool fails, and the message below
            // still leaves.
            QMServerGameManager.Each([opponent], other => bench = other.chessBoard.ListPieceOnPool());

            seat.Send(new S2C_ChangeReadyPhase(
                opponent.MessageFilter, pairing.AttackerOf(player)?.MessageFilter ?? "", pieces,
                match.cachingResult.Between(seat.PlayerId, opponent.MessageFilter), opponent.playerLevel, opponent.playerHP, bench));
        }

        // Taken once per ready phase, after the loop; OnUserViewStatistic answers from these logs
        // by round.
        matchLog.SnapshotCurrentRoundLog();
    }

    /// <summary>
    /// Concerns a single player, so a missing seat or a finished match simply ends it.
    /// </summary>
    private static void OnWaitingPhase(UserBattleDataBundle? seat)
    {
        if (seat?.gameManager is not { isEndGame: false } player)
            return;

        seat.Send(new S2C_ChangeWaitingPhase(new ChangeWaitingPhasePacket
        {
            playerGold = player.playerGold,
            playerLevel = player.playerLevel,
            playerExp = player.playerExp,
            playerHP = player.playerHP,
            listDrawChess = player.roundInfo.drawChesses,
        }));
    }

    private static void OnUserRerollSuccess(UserBattleDataBundle seat, QMGameManager player) =>
        seat.Send(new S2C_NewDrawChess(new RerollDataPacket { drawChesses = player.roundInfo.drawChesses, newGold = player.playerGold }));

    private void OnChat(DataMessageChat line) => SendMessageToAll(new S2C_MessageChat(line.ToPacket()));

    /// <summary>
    /// Both delays count from now: the game server's report is due after 10 seconds and the quit
    /// after 20, which leaves 10 seconds for the report to go out, or to be repeated by
    /// RepeatReports if the link comes back.
    /// </summary>
    private void OnEndBattle()
    {
        World.Log.Info("Quitting after the end of the match");
        SendMessageToAll(new S2C_EndBattle());
        World.Bus.Post(this, MessageType.OnEndBattleToAPI, delay: SecondsUntilGameServerHears);
        connector.InvokeQuitAppDelay(SecondsUntilQuit);
        matchLog.UpdateMatchStatusEnd();
    }
}
