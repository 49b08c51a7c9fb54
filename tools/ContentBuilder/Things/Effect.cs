namespace Quellmark.ContentBuilder;

/// <summary>Something to see, and perhaps to hear.</summary>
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

        return new(cells[0], seconds, SourceLine.Optional(cells[2]));
    }

    /// <summary>The effect that a projectile carries along.</summary>
    public static Effect Flight(string projectile) => new($"fly_{projectile}", 6, Sound: null);
}

/// <summary>Something that a skill throws.</summary>
public sealed record Projectile(
    SourceLine Line, string Id, decimal Speed, decimal Size, decimal Life, string? Hit, string? TouchesOnTheWay,
    IReadOnlyList<KeyValuePair<string, string>> Attributes, bool IsSeen)
{
    public static Projectile Read(SourceLine line)
    {
        string[] cells = line.Cells(7);
        var more = new Statement(line, SourceLine.Optional(cells[5]) ?? "");
        var attributes = more.Names.Where(name => name != "hits").Select(name => KeyValuePair.Create(name, more.Value(name, 1)!));

        return new(
            line, cells[0], line.Decimal("speed", cells[1]), line.Decimal("size", cells[2]), line.Decimal("life", cells[3]),
            SourceLine.Optional(cells[4]), more.Value("hits", 1), [.. attributes], SourceLine.Optional(cells[6]) is not null);
    }
}
