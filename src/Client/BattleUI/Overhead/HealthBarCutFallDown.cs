using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>The last piece of a bar, cut off by the blow that fells its unit. It hangs for a moment, drops and is gone.</summary>
internal sealed class HealthBarCutFallDown : Element
{
    private const float fallDownTimer = 0.6f, fadeTimer = 0.5f, Gravity = 500;

    private readonly Vector2 start;
    private float age;

    public HealthBarCutFallDown(Vector2 place, Vector2 size, BoxStyle look)
    {
        Offset = start = place;
        (Width, Height, Box) = (size.X, size.Y, look);
    }

    protected override void Update(float seconds)
    {
        age += Canvas!.World.Clock.DeltaTime;
        float falling = Math.Max(0, age - fallDownTimer);
        Offset = start + new Vector2(0, Gravity * falling * falling);
        (Rotation, Alpha) = (20 * age, 0.8f * (1 - falling / fadeTimer));

        if (falling >= fadeTimer)
            Destroy();
    }
}
