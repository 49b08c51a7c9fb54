using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.Tutorial;

/// <summary>The white glove. It reaches over the edge of a thing, from a side where it hides nothing that matters.</summary>
public sealed class SpineHandDrag : Element
{
    private const float Side = 150, Reach = 30, Pressed = 0.84f;

    /// <summary>Of a hand that points upwards; the nicest first.</summary>
    private static readonly float[] turns = [-24, 24, -175, 175, -90, 90];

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

    /// <param name="goal">Where it will go from there, if anywhere.</param>
    /// <param name="kept">What it should not hide.</param>
    /// <returns>What the glove covers at both ends.</returns>
    public List<Rect> PointInto(Rect thing, Vector2? goal, IReadOnlyList<Rect> kept)
    {
        var window = new Rect(Vector2.Zero, Canvas!.Size);
        float best = turns.Select(turn => ComesFromLeft ? -turn : turn).MinBy(turn => GlovesAt(turn).Sum(glove =>
            kept.Count(glove.Touches) + (window.Contains(glove.From) && window.Contains(glove.To) ? 0 : kept.Count + 1)));

        (Offset, glove.Rotation) = (TipIn(thing, best), best);
        return GlovesAt(best);

        List<Rect> GlovesAt(float turn) =>
            goal is { } end ? [GloveAt(TipIn(thing, turn), turn), GloveAt(end, turn)] : [GloveAt(TipIn(thing, turn), turn)];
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

    // In the middle a thing has its face or its words.
    private static Vector2 TipIn(Rect thing, float turn)
    {
        var (wrist, inner) = (WristOf(turn), thing.Grow(-Reach));

        return Math.Abs(wrist.X) > Math.Abs(wrist.Y)
            ? new(wrist.X > 0 ? inner.Right : inner.X, thing.Center.Y)
            : new(thing.Center.X + 0.75f * thing.Width * wrist.X, wrist.Y > 0 ? inner.Bottom : inner.Y);
    }

    private static Rect GloveAt(Vector2 tip, float turn) => new Rect(tip + 0.56f * Side * WristOf(turn), Vector2.Zero).Grow(0.36f * Side);

    private static Vector2 WristOf(float turn) => Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(float.DegreesToRadians(turn)));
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
