/*
 * Handles the three chat messages that the constructor registers with the link. Say and Whisper
 * build a fresh line from the sender's account or id and send it to the hearers. Lines for the
 * lobby also go into the chat table, from which Recall answers those who come later; party lines
 * and whispers are not stored.
 */
using System.Text;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.GameServer;
using Quellmark.LocalServices.Storage;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Social;

/// <summary>
/// Passes lines on, to everybody, to a party or to a friend. Of a line only its text or emote is believed: who speaks is written here.
/// There are no clans, so their lines reach nobody.
/// </summary>
internal sealed class Chat
{
    private const int LongestLine = 200;

    /// <summary>The most lines for everybody that are kept for those who come later.</summary>
    private const int Backlog = 50;

    private readonly Services services;
    private readonly Rooms rooms;
    private readonly RateLimit<string> rate;

    public Chat(Services services, Rooms rooms)
    {
        (this.services, this.rooms) = (services, rooms);
        // Say and Whisper draw on the same allowance of a player, so whispering also uses up what
        // he may say aloud.
        rate = new(services.World.Clock, perSecond: 1, burst: 5);

        services.Link.Requests.OnFrame(MessageHeader.OnPublicMessage, Say);
        services.Link.Requests.OnFrame(MessageHeader.OnPrivateMessage, Whisper);
        services.Link.Requests.On(RequestType.GET_GLOBAL_CHAT, Recall);
    }

    /// <summary>One line of the greatest length; empty when nothing of it can be seen.</summary>
    private static string Tidy(string? text)
    {
        // Counts runes, not chars, so a surrogate pair is never cut in half. The cut comes before
        // the filter: 200 control characters followed by a word give an empty line.
        string line = string.Concat((text ?? "").EnumerateRunes().Take(LongestLine).Where(letter => !Rune.IsControl(letter)));
        return string.IsNullOrWhiteSpace(line) ? "" : line;
    }

    private void Say(Call call)
    {
        var said = call.Body.Deserialize<PFLogChatInfo>();
        bool isEmote = QMConfigManager.Tables.configEmoteShop.GetConfigById(said.emo) is not null;
        bool isForAll = said.roomId == VNRoomManager.ROOM_LOBBY_ID;
        // Rooms.Find gives a room only to its members, so hearers is null for a party that the
        // sender is not in, and the line is dropped.
        var hearers = isForAll ? services.Link.Online : rooms.Find(said.roomId, call.PlayerId)?.Members;
        string text = isEmote ? "" : Tidy(said.m);

        // The limit is asked last, so an empty line or one without hearers doesn't reach it.
        if (hearers is null || !isEmote && text.Length == 0 || !rate.Allows(call.PlayerId))
            return;

        var line = new PFLogChatInfo
        {
            s = call.PlayerId,
            n = call.Account.Name,
            r = call.Account[STAT_RANK],
            av = call.Account[STAT_AVATAR_EQUIPPED],
            cn = "",
            t = Utils.TimeText(services.Now),
            m = text,
            emo = isEmote ? said.emo : PFLogChatInfo.NoEmote,
            roomId = said.roomId,
        };

        if (isForAll)
        {
            services.Store.Run("INSERT INTO chat (line) VALUES (?1)", StoredRecord.Of(line));
            // Relies on the insert just above being the last on this connection. If it got number
            // 120, rows up to 70 go and 71 to 120 stay, which makes 50; at number 30 the bound is
            // -20 and nothing goes.
            services.Store.Run("DELETE FROM chat WHERE number <= last_insert_rowid() - ?1", Backlog);
        }

        services.Link.Send(hearers, MessageHeader.OnPublicMessage, line.Serialize);
    }

    private void Whisper(Call call)
    {
        // Here the limit comes first, so a message that can't be read is counted as well.
        if (!rate.Allows(call.PlayerId) || AccountJson.Read<VNUPrivateMessage>(call.Body.GetString()) is not { receiver: { } friend } said)
            return;

        // The sender is among the receivers below, and gets the line as it was tidied.
        var line = new VNUPrivateMessage(call.PlayerId, friend, Tidy(said.message));

        if (line.message != "" && services.Friends.AreFriends(call.PlayerId, friend))
            services.Link.Send([call.PlayerId, friend], MessageHeader.OnPrivateMessage, frame => frame.Put(AccountJson.Write(line)));
    }

    private ErrorCode Recall(Call call)
    {
        var lines = services.Store.Rows(
            "SELECT line, number FROM chat ORDER BY number",
            row => row.SoundRecordAt<PFLogChatInfo>(0, services.World.Log, $"line {row.GetInt64(1)} of the chat"));

        // OfType leaves out rows that were read as null, so they don't spoil the answer for the
        // rest.
        new GlobalLogChat { logs = [.. lines.OfType<PFLogChatInfo>()] }.Serialize(call.Answer);
        return ErrorCode.OK;
    }
}
