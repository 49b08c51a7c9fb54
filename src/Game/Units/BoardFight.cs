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
    private string filter = "";

    public static BoardFight Of(QMGameManager board) => board.Object.Get<BoardFight>() ?? board.Object.Add<BoardFight>();

    public void Add(IFightWork work) => this.work.Add(work);

    /// <summary>Forgets work that has ended by itself; whoever is not there is no fault.</summary>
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

    protected override void Created()
    {
        filter = Object.Name;

        // At once: the first skill of a board may well be its last before the round ends.
        World.Bus.ListenNow(MessageType.OnFinishedRound, EndWork, filter);
        World.Bus.ListenNow(MessageType.OnPreparePhase, ClearBoard, filter);
        World.Bus.ListenNow(MessageType.OnWattingPhaseClient, ClearBoard, filter);
        World.Bus.ListenNow(MessageType.OnWattingPhaseServer, ClearBoard, filter);
    }

    protected override void Destroyed()
    {
        World.Bus.Remove(MessageType.OnFinishedRound, EndWork, filter);
        World.Bus.Remove(MessageType.OnPreparePhase, ClearBoard, filter);
        World.Bus.Remove(MessageType.OnWattingPhaseClient, ClearBoard, filter);
        World.Bus.Remove(MessageType.OnWattingPhaseServer, ClearBoard, filter);
    }

    private void EndWork(Message message) => EndWork();

    private void ClearBoard(Message message) => Clear();
}
