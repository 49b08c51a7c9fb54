namespace Quellmark.Client.UI.Elements;

/// <summary>A value that swings to where it should be, a little too far, and rests there.</summary>
public struct Spring(float value)
{
    private const float LongestStep = 1 / 240f;

    private float velocity;

    public float Value { get; private set; } = value;

    /// <param name="stiffness">How quickly it gets there; 600 takes about 0.15 seconds.</param>
    /// <param name="damping">1 stops without overshoot, less swings longer.</param>
    public void Step(float aim, float seconds, float stiffness = 600, float damping = 0.45f)
    {
        if (Value == aim && velocity == 0)
            return;

        float friction = 2 * damping * MathF.Sqrt(stiffness);

        for (float left = Math.Min(seconds, 0.25f); left > 0; left -= LongestStep)
        {
            float step = Math.Min(left, LongestStep);
            velocity += ((aim - Value) * stiffness - velocity * friction) * step;
            Value += velocity * step;
        }

        if (Math.Abs(aim - Value) < 1e-4f && Math.Abs(velocity) < 1e-2f)
            (Value, velocity) = (aim, 0);
    }

    /// <summary>Gives it a push.</summary>
    public void Kick(float speed) => velocity += speed;
}
