using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.ContentBuilder;

/// <summary>
/// Turns the sources in content/Sources into the files that the programs read. The result depends on the sources alone,
/// so comparing it with what lies in the folder tells whether somebody forgot to build.
/// </summary>
public sealed class Builder
{
    /// <summary>The line behind which the terms are built; above it somebody writes them by hand.</summary>
    public const string BuiltTerms = "# Everything below is built from the sources; write other terms above.";

    // The words of the game in the language in which it is written.
    private const string English = "Terms/English";

    private readonly SourceFaults faults = new();

    public Builder(ITextSource content)
    {
        var pieces = Each("piece", "pieces", Unit.Piece);
        var summons = Each("summon", "summons", Unit.Summon);
        var skills = Skill.Read(Lines("skills"), faults);
        var kings = King.Read(Lines("kings"), faults);
        var buffs = Each("buff", "buffs", line => new Statement(line, line.Text)).ConvertAll(buff => (Id: buff.Words[0], Buff: buff));
        var projectiles = Each("projectile", "projectiles", Projectile.Read);
        var effects = Each("effect", "effects", Effect.Read);
        effects.AddRange(projectiles.Where(projectile => projectile.IsSeen).Select(projectile => Effect.Flight(projectile.Id)));

        var tables = new UnitTables(
            Each("shot", "shots", Shot.Read).ToDictionary(shot => shot.Name), skills.ToDictionary(skill => skill.Piece), faults);
        var records = new Records(effects.ToDictionary(effect => effect.Id), faults);
        var texts = new Texts(
            buffs.ToDictionary(buff => buff.Id, buff => buff.Buff), summons.ToDictionary(summon => $"{summon.Id}"), faults);

        Files =
        [
            ("Configs/ClientOnly/ConfigUnitInfoData.tsv", tables.Units(pieces)),
            ("Configs/ClientOnly/ConfigCharacterAttribute.tsv", tables.Stats(pieces)),
            ("Configs/ClientOnly/ConfigEffect.tsv", tables.Attacks(pieces)),
            ("Configs/ClientOnly/ConfigUnitSummonData.tsv", tables.Units(summons)),
            ("Configs/ClientOnly/ConfigSummonAttribute.tsv", tables.Stats(summons)),
            ("Configs/ClientOnly/ConfigEffectSummon.tsv", tables.Attacks(summons)),
            ("Configs/Share/ConfigKing.tsv", KingTable.Write(kings, faults)),
            ("AbilityData.json", records.Abilities(skills, pieces.ToDictionary(piece => piece.Id))),
            ("BuffData.json", records.Buffs(buffs, kings)),
            ("EffectData.json", records.Effects(effects)),
            ("ProjectileData.json", records.Projectiles(projectiles)),
            ("Sounds/Attacks.txt", tables.Sounds(pieces, summons)),
            ($"{English}.tsv", Texts.Merge(content.Read(English) ?? "", texts.Terms(pieces, summons, skills, kings))),
        ];

        // Every line of these files begins with the id of what it describes.
        List<T> Each<T>(string kind, string file, Func<SourceLine, T> read) => faults.Each(Lines(file), line =>
        {
            faults.Claim(kind, line.Text.Split(' ', '|').First(word => word.Length > 0), line);
            return read(line);
        });

        IEnumerable<SourceLine> Lines(string file) => SourceLine.Read($"Sources/{file}", content);
    }

    /// <summary>What is wrong in the sources. Whatever it concerns is missing from the files.</summary>
    public IReadOnlyList<ContentFault> Faults => faults.List;

    /// <summary>The finished files: their paths in the content, and their texts.</summary>
    public IReadOnlyList<(string Path, string Text)> Files { get; }
}
