/*
 * Adds ripples, a tapping hand or a dragging hand to the plain highlighter. The parts are
 * registered through AddToFrame, so they show only while there is a hole. As long as there is one,
 * the base calls SetRectHighlight on every update with the target's area, slightly grown; the
 * overrides place their parts there and return what they cover, so that the speaker keeps clear of
 * it. The dragging kind also runs a routine that advances the hand's share of the way, while each
 * layout works out both ends anew, so the hand follows targets that move.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>A frame that ripples.</summary>
public sealed class TutorialUIHighlighterAnimator : TutorialUIHighlighter
{
    private readonly Ripple anim_Guider = new();

    public TutorialUIHighlighterAnimator(EnumTutorialHighlighter id) : base(id) => AddToFrame(anim_Guider);

    protected override IEnumerable<Rect> SetRectHighlight(Rect framed)
    {
        anim_Guider.PutAt(framed);
        return base.SetRectHighlight(framed);
    }

    protected override void PlayAnimShow()
    {
        base.PlayAnimShow();
        anim_Guider.SetTrigger(Ripple.Show);
    }
}

/// <summary>A hand that taps.</summary>
public class TutorialUIHighlighterSpine : TutorialUIHighlighter
{
    private readonly SpineHandDrag hand;

    /// <summary>
    /// The kinds for the right come from the left: the flag negates the turns that the hand tries,
    /// so that -24 degrees becomes 24.
    /// </summary>
    public TutorialUIHighlighterSpine(EnumTutorialHighlighter id) : base(id) => AddToFrame(hand = new SpineHandDrag
    {
        Taps = true, ComesFromLeft = id is EnumTutorialHighlighter.HandRight or EnumTutorialHighlighter.HandNoForceRight,
    });

    protected override IEnumerable<Rect> SetRectHighlight(Rect framed) =>
        [.. base.SetRectHighlight(framed), .. hand.PointInto(framed, goal: null, Topics)];
}

/// <summary>A hand that taps within a frame; the ripples run towards it.</summary>
public sealed class TutorialUIHighlighterSpineAnimator : TutorialUIHighlighterSpine
{
    private readonly Ripple anim_Guider = new();

    public TutorialUIHighlighterSpineAnimator(EnumTutorialHighlighter id) : base(id)
    {
        AddToFrame(anim_Guider);
        anim_Guider.Depth = 0;
    }

    protected override IEnumerable<Rect> SetRectHighlight(Rect framed)
    {
        anim_Guider.PutAt(framed);
        return base.SetRectHighlight(framed);
    }

    protected override void PlayAnimShow()
    {
        base.PlayAnimShow();
        // Hides nothing: this trigger makes the rings run inwards, from 44 outside the frame to
        // its edge.
        anim_Guider.SetTrigger(Ripple.Hide);
    }
}

/// <summary>A hand that takes hold of the target, carries it to a ring, lets go, and begins again. It moves on the game's time.</summary>
public sealed class TutorialUIHighlighterSpecialSpine : TutorialUIHighlighter
{
    private const float speed = 620, SecondsAtEachEnd = 1, Swell = 9;

    private static readonly BoxStyle ring = new()
    {
        Color = Theme.Gold.Lighter(0.3f).Fade(0.3f), Radius = 100, Border = 8, BorderColor = Theme.Gold,
    };

    // A whole place has words in it.
    private static readonly BoxStyle edge = ring with { Color = Theme.Gold.Fade(0), Radius = 44, BorderColor = Theme.Gold };

    private static readonly BoxStyle dot = new() { Color = Theme.GoldDeep, Radius = 100, Border = 3, BorderColor = Theme.GoldRim };

    private readonly SpineHandDrag hand = new();
    private readonly Element goal = new() { Name = "TutorialGoal" };
    private TutorialObjectComp? target1, target2;
    /// <summary>
    /// Both ends as the last layout found them; the dots and the speed of the hand are reckoned
    /// from them.
    /// </summary>
    private Vector2 from, to;
    /// <summary>
    /// The share of the way that the hand has covered, from 0 at the start to 1 at the goal.
    /// </summary>
    private float way;

    public TutorialUIHighlighterSpecialSpine(EnumTutorialHighlighter id) : base(id)
    {
        AddToFrame(goal);
        AddToFrame(hand);
    }

    // The whole way of the hand, and with it the own half if it ends at a cell, or else all that lies beside the place, so that no edge
    // of the light runs through a button.
    protected override Rect? Lit => base.Lit is not { } lit ? null
        : target2?.Place?.Invoke() is { } place ? Around(["Bench", "Level", "Gold"], lit.Around(place))
        : Around(["OwnHalf", "Bench"], lit);

    /// <summary>An end that is none stays where it was.</summary>
    public void SetTransformTarget(TutorialObjectComp? start, TutorialObjectComp? end) =>
        (target1, target2) = (start ?? target1, end ?? target2);

    protected override IEnumerable<Rect> SetRectHighlight(Rect framed)
    {
        // Without a goal to read, the last known end stays in use.
        to = target2?.Goal ?? to;

        var size = new Vector2(framed.Width, framed.Width * 0.8f);
        var place = target2?.Place?.Invoke();
        // Without a place, the ring is centred on the goal and takes its size from the frame: 200
        // wide gives 200 by 160.
        var ringed = place ?? new Rect(to - size / 2, size);
        var gloves = hand.PointInto(target1?.Area ?? framed, to, Topics);

        // PointInto has just set the hand down at the start, so its offset must be read before the
        // next line moves it along the way.
        from = hand.Offset;
        hand.Offset = Vector2.Lerp(from, to, way);
        goal.PutAt(ringed);
        goal.Box = place is null ? ring : edge;
        // Divided by the width, the swell is the same for every goal: one 300 wide swings by 0.03,
        // which is 9 in width.
        goal.Scale = new(1 + Swell / ringed.Width * this.Beat(1.2f));
        // Frame and goal are joined into one rectangle, so the speaker wishes to stand above both
        // and does not settle between them.
        return [.. base.SetRectHighlight(framed).Select(taken => taken.Around(ringed.Grow(40))), .. gloves];
    }

    protected override void OnShown() => StartRoutine(HandDrag_Routine());

    protected override void Draw(Painter painter)
    {
        const int Dots = 8;

        base.Draw(painter);

        // Draws five dots, at 2/8 to 6/8 of the way, and leaves both ends free for the hand and
        // the ring.
        for (int i = 2; Hole is not null && i < Dots - 1; i++)
            painter.Box(new Rect(Vector2.Lerp(from, to, (float)i / Dots), Vector2.Zero).Grow(12), dot);
    }

    /// <summary>
    /// Starts from the lit part and only widens it; if no areas are found, it comes back unchanged.
    /// </summary>
    private static Rect Around(string[] targets, Rect lit) => TutorialEntity.AreasOf(targets).Aggregate(lit, (all, one) => all.Around(one));

    private IEnumerator<Wait> HandDrag_Routine()
    {
        while (true)
        {
            way = 0;
            hand.PlayAnimStart();
            yield return Wait.Seconds(SecondsAtEachEnd);

            // The step is a share of the present distance: ends 310 apart take half a second. The
            // lower bound of 1 avoids a division by zero when they coincide, and the cap makes the
            // hand stop exactly at the goal.
            for (; way < 1; way = Math.Min(1, way + speed * Canvas!.World.Clock.DeltaTime / Math.Max(1, Vector2.Distance(from, to))))
                yield return Wait.NextFrame;

            hand.PlayAnimStop();
            yield return Wait.Seconds(SecondsAtEachEnd);
        }
    }
}
