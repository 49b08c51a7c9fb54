using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;

namespace Quellmark.Client.UI;

/// <summary>Toasts: lines that rise over everything, say their say and are gone. Fingers reach what is behind them.</summary>
public sealed class UIFloatingText : Layer
{
    private const int MaxInstance = 5;
    private const float MoveOffSetY = 200, Air = 10;
    private const float Seconds = 2, SecondsToFade = 0.5f, SecondsPerLetter = 0.06f;

    public UIFloatingText() : base("Toasts") => IgnoresPointer = true;

    /// <summary>What can be read at the moment, the oldest first.</summary>
    public IEnumerable<string> Texts => Children.Select(static toast => ((Toast)toast).Text);

    /// <summary>A toast that stays for as long as it takes to read it.</summary>
    /// <param name="startPos">From the middle of the screen.</param>
    public void AddText(string message, Vector2 startPos, FloatingType type = FloatingType.ERROR)
    {
        float duration = Math.Max(Seconds, 1 + message.Length * SecondsPerLetter);
        AddText(message, startPos, type, duration, duration - SecondsToFade);
    }

    /// <param name="startPos">From the middle of the screen.</param>
    /// <param name="delayAlpha">When it begins to fade.</param>
    public void AddText(string message, Vector2 startPos, FloatingType type, float duration, float delayAlpha, int textSize = 58)
    {
        if (Children.Count == MaxInstance)
            Children[0].Destroy();

        var toast = new Toast(Markup.Plain(message), type, textSize) { Start = startPos, Offset = startPos };
        Add(toast);
        toast.PopIn();
        toast.Animate(duration, t => toast.Risen = MoveOffSetY * t).OnComplete(toast.Destroy);
        toast.Animate(Math.Max(0, duration - delayAlpha), t => toast.Alpha = 1 - t).Delay(delayAlpha).Ease(Ease.InQuad);
    }

    protected override void Update(float seconds)
    {
        // From the newest to the oldest: each makes way for the one below it, so that all can be read.
        Toast? below = null;

        for (int i = Children.Count - 1; i >= 0; i--)
        {
            var toast = (Toast)Children[i];
            float room = Math.Max(0, (Size.X - toast.Size.X) / 2 - Theme.WideGap);
            var place = new Vector2(Math.Clamp(toast.Start.X, -room, room), toast.Start.Y - toast.Risen);

            if (below is not null && Vector2.Distance(below.Start, toast.Start) < toast.Size.Y)
                place.Y = Math.Min(place.Y, below.Offset.Y - (below.Size.Y + toast.Size.Y) / 2 - Air);

            place.Y = Math.Max(place.Y, (toast.Size.Y - Size.Y) / 2 + Air);
            toast.Offset = place with { Y = Ease.Towards(toast.Offset.Y, place.Y, halfLife: 0.03f, seconds) };
            below = toast;
        }
    }

    private sealed class Toast : Row
    {
        public Toast(string text, FloatingType type, int textSize)
        {
            var (color, sign) = type switch
            {
                FloatingType.ERROR => (Theme.Bad, Signs.Refused),
                FloatingType.WARNING => (Theme.Ready, Signs.Warning),
                _ => (Theme.Good, Signs.Done),
            };

            // The size that is asked for is that of bare letters; on a ground of their own they need less.
            var style = Theme.Strong with { Size = textSize * 0.8f, Color = color.Lighter(0.45f) };
            Name = "Toast";
            Text = text;
            Box = Theme.Note(color);
            Padding = new Edges(30, 20, 44, 20);
            Margin = new Edges(Theme.WideGap, 0);
            Gap = 20;
            At = Align = Anchor.Center;
            Add(new Pictogram(sign) { Style = style with { Size = textSize * 0.9f, Color = color } });
            Add(new Label(text) { Style = style, Wraps = true });
        }

        public string Text { get; }

        public Vector2 Start { get; init; }

        public float Risen { get; set; }

        protected override Vector2 MeasureContent(Vector2 room) => base.MeasureContent(room with { X = Math.Min(room.X, 1000) });
    }
}
