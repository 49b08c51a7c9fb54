using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Quellmark.Engine.Net;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>Who is behind a player's connection; it is the peer's tag.</summary>
public sealed class PlayerLink(string playerId)
{
    public string PlayerId => playerId;
}

// The players' side: who is let in, and what they say.
public partial class BattleServerConnector
{
    /// <summary>A player has shown his ticket, and asks for his seat.</summary>
    public Func<string, bool> MayJoin { get; set; } = static _ => false;

    public event Action<Peer, string>? OnClientConnected;

    public event Action<Peer>? OnClientDisconnected;

    /// <summary>A frame of a player, with the reader behind its kind.</summary>
    public event Action<Peer, ByteReader>? OnReceiveBattleMessage;

    private void OnConnectionRequest(ConnectionRequest request)
    {
        if (PlayerIdOf(request.Payload) is { } id && MayJoin(id))
            request.Accept().Tag = new PlayerLink(id);
        else
            request.Reject();
    }

    /// <summary>None unless the greeting holds the secret of a player's ticket, and his id behind it.</summary>
    private string? PlayerIdOf(ReadOnlySpan<byte> greeting)
    {
        try
        {
            reader.Reset(greeting);
            var (shown, id) = (reader.GetString(), reader.GetString());
            string secret = DerivedSecret.Of(id, options.secretKey);
            return CryptographicOperations.FixedTimeEquals(MemoryMarshal.AsBytes(shown.AsSpan()), MemoryMarshal.AsBytes(secret.AsSpan()))
                ? id
                : null;
        }
        catch (WireException)
        {
            return null;
        }
    }

    private void OnPlayerConnected(Peer peer, PlayerLink player)
    {
        World.Log.Info($"Connected to client: {peer.Address}");
        OnClientConnected?.Invoke(peer, player.PlayerId);
    }

    private void OnPlayerDisconnected(Peer peer, PlayerLink player, DisconnectReason reason)
    {
        World.Log.Info($"Network Error. {reason} ({player.PlayerId})");
        OnClientDisconnected?.Invoke(peer);
    }
}
