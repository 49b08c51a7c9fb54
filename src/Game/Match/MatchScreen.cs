using Quellmark.Game.Units;

namespace Quellmark.Game.Match;

/// <summary>
/// What a match asks of the battle screen; all else the screen hears on the bus. This one does nothing, so a client's
/// seat plays a whole match without a screen. The battle screen installs its own with <see cref="Engine.World.Set{T}"/>
/// before it builds its seats. Only seats that somebody looks at call it.
/// </summary>
public class MatchScreen
{
    /// <summary>A seat has its board, and its kings are about to come: time for arena, thrones, counters and star bubbles.</summary>
    public virtual void Furnish(QMGameManager seat, int arenaId)
    {
    }

    /// <summary>A seat has a new piece, of whichever side: from now on a finger may find it.</summary>
    public virtual void AddPiece(AIController piece)
    {
    }

    /// <summary>The fight is near: a piece that the player still holds is let go where it is.</summary>
    public virtual void CheckGetMouseButtonUpOnReadyPhase(QMGameManager seat)
    {
    }

    /// <summary>Sets the countdown's label, for a fight that is decided before it has begun.</summary>
    public virtual void ShowCountdown(int seconds)
    {
    }

    /// <summary>
    /// The table has been laid anew after the battle server's word, in whichever phase: king panel, top bar, counters, the shop's
    /// toggle and lock all have to follow the seat. A piece that the player held may be gone.
    /// </summary>
    public virtual void LoadHomeKingUI(QMGameManager seat)
    {
    }

    /// <summary>An own piece gets its bubble of stars after some seconds.</summary>
    public virtual void AddNewAIStar(AIController piece, float delay)
    {
    }

    /// <summary>Copies are about to vanish, and the piece that they have become will be seen after some real seconds.</summary>
    public virtual void ShowMerge(List<AIController> copies, AIController merged, float seconds)
    {
    }

    /// <summary>An own piece is about to go, and its bubble with it.</summary>
    public virtual void RemoveAI(AIController piece)
    {
    }
}
