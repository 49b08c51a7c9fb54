namespace Quellmark.ContentBuilder;

/// <summary>A skill: whose it is, what the player reads, and what it does.</summary>
public sealed record Skill(SourceLine Line, int Piece, string Key, string Name, string Text, Statement Record, List<Statement> Buffs)
{
    /// <summary>A skill is a line for the player, a line for its record, and an indented line for each buff.</summary>
    public static List<Skill> Read(IEnumerable<SourceLine> lines, SourceFaults faults) =>
        faults.Each(SourceLine.Groups(lines, line => char.IsAsciiDigit(line.Text[0])), group =>
        {
            string[] cells = group[0].Cells(5);

            if (group.Count == 1 || group[1].IsIndented)
                throw group[0].Fault("record", cells[1], "has no record in the next line, so the skill does nothing");

            var record = new Statement(group[1], group[1].Text);

            if (record.Words[0] != cells[1])
                throw group[1].Fault("key", record.Words[0], $"stands below {cells[1]} and is left out");

            faults.Claim("skill", cells[1], group[0]);
            faults.Claim("skill of piece", cells[0], group[0]);

            return new Skill(
                group[0], group[0].Whole("piece", cells[0]), cells[1], cells[2], cells[4], record,
                [.. group.Skip(2).Select(line => new Statement(line, line.Text))]);
        });
}
