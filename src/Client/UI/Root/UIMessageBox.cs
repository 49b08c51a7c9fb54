using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.MessageBox;

namespace Quellmark.Client.UI;

/// <summary>The one message box. It shows the newest message, and the older ones again as the newer are dealt with.</summary>
public sealed class UIMessageBox : Veil
{
    private const int MostItems = 3, LongestMessage = 1000;
    private const float SecondsToNotice = 0.5f;

    private readonly List<MessageItem> items = [];
    private readonly ActionBackUI back;
    private MessageItem? displayed;
    private Line? answers;

    public UIMessageBox() : base("UIMessageBox")
    {
        back = new ActionBackUI(OnCloseMessageBoxClick);
        PressedBeside = () => Children.OfType<DialogFrame>().LastOrDefault()?.PressBeside();
    }

    /// <summary>Stays true to the end of the frame in which the box went, so that the key that closed it does nothing more.</summary>
    public bool isShown { get; private set; }

    /// <summary>The message on top. Over it may still lie one that is just going.</summary>
    public MessageItem? Newest => items.Count > 0 ? items[^1] : null;

    public void Show(MessageItem item)
    {
        // One trouble is often noticed by several, and told once: by whoever also has something to do about it.
        if (Tells(item) && items.Exists(old => old.message.StartsWith(item.message, StringComparison.Ordinal)))
            return;

        items.RemoveAll(old => Tells(old) && item.message.StartsWith(old.message, StringComparison.Ordinal));

        // A message without whose answer the game cannot go on is never pushed out.
        if (items.Count >= MostItems && items.Find(static old => old.closeAnswer is null) is { } oldest)
            items.Remove(oldest);

        items.Add(item);
        Display();
    }

    /// <summary>
    /// Takes a message back unanswered, if it is still there. One that is seen stays for another moment, in which its buttons do nothing:
    /// who is just pressing one must not press what lies behind, be it an older question.
    /// </summary>
    public void Withdraw(MessageItem item)
    {
        if (items.Remove(item) && item == displayed)
        {
            // Who gets no answer clicks again, and then there may lie a price.
            foreach (var button in answers!.Children.OfType<Control>())
                button.IsClickedThrough = true;

            Canvas!.World.Routines.Start(Go(), Canvas);
        }

        IEnumerator<Wait> Go()
        {
            yield return Wait.RealSeconds(SecondsToNotice);

            if (!IsUp || item != displayed)
                yield break;

            if (items.Count == 0)
                Hide();
            else
                Display();
        }
    }

    /// <summary>The scene in which they were asked has ended, and with it what they are about. What only tells something stays.</summary>
    internal void EndQuestions()
    {
        foreach (var question in items.FindAll(static item => item.buttons != Buttons.OK && item.closeAnswer is null))
            Remove(question);
    }

    /// <summary>A message that has outlasted its scene lies over the new one, so the back key is still for it.</summary>
    internal void KeepBackKey()
    {
        if (IsUp)
            back.Join();
    }

    /// <summary>The close button and the back key.</summary>
    public void OnCloseMessageBoxClick()
    {
        if (Newest != displayed)
            return;

        if (Newest is { closeAnswer: { } answer } asking)
            Answer(asking, answer);
        else if (Newest is { } item)
            Remove(item);
    }

    private static bool Tells(MessageItem item) => item is { buttons: Buttons.OK, callback: null };

    private static (int Slot, DialogResult Result, string Term)[] ButtonsOf(Buttons layout) => layout switch
    {
        Buttons.OK => [(2, DialogResult.Ok, "UI_OK")],
        Buttons.OKCancel => [(2, DialogResult.Ok, "UI_OK"), (3, DialogResult.Cancel, "UI_CANCEL")],
        Buttons.AbortRetryIgnore =>
            [(2, DialogResult.Abort, "UI_ABORT"), (3, DialogResult.Retry, "UI_RETRY"), (4, DialogResult.Ignore, "UI_IGNORE")],
        Buttons.YesNoCancel => [(2, DialogResult.Yes, "UI_YES"), (3, DialogResult.No, "UI_NO"), (4, DialogResult.Cancel, "UI_CANCEL")],
        Buttons.YesNo => [(2, DialogResult.Yes, "UI_YES"), (3, DialogResult.No, "UI_NO")],
        Buttons.RetryCancel => [(2, DialogResult.Retry, "UI_RETRY"), (3, DialogResult.Cancel, "UI_CANCEL")],
        Buttons.BuyOk => [(2, DialogResult.Yes, "UI_SHOP_BUY"), (3, DialogResult.No, "UI_OK")],
        Buttons.EditFighterOK => [(2, DialogResult.Yes, "UI_EDIT_FIGHTER"), (3, DialogResult.No, "UI_OK")],
        Buttons.BuyMoreGem => [(2, DialogResult.Yes, "UI_VISIT_SHOP")],
        Buttons.StaySkip => [(2, DialogResult.No, "UI_STAY"), (4, DialogResult.Yes, "UI_SKIP")],
        _ => [(1, DialogResult.None, "")],
    };

    /// <summary>The first button is the obvious next step, unless it gives up.</summary>
    private static Color ColorOf(DialogResult result, bool isFirst, bool isParting) => result switch
    {
        DialogResult.Yes when isParting => Theme.Danger,
        DialogResult.Abort => Theme.Danger,
        DialogResult.Retry => Theme.Confirm,
        _ when isFirst => Theme.Confirm,
        DialogResult.Cancel or DialogResult.Ignore => Theme.Quiet,
        _ => Theme.Secondary,
    };

    private void Answer(MessageItem item, DialogResult result)
    {
        // By the item, not by its place: a callback may show further messages.
        if (items.Contains(item) && (item.callback?.Invoke(result) ?? true))
            Remove(item);
    }

    private void Remove(MessageItem item)
    {
        bool wasSeen = item == Newest;
        items.Remove(item);

        if (items.Count == 0)
            Hide();
        else if (wasSeen)
            Display();
    }

    private void Display()
    {
        var item = displayed = items[^1];
        isShown = IsUp = true;
        back.Join();
        Canvas!.InterruptTyping();
        Children.Clear();

        // What only tells something goes with a click anywhere, though its button is the only one that is seen.
        var frame = new DialogFrame(item.caption)
        {
            Width = 900, Closed = item.hasCloseButton || Tells(item) ? OnCloseMessageBoxClick : null, HasCross = item.hasCloseButton,
        };
        frame.Title.Name = "Caption";

        // A bare sentence gets the Button for company.
        string? icon = item.iconSupport ?? (item.caption.Length == 0 ? "emote_think" : null);

        if (icon is not null)
            frame.Content.Add(new Showpiece(icon, size: 280) { Name = "IconSupport", Margin = new Edges(0, -24, 0, 0) });

        frame.Content.Add(new Element
        {
            Width = Length.Fill,
            Height = Length.AtLeast(icon is null ? 150 : 80),
            Align = Anchor.Center,
            Visible = item.message.Length > 0,
            Children =
            {
                new Label(item.message[..Math.Min(item.message.Length, LongestMessage)])
                {
                    Name = "Message", Style = Theme.Text with { Size = 48, Color = Theme.Cream }, Wraps = true, TextAlign = 0.5f,
                },
            },
        });

        frame.Content.Add(answers = AnswersTo(item));
        Add(frame);
    }

    private Line AnswersTo(MessageItem item)
    {
        var buttons = ButtonsOf(item.buttons);
        Line line = buttons.Length > 2 ? new Column() : new Row();
        (line.Name, line.Width, line.Gap, line.Align) = ("Buttons", Length.Fill, Theme.WideGap, Anchor.Center);

        foreach (var (slot, result, term) in buttons)
        {
            line.Add(new TextButton(term.Length > 0 ? Terms.Translate(term) : "", ColorOf(result, isFirst: slot <= 2, item.isParting))
            {
                Name = $"Btn0{slot}",
                Width = buttons.Length == 2 ? Length.Fill : 520,
                Costs = result == DialogResult.Yes,
                IsMain = item.isParting ? result != DialogResult.Yes : slot <= 2,
                Pressed = () => Answer(item, result),
            });
        }

        return line;
    }

    private void Hide()
    {
        IsUp = false;
        back.Leave();
        Canvas!.ResumeTyping();
        Canvas!.World.Routines.Start(Forget(), Canvas);

        IEnumerator<Wait> Forget()
        {
            yield return Wait.EndOfFrame;
            isShown = IsUp;
        }
    }
}
