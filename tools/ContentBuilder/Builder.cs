using Quellmark.Game.Core;

namespace Quellmark.ContentBuilder;

/// <summary>
/// Turns the sources in content/Sources into the files that the programs read. The result depends on the sources alone,
/// so comparing it with what lies in the folder tells whether somebody forgot to build.
/// </summary>
public sealed class Builder
{
    /// <summary>The words of the game in the language in which it is written.</summary>
    public const string TermFile = "Terms/English.tsv";

    private readonly SourceFaults faults = new();

    public Builder(string folder)
    {
        var pieces = Each("pieces.txt", Unit.Piece);
        var summons = Each("summons.txt", Unit.Summon);
        var skills = Skill.Read(SourceLine.Read(folder, "skills.txt"), faults);
        var kings = King.Read(SourceLine.Read(folder, "kings.txt"), faults);
        var buffs = Each("buffs.txt", line => new Statement(line, line.Text)).ConvertAll(buff => (Id: buff.Words[0], Buff: buff));
        var projectiles = Each("projectiles.txt", Projectile.Read);
        var effects = Each("effects.txt", Effect.Read);
        effects.AddRange(projectiles.Where(projectile => projectile.IsSeen).Select(projectile => Effect.Flight(projectile.Id)));

        var tables = new UnitTables(ByKey(Each("shots.txt", Shot.Read), shot => shot.Name), ByKey(skills, skill => skill.Piece), faults);
        var records = new Records(ByKey(effects, effect => effect.Id), faults);
        var texts = new Texts(ByKey(buffs, buff => buff.Id).ToDictionary(buff => buff.Key, buff => buff.Value.Buff), faults);
        string terms = Path.Combine(folder, TermFile);

        Files =
        [
            ("Configs/ClientOnly/ConfigUnitInfoData.tsv", tables.Units(pieces)),
            ("Configs/ClientOnly/ConfigCharacterAttribute.tsv", tables.Stats(pieces)),
            ("Configs/ClientOnly/ConfigEffect.tsv", tables.Attacks(pieces)),
            ("Configs/ClientOnly/ConfigUnitSummonData.tsv", tables.Units(summons)),
            ("Configs/ClientOnly/ConfigSummonAttribute.tsv", tables.Stats(summons)),
            ("Configs/ClientOnly/ConfigEffectSummon.tsv", tables.Attacks(summons)),
            ("Configs/Share/ConfigKing.tsv", KingTable.Write(kings, faults)),
            ("AbilityData.json", records.Abilities(skills, ByKey(pieces, piece => piece.Id))),
            ("BuffData.json", records.Buffs(buffs, kings)),
            ("EffectData.json", records.Effects(effects)),
            ("ProjectileData.json", records.Projectiles(projectiles)),
            ("Sounds/Attacks.txt", tables.Sounds(pieces, summons)),
            (TermFile, Texts.Merge(File.Exists(terms) ? File.ReadAllText(terms) : "", texts.Terms(pieces, summons, skills, kings))),
        ];

        List<T> Each<T>(string file, Func<SourceLine, T> read) => faults.Each(SourceLine.Read(folder, file), read);
    }

    /// <summary>What is wrong in the sources. Whatever it concerns is missing from the files.</summary>
    public IReadOnlyList<ContentFault> Faults => faults.List;

    /// <summary>The finished files: their paths below content/, and their texts.</summary>
    public IReadOnlyList<(string Path, string Text)> Files { get; }

    // The first of two with one key wins, as it does when the game reads them; the content check finds the second.
    private static Dictionary<TKey, T> ByKey<TKey, T>(IEnumerable<T> things, Func<T, TKey> key) where TKey : notnull =>
        things.DistinctBy(key).ToDictionary(key);
}
