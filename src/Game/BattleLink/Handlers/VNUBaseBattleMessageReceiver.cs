using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

public interface IVNBattleMessageReceiver
{
    void Read(ByteReader reader);

    /// <summary>Whether the seat may do this now. A refusal answers the player itself.</summary>
    bool OnValidate(QMGameManager seat);

    void Process(QMGameManager seat);

    /// <summary>For what a player says who needs no seat for it.</summary>
    void Process(string playerId);
}

/// <summary>What the battle server does with one message of a player: read, check, apply.</summary>
public abstract class VNUBaseBattleMessageReceiver : IVNBattleMessageReceiver
{
    public abstract void Read(ByteReader reader);

    public abstract bool OnValidate(QMGameManager seat);

    public abstract void Process(QMGameManager seat);

    public virtual void Process(string playerId) { }
}
