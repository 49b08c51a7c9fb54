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
    private readonly Queue<Letter> waiting = [];
    private bool isHeld;

    /// <summary>Takes one frame, read up to behind its kind. A bad one costs itself and nothing else.</summary>
    public void Receive(ByteReader reader)
    {
        var id = (MessageFromBattleServer)reader.GetInt();
        var receiver = ServerMessageReceiver.Create(id);

        if (receiver is null)
            log.Error($"Could not found message handler for messageType = {id}");

        try
        {
            receiver?.Read(reader);
            waiting.Enqueue(new Letter(id, receiver, LinkCount.ReadSignature(reader)));
        }
        catch (WireException failure)
        {
            Report(id, failure);
            waiting.Enqueue(new Letter(id, null, HeardByServer: 0));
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
            sync.Learn(next.HeardByServer);

            // A player who is on his way to the table, or back to it, will be told everything at once.
            if (next.Receiver is { } receiver && !(receiver.IsForSeat && (sync.IsResuming || QMGameManager.clientMeInstance is null)))
            {
                Process(next.Id, receiver);
                isHeld = receiver.HasPostedLater;
            }

            // Counted last: what the player does while the message takes effect, he does without knowing of it.
            sync.Count.Heard++;
        }
    }

    private void Process(MessageFromBattleServer id, ServerMessageReceiver receiver)
    {
        try
        {
            receiver.Process();
        }
        catch (Exception failure)
        {
            Report(id, failure);
        }
    }

    private void Report(MessageFromBattleServer id, Exception failure) =>
        log.Error($"Could not process message messageType = {id} {failure}");

    /// <param name="Receiver">None for a message that cannot be read. It counts all the same.</param>
    /// <param name="HeardByServer">How many of the player's messages the server had heard when it wrote this one.</param>
    private readonly record struct Letter(MessageFromBattleServer Id, ServerMessageReceiver? Receiver, int HeardByServer);
}
