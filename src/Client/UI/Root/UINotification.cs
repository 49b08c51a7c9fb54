/*
 * Queues incoming lines and shows them in two places: alerts on a sliding panel, system news in a
 * lane where the text runs from right to left. AddMessage sorts each line into its queue, and
 * Update moves both displays on in every frame. The line on show stays at the head of its queue
 * until its time or its run is over, so an empty queue means that its panel has to go. Bundles
 * from AddDelayMessage are fed back into AddMessage at intervals until their quantity is used up.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;

namespace Quellmark.Client.UI;

/// <summary>
/// The ticker at the top of the screen. Alerts show one by one on a panel that slides down; the server's news run across
/// a lane below it.
/// </summary>
public sealed class UINotification : Layer
{
    private const float SystemMoveSpeed = 190;
    /// <summary>
    /// The height is also the top margin of the news lane. The alert panel ends at 20 + 112 = 132,
    /// so an offset of -150 lifts it wholly off the screen; a taller button needs a larger value
    /// here.
    /// </summary>
    private const float AlertTimeShow = 2.5f, AlertHeight = 150;
    private const int LongestLine = 300;

    private readonly Queue<string> SystemMessages = [];
    private readonly Queue<(string Text, Action? Action)> AlertMessages = [];
    private readonly List<NotifyTextBundle> DelayMessages = [];
    private readonly Label lblMessageHorizontal = new() { Name = "NewsLine", Style = Theme.Strong with { Color = Theme.Cream } };
    private readonly Label lblMessageVertical = new() { Name = "AlertLine", Style = Theme.Strong };
    private readonly Element horizontalRectPanel, verticalRectPanel, track;
    private readonly MyTweenPosition slide;
    private float alertLeft, run;

    public UINotification() : base("Ticker")
    {
        // A scroll area lets the line be as long as it is.
        lblMessageHorizontal.At = Anchor.Left;
        track = new ScrollArea
        {
            Width = Length.Fill, Height = Length.Fill, IsHorizontal = true, IsVertical = false, Children = { lblMessageHorizontal },
        };

        Add(horizontalRectPanel = new Row
        {
            Name = "News",
            Visible = false,
            IgnoresPointer = true,
            At = Anchor.Top,
            Width = 1000,
            Height = 72,
            Margin = new Edges(0, AlertHeight, 0, 0),
            Padding = new Edges(26, 0),
            Gap = 18,
            Align = Anchor.Left,
            Box = Theme.Note(Theme.Gold) with { Border = 3 },
            Children = { new Pictogram(Signs.News) { Style = Theme.Strong with { Color = Theme.Gold } }, track },
        });

        var words = new Row
        {
            Gap = 20,
            Align = Anchor.Center,
            Children = { new Pictogram(Signs.Bell) { Style = Theme.Number, Color = Theme.Gold }, lblMessageVertical },
        };

        Add(verticalRectPanel = new Element
        {
            Visible = false,
            BlocksPointer = true,
            At = Anchor.Top,
            Margin = new Edges(0, 20, 0, 0),
            Offset = new(0, -AlertHeight),
            Habits = { new DeafAtFirst() },
            Children =
            {
                new ThemeButton(Theme.Secondary, radius: 40)
                {
                    Name = "Alert", Width = 1000, Height = 112, Pressed = OnAlertClick, Children = { words },
                },
            },
        });

        // The panel has to stay visible while it slides away, so it is hidden only when a slide
        // ends with no alert queued. An alert that came in the meantime keeps it on screen.
        slide = verticalRectPanel.Habits.Add(new MyTweenPosition
        {
            from = verticalRectPanel.Offset, duration = 0.5f, ease = Ease.OutBack,
            onFinish = () => verticalRectPanel.Visible = AlertMessages.Count > 0,
        });
    }

    /// <param name="action">What a tap on the alert does; it does not end the alert.</param>
    public void AddMessage(string text, NotificationType type, Action? action = null)
    {
        text = Markup.Plain(text, LongestLine);

        if (type == NotificationType.System)
        {
            SystemMessages.Enqueue(text);
            return;
        }

        // Has to be asked before the enqueue below: the first alert starts the clock and the
        // slide, later ones wait behind it.
        if (AlertMessages.Count == 0)
        {
            alertLeft = AlertTimeShow;
            verticalRectPanel.Visible = true;
            slide.Play();
        }

        AlertMessages.Enqueue((text, action));
    }

    public void AddDelayMessage(NotifyTextBundle bundle) => DelayMessages.Add(bundle);

    public void HideAllAlert()
    {
        // News and delayed bundles stay, so a bundle may bring up an alert again later.
        AlertMessages.Clear();
        slide.Rewind();
    }

    protected override void Update(float seconds)
    {
        ShowAlerts(seconds);
        RunNews(seconds);
        Repeat(seconds);
    }

    private void OnAlertClick()
    {
        if (AlertMessages.TryPeek(out var alert))
            alert.Action?.Invoke();
    }

    private void ShowAlerts(float seconds)
    {
        if (!AlertMessages.TryPeek(out var alert))
            return;

        lblMessageVertical.Text = alert.Text;

        if ((alertLeft -= seconds) >= 0)
            return;

        AlertMessages.Dequeue();
        alertLeft = AlertTimeShow;

        if (AlertMessages.Count == 0)
            HideAllAlert();
    }

    private void RunNews(float seconds)
    {
        // The line is gone once its offset lies further left than its own width. That offset
        // remains after the last line, so without the test of run the next frame would dequeue
        // from an empty queue and throw.
        if (run > 0 && lblMessageHorizontal.Offset.X < -lblMessageHorizontal.Size.X)
        {
            SystemMessages.Dequeue();
            run = 0;
        }

        if (!(horizontalRectPanel.Visible = SystemMessages.TryPeek(out string? line)))
            return;

        run += SystemMoveSpeed * seconds;
        lblMessageHorizontal.Text = line!;
        // With a track of 900 and a line of 290 the offset goes from 900 to -290, which is 1190
        // units or about 6.3 seconds. While the track has no size yet, the layer's width is used.
        lblMessageHorizontal.Offset = new Vector2((track.Size.X > 0 ? track.Size.X : Size.X) - run, 0);
    }

    private void Repeat(float seconds)
    {
        foreach (var bundle in DelayMessages)
        {
            // With a delay of 10 and a quantity of 3 a bundle speaks after about 10, 20 and 30
            // seconds, so not at once.
            if (bundle.showed >= bundle.quantity || (bundle.eslapsedTime += seconds) < bundle.delay)
                continue;

            bundle.showed++;
            bundle.eslapsedTime = 0;
            AddMessage(bundle.text, bundle.type);
        }

        DelayMessages.RemoveAll(static bundle => bundle.showed >= bundle.quantity);
    }
}
