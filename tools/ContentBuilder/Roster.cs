namespace Quellmark.ContentBuilder;

/// <summary>A unit at one star, as a line of pieces.txt or summons.txt tells it.</summary>
public sealed record Unit(
    SourceLine Line, int Id, string Name, string Races, string Classes, int Cost, int Range,
    int HitPoints, int Damage, decimal Speed, int Armour, int Resist, int Mana, int StartingMana, decimal Movement, string? Shot)
{
    public static Unit Piece(SourceLine line)
    {
        string[] cells = line.Cells(17);

        return new(
            line, line.Whole(cells[0]), cells[1], cells[2], cells[3], line.Whole(cells[4]), line.Whole(cells[6]),
            line.Whole(cells[7]), line.Whole(cells[8]), line.Decimal(cells[9]), line.Whole(cells[10]), line.Whole(cells[11]),
            line.Whole(cells[12]), line.Whole(cells[13]), line.Decimal(cells[14]), Optional(cells[15]));
    }

    public static Unit Summon(SourceLine line)
    {
        string[] cells = line.Cells(12);

        return new(
            line, line.Whole(cells[0]), cells[1], cells[2], cells[3], Cost: 0, Range: 1,
            line.Whole(cells[4]), line.Whole(cells[5]), line.Decimal(cells[6]), line.Whole(cells[7]), line.Whole(cells[8]),
            line.Whole(cells[9]), StartingMana: 0, line.Decimal(cells[10]), Shot: null);
    }

    public static string? Optional(string cell) => cell == "-" ? null : cell;
}

/// <summary>What a shooting piece shoots.</summary>
public sealed record Shot(string Name, int Speed, string Hit)
{
    public static Shot Read(SourceLine line)
    {
        string[] cells = line.Cells(4);

        return new(cells[0], line.Whole(cells[1]), cells[2]);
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
            _ => throw line.Fault($"\"{cells[1]}\" is no kind of effect (burst, aura, rope)"),
        };

        return new(cells[0], seconds, Unit.Optional(cells[2]));
    }

    /// <summary>The effect that a projectile carries along.</summary>
    public static Effect Flight(string projectile) => new($"fly_{projectile}", 6, Sound: null);
}

public sealed record Projectile(SourceLine Line, string Id, decimal Speed, decimal Size, decimal Life, string? Hit, string? TouchesOnTheWay, IReadOnlyList<KeyValuePair<string, string>> Attributes, bool IsSeen)
{
    public static Projectile Read(SourceLine line)
    {
        string[] cells = line.Cells(7);
        var more = new Statement(line, Unit.Optional(cells[5]) ?? "");
        var attributes = more.Names.Where(name => name != "hits").Select(name => KeyValuePair.Create(name, more.Value(name, 1)!));

        return new(
            line, cells[0], line.Decimal(cells[1]), line.Decimal(cells[2]), line.Decimal(cells[3]),
            Unit.Optional(cells[4]), more.Value("hits", 1), [.. attributes], Unit.Optional(cells[6]) is not null);
    }
}

/// <summary>A skill: whose it is, what the player reads, and what it does.</summary>
public sealed record Skill(int Piece, string Key, string Name, string Text, Statement Record, List<Statement> Buffs)
{
    public static List<Skill> Read(IReadOnlyList<SourceLine> lines)
    {
        List<Skill> skills = [];

        for (int i = 0; i < lines.Count; i++)
        {
            string[] cells = lines[i].Cells(5);

            if (i + 1 == lines.Count)
                throw lines[i].Fault($"{cells[1]} has no record below it");

            var record = new Statement(lines[i + 1], lines[i + 1].Text);

            if (record.Word(0, "key") != cells[1])
                throw lines[i + 1].Fault($"the record of {cells[1]} is called \"{record.Words[0]}\"");

            var skill = new Skill(lines[i].Whole(cells[0]), cells[1], cells[2], cells[4], record, []);

            for (i++; i + 1 < lines.Count && lines[i + 1].IsIndented; i++)
                skill.Buffs.Add(new(lines[i + 1], lines[i + 1].Text));

            skills.Add(skill);
        }

        return skills;
    }
}

/// <summary>A king and the three gifts that he makes as he rises.</summary>
public sealed record King(SourceLine Line, int Id, string Name, string Rarity, string Races, string Classes, string Levels, string Cooldowns, List<KingGift> Gifts)
{
    public static List<King> Read(IReadOnlyList<SourceLine> lines)
    {
        List<King> kings = [];

        foreach (var line in lines)
        {
            if (line.IsIndented)
            {
                var king = kings.LastOrDefault() ?? throw line.Fault("a gift stands before the first king");
                string[] gift = line.Cells(5);
                king.Gifts.Add(new(gift[0], gift[1], gift[3], new(line, gift[4])));
                continue;
            }

            string[] cells = line.Cells(8);
            kings.Add(new(line, line.Whole(cells[0]), cells[1], cells[2], cells[3], cells[4], cells[5], cells[6], []));
        }

        return kings;
    }

    /// <summary>The seconds between two castings of a gift, at a star.</summary>
    public string Cooldown(int slot, int star) => Cooldowns.Split(';')[star - 1].Split(' ')[slot];
}

public sealed record KingGift(string Key, string Name, string Text, Statement Buff);
