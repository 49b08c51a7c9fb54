using Quellmark.Engine;

namespace Quellmark.Game.Resources;

/// <summary>
/// The records of the present world by their ids. Everybody gets the same record, so nobody may change one.
/// Asking for an id that has no record logs it every time and gives none.
/// </summary>
public static class QMResourceManager
{
    private static DataRecords Records => World.Current.Get<DataRecords>();

    public static AbilityData? LoadAbilityData(string id) => Records.Ability(id, Read) ?? Missing<AbilityData>("Ability", id);

    public static ProjectileData? GetProjectileData(string id) => Records.Projectile(id, Read) ?? Missing<ProjectileData>("Projectile", id);

    public static EffectData? GetEffectData(string id) => Records.Effect(id, Read) ?? Missing<EffectData>("Effect", id);

    /// <summary>No id is no buff, and no fault.</summary>
    public static BuffData? GetBuffData(string? id) =>
        string.IsNullOrEmpty(id) ? null : Records.Buff(id, Read) ?? Missing<BuffData>("Buff", id);

    /// <summary>Reads a record that nobody keeps.</summary>
    public static T? LoadFromResourceText<T>(string path) where T : class => DataRecords.Read<T>(Read(path));

    private static string? Read(string path) => World.Current.Resources.Read(path);

    private static T? Missing<T>(string kind, string id) where T : class
    {
        World.Current.Log.Error($"{kind} data not found, id = {id}");
        return null;
    }
}
