using System.Text.Json;
using System.Text.RegularExpressions;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.ContentCheck;

/// <summary>
/// The records of skills, buffs, effects and projectiles. They are built, so a fault in one is shown where it can be mended: at the
/// line of the sources from which it came.
/// </summary>
internal sealed partial class Records
{
    private readonly List<ContentFault> unreadable = [];
    private readonly Dictionary<string, (string File, int Line)> sources = [];

    public Records()
    {
        foreach (string file in new[] { "skills", "buffs", "kings", "projectiles", "effects" })
        {
            string[] lines = (World.Current.Resources.Read($"Sources/{file}") ?? "").Split('\n');

            for (int i = 0; i < lines.Length; i++)
                sources.TryAdd(lines[i].TrimStart().Split(' ')[0], ($"Sources/{file}", i + 1));
        }

        Abilities = Read<AbilityData>("AbilityData");
        BuffFiles = Read<BuffData>("BuffData");
        Effects = Read<EffectData>("EffectData");
        Projectiles = Read<ProjectileData>("ProjectileData");
    }

    public static Records Current => World.Current.Get<Records>();

    public IReadOnlyDictionary<string, AbilityData> Abilities { get; }

    public IReadOnlyDictionary<string, BuffData> BuffFiles { get; }

    public IReadOnlyDictionary<string, EffectData> Effects { get; }

    public IReadOnlyDictionary<string, ProjectileData> Projectiles { get; }

    public IReadOnlyList<ContentFault> Unreadable => unreadable;

    /// <summary>All buffs, those inside skills too: whose they are, and how many lines below its own.</summary>
    public IEnumerable<(string Owner, int Below, BuffData Buff)> Buffs =>
    [
        .. BuffFiles.Select(buff => (buff.Key, 0, buff.Value)),
        .. from ability in Abilities
           from place in Enumerable.Range(0, ability.Value.Buffs.Length)
           select (ability.Key, place + 1, ability.Value.Buffs[place]),
    ];

    public ContentFault Fault(string record, string place, object? value, string consequence, int below = 0)
    {
        string key = Star().Replace(record, "");

        // The file of the sources names a record for all stars "key_*", a skill "key".
        if (!sources.TryGetValue(record, out var source) && !sources.TryGetValue($"{key}_*", out source)
            && !sources.TryGetValue(key, out source))
            source = (record, 0);

        return new(source.File, source.Line + below, place, value?.ToString() ?? "", consequence);
    }

    private Dictionary<string, T> Read<T>(string folder) where T : class
    {
        Dictionary<string, T> records = [];

        foreach (string path in World.Current.Resources.List(folder))
        {
            try
            {
                if (DataRecords.Read<T>(World.Current.Resources.Read(path)) is { } record)
                    records[path[(folder.Length + 1)..]] = record;
            }
            catch (JsonException failure)
            {
                unreadable.Add(new(path, 0, failure.Path ?? "json", failure.Message, "the game would find no such record"));
            }
        }

        return records;
    }

    [GeneratedRegex(@"(_star)?_\d$")]
    private static partial Regex Star();
}
