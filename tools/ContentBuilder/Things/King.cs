/*
 * Reads kings from groups of four lines, an unindented heading and three gifts, and answers how
 * long a gift waits at a star. A fault anywhere in a group drops the whole king, and
 * SourceFaults.Each goes on with the next. Races and classes must be names from the game's own
 * enums.
 */
using Quellmark.Game.Wire;

namespace Quellmark.ContentBuilder;

/// <summary>A king and the three gifts that he makes as he rises.</summary>
public sealed record King(
    SourceLine Line, int Id, string Name, string Rarity, string Races, string Classes,
    string Levels, string Cooldowns, List<KingGift> Gifts)
{
    public static List<King> Read(IEnumerable<SourceLine> lines, SourceFaults faults) =>
        faults.Each(SourceLine.Groups(lines, line => !line.IsIndented), group =>
        {
            string[] cells = group[0].Cells(8);
            var gifts = group.Skip(1).Select(line => (Line: line, Cells: line.Cells(5)));

            // Tested before the lazy gifts are enumerated, so a missing gift is reported ahead of
            // a malformed one.
            if (group.Count != 4)
                throw group[0].Fault("gifts", $"{group.Count - 1}", $"{cells[1]} needs 3 of them");

            // Cooldown indexes these parts unchecked, with slots from 0 and stars from 1, and
            // relies on this test for three by three.
            if (cells[6].Split(';') is not { Length: 3 } stars || stars.Any(star => star.Split(' ').Length != 3))
                throw group[0].Fault("cooldowns", cells[6], "needs 3 groups of 3 seconds, or no gift of this king would work");

            faults.Claim("king", cells[0], group[0]);

            foreach (var (line, gift) in gifts)
                faults.Claim("buff", gift[0], line);

            return new King(
                group[0], group[0].Whole("id", cells[0]), cells[1], cells[2],
                group[0].Names<ERace>("race", cells[3]), group[0].Names<EClass>("class", cells[4]), cells[5], cells[6],
                [.. gifts.Select(gift => new KingGift(gift.Cells[0], gift.Cells[1], gift.Cells[3], new(gift.Line, gift.Cells[4])))]);
        });

    /// <summary>The seconds between two castings of a gift, at a star.</summary>
    public string Cooldown(int slot, int star) => Cooldowns.Split(';')[star - 1].Split(' ')[slot];
}

public sealed record KingGift(string Key, string Name, string Text, Statement Buff);
