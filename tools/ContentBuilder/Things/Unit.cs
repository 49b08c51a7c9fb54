/*
 * Reads pieces, summons and shots from their lines and works out how a unit grows with its stars.
 * Piece and Summon fill the same record, so the same tables can be written for both. The record
 * holds the values of star 1; HitPointsAt and DamageAt derive the others on demand.
 */
using Quellmark.Game.Wire;

namespace Quellmark.ContentBuilder;

/// <summary>
/// A unit at one star, as a line of pieces.txt or summons.txt tells it. Each further star has 1.8 times the hit points and the damage.
/// </summary>
public sealed record Unit(
    SourceLine Line, int Id, string Name, string Races, string Classes, int Cost, int Range,
    int HitPoints, int Damage, decimal Speed, int Armour, int Resist, int Mana, int StartingMana, decimal Movement, string? Shot)
{
    /// <summary>
    /// The highest price that PriceIn accepts, itself included: 6 passes, 0 and 7 are faults.
    /// </summary>
    private const int Dearest = 6;

    public int HitPointsAt(int star) => Grown(HitPoints, star);

    public int DamageAt(int star) => Grown(Damage, star);

    public static Unit Piece(SourceLine line)
    {
        string[] cells = line.Cells(17);

        return new(
            line, line.Whole("id", cells[0]), cells[1], line.Names<ERace>("race", cells[2]), line.Names<EClass>("class", cells[3]),
            PriceIn(line, cells[4]), line.Whole("range", cells[6]),
            line.Whole("hp", cells[7]), line.Whole("damage", cells[8]), line.Decimal("speed", cells[9]),
            line.Whole("armour", cells[10]), line.Whole("resist", cells[11]),
            line.Whole("mana", cells[12]), line.Whole("start", cells[13]), line.Decimal("move", cells[14]),
            SourceLine.Optional(cells[15]));
    }

    public static Unit Summon(SourceLine line)
    {
        string[] cells = line.Cells(12);

        // Cost is set directly and does not pass PriceIn, which would refuse 0.
        return new(
            line, line.Whole("id", cells[0]), cells[1], line.Names<ERace>("race", cells[2]), line.Names<EClass>("class", cells[3]),
            Cost: 0, Range: 1,
            line.Whole("hp", cells[4]), line.Whole("damage", cells[5]), line.Decimal("speed", cells[6]),
            line.Whole("armour", cells[7]), line.Whole("resist", cells[8]),
            line.Whole("mana", cells[9]), StartingMana: 0, line.Decimal("move", cells[10]), Shot: null);
    }

    // What costs nothing would silently leave the shop.
    private static int PriceIn(SourceLine line, string cell) =>
        line.Whole("cost", cell) is >= 1 and <= Dearest and var cost ? cost : throw line.Fault("cost", cell, $"a piece costs from 1 to {Dearest}");

    /// <summary>
    /// Star 3 is reckoned from the base value, not from the rounded star 2. For 52, star 2 is 93.6
    /// and gives 94, star 3 is 168.48 and gives 168; growing 94 again would give 169. Whatever is
    /// neither 1 nor 2 counts as star 3.
    /// </summary>
    private static int Grown(int value, int star) =>
        (int)Math.Round(value * star switch { 1 => 1m, 2 => 1.8m, _ => 3.24m }, MidpointRounding.AwayFromZero);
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
