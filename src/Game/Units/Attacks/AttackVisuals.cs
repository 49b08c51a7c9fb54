using Quellmark.Game.Core;

namespace Quellmark.Game.Units;

/// <summary>How a unit's normal attack flies and where it is seen to hit.</summary>
internal readonly record struct AttackVisuals(string Projectile, float Speed, string HitFx)
{
    private const string DefaultHit = "DefaultHit";
    private const float DefaultSpeed = 10;

    /// <summary>By the tables. What they leave open gets the defaults, and so does a unit that they have forgotten.</summary>
    public static AttackVisuals Of(CharacterData unit)
    {
        var row = unit is SummonData
            ? QMConfigManager.Tables.configEffectSummon.GetConfigById(unit.Id)
            : QMConfigManager.Tables.configEffect.GetConfigById(unit.Id);

        return new AttackVisuals(
            row is null or { projectile: ConfigEffectRecord.Default } ? ProjectileTemplates.Default : row.projectile,
            row is { projectileSpeed: >= 1 } ? row.projectileSpeed : DefaultSpeed,
            row is null or { hitFx: ConfigEffectRecord.Default } ? DefaultHit : row.hitFx);
    }
}
