using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>Deals with one message of one player, and is dropped after it.</summary>
public abstract class PlayerMessageHandler : VNUBaseBattleMessageReceiver
{
    protected IBattleSeat Sender { get; private set; } = null!;

    /// <summary>As it stands the message has no body.</summary>
    public override void Read(ByteReader reader) { }

    public override bool OnValidate(QMGameManager seat) => true;

    internal void Handle(IBattleSeat sender, ByteReader reader)
    {
        Sender = sender;
        Read(reader);
        Sender.HeardByPlayer = LinkCount.ReadSignature(reader);
        Handle();
    }

    /// <summary>What is said before the match has begun is lost.</summary>
    private protected virtual void Handle()
    {
        if (Sender.gameManager is { } seat && OnValidate(seat))
            Process(seat);
    }

    protected void TellHost<T>(MessageType<T> type, T data) =>
        World.Current.Bus.Post(Sender.PlayerId, type, data, QMNetConst.MESSAGE_BATTLE_SERVER_FILTER);

    protected void TellMatch<T>(MessageType<T> type, T data) =>
        World.Current.Bus.Post(Sender.PlayerId, type, data, QMNetConst.QM_SERVER_GAME_MANAGER_FILTER);

    /// <summary>False, and a warning. It is no error: an honest player is refused, too, when his message was slow.</summary>
    protected bool Refuse(string why)
    {
        World.Current.Log.Warning($"{GetType().Name} refuses {Sender.PlayerId}: {why}");
        return false;
    }
}

/// <summary>For a message in which the player names himself, and which counts before the match has begun, too.</summary>
public abstract class IntroducedHandler : PlayerMessageHandler
{
    protected string? playerId { get; set; }

    public sealed override void Process(QMGameManager seat) => Process(Sender.PlayerId);

    private protected sealed override void Handle()
    {
        if (playerId == Sender.PlayerId)
            Process(playerId);
        else
            Refuse("he speaks for somebody else");
    }
}
