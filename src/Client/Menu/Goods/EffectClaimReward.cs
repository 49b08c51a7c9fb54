using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>A handful of coins or gems that burst out of a reward and fly to their counter.</summary>
public static class EffectClaimReward
{
    private const float ExplodeRadius = 200, IconSize = 96, FlashSeconds = 0.35f;

    private static readonly BoxStyle flash = new() { Color = Theme.Cream.Fade(0.7f), Radius = 100, Softness = 40 };

    /// <param name="flightTime">Each icon takes between half of it and all of it.</param>
    /// <param name="endPoint">It is followed while it moves.</param>
    /// <param name="startPosition">On the canvas.</param>
    /// <param name="onStart">Called for each icon, as is <paramref name="onEnd"/>.</param>
    public static void PlayEffect(
        int count, float flightTime, UISprite iconSprite, Element endPoint, Vector2 startPosition,
        Action? onStart = null, Action? onEnd = null)
    {
        var layer = UIManager.Instance.Front;
        var random = World.Current.Random;
        var end = startPosition;
        Flash(layer, startPosition, size: 220);

        for (int i = 0; i < count; i++)
        {
            var spread = new Vector2(random.Range(-ExplodeRadius, ExplodeRadius), random.Range(-ExplodeRadius, ExplodeRadius));
            var icon = Put(layer, new Image(iconSprite, IconSize) { Name = "FlyingReward" }, startPosition);
            onStart?.Invoke();

            icon.Animate(random.Range(flightTime / 2, flightTime), t =>
            {
                // A counter that has gone is still flown to, where it was last.
                if (endPoint.IsShown)
                    end = endPoint.ToCanvas(endPoint.Size / 2);

                float moved = Ease.InCubic(t);
                icon.Offset = Vector2.Lerp(startPosition, end, moved) + spread * Ease.OutExpo(t) * (1 - moved) - new Vector2(IconSize / 2);
                icon.Scale = new Vector2(Math.Min(0.4f + 6 * t, 1) - 0.4f * moved);
            }).Ease(Ease.Linear).OnComplete(() =>
            {
                icon.Destroy();
                Flash(layer, end, size: 90);
                onEnd?.Invoke();
            });
        }
    }

    private static Element Put(Element layer, Element thing, Vector2 middle)
    {
        (thing.Offset, thing.IgnoresPointer) = (middle - new Vector2(thing.Width.Units!.Value / 2), true);
        layer.Add(thing);
        return thing;
    }

    private static void Flash(Element layer, Vector2 place, float size)
    {
        var light = Put(layer, new Element { Width = size, Height = size, Box = flash }, place);
        light.Animate(FlashSeconds, t => (light.Scale, light.Alpha) = (new Vector2(0.4f + t), 1 - t)).OnComplete(light.Destroy);
    }
}
