using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.LocalServices.GameServer;

/// <summary>Reads a request, checks it, changes what it changes and writes its answer. Any other code than OK undoes all of it.</summary>
public delegate ErrorCode RequestHandler(Call call);

/// <summary>A request or a message of a player, while it is dealt with. Who he is follows from his link, never from the body.</summary>
public sealed class Call
{
    internal Call(Services services, string playerId, ByteReader body, ByteWriter answer) =>
        (Services, PlayerId, Body, Answer) = (services, playerId, body, answer);

    public Services Services { get; }

    public string PlayerId { get; }

    /// <summary>The asker's own. What a handler does to it is stored when the handler says OK.</summary>
    public Account Account => Services.Accounts.Find(PlayerId) ?? throw new KeyNotFoundException($"There is no player {PlayerId}.");

    /// <summary>A body that is too short ends the handler with a <see cref="WireException"/>, which refuses the request.</summary>
    public ByteReader Body { get; }

    /// <summary>The body of the response. It leaves when the change is stored, and only with OK.</summary>
    public ByteWriter Answer { get; }

    /// <summary>Tells the asker something more, behind the answer.</summary>
    public void Push(MessageFromServerAPI id, Action<ByteWriter>? body = null) => Services.Link.Push(PlayerId, id, body);
}
