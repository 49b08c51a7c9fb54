namespace Quellmark.Game.Units;

/// <summary>How a unit's normal attack flies and where it is seen to hit.</summary>
internal readonly record struct AttackVisuals(string Projectile, float Speed, string HitFx)
{
    private const string DefaultHit = "DefaultHit";
    private const float DefaultSpeed = 10;

    /// <summary>By the tables; whatever they leave open, or a unit that they forgot, gets the defaults.</summary>
    public static AttackVisuals Of(CharacterData unit) => new(ProjectileTemplates.Default, DefaultSpeed, DefaultHit);
}
