using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>What everybody has said lately, a line to write in, and the emotes, which slide out below it.</summary>
public sealed class ChatPage : Column
{
    public const int LongestLine = 200;

    private const int maxChatItem = 50;
    private const float chatDelay = 5, chatTabMoveDistance = 330, SlideSeconds = 0.25f;

    /// <summary>Who has scrolled further back than this is reading, and a new line does not pull him away.</summary>
    private const float NearEnd = 300;

    private readonly World world = World.Current;
    private readonly ListView<PFLogChatInfo> chatScroll;
    private readonly TextField chatInput;
    private readonly VNUIGrid emotes = new()
    {
        Name = "Emotes", Width = Length.Fill, Columns = 6, Gap = 16, Padding = new Edges(10, 22, 10, 0),
    };
    private readonly Element picker;
    // What the player has said and not yet heard back: its words or its emote, and when it left.
    private (string Text, int Emote, DateTime Sent)? underWay;
    private double lockedUntil;
    private float knownEnd;
    private bool isOpenEmote, goesToEnd;

    public ChatPage()
    {
        (Name, Width, Height, Padding) = (nameof(ChatPage), Length.Fill, Length.Fill, new Edges(20, 0, 20, 54));
        chatInput = new TextField(Terms.Translate("UI_CHAT_HINT"))
        {
            Name = "ChatInput", Height = 100, LongestText = LongestLine, Submitted = _ => OnSubmitChat(),
        };

        Add(chatScroll = new(line => new ChatItem(line), Terms.Translate("UI_CHAT_NONE"), "Inkwell")
        {
            Margin = new Edges(-20, 0), Scroll = { Align = Anchor.Bottom, Padding = new Edges(30, 18, 30, 28) },
        });
        Add(new Row
        {
            Width = Length.Fill,
            Padding = new Edges(10, 12, 10, 0),
            Gap = Theme.Gap,
            Children =
            {
                new SignButton(Signs.Smile, Theme.Secondary, 100) { Name = "Emote", Pressed = OnEmoteClick },
                chatInput,
                new SignButton(Signs.Send, Theme.Primary, 100) { Name = "Send", Pressed = OnSubmitChat, Children = { Pause() } },
            },
        });
        Add(picker = new ScrollArea
        {
            Width = Length.Fill, Height = 0, Visible = false, Children = { emotes }, Habits = { new ActionBackUI(HideEmotes) },
        });

        Habits.Add(new Repeating(GiveUpWaiting, period: 1, firstDelay: VNNetClient.DefaultTimeout));
        Listen(MessageType.OnReceivedNewGlobalChat, RecieveGlobalChat);
        Listen(MessageType.OnReceivedAllGlobalChat, _ => ReceivedAllGlobalChat());

        if (QMDataManager.globalChatInitialized)
            ReceivedAllGlobalChat();
    }

    /// <summary>Somebody has just said something.</summary>
    public Action<PFLogChatInfo>? Heard { get; init; }

    /// <summary>The latest first.</summary>
    public IEnumerable<Guest> Speakers =>
        from item in chatScroll.Rows.Children.OfType<ChatItem>().Reverse()
        select new Guest(item.logChat.s ?? "", item.logChat.av, item.logChat.n ?? "");

    private bool isLockChat => world.Clock.Time < lockedUntil;

    /// <summary>The line is shown when the game server has passed it on, to the player as to everybody.</summary>
    public void OnSubmitChat()
    {
        if (LinkToSay() is not { } link || string.IsNullOrWhiteSpace(chatInput.Text))
            return;

        link.SendPublicMessage(chatInput.Text);
        Await(chatInput.Text, PFLogChatInfo.NoEmote);
        chatInput.Text = "";
    }

    public void OnSubmitEmote(int emoteId)
    {
        if (LinkToSay() is { } link)
        {
            link.SendPublicMessage(emoteId);
            Await("", emoteId);
        }

        HideEmotes();
    }

    public void OnEmoteClick()
    {
        isOpenEmote = !isOpenEmote;

        if (!isOpenEmote)
            return;

        goesToEnd = true;
        emotes.Children.Clear();

        foreach (var emote in QMConfigManager.Tables.configEmoteShop.Records.Where(emote => ItemLook.Of(emote).Owned > 0))
            emotes.Add(new EmoteChatItem(emote, OnSubmitEmote));
    }

    public void HideEmotes() => isOpenEmote = false;

    protected override void Update(float seconds)
    {
        float open = emotes.Children.Count > emotes.Columns ? chatTabMoveDistance : chatTabMoveDistance * 0.53f;
        float step = chatTabMoveDistance * seconds / SlideSeconds;
        float height = Math.Clamp((picker.Height.Units ?? 0) + (isOpenEmote ? step : -step), 0, open);
        (picker.Height, picker.Visible, picker.IgnoresPointer) = (height, height > 0, !isOpenEmote);

        // Where the end is, only the next layout knows.
        var scroll = chatScroll.Scroll;

        if (goesToEnd || scroll.Limit.Y != knownEnd && scroll.Position.Y > knownEnd - NearEnd)
            scroll.Position = new Vector2(0, scroll.Limit.Y);

        (knownEnd, goesToEnd) = (scroll.Limit.Y, false);
    }

    /// <summary>The seconds until the next line may go.</summary>
    private Label Pause() => new(() => $"{(int)Math.Ceiling(lockedUntil - world.Clock.Time)}")
    {
        Name = "Wait", Style = Theme.Number, Box = Theme.Dim with { Radius = 30 }, Width = Length.Fill, Height = Length.Fill,
        TextAlign = 0.5f, BlocksPointer = false, Visible = false, VisibleWhen = () => isLockChat,
    };

    /// <summary>None while nothing can be said; the player is told why, and keeps what he has written.</summary>
    private VNNetClient? LinkToSay()
    {
        if (!isLockChat && VNNetClient.Instance is { IsConnectedServerAPI: true } link)
            return link;

        UIManager.Instance.AddFloatingText(Terms.Translate(isLockChat ? "UI_CHAT_WAITING" : "UI_NETWORK_ERROR"));
        return null;
    }

    /// <summary>Nobody answers a line that is lost. One that is not back when the next may go is handed back to its writer.</summary>
    private void Await(string text, int emote)
    {
        var line = underWay = (text, emote, GlobalTimer.timeServer);
        lockedUntil = world.Clock.Time + chatDelay;
        UIManager.Instance.uiDialogManager.StartRoutine(HandBack());

        IEnumerator<Wait> HandBack()
        {
            yield return Wait.Seconds(chatDelay);

            if (underWay != line || IsDestroyed)
                yield break;

            UIManager.Instance.AddFloatingText(Terms.Translate("UI_CHAT_LOST"));

            if (chatInput.Text.Length == 0)
                chatInput.Text = text;
        }
    }

    /// <summary>It may have been only the way back that was cut; then he need not say it twice.</summary>
    private void Recognize(PFLogChatInfo line)
    {
        if (underWay is not var (text, emote, sent) || line.s != VNPlayersManager.PlayerMe?.Id || (line.m ?? "", line.emo) != (text, emote)
            || Utils.ParseTime(line.t) < sent.AddSeconds(-chatDelay))
            return;

        underWay = null;

        if (!isLockChat && chatInput.Text == text)
            chatInput.Text = "";
    }

    private void GiveUpWaiting()
    {
        if (chatScroll.IsLoading && VNNetClient.Instance?.IsProcessingRequest(RequestType.GET_GLOBAL_CHAT) != true)
            chatScroll.ShowFailed(QMDataManager.RequestGetAllGlobalChat);
    }

    // It holds the lines that have come by themselves too, and those that a broken link has lost.
    private void ReceivedAllGlobalChat()
    {
        chatScroll.Show((QMDataManager.globalLogChat ?? []).TakeLast(maxChatItem));
        QMDataManager.globalLogChat?.ForEach(Recognize);
        goesToEnd = true;
    }

    private void RecieveGlobalChat(PFLogChatInfo line)
    {
        chatScroll.Append(line);
        Recognize(line);
        goesToEnd |= line.s == VNPlayersManager.PlayerMe?.Id;

        if (chatScroll.Rows.Children.Count > maxChatItem)
            chatScroll.Rows.Children[0].Destroy();

        Heard?.Invoke(line);
    }
}
