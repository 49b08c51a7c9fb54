using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.Wire.MessageFromBattleServer;

namespace Quellmark.Game.BattleLink;

// What the battle server tells its players as the match goes on.

/// <summary>For a player who comes late. It has the id of a preparation, and he reads it as one.</summary>
public sealed class S2C_BattleInitInfo(BattleInitInfoPacket packet) : RecordSender<BattleInitInfoPacket>(ChangedPreparePhase, packet);

public sealed class S2C_ChangePreparePhase(ChangePreparePhasePacket packet)
    : RecordSender<ChangePreparePhasePacket>(ChangedPreparePhase, packet);

public sealed class S2C_ChangeReadyPhase(ChangeReadyPhasePacket packet) : RecordSender<ChangeReadyPhasePacket>(ChangedReadyPhase, packet)
{
    /// <param name="atkingOpId">Who fights this player's board; empty when nobody does.</param>
    /// <param name="counter">Rounds won and not won against this opponent so far.</param>
    public S2C_ChangeReadyPhase(
        string opponentId, string atkingOpId, IReadOnlyList<PiecesInfo> pieces, (int Win, int Lose) counter,
        int kingLevel, int playerHP, IEnumerable<(int Id, int Star)> bench)
        : this(ChangeReadyPhasePacket.Of(opponentId, pieces, bench, playerHP, kingLevel, counter.Win, counter.Lose, atkingOpId))
    {
    }
}

public sealed class S2C_ChangeBattlePhase() : SignalSender(ChangedBattlePhase);

/// <summary>A fight has ended while others go on.</summary>
public sealed class S2C_RoundResult(BattleRoundResultPacket packet) : RecordSender<BattleRoundResultPacket>(RoundResult, packet);

/// <summary>The player's fight is over early: he may prepare the next one already.</summary>
public sealed class S2C_ChangeWaitingPhase(ChangeWaitingPhasePacket packet)
    : RecordSender<ChangeWaitingPhasePacket>(OnWattingPhase, packet);

/// <summary>All fights are over.</summary>
public sealed class S2C_FinishedRound(BattleRoundResultPacket packet) : RecordSender<BattleRoundResultPacket>(FinishedRound, packet);

public sealed class S2C_CooldownGamePhase(CooldownData packet) : RecordSender<CooldownData>(Cooldown, packet);

public sealed class S2C_EndBattle() : SignalSender(EndBattle);

public sealed class S2C_SyncResource(int playerGold) : VNUBaseMessageSender(OnSyncResource)
{
    public override void Write(ByteWriter writer) => writer.Put(playerGold);
}

public sealed class S2C_MessageChat(DataMessagesChatPacket packet) : RecordSender<DataMessagesChatPacket>(OnSendMessageFromServer, packet);

public sealed class S2C_ReplayBattleData(ReplayActionData packet) : RecordSender<ReplayActionData>(ReplayAction, packet);
