namespace Quellmark.Client.BattleUI;

/// <summary>What a unit has just lost stays as a pale part of its bar and shrinks away within a second. All values are shares.</summary>
public sealed class HealthBarFadeComponent
{
    private const float Fade = 1;

    // All that was lost since the pale part began: the more, the faster it shrinks.
    private float delta;

    public float percent { get; private set; } = 1;

    /// <summary>Where the pale part ends; it begins at <see cref="percent"/>.</summary>
    public float End { get; private set; } = 1;

    public void Follow(float health, float seconds)
    {
        delta += Math.Max(0, percent - health);
        percent = health;
        End -= delta / Fade * seconds;

        if (End <= health)
            ResetGJ(health);
    }

    public void ResetGJ(float health) => (percent, End, delta) = (health, health, 0);
}
