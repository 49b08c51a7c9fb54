using Quellmark.Engine;

namespace Quellmark.Game.BattleLink;

/// <summary>Plays recorded actions on a board of its own.</summary>
public abstract class ReplayPlayer : Component
{
    /// <summary>Takes an action that the battle server has just recorded.</summary>
    public abstract void ReceiveDataFromServer(ReplayActionData action);
}
