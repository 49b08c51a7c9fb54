/*
 * Queues the DummyChat texts that arrive on the message bus and lets Update turn them into toasts,
 * at least SeparateTime apart.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>Shows a free text of the battle server as a toast. It passes on none from players.</summary>
public sealed class EDummyChatManager : Habit
{
    private const float SeparateTime = 1;
    private const int MostWaiting = 5;

    private readonly Queue<string> queueNotifyData = [];
    private double nextToast;

    protected internal override void Started() => Element.Listen(MessageType.UIReceiveChatFromGameManager, chat =>
    {
        // While five texts wait, further ones are dropped, so a burst cannot keep toasts coming
        // long afterwards.
        if (chat.MessageType == EMessageChatType.DummyChat && queueNotifyData.Count < MostWaiting)
            queueNotifyData.Enqueue(chat.MessageData);
    });

    protected internal override void Update(float seconds)
    {
        double now = Element.Canvas!.World.Clock.Time;

        // The time is tested first, so a text leaves the queue only when it can be shown at once.
        if (now < nextToast || !queueNotifyData.TryDequeue(out string? text))
            return;

        nextToast = now + SeparateTime;
        UIManager.Instance.AddFloatingText(Markup.Plain(text, longest: 64));
    }
}
