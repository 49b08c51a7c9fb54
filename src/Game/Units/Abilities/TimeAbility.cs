using Quellmark.Game.Resources;

namespace Quellmark.Game.Units.Abilities;

/// <summary>The moments of one cast, in seconds of game time.</summary>
internal readonly record struct TimeAbility(
    double timeCastPoint, double timeStartPerforming, double timeEnding, double timeCooldownDone)
{
    /// <summary>A skill that has nothing to wait for.</summary>
    public static TimeAbility Ready(double now) => new(now, now, now, now);

    public static TimeAbility From(double now, AbilityData data)
    {
        double cast = now + data.CastingDuration;
        return new(now + data.CastingDuration * data.CastPoint, cast, cast + data.PerformDuration, cast + data.Cooldown);
    }
}
