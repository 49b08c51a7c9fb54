using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// Lets the battle server's messages take effect in the order in which they were sent. After a hitch of the network whole
/// phases arrive in one frame, and some are passed on at once, others with the next update of the bus.
/// </summary>
internal sealed class Inbox(Log log, SeatSync sync)
{
    private readonly Queue<(MessageFromBattleServer Id, ServerMessageReceiver Receiver)> waiting = [];
    private bool isHeld;

    /// <summary>Takes one frame, read up to behind its kind. A bad one costs itself and nothing else.</summary>
    public void Receive(ByteReader reader)
    {
        var id = (MessageFromBattleServer)reader.GetInt();

        if (ServerMessageReceiver.Create(id) is not { } receiver)
        {
            log.Error($"Could not found message handler for messageType = {id}");
            return;
        }

        try
        {
            receiver.Read(reader);
            waiting.Enqueue((id, receiver));
        }
        catch (WireException failure)
        {
            Report(id, failure);
        }

        Deliver();
    }

    /// <summary>Nothing takes effect before the next update of the bus, with which a new scene begins to listen.</summary>
    public void Hold() => isHeld = true;

    /// <summary>The bus has had its update.</summary>
    public void GoOn()
    {
        isHeld = false;
        Deliver();
    }

    private void Deliver()
    {
        while (!isHeld && waiting.TryDequeue(out var next))
        {
            // A player who is on his way to the table, or back to it, will be told everything at once.
            if (next.Receiver.IsForSeat && (sync.IsResuming || QMGameManager.clientMeInstance is null))
                continue;

            if (next.Receiver.BringsGold)
                sync.DropGold();

            try
            {
                next.Receiver.Process();
            }
            catch (Exception failure)
            {
                Report(next.Id, failure);
            }

            isHeld = next.Receiver.HasPostedLater;
        }
    }

    private void Report(MessageFromBattleServer id, Exception failure) =>
        log.Error($"Could not process message messageType = {id} {failure}");
}
