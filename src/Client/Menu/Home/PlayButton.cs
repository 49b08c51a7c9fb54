/*
 * Draws the play button with a slow pulse and a stripe of light that crosses it at intervals. The
 * pulse is a tween added as a habit; the stripe comes from the time that Update adds up and
 * DrawAbove turns into a position.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>The largest button of the game. It breathes, and now and then a light runs over it.</summary>
public sealed class PlayButton : ThemeButton
{
    private const float LightEvery = 3.5f;
    private const float LightSeconds = 0.7f;

    private float time;

    public PlayButton(string text, char sign) : base(Theme.Primary, radius: 66)
    {
        Width = 700;
        Height = 196;
        Box = Theme.GrandButton;

        Habits.Add(new MyTweenScale
        {
            from = 0.988f, to = 1.012f, duration = 1.2f, ease = Ease.InOutSine, loop = -1, pingPong = true, playOnAwake = true,
        });

        Add(new Row
        {
            Gap = 44,
            Align = Anchor.Center,
            Children = { new Pictogram(sign) { Style = Theme.Grand with { Size = 112 } }, new Label(text) { Style = Theme.Grand } },
        });
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        time += seconds;
    }

    protected override void DrawAbove(Painter painter)
    {
        base.DrawAbove(painter);
        // Runs from 0 to 5 in each round of 3.5 seconds, and only the part below 1 is drawn. At
        // 3.85 seconds it is 0.35 / 0.7 = 0.5, the middle of the crossing, where the sine makes
        // the light strongest.
        float way = time % LightEvery / LightSeconds;

        if (way >= 1)
            return;

        // A soft stripe, kept within the straight part of the button.
        var before = painter.Enter(Matrix3x2.Identity, MathF.Sin(way * MathF.PI), 0);
        painter.Clip(new Rect(Vector2.Zero, Size).Grow(-12));
        // At a width of 700 the left edge goes from -160 to 740, so the stripe starts and ends
        // outside the button.
        painter.Box(new Rect(way * (Size.X + 200) - 160, 10, 70, Size.Y - 20), new BoxStyle
        {
            Color = Color.White.Fade(0.45f), Softness = 34, Radius = 30,
        });
        painter.Leave(before);
    }
}
