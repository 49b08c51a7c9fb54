/*
 * Turns source lines into the records from which Builder makes its tables, texts and JSON files.
 * Units, shots, effects and projectiles take one line apiece: Cells checks the number of columns,
 * then the cells are converted by position. Skills and kings span several lines, so Skill.Groups
 * first gathers a heading with what follows it, and the group is then read as one thing. Bad input
 * throws a SourceFault, which SourceFaults.Each catches and notes, so one fault drops one thing
 * and reading goes on.
 */
namespace Quellmark.ContentBuilder;

/// <summary>A unit at one star, as a line of pieces.txt or summons.txt tells it.</summary>
public sealed record Unit(
    SourceLine Line, int Id, string Name, string Races, string Classes, int Cost, int Range,
    int HitPoints, int Damage, decimal Speed, int Armour, int Resist, int Mana, int StartingMana, decimal Movement, string? Shot)
{
    /// <summary>
    /// Cells 5 and 16 must be present but are not read, so a new column shifts the indexes behind
    /// it. Arguments are evaluated from left to right; of two bad numbers in a line only the first
    /// is reported.
    /// </summary>
    public static Unit Piece(SourceLine line)
    {
        string[] cells = line.Cells(17);

        return new(
            line, line.Whole("id", cells[0]), cells[1], cells[2], cells[3], line.Whole("cost", cells[4]), line.Whole("range", cells[6]),
            line.Whole("hp", cells[7]), line.Whole("damage", cells[8]), line.Decimal("speed", cells[9]),
            line.Whole("armour", cells[10]), line.Whole("resist", cells[11]),
            line.Whole("mana", cells[12]), line.Whole("start", cells[13]), line.Decimal("move", cells[14]), Optional(cells[15]));
    }

    public static Unit Summon(SourceLine line)
    {
        string[] cells = line.Cells(12);

        // A summon's line has no columns for cost, range, starting mana or shot, so these are
        // fixed here.
        return new(
            line, line.Whole("id", cells[0]), cells[1], cells[2], cells[3], Cost: 0, Range: 1,
            line.Whole("hp", cells[4]), line.Whole("damage", cells[5]), line.Decimal("speed", cells[6]),
            line.Whole("armour", cells[7]), line.Whole("resist", cells[8]),
            line.Whole("mana", cells[9]), StartingMana: 0, line.Decimal("move", cells[10]), Shot: null);
    }

    /// <summary>
    /// Only a bare dash becomes null; an empty cell stays an empty string.
    /// </summary>
    public static string? Optional(string cell) => cell == "-" ? null : cell;
}

/// <summary>What a shooting piece shoots.</summary>
public sealed record Shot(string Name, int Speed, string Hit, string Sound)
{
    public static Shot Read(SourceLine line)
    {
        string[] cells = line.Cells(5);

        return new(cells[0], line.Whole("speed", cells[1]), cells[2], cells[3]);
    }
}

public sealed record Effect(string Id, decimal Seconds, string? Sound)
{
    public static Effect Read(SourceLine line)
    {
        string[] cells = line.Cells(4);

        // An aura is stopped by its buff, so its time only has to be longer than any fight.
        decimal seconds = cells[1] switch
        {
            "burst" => 1.2m,
            "aura" => 60,
            "rope" => 3,
            _ => throw line.Fault("kind", cells[1], "an effect is a burst, an aura or a rope"),
        };

        return new(cells[0], seconds, Unit.Optional(cells[2]));
    }

    /// <summary>The effect that a projectile carries along.</summary>
    public static Effect Flight(string projectile) => new($"fly_{projectile}", 6, Sound: null);
}

public sealed record Projectile(
    SourceLine Line, string Id, decimal Speed, decimal Size, decimal Life, string? Hit, string? TouchesOnTheWay,
    IReadOnlyList<KeyValuePair<string, string>> Attributes, bool IsSeen)
{
    public static Projectile Read(SourceLine line)
    {
        string[] cells = line.Cells(7);
        // A dash becomes an empty statement, which leaves no attributes and a null
        // TouchesOnTheWay.
        var more = new Statement(line, Unit.Optional(cells[5]) ?? "");
        // The setting "hits" goes to a property of its own. The rest are read at star 1, so a
        // value 4/5/6 is kept as 4: a projectile does not grow with the stars.
        var attributes = more.Names.Where(name => name != "hits").Select(name => KeyValuePair.Create(name, more.Value(name, 1)!));

        return new(
            line, cells[0], line.Decimal("speed", cells[1]), line.Decimal("size", cells[2]), line.Decimal("life", cells[3]),
            Unit.Optional(cells[4]), more.Value("hits", 1), [.. attributes], Unit.Optional(cells[6]) is not null);
    }
}

/// <summary>A skill: whose it is, what the player reads, and what it does.</summary>
public sealed record Skill(int Piece, string Key, string Name, string Text, Statement Record, List<Statement> Buffs)
{
    /// <summary>A skill is a line for the player, a line for its record, and an indented line for each buff.</summary>
    public static List<Skill> Read(IEnumerable<SourceLine> lines, SourceFaults faults) => faults.Each(Groups(lines, line => line.Text.Contains('|')), group =>
    {
        string[] cells = group[0].Cells(5);

        // The count is tested first because group[1] does not exist in a group of one line.
        if (group.Count == 1 || group[1].IsIndented)
            throw group[0].Fault("record", cells[1], "has no record in the next line, so the skill does nothing");

        var record = new Statement(group[1], group[1].Text);

        // Repeating the key in both lines catches a record that has slipped below the wrong
        // heading.
        if (record.Words[0] != cells[1])
            throw group[1].Fault("key", record.Words[0], $"stands below {cells[1]} and is left out");

        // Claims are never given back, so they wait until the group has passed the checks above; a
        // skill refused there leaves its key free for a later one.
        faults.Claim("skill", cells[1], group[0]);
        faults.Claim("skill of piece", cells[0], group[0]);

        return new Skill(
            group[0].Whole("piece", cells[0]), cells[1], cells[2], cells[4], record,
            [.. group.Skip(2).Select(line => new Statement(line, line.Text))]);
    });

    /// <summary>Each line that begins something, with the lines that belong to it.</summary>
    public static List<List<SourceLine>> Groups(IEnumerable<SourceLine> lines, Func<SourceLine, bool> isFirst)
    {
        List<List<SourceLine>> groups = [];

        foreach (var line in lines)
        {
            // Lines before the first heading still form a group, so the reader reports them
            // instead of losing them unseen. It also keeps groups[^1] valid.
            if (isFirst(line) || groups.Count == 0)
                groups.Add([]);

            groups[^1].Add(line);
        }

        return groups;
    }
}

/// <summary>A king and the three gifts that he makes as he rises.</summary>
public sealed record King(
    SourceLine Line, int Id, string Name, string Rarity, string Races, string Classes, string Levels, string Cooldowns, List<KingGift> Gifts)
{
    public static List<King> Read(IEnumerable<SourceLine> lines, SourceFaults faults) => faults.Each(Skill.Groups(lines, line => !line.IsIndented), group =>
    {
        string[] cells = group[0].Cells(8);
        // This query is lazy: the gifts' cells are split only when it is enumerated, so a wrong
        // number of gifts is reported before a malformed gift line.
        var gifts = group.Skip(1).Select(line => (Line: line, Cells: line.Cells(5)));

        // Four lines are the king and his three gifts.
        if (group.Count != 4)
            throw group[0].Fault("gifts", $"{group.Count - 1}", $"{cells[1]} needs 3 of them");

        // Groups stand for stars and the numbers in them for gifts. With "9 8 7;6 5 4;3 2 1",
        // Cooldown(1, 2) takes the second group and its middle number, 5. A blank after a
        // semicolon makes a fourth part and is refused.
        if (cells[6].Split(';') is not { Length: 3 } stars || stars.Any(star => star.Split(' ').Length != 3))
            throw group[0].Fault("cooldowns", cells[6], "needs 3 groups of 3 seconds, or no gift of this king would work");

        faults.Claim("king", cells[0], group[0]);

        // Gifts share the kind "buff" with the lines of the buffs source, so an id may occur in
        // only one of the two.
        foreach (var (line, gift) in gifts)
            faults.Claim("buff", gift[0], line);

        return new King(
            group[0], group[0].Whole("id", cells[0]), cells[1], cells[2], cells[3], cells[4], cells[5], cells[6],
            [.. gifts.Select(gift => new KingGift(gift.Cells[0], gift.Cells[1], gift.Cells[3], new(gift.Line, gift.Cells[4])))]);
    });

    /// <summary>The seconds between two castings of a gift, at a star.</summary>
    public string Cooldown(int slot, int star) => Cooldowns.Split(';')[star - 1].Split(' ')[slot];
}

/// <summary>
/// The key has its own cell here, while a line of the buffs source carries it as the first word of
/// its statement.
/// </summary>
public sealed record KingGift(string Key, string Name, string Text, Statement Buff);
