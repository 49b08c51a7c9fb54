using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Harness;

/// <summary>What eyes can tell of an element tree.</summary>
internal static class Sight
{
    // Where a finger tries an element, as shares of it: the middle first.
    private static readonly Vector2[] spots = [new(0.5f, 0.5f), new(0.2f, 0.5f), new(0.8f, 0.5f), new(0.5f, 0.2f), new(0.5f, 0.8f)];

    /// <summary>An element and all in it that is shown and not faded away, from back to front.</summary>
    public static IEnumerable<Element> Within(Element element)
    {
        // A player who waits looks in every frame: nested queries would cost more than the game that he looks at.
        var seen = new List<Element>();
        Gather(element);
        return seen;

        void Gather(Element next)
        {
            if (next is not { IsShown: true, Alpha: > 0 })
                return;

            seen.Add(next);

            for (int i = 0; i < next.Children.Count; i++)
                Gather(next.Children[i]);
        }
    }

    public static IEnumerable<Element> Upwards(Element? element)
    {
        for (; element is not null; element = element.Parent)
            yield return element;
    }

    /// <summary>The part of an element that neither a list nor the window cuts off.</summary>
    public static Rect Uncut(Element element) => Upwards(element.Parent).Where(above => above.Clips || above is Canvas)
        .Aggregate(Display.RectOf(element), (rect, above) => rect.Common(Display.RectOf(above)));

    /// <summary>A part of an element on the canvas.</summary>
    public static Rect RectOf(Element element, Rect part) => Rect.Between(element.ToCanvas(part.From), element.ToCanvas(part.To));

    /// <summary>A point at which a press would reach the element; none when it is covered, switched off or out of sight.</summary>
    public static Vector2? Grip(Element element) => IsSwitchedOff(element) ? null : Touchable(element);

    /// <summary>A point at which nothing lies over the element.</summary>
    public static Vector2? Touchable(Element element)
    {
        if (!element.IsShown)
            return null;

        var uncut = Uncut(element);

        foreach (var spot in spots)
        {
            var point = element.ToCanvas(element.Size * spot);

            // A text lets the pointer through to the button that it stands on.
            if (uncut.Contains(point) && element.Canvas!.Takes(point) && element.Canvas.Hit(point) is { } hit
                && (Upwards(hit).Contains(element) || element is not Control && StandsOn(element, hit)))
                return point;
        }

        return null;
    }

    private static bool StandsOn(Element element, Element hit) =>
        Upwards(element).Contains(hit) && !Upwards(element).TakeWhile(above => above != hit).Any(above => above.IsDeaf);

    /// <summary>Why an element has no <see cref="Grip"/>.</summary>
    public static string Obstacle(Element? element) => element switch
    {
        null or { IsShown: false } => "there is none",
        _ when IsSwitchedOff(element) => "it is switched off",
        _ when Uncut(element).IsEmpty => "it is out of sight",
        _ when Touchable(element) is not null => "it does not hold still",
        _ when element.Canvas!.Hit(Uncut(element).Center) is { } hit => $"{PathOf(hit)} is in the way",
        _ => "it takes no pointer",
    };

    /// <summary>The names by which somebody finds an element in the code.</summary>
    public static string PathOf(Element element) => string.Join('/', Upwards(element).Reverse()
        .Where(step => step == element || step.Name.Length > 0)
        .Select(step => step.Name.Length > 0 ? step.Name : step.GetType().Name));

    private static bool IsSwitchedOff(Element element) => element.Nearest<Control>() is { IsEnabled: false };
}
