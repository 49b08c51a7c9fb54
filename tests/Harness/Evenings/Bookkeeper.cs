using Quellmark.Engine.Net;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// Keeps a <see cref="Passbook"/> for every player from what passes on the wire: what he asks of the game server, and what it answers,
/// be it that the answer gets lost. Of the services' own books it knows how they began and how they end.
/// </summary>
internal sealed class Bookkeeper
{
    private readonly Evening evening;
    private readonly OrderedDictionary<string, Passbook> books = [];

    // Every request is answered in the frame in which it comes.
    private readonly List<(int Port, RequestType Type, string PlayerId, ByteReader Body)> asked = [];

    public Bookkeeper(Evening evening)
    {
        this.evening = evening;
        evening.Simulation.Network.Sending += Overhear;
        Listen();
    }

    public int Bookings { get; private set; }

    public int LevelChestsOpened => books.Values.Sum(book => book.LevelChestsOpened);

    public void Open(string playerId, string name)
    {
        using var _ = evening.Services.World.Enter();
        books[playerId] = new Passbook(name, evening.Services.Account(playerId));
    }

    /// <summary>At the door of the services that run now.</summary>
    public void Listen()
    {
        var world = evening.Services.World;
        world.Transport!.Received += (peer, data) => Asked(peer.Address.Port, peer.Tag as string, data);
        world.Transport.ReceivedUnconnected += (from, data) => Asked(from.Port, playerId: null, data);
        world.Stepped += asked.Clear;
    }

    public List<string> Differences()
    {
        using var _ = evening.Services.World.Enter();
        var services = evening.Services.Running;

        var seats = services.Store.Rows("SELECT id FROM matches", row => row.GetInt32(0)).SelectMany(services.Matches.SeatsOf).ToList();
        List<string> faults = [.. seats.Where(seat => !seat.IsSettled).Select(seat => $"{seat} is not settled.")];

        // Of somebody who never asked, the seat is all that there is.
        foreach (var seat in seats.Where(seat => seat.IsSettled))
            books[seat.PlayerId].Earn(seat.MatchId, seat.Reward!);

        return [.. faults, .. books.SelectMany(book => book.Value.Differences(evening.Services.Account(book.Key)))];
    }

    private void Asked(int port, string? playerId, ReadOnlySpan<byte> data)
    {
        var request = new ByteReader(data);

        if (request.GetShort() is var kind and (MessageHeader.OnRequestResponse or MessageHeader.OnUnconnectedRequest))
        {
            var type = (RequestType)request.GetInt();
            asked.Add((port, type, kind == MessageHeader.OnUnconnectedRequest ? request.GetString() : playerId ?? "", request));
        }
    }

    private void Overhear(Transport from, int port, byte[] frame)
    {
        if (from != evening.Services.World.Transport)
            return;

        var answer = new ByteReader(frame);

        if (answer.GetShort() is not (MessageHeader.OnRequestResponse or MessageHeader.OnUnconnectedRequest))
            return;

        var type = (RequestType)answer.GetInt();
        int index = asked.FindIndex(request => request.Port == port && request.Type == type);
        var (_, _, playerId, body) = asked[index];
        asked.RemoveAt(index);

        if ((ErrorCode)answer.GetInt() == ErrorCode.OK && books[playerId].Enter(type, body, answer))
            Bookings++;
    }
}
