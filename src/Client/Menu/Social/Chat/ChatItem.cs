/*
 * Lays out one chat line from its PFLogChatInfo. The constructor finds out whether the player
 * wrote it, and that decides the side, the source of name, rank and portrait, and whether there
 * are buttons for the profile and a report. Bubble then builds the words or the emote, and
 * TimeTick, repeated every second, keeps the age beside the name current.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>One line of the chat: a face, who and when, and a bubble with words or an emote. The player's own stand on the right.</summary>
public sealed class ChatItem : Row
{
    private const float Face = 104, EmoteSize = 190;

    /// <summary>Any name that the services allow. A longer one would leave the line's age no room.</summary>
    private const int LongestName = 16;

    private static readonly BoxStyle plain = new() { Color = 0x5A4C98, LowerColor = 0x483B80, Radius = 30, Shadow = 8 };
    private static readonly BoxStyle golden = Theme.Paper with { LowerColor = Theme.GoldLight, Radius = 30, Shadow = 8 };

    private readonly Label chatTime = new() { Name = "Time", Style = Theme.Small with { Color = Theme.Faint } };
    /// <summary>
    /// Null when the line has no time that could be read; TimeTick then leaves the age blank.
    /// </summary>
    private readonly DateTime? timeChat;

    public ChatItem(PFLogChatInfo line)
    {
        var me = VNPlayersManager.PlayerMe!;
        // The player's own lines get the golden look whatever their flag says, but the badge in
        // Bubble goes by the line's flag alone.
        bool isOwn = line.s == me.Id, isVip = isOwn || line.v;

        (logChat, timeChat) = (line, Utils.ParseTime(line.t));
        (Name, Width, Gap) = (isOwn ? "me" : "other", Length.Fill, 26);
        // Keeps a face's width free on the side away from the portrait, so that even a long line
        // leans to its writer's side.
        Padding = isOwn ? new Edges(Face, 0, 0, 0) : new Edges(0, 0, Face, 0);
        Habits.Add(new Repeating(TimeTick, period: 1));

        // For an own line the portrait is read from the player's model whenever Of is asked, while
        // rank and names below are taken once. Other people's lines get frame 0.
        var face = new AvatarFrame(Face) { Of = () => isOwn ? (me.AvatarIdEquipped, me.AvatarFrameEquipped, true) : (line.av, 0, line.v) };
        var heading = new Row
        {
            Height = 52,
            Gap = 12,
            Align = Anchor.Left,
            Children =
            {
                new RankingIcon(isOwn ? me.Rank : line.r, 52),
                PlayerName.Of(isOwn ? me.Nickname : line.n, isVip, 36, LongestName),
                PlayerName.ClanOf(isOwn ? me.ClanName : line.cn),
                chatTime,
            },
        };

        Add(new Column
        {
            Width = Length.Fill, Gap = 6, Align = isOwn ? Anchor.TopRight : Anchor.TopLeft, Children = { heading, Bubble(isOwn, isVip) },
        });

        // The row places its children in order: the own face is added after the column to stand on
        // the right, and another's is inserted at 0 to stand on the left. Returning here also
        // keeps the profile and report buttons off the player's own lines.
        if (isOwn)
        {
            Add(face);
            return;
        }

        Children.Insert(0, new Button { Name = "Profile", Pressed = OnProfileClick, Children = { face } });
        heading.Add(new Button
        {
            Name = "Report", Width = 64, Height = 52, Pressed = OnReportClick,
            Children = { new Pictogram(Signs.Flag) { Style = Theme.Small, Color = Theme.BrightEdge } },
        });
    }

    public PFLogChatInfo logChat { get; }

    public void OnProfileClick() => ProfilePopup.Visit(logChat.s ?? "");

    public void OnReportClick() => UIManager.Instance.ShowDialog(UIDialogName.PopupReportCheater, new PopupReportCheater.ReportFormat(
        VNPlayersManager.PlayerMe!.Id, logChat.s ?? "", logChat.m ?? "", nameof(ReportCheater.COMMNUNICATION_ABUSE),
        NickName: logChat.n ?? ""));

    private Element Bubble(bool isOwn, bool isVip)
    {
        var look = isVip ? golden : plain;
        var bubble = new Element { Name = "Bubble", Box = look, BlocksPointer = false };
        // A small square turned by 45 degrees, pushed 9 over the bubble's edge on the writer's
        // side, so that only a corner shows as the pointer.
        var arrow = new Element
        {
            Box = new BoxStyle { Color = look.Color, Radius = 5 }, Width = 28, Height = 28, Rotation = 45, BlocksPointer = false,
            At = isOwn ? Anchor.TopRight : Anchor.TopLeft, Offset = new(isOwn ? 9 : -9, 20),
        };

        bubble.Add(arrow);
        // Zero is a valid emote id, so only a negative one means words. A line with an emote does
        // not show its text.
        bubble.Add(logChat.emo >= 0 ? Emote() : new OutsideLabel(logChat.m, ChatPage.LongestLine)
        {
            Name = "Words", Style = (isVip ? Theme.Ink : Theme.Text) with { Size = 40 }, Wraps = true, Margin = new Edges(28, 18),
        });

        // This tests the line's own flag and not isVip, which is true for every line of the
        // player.
        if (logChat.v)
            bubble.Add(new Image("a_chat_vip", 44) { Name = "vip", At = Anchor.TopRight, Offset = new(14, -18) });

        return bubble;
    }

    /// <summary>One that this client does not know is a puzzled face.</summary>
    private Picture Emote() =>
        new(SpriteResource.Instance.GetEmote(QMConfigManager.Tables.configEmoteShop.GetConfigById(logChat.emo)?.icon ?? "emote_think"))
        {
            Name = "Emote", Width = EmoteSize, Height = EmoteSize, Margin = new Edges(18, 8),
        };

    /// <summary>
    /// The arms are tried in order: 2 seconds, or a time slightly ahead of the server's clock,
    /// reads as now, 45 seconds as a few seconds ago, and 125 minutes as 02h:05m. A null time makes
    /// the difference null, which gives the empty text.
    /// </summary>
    private void TimeTick() => chatTime.Text = (GlobalTimer.timeServer - timeChat) switch
    {
        null => "",
        { TotalSeconds: < 3 } => Terms.Translate("UI_NOW"),
        { TotalSeconds: < 60 } => Terms.Translate("UI_FEW_SEC_AGO"),
        { } age => $"{age.Hours:00}h:{age.Minutes:00}m {Terms.Translate("UI_AGO")}",
    };
}
