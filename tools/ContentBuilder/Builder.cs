namespace Quellmark.ContentBuilder;

/// <summary>
/// Turns the sources in content/Sources into the files that the programs read. The result depends on the sources alone,
/// so comparing it with what lies in the folder tells whether somebody forgot to build.
/// </summary>
public sealed class Builder
{
    private readonly string folder;
    private readonly List<Unit> pieces;
    private readonly List<Unit> summons;
    private readonly List<Skill> skills;
    private readonly List<King> kings;
    private readonly Dictionary<string, Shot> shots;
    private readonly List<(string Id, Statement Buff)> buffs;
    private readonly List<Effect> effects;
    private readonly List<Projectile> projectiles;

    public Builder(string contentFolder)
    {
        folder = contentFolder;
        pieces = [.. Lines("pieces.txt").Select(Unit.Piece)];
        summons = [.. Lines("summons.txt").Select(Unit.Summon)];
        skills = Skill.Read(Lines("skills.txt"));
        kings = King.Read(Lines("kings.txt"));
        shots = Lines("shots.txt").Select(Shot.Read).ToDictionary(shot => shot.Name);
        buffs = [.. Lines("buffs.txt").Select(line => new Statement(line, line.Text)).Select(buff => (buff.Word(0, "id"), buff))];
        projectiles = [.. Lines("projectiles.txt").Select(Projectile.Read)];
        effects =
        [
            .. Lines("effects.txt").Select(Effect.Read),
            .. projectiles.Where(projectile => projectile.IsSeen).Select(projectile => Effect.Flight(projectile.Id)),
        ];
    }

    /// <summary>The finished files: their paths below content/, and their texts.</summary>
    public IEnumerable<(string Path, string Text)> Files()
    {
        var tables = new UnitTables(shots, skills.ToDictionary(skill => skill.Piece));
        var records = new Records(effects.ToDictionary(effect => effect.Id));
        var texts = new Texts(buffs.ToDictionary(buff => buff.Id, buff => buff.Buff));

        yield return ("Configs/ClientOnly/ConfigUnitInfoData.tsv", tables.Units(pieces));
        yield return ("Configs/ClientOnly/ConfigCharacterAttribute.tsv", tables.Stats(pieces));
        yield return ("Configs/ClientOnly/ConfigEffect.tsv", tables.Attacks(pieces));
        yield return ("Configs/ClientOnly/ConfigUnitSummonData.tsv", tables.Units(summons));
        yield return ("Configs/ClientOnly/ConfigSummonAttribute.tsv", tables.Stats(summons));
        yield return ("Configs/ClientOnly/ConfigEffectSummon.tsv", tables.Attacks(summons));
        yield return ("Configs/Share/ConfigKing.tsv", KingTable.Write(kings));

        yield return ("AbilityData.json", records.Abilities(skills, pieces.ToDictionary(piece => piece.Id)));
        yield return ("BuffData.json", records.Buffs(buffs, kings));
        yield return ("EffectData.json", records.Effects(effects));
        yield return ("ProjectileData.json", records.Projectiles(projectiles));

        string terms = Path.Combine(folder, TermFile);
        yield return (TermFile, Texts.Merge(File.Exists(terms) ? File.ReadAllText(terms) : "", texts.Terms(pieces, summons, skills, kings)));
    }

    /// <summary>The words of the game in the language in which it is written.</summary>
    public const string TermFile = "Terms/English.tsv";

    private List<SourceLine> Lines(string file) => SourceLine.Read(Path.Combine(folder, "Sources"), file);
}
