/*
 * Walks through the message box's layouts over the title's box, one message at a time. The first
 * station creates Player and shows a message directly; each later one goes through Replace, which
 * dismisses the message before it. The last stations come from the Buttons enum, so a new value
 * there adds a station by itself.
 */
using Quellmark.Client.Start;
using Quellmark.Client.UI;
using Quellmark.Game.MessageBox;

namespace Quellmark.Tour;

/// <summary>The message box in each of its layouts.</summary>
public sealed class MessageRoute : Route
{
    private const string Question = "The kettle is on, and the pieces would like to know whether you are staying.";

    public override IReadOnlyList<Station> Stations =>
    [
        new("plain", () =>
        {
            Player = Venue.Peek(TitleBox.Build);
            Player.Wait(3);
            Show(new() { message = "Tea is ready." });
        }),
        new("long", () => Replace(new() { caption = "At great length", message = string.Join(' ', Enumerable.Repeat(Question, 12)) })),
        new("icon", () => Replace(new() { caption = "A gift", iconSupport = "gold_pack2", hasCloseButton = true })),
        .. Enum.GetValues<Buttons>().Select(layout => new Station(
            layout.ToString(), () => Replace(new() { caption = "One moment", message = Question, buttons = layout }))),
    ];

    private void Show(MessageItem message) => Player.Do(() => UIManager.Instance.ShowMessage(message));

    /// <summary>
    /// Presses Btn02 on the message now open, so each layout but the last must offer that button.
    /// Waiting until the old message is gone keeps two from overlapping.
    /// </summary>
    private void Replace(MessageItem message)
    {
        Player.Press("Btn02");
        Player.WaitUntilGone("Message");
        Show(message);
    }
}
