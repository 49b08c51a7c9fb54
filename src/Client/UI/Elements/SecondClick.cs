using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// Somebody who clicks twice at one place means one thing both times. When what he has pressed is gone, or something has come over it,
/// the second press is for nobody: it would buy the card behind the words that the first has closed.
/// </summary>
internal sealed class SecondClick
{
    private const double LongestPause = 0.5;

    // Whoever rests for longer has seen what he presses next.
    private const double LongestPauseInShow = 1.5;

    private const float Reach = 60;

    private Element? meant;
    private Vector2 place;
    private double at = double.NegativeInfinity;
    private long step = -2;
    private bool hasClickedThrough;

    /// <summary>Whether a press is for what lies there now. Whoever clicks on through a show loses nothing by it.</summary>
    public bool IsMeantFor(Element? hit, Vector2 place, Clock clock) =>
        meant == ThingOf(hit) || ThingOf(hit) is Control { IsClickedThrough: true } || Vector2.Distance(this.place, place) > Reach

        // On a slow machine the two clicks are pictures apart, however short the pause was.
        || clock.RealTime - at > LongestPause && clock.Steps - step > 1;

    /// <summary>He has clicked through a show at this place, and goes on there without a rest.</summary>
    public bool HasClickedThrough(Vector2 place, Clock clock) =>
        hasClickedThrough && Vector2.Distance(this.place, place) <= Reach && clock.RealTime - at < LongestPauseInShow;

    public void Begin(Element? hit, Vector2 place, Clock clock)
    {
        hasClickedThrough = HasClickedThrough(place, clock);
        (meant, this.place) = (ThingOf(hit), place);
        hasClickedThrough |= meant is Control { IsClickedThrough: true };
        GoOn(clock);
    }

    /// <summary>He is at it still: who hammers on a place that has changed is heard when he has stopped.</summary>
    public void GoOn(Clock clock) => (at, step) = (clock.RealTime, clock.Steps);

    /// <summary>It was a drag.</summary>
    public void Forget() => (at, step) = (double.NegativeInfinity, -2);

    /// <summary>What is in a control may change with every press.</summary>
    public static Element? ThingOf(Element? hit) => hit?.Nearest<Control>() ?? hit;
}
