namespace Quellmark.Engine;

/// <summary>Curves from 0 to 1. Things in this game start fast and settle slowly.</summary>
public static class Ease
{
    private const float Overshoot = 1.70158f;

    public static float Linear(float t) => t;

    public static float InQuad(float t) => t * t;

    public static float OutQuad(float t) => t * (2 - t);

    public static float InCubic(float t) => t * t * t;

    public static float OutCubic(float t) => 1 - InCubic(1 - t);

    public static float OutExpo(float t) => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t);

    public static float InOutSine(float t) => 0.5f - 0.5f * MathF.Cos(MathF.PI * t);

    /// <summary>Draws back a little before it goes.</summary>
    public static float InBack(float t) => t * t * ((Overshoot + 1) * t - Overshoot);

    /// <summary>Goes a little too far and comes back.</summary>
    public static float OutBack(float t) => 1 - InBack(1 - t);

    public static float OutElastic(float t) =>
        t is <= 0 or >= 1 ? Math.Clamp(t, 0, 1) : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3) + 1;

    public static float OutBounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
        _ => 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
    };

    /// <summary>
    /// Moves what is shown towards what is true: every <paramref name="halfLife"/> seconds halve the gap, at
    /// every frame rate.
    /// </summary>
    public static float Towards(float shown, float wanted, float halfLife, float seconds) =>
        wanted + (shown - wanted) * MathF.Pow(2, -seconds / halfLife);
}
