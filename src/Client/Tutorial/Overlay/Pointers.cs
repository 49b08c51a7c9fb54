using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.Tutorial;

/// <summary>The white glove. Near the lower edge of the window it comes from above, and near the right one from the left.</summary>
public sealed class SpineHandDrag : Element
{
    private const float Side = 150, Lean = 24, Pressed = 0.84f;

    private static readonly Anchor fingertip = new(0.4f, 0.04f);
    private static readonly TextStyle look = new()
    {
        Size = Side, LowerColor = Theme.Cream, Outline = 7, Drop = 8, OutlineColor = Theme.Night,
    };

    private readonly Pictogram glove = new(Signs.Hand) { Style = look, Width = Side, Height = Side, Pivot = fingertip };

    public SpineHandDrag()
    {
        Name = "TutorialHand";
        Width = Height = 0;
        glove.Offset = -fingertip.Of(new Vector2(Side));
        Add(glove);
    }

    public bool Taps { get; init; }

    public bool ComesFromLeft { get; init; }

    /// <returns>What the glove covers there.</returns>
    public Rect PointAt(Vector2 point) => PointAt(point, SideFor(point));

    /// <summary>Only into the corner from which it comes: in the middle a thing has its face or its words.</summary>
    public Rect PointInto(Rect thing)
    {
        var reach = thing.Size * new Vector2(0.32f, 0.26f);
        var side = SideFor(thing.Center + reach);

        return PointAt(thing.Center + reach * side, side);
    }

    /// <summary>Takes hold.</summary>
    public void PlayAnimStart()
    {
        glove.FadeTo(1, 0.15f);
        glove.ScaleTo(new Vector2(Pressed), 0.2f).Delay(0.5f);
    }

    /// <summary>Lets go.</summary>
    public void PlayAnimStop()
    {
        glove.ScaleTo(Vector2.One, 0.2f).Delay(0.15f);
        glove.FadeTo(0, 0.2f).Delay(0.75f);
    }

    protected override void OnShown() => glove.Alpha = 1;

    protected override void Update(float seconds)
    {
        if (Taps)
            glove.Scale = new(float.Lerp(Pressed, 1.04f, 0.5f + 0.5f * this.Beat(1.3f)));
    }

    private Vector2 SideFor(Vector2 point)
    {
        var room = Canvas!.Size - point;
        bool isFromAbove = room.Y < Side + 20;

        // From above it keeps to the left wherever there is room: a card has its price in the upper right corner.
        return new Vector2(ComesFromLeft || room.X < Side || isFromAbove && point.X > 2 * Side ? -1 : 1, isFromAbove ? -1 : 1);
    }

    private Rect PointAt(Vector2 point, Vector2 side)
    {
        Offset = point;
        glove.Rotation = side.Y > 0 ? -Lean * side.X : 180 + Lean * side.X;
        return new Rect(point, Vector2.Zero).Around(new Rect(point + side * Side * new Vector2(0.9f, 1.1f), Vector2.Zero));
    }
}

/// <summary>Rings around a frame, one after another.</summary>
internal sealed class Ripple : Element
{
    /// <summary>The rings run outwards; or inwards.</summary>
    public const string Show = "show", Hide = "hide";

    private const float Reach = 44, SecondsPerRing = 1.1f;

    private bool runsInwards;
    private float age;

    public void SetTrigger(string trigger) => (runsInwards, age) = (trigger == Hide, 0);

    protected override void Update(float seconds) => age = (age + seconds / SecondsPerRing) % 1;

    protected override void Draw(Painter painter)
    {
        float share = runsInwards ? 1 - age : age;

        painter.Box(new Rect(Vector2.Zero, Size).Grow(Reach * share), new BoxStyle
        {
            Color = Theme.Gold.Fade(0), Radius = 36 + Reach * share, Border = 6, BorderColor = Theme.Gold.Fade(1 - share),
        });
    }
}
