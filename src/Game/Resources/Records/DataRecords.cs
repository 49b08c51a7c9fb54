using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Quellmark.Engine;

namespace Quellmark.Game.Resources;

/// <summary>
/// The records of the content by their ids, read on first use and then kept. They never change, so worlds that
/// read the same content may share one instance, on several threads too.
/// </summary>
public sealed partial class DataRecords
{
    internal static readonly IReadOnlyDictionary<string, string> NoAttributes = ReadOnlyDictionary<string, string>.Empty;

    private readonly ConcurrentDictionary<string, AbilityData> abilities = new();
    private readonly ConcurrentDictionary<string, BuffData> buffs = new();
    private readonly ConcurrentDictionary<string, EffectData> effects = new();
    private readonly ConcurrentDictionary<string, ProjectileData> projectiles = new();

    /// <summary>Null when there is no such record; a text that is no record of its kind is an error of the reader.</summary>
    public AbilityData? Ability(string id, Func<string, string?> textAt) =>
        Find(abilities, id, "AbilityData", textAt, static (record, id) => record with { AbilityId = id });

    /// <inheritdoc cref="Ability"/>
    public BuffData? Buff(string id, Func<string, string?> textAt) =>
        Find(buffs, id, "BuffData", textAt, static (record, id) => record with { Id = id });

    /// <inheritdoc cref="Ability"/>
    public EffectData? Effect(string id, Func<string, string?> textAt) =>
        Find(effects, id, "EffectData", textAt, static (record, _) => record);

    /// <inheritdoc cref="Ability"/>
    public ProjectileData? Projectile(string id, Func<string, string?> textAt) =>
        Find(projectiles, id, "ProjectileData", textAt, static (record, _) => record);

    /// <summary>Reads one record of the five kinds; null for no text. Members are found by name, then ignoring case.</summary>
    public static T? Read<T>(string? text) where T : class =>
        string.IsNullOrEmpty(text) ? null : JsonSerializer.Deserialize(text, (JsonTypeInfo<T>)Format.Default.GetTypeInfo(typeof(T))!);

    /// <summary>The member of that exact name. Another text counts as the first member, which the log tells.</summary>
    internal static T Member<T>(string name) where T : struct, Enum
    {
        if (!Enum.TryParse(name, out T member) && name.Length > 0)
            World.Current.Log.Error($"Cannot parse to enum {name}");

        return member;
    }

    private static T? Find<T>(
        ConcurrentDictionary<string, T> known, string id, string folder, Func<string, string?> textAt, Func<T, string, T> stamp)
        where T : class
    {
        if (known.TryGetValue(id, out var record))
            return record;

        return Read<T>(textAt($"{folder}/{id}")) is { } read ? known.GetOrAdd(id, stamp(read, id)) : null;
    }

    // A fixed list of types: no file can name a class to build.
    [JsonSourceGenerationOptions(
        GenerationMode = JsonSourceGenerationMode.Metadata, IncludeFields = true, PropertyNameCaseInsensitive = true)]
    [JsonSerializable(typeof(AbilityData))]
    [JsonSerializable(typeof(BuffData))]
    [JsonSerializable(typeof(ChessPoolData))]
    [JsonSerializable(typeof(EffectData))]
    [JsonSerializable(typeof(ProjectileData))]
    private sealed partial class Format : JsonSerializerContext;
}
