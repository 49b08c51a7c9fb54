using System.Globalization;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// Who sits here, who sits opposite, and what they tell the table.
public partial class QMGameManager
{
    /// <summary>Seconds without a heartbeat after which a player counts as gone.</summary>
    public const int HEART_BEAT_TIMEOUT = 5;

    // For players about whom nothing is known.
    public int defaultKingPlayerId;
    public int defaultKingPlayerStar = 1;
    public int defaultKingEnemyId = 1;
    public int defaultKingEnemyStar = 1;
    public int defaultArenaPlayerId;

    /// <summary>On a battle server: whether the player has a link at present.</summary>
    public Func<bool>? IsPeerConnected { get; set; }

    /// <summary>
    /// On a battle server: the player is connected. Even when nothing has come from him for seconds, his client's messages still arrive.
    /// </summary>
    internal bool MayStillReport => IsRemote && IsPeerConnected?.Invoke() == true;

    /// <summary>When the battle server last heard from the player, in <see cref="Engine.Clock.Seconds"/>.</summary>
    public double timeHeartBeat { get; set; }

    public bool IsHeartBeatTimeout => World.Clock.Seconds - timeHeartBeat >= HEART_BEAT_TIMEOUT;

    /// <summary>On a battle server: no client will tell how this seat's fight ended, so the server's own copy counts.</summary>
    public bool IsUnattended => IsBot || IsPeerConnected?.Invoke() != true || IsHeartBeatTimeout;

    /// <summary>The special-rare units that the player owns, where they are known.</summary>
    public ChessPool.SSRInfo? ssrInfo { get; set; }

    /// <summary>Whose board this round's fight is against; empty without one.</summary>
    public string currOpponentId { get; set; } = "";

    /// <summary>Rounds won and lost against this opponent.</summary>
    public (int Win, int Lose) couterValing { get; private set; }

    public int playerOppHP { get; private set; }

    public int playerOppLevel { get; private set; }

    /// <summary>The name by which the table knows the player of this seat.</summary>
    public string PlayerId => Me?.Id ?? MessageFilter;

    /// <summary>The account of the player in front, at his own seat.</summary>
    private PlayerMeModel? Me => IsOwnBoard ? VNPlayersManager.PlayerMe : null;

    private PlayerModel? Opponent => VNPlayersManager.Instance.GetPlayerModelByID(currOpponentId);

    public ChessPool.SSRInfo GetSSRInfo() =>
        ssrInfo ?? Me?.Inventory.GetSSRInfo() ?? (IsServer ? ChessPool.SSRInfo.None : ChessPool.SSRInfo.DefaultInfo);

    /// <summary>The templates of a unit's shot at a king and of its hit.</summary>
    public (string Projectile, string Hit) findShootToKingProjectile() => Me is { } me && (me.isVip || Opponent is { isVip: true })
        ? (QM_POOL.TO_KING_PROJECTILE_VIP, QM_POOL.TO_KING_HIT_VIP)
        : (QM_POOL.TO_KING_PROJECTILE, QM_POOL.TO_KING_HIT);

    /// <summary>Tells the table what the round did to the king's hit points: 0 or less, or 1 when he has held.</summary>
    public void SendFeedToClient(int hitPoints)
    {
        if (IsBotViewBoard)
            return;

        string text = string.Create(CultureInfo.InvariantCulture, $"{hitPoints}|{currOpponentId}");
        OnSendMessageChatToServer(new DataMessageChat(EMessageChatType.NotifyUserBeAttacked, PlayerId, text));
    }

    /// <summary>The king of this round's opponent comes to his place.</summary>
    public void ShowOpponentKing() =>
        kingManager?.LoadModelKingEnemy(Opponent?.KingIdEquipped ?? defaultKingEnemyId, Opponent?.EquippedKingStar ?? defaultKingEnemyStar);

    private void ShowPlayer()
    {
        Screen?.Furnish(this, Me?.ArenaIdEquipped ?? defaultArenaPlayerId);

        if (Me is not { } me)
        {
            kingManager?.LoadModelKingPlayer(defaultKingPlayerId, defaultKingPlayerStar);
            return;
        }

        kingManager?.LoadModelKingPlayer(me.KingIdEquipped, QMKingStarClient.FindStar(me.KingStarModel, me.KingIdEquipped));

        if (QMConfigManager.Tables.configKing.GetConfigById(me.KingIdEquipped) is { } king)
            QMAnalytic.UseKing(king.catalogItemId);

        if (QMConfigManager.Tables.configArena.GetConfigById(me.ArenaIdEquipped) is { } arena)
            QMAnalytic.UseArena(arena.catalogItemId);
    }

    // A connected player's client says this itself. So his seat on the battle server speaks to an address where nobody listens.
    private void OnSendMessageChatToServer(DataMessageChat chat)
    {
        bool isByServer = IsBot || (IsServer && IsUnattended);
        World.Bus.Post(this, MessageType.ClientSendChatToServer, chat, isByServer ? Coordinator : BattleClient);
    }

    private void OnReceiveMessageChatData(DataMessageChat chat) =>
        World.Bus.Post(this, MessageType.UIReceiveChatFromGameManager, chat);
}
