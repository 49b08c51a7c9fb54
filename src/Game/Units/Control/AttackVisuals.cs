
namespace Quellmark.Game.Units;

/// <summary>How a unit's normal attack flies and where it is seen to hit; the part that the table leaves open is none.</summary>
internal readonly record struct AttackVisuals(string? Projectile, float Speed, string? HitFx)
{
    public const string DefaultProjectile = "DefaultProjectile";
    public const string DefaultHit = "DefaultHit";

    public static AttackVisuals Of(CharacterData unit) => default;
}
