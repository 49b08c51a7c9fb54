using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.BattleUI;

/// <summary>Small things that fly across the screen and flash where they arrive: a coin into the purse, a sign to its synergy.</summary>
public sealed class UIBattleEffect : Layer
{
    private const float goldFlyTime = 0.5f, buffFlyTime = 0.6f, FlashSeconds = 0.5f, FlashSize = 90;
    private const int MostBuffIcons = 16;

    private static readonly BoxStyle flash = new() { Color = Theme.GoldLight.Fade(0.7f), Radius = 100, Softness = 26 };

    private readonly Layer buffFlyEffects = new("BuffFlyEffects");
    private Element? goldEffect;

    public UIBattleEffect() : base("Effects")
    {
        IgnoresPointer = true;
        Add(buffFlyEffects);
    }

    /// <summary>A sign flies in a bow from a place of the board to a widget, which it follows if that moves.</summary>
    public void ShowBuffEffect(Vector3 worldPos, Element posDes, string sprite)
    {
        if (buffFlyEffects.Children.Count >= MostBuffIcons || Canvas?.World.Display.PointOf(worldPos) is not { } from)
            return;

        buffFlyEffects.Add(Fly(new Image(sprite, 60), from, posDes, buffFlyTime, t => new(Ease.InQuad(t), Ease.OutQuad(t))));
    }

    /// <summary>A coin flies from the middle of the screen. One that is still on its way is dropped, and never arrives.</summary>
    public void ShowGoldEffect(Element goldMovePos)
    {
        goldEffect?.Destroy();
        goldEffect = Fly(new Image("icon_gold", 96) { Name = "GoldEffect" }, ToCanvas(Size / 2), goldMovePos, goldFlyTime,
            t => new(Ease.OutQuad(Math.Min(1, 2 * t)), Ease.OutQuad(t)));
        Add(goldEffect);
    }

    private void ShowBuffHitEff(Vector2 pos)
    {
        // The signs of one synergy arrive together, and a flash for each would blind.
        if (Children.Any(other => other.Name == "Flash" && Vector2.Distance(other.Offset + other.Size / 2, FromCanvas(pos)) < FlashSize))
            return;

        var light = new Element { Name = "Flash", Width = FlashSize, Height = FlashSize, Box = flash };
        light.Offset = FromCanvas(pos) - new Vector2(FlashSize / 2);
        Add(light);
        Run(light, FlashSeconds, t => (light.Scale, light.Alpha) = (new Vector2(0.5f + Ease.OutCubic(t)), 1 - t)).OnComplete(light.Destroy);
    }

    private Element Fly(Element icon, Vector2 from, Element goal, float seconds, Func<float, Vector2> way)
    {
        var half = new Vector2(icon.Width.Units!.Value / 2);
        var to = from;
        icon.Offset = FromCanvas(from) - half;

        Run(icon, seconds, t =>
        {
            if (goal.IsShown)
                to = goal.ToCanvas(new Vector2(Math.Min(goal.Size.X, goal.Size.Y), goal.Size.Y) / 2);

            icon.Offset = FromCanvas(from + (to - from) * way(t)) - half;
            icon.Scale = new Vector2(Math.Min(0.4f + 5 * t, 1));
        }).OnComplete(() =>
        {
            icon.Destroy();
            ShowBuffHitEff(to);
        });

        return icon;
    }

    // On the game's time: what flies waits while the tutorial talks.
    private Tween Run(Element thing, float seconds, Action<float> apply) =>
        Canvas!.World.Tweens.Run(thing, seconds, apply).Ease(Ease.Linear);
}
