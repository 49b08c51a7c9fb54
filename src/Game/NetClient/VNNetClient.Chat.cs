/*
 * Sends chat lines to a room, to one player or to the sender's clan, and declares the events for
 * lines that come in. The public methods check the content, then SendLine or SendJson checks the
 * link, fills the client's shared writer and sends the frame. Public lines are a serialized
 * PFLogChatInfo; private and clan lines are JSON behind their kind.
 */
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>A line for one player.</summary>
public sealed record VNUPrivateMessage(string? sender, string? receiver, string? message);

/// <summary>A line for the sender's clan.</summary>
public sealed record VNUClanMessage(string? senderId, ClanChatInfo? content);

// Chat is not worth a second try: a line that is blank, gets lost or finds no link is dropped without a word.
public sealed partial class VNNetClient
{
    // Each frame is read up to behind its kind.
    public event Action<ByteReader>? OnReceivedPublicMessage;
    public event Action<ByteReader>? OnReceivedPrivateMessage;
    public event Action<ByteReader>? OnReceivedClanMessage;

    public void SendPublicMessage(string text) => SendPublicMessageToRoom(text, VNRoomManager.ROOM_LOBBY_ID);

    public void SendPublicMessage(int emoteId) => SendPublicMessageToRoom(emoteId, VNRoomManager.ROOM_LOBBY_ID);

    public void SendPublicMessageToRoom(string text, int roomId)
    {
        if (!string.IsNullOrWhiteSpace(text))
            SendLine(text, PFLogChatInfo.NoEmote, roomId);
    }

    /// <summary>
    /// An emote goes out with empty text, so the check for blank lines cannot apply; instead its id
    /// must be found in the emote shop's table.
    /// </summary>
    public void SendPublicMessageToRoom(int emoteId, int roomId)
    {
        if (QMConfigManager.Tables.configEmoteShop.GetConfigById(emoteId) is not null)
            SendLine("", emoteId, roomId);
    }

    public void SendPrivateMessage(string text, string receiverId)
    {
        if (!string.IsNullOrWhiteSpace(text))
            SendJson(MessageHeader.OnPrivateMessage, new VNUPrivateMessage(PlayFabId, receiverId, text));
    }

    public void SendClanMessage(string text)
    {
        // The clan is not named in the line; a player who has joined none sends nothing.
        if (!string.IsNullOrWhiteSpace(text) && VNPlayersManager.PlayerMe is { joinedClan: true } me)
            SendJson(MessageHeader.OnClanMessage, new VNUClanMessage(me.Id, new ClanChatInfo { m = text }));
    }

    private void SendLine(string text, int emoteId, int roomId)
    {
        // Rank and clan name are taken from the player's model at the moment of sending, so
        // without a model there is no line.
        if (!IsConnectedServerAPI || VNPlayersManager.PlayerMe is not { } me)
            return;

        // The same writer builds the other messages too, so it is emptied first, or bytes of an
        // earlier frame would go along.
        writer.Reset();
        writer.Put(MessageHeader.OnPublicMessage);
        new PFLogChatInfo { s = me.Id, r = me.Rank, cn = me.ClanName, m = text, emo = emoteId, roomId = roomId }.Serialize(writer);
        SendToGameServer(Delivery.Sequenced);
    }

    private void SendJson<T>(short kind, T line) where T : class
    {
        if (!IsConnectedServerAPI)
            return;

        writer.Reset();
        // The kind must come first: it tells private lines from clan lines, as both carry just one
        // string after it.
        writer.Put(kind);
        writer.Put(AccountJson.Write(line));
        SendToGameServer(Delivery.Sequenced);
    }
}
