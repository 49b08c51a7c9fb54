using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>Something that units do and that may not outlast their fight.</summary>
public interface IFightWork
{
    void EndWithFight();
}

/// <summary>
/// What the fight on one board has going. The work ends as soon as the fight is decided; the units that it brought
/// along stay until the board is cleared for the next preparation.
/// </summary>
public sealed class BoardFight : Component
{
    private readonly List<IFightWork> work = [];
    private readonly List<AIController> guests = [];

    public static BoardFight Of(QMGameManager board) => board.Object.Get<BoardFight>() ?? board.Object.Add<BoardFight>();

    public void Add(IFightWork work) => this.work.Add(work);

    /// <summary>Forgets work that has ended by itself. It may have been forgotten before.</summary>
    public void Remove(IFightWork work)
    {
        int index = this.work.LastIndexOf(work);

        if (index >= 0)
            this.work.RemoveAt(index);
    }

    /// <summary>Takes a unit off the board after the fight that is going on.</summary>
    public void AddGuest(AIController unit)
    {
        unit.IsGuest = true;
        guests.Add(unit);
    }

    public void EndWork()
    {
        // What ends may end others.
        foreach (var entry in work.ToArray())
            entry.EndWithFight();
    }

    /// <summary>Ends the work and sends the guests away.</summary>
    public void Clear()
    {
        EndWork();

        foreach (var unit in guests)
            unit.Object.Destroy();

        guests.Clear();
    }

    // Not only from the next frame on: the fight may end with the very skill that has made this component.
    protected override void Created()
    {
        Listeners.Add(MessageType.OnFinishedRound, _ => EndWork(), Object.Name);
        Listeners.Add(MessageType.OnPreparePhase, _ => Clear(), Object.Name);
        Listeners.Add(MessageType.OnWattingPhaseClient, _ => Clear(), Object.Name);
        Listeners.Add(MessageType.OnWattingPhaseServer, _ => Clear(), Object.Name);
    }
}
