/*
 * Gathers in each update what lies under the pointer, walking down from the canvas, and writes it
 * into one label with the frame times and the noted messages. Draw outlines the last element of
 * that list, so it shows what the latest update found. Messages are noted only while the inspector
 * is shown, but those already noted stay when it is hidden.
 */
using System.Numerics;
using System.Text;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>
/// For those who build the game: the elements under the pointer, where the time of a frame goes, and the last messages on the bus.
/// </summary>
public sealed class Inspector : Element
{
    private const int MessagesShown = 10;

    private static readonly BoxStyle frame = new() { Color = Color.Clear, Border = 3, BorderColor = Theme.Gold };
    private static readonly BoxStyle ground = new() { Color = new(0, 0, 0, 190) };

    private readonly World world;
    private readonly Func<FrameTimes> times;
    private readonly Queue<string> messages = new();
    private readonly List<Element> under = [];
    private readonly Label text = new() { Style = Theme.Small with { Size = 26, Color = Color.White }, Wraps = true };

    public Inspector(World world, Func<FrameTimes> times)
    {
        this.world = world;
        this.times = times;
        Width = Length.Fill;
        Height = Length.Fill;
        Align = Anchor.BottomLeft;

        // It lies on some part of what is to be looked at, so it has a handle; fingers go through the rest of it.
        var handle = new UIDraggableDialog { Name = "InspectorHandle", Width = 160, Height = 32, Box = frame with { Color = Theme.Gold } };
        var page = new Element { Box = ground, BlocksPointer = false, Padding = 12, Children = { text } };
        Add(new UIDepth { Children = { new Column { Children = { page, handle } } } });
    }

    /// <summary>
    /// Needs its counterpart in OnHidden: without it, messages would be noted while hidden, and
    /// twice after the next showing.
    /// </summary>
    protected override void OnShown() => world.Bus.Passing += Note;

    protected override void OnHidden() => world.Bus.Passing -= Note;

    protected override void Update(float seconds)
    {
        under.Clear();
        Collect(Canvas!);

        var lines = new StringBuilder();
        var now = times();
        lines.Append($"step {now.Step.TotalMilliseconds:F1}, ");
        lines.Append($"draw {now.Draw.TotalMilliseconds:F1}, show {now.Show.TotalMilliseconds:F1} ms, {now.Calls} calls\n");

        foreach (var element in under)
            lines.Append($"{element}  {element.Size.X:F0} x {element.Size.Y:F0}\n");

        foreach (string message in messages)
            lines.Append(message).Append('\n');

        text.Text = lines.ToString().TrimEnd();
    }

    protected override void Draw(Painter painter)
    {
        // Siblings A, with child A1, and B, all under the pointer, are listed as A, A1, B, so B is
        // framed.
        if (under is [.., var last])
            painter.Box(Display.RectOf(last), frame);
    }

    private void Collect(Element element)
    {
        foreach (var child in element.Children)
        {
            // The pointer is brought into the child's own coordinates, hence the rectangle from
            // zero. A skipped child takes its whole subtree with it, so what sticks out of its
            // parent is not found there.
            if (child == this || !child.Visible || !new Rect(Vector2.Zero, child.Size).Contains(child.FromCanvas(Canvas!.Pointer)))
                continue;

            under.Add(child);
            Collect(child);
        }
    }

    private void Note(Message message)
    {
        // Making room first keeps the queue at ten: the eleventh message pushes out the oldest.
        if (messages.Count == MessagesShown)
            messages.Dequeue();

        messages.Enqueue($"{message.Type} to {message.Recipient ?? "all"}: {message.Data}");
    }
}
