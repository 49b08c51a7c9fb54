using Quellmark.Game.Account;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Engine.MessageBus;

namespace Quellmark.Game.BattleLink;

// The server moves the phases; the player's game manager follows. New gold and cards are taken over before this frame's input, or the
// player's next action would still be made with the old ones.

/// <summary>Reads the longer record of a latecomer; that of an ordinary preparation is the same without the phase.</summary>
public sealed class M2CChangedPreparePhase : RecordReceiver<BattleInitInfoPacket>
{
    public override void Process()
    {
        TellPlayer(MessageType.OnPreparePhase, new RoundGameInfo
        {
            isFromServer = true,
            round = packet.round,
            playerGold = Sync.Gold(packet.playerGold),
            playerLevel = packet.playerLevel,
            playerExp = Sync.Exp(packet.playerExp),
            playerHP = packet.playerHP,
            drawChesses = Sync.Cards(packet.listDrawChess),
        });

        // After a waiting phase the cards lie there already.
        if (!Player.HadWaitingPhaseRoundBefore(packet.round))
            ShowShop(packet.listDrawChess);

        if (packet.gamePhase > GamePhase.PREPARE)
            Sync.Resume();
    }
}

public sealed class M2CChangedReadyPhase : RecordReceiver<ChangeReadyPhasePacket>
{
    public override void Process()
    {
        if (!string.IsNullOrEmpty(packet.atkingOpId))
            TellPlayer(MessageType.OnAttackingOpponent, packet.atkingOpId, NextUpdate);

        TellPlayer(MessageType.OnReadyPhase, packet);
    }
}

public sealed class M2CChangedBattlePhase : ServerMessageReceiver
{
    public override void Process() => TellPlayer(MessageType.OnBattlePhase);
}

public sealed class M2CRoundResult : RecordReceiver<BattleRoundResultPacket>
{
    public override void Process()
    {
        TellPlayer(MessageType.OnRoundResult, packet, NextUpdate);
        QMDataManager.cacheRoundResult = packet;
    }
}

public sealed class M2C_OnWattingPhase : RecordReceiver<ChangeWaitingPhasePacket>
{
    public override void Process()
    {
        TellPlayer(MessageType.OnWattingPhaseClient, new RoundGameInfo
        {
            isFromServer = true,
            playerGold = Sync.Gold(packet.playerGold),
            playerLevel = packet.playerLevel,
            playerExp = Sync.Exp(packet.playerExp),
            playerHP = packet.playerHP,
            drawChesses = Sync.Cards(packet.listDrawChess),
        });
        ShowShop(packet.listDrawChess);
    }
}

public sealed class M2CFinishedRound : RecordReceiver<BattleRoundResultPacket>
{
    public override void Process()
    {
        int own = Array.IndexOf(packet.userPFIDs ?? [], VNNetClient.Instance?.PlayFabId);

        // Without an entry of his own the player has no result; another's would be worse than none. Nor has a latecomer whose board has
        // not heard of the fight yet.
        if (own >= 0 && own < packet.battleResult?.Length && packet.battleResult[own] is >= BattleResult.WIN and <= BattleResult.DRAW
            && Player.currOpponentId.Length > 0)
        {
            TellPlayer(MessageType.OnFinishedRound, packet.battleResult[own]);
        }

        TellPlayer(MessageType.OnRoundResult, packet, NextUpdate);
    }
}

public sealed class M2CCooldown : RecordReceiver<CooldownData>
{
    public override void Process() => TellPlayer(MessageType.OnCooldown, packet);
}

public sealed class M2CEndBattle : ServerMessageReceiver
{
    internal override bool IsForSeat => false;

    public override void Process() => TellPlayer(MessageType.OnEndBattle);
}
