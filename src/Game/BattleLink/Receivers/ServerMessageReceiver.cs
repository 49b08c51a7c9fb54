using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>One message of the battle server, on the player's side. Most only pass it on over the bus.</summary>
public abstract class ServerMessageReceiver : VNUBaseMessageReceiver
{
    /// <summary>It changes the player's own seat, so there has to be one that is up to date.</summary>
    internal virtual bool IsForSeat => true;

    /// <summary>Some of what it says is still on the bus, until the next update. Nothing that came after it may overtake that.</summary>
    internal bool HasPostedLater { get; private set; }

    protected static QMGameManager Player => QMGameManager.clientMeInstance!;

    protected static SeatSync Sync => QMBattleClient.Instance!.Sync;

    /// <summary>The receiver for an id; none for one that no battle server sends.</summary>
    public static ServerMessageReceiver? Create(MessageFromBattleServer id) => id switch
    {
        MessageFromBattleServer.OnSyncResource => new M2C_SyncResource(),
        MessageFromBattleServer.ChangedPreparePhase => new M2CChangedPreparePhase(),
        MessageFromBattleServer.ChangedReadyPhase => new M2CChangedReadyPhase(),
        MessageFromBattleServer.ChangedBattlePhase => new M2CChangedBattlePhase(),
        MessageFromBattleServer.FinishedRound => new M2CFinishedRound(),
        MessageFromBattleServer.Cooldown => new M2CCooldown(),
        MessageFromBattleServer.NewDrawChess => new M2C_NewDrawChess(),
        MessageFromBattleServer.EndBattle => new M2CEndBattle(),
        MessageFromBattleServer.ResumeGame => new M2C_ResumeUserData(),
        MessageFromBattleServer.RoundResult => new M2CRoundResult(),
        MessageFromBattleServer.UserApplicationResume => new M2C_ApplicationResume(),
        MessageFromBattleServer.OnSendMessageFromServer => new M2C_ReceiveMessageChatFromServer(),
        MessageFromBattleServer.OnWattingPhase => new M2C_OnWattingPhase(),
        MessageFromBattleServer.ViewPlayerBoard => new M2C_ViewPlayerBoard(),
        MessageFromBattleServer.ReplayAction => new M2C_ReplayBattleData(),
        MessageFromBattleServer.ViewStatistic => new M2C_ViewStatistic(),
        MessageFromBattleServer.RevokeBuyChess => new M2C_RevokeBuyChess(),
        MessageFromBattleServer.RevokeBuyExp => new M2C_RevokeBuyExp(),
        MessageFromBattleServer.RevokeReroll => new M2C_RevokeReroll(),
        _ => null,
    };

    protected void TellPlayer<T>(MessageType<T> type, T data, float delay = 0) =>
        Post(type, data, QMNetConst.QM_GAME_MANAGER_FILTER, delay);

    protected void TellPlayer(MessageType<NoData> type) => World.Current.Bus.Post(this, type, QMNetConst.QM_GAME_MANAGER_FILTER);

    protected void TellLink<T>(MessageType<T> type, T data) => Post(type, data, QMNetConst.MESSAGE_BATTLE_CLIENT_FILTER);

    /// <param name="gold">-1 leaves it as it is.</param>
    protected void ShowShop(int[]? cards, int gold = -1) =>
        Post(MessageType.OnSendReRollData, new ChessPool.RerollData(Sync.Cards(cards), gold));

    private void Post<T>(MessageType<T> type, T data, string? recipient = null, float delay = 0)
    {
        HasPostedLater |= delay != 0;
        World.Current.Bus.Post(this, type, data, recipient, delay);
    }
}

/// <summary>A message whose body is one record.</summary>
public abstract class RecordReceiver<T> : ServerMessageReceiver where T : IRecord
{
    protected T packet { get; private set; } = default!;

    public sealed override void Read(ByteReader reader) => packet = reader.Deserialize<T>();
}
