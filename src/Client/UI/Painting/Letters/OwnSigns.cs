/*
 * Pairs private characters with outlines drawn in code, for signs that are wanted like glyphs of a
 * font. All builds each sign with a new SignPen on its square of 100 by 100, and Sword and Axe add
 * one weapon to the pen they are given, so that two calls make a crossed pair. The pairs have the
 * form that TrueTypeFont.Add takes.
 */
namespace Quellmark.Client.UI.Painting;

/// <summary>Signs that the pictogram font lacks: what the races look like and what the classes carry.</summary>
public static class OwnSigns
{
    /// <summary>
    /// These code points lie in Unicode's private use area, where no standard character can be
    /// meant. Each must differ from those the font itself uses, since TrueTypeFont.Add replaces the
    /// glyph of a character that is already known.
    /// </summary>
    public const char Swords = '\uEE00';
    public const char Axes = '\uEE01';
    public const char Bow = '\uEE02';
    public const char Lantern = '\uEE03';
    public const char Horns = '\uEE04';
    public const char Beard = '\uEE05';
    public const char Goblin = '\uEE06';
    public const char Ear = '\uEE07';
    public const char Belly = '\uEE08';
    public const char Tusks = '\uEE09';
    public const char Tuft = '\uEE0A';
    public const char Halo = '\uEE0B';

    /// <summary>
    /// Each call draws everything anew. Holes are placed where a single shape lies, as one hole
    /// cancels one winding: the hole in Belly spans y 64 to 76, well below the small disc, which
    /// ends at 35.
    /// </summary>
    public static IEnumerable<(char Character, SignPen Drawn)> All() =>
    [
        (Swords, Sword(Sword(new SignPen(), 45), -45)),
        (Axes, Axe(Axe(new SignPen(), 1), -1)),
        (Bow, new SignPen().Turn(45)
            .Curve(9, (34, 2), (96, 50), (34, 98))
            .Line(4, (34, 2), (20, 50), (34, 98))
            .Line(6, (8, 50), (84, 50))
            .Shape((98, 50), (78, 38), (78, 62))
            .Shape((20, 50), (8, 38), (-4, 38), (8, 50), (-4, 62), (8, 62))),
        (Lantern, new SignPen()
            .Curve(6, (34, 26), (50, -12), (66, 26))
            .Shape((32, 22), (68, 22), (80, 36), (20, 36))
            .Shape((26, 38), (74, 38), (70, 84), (30, 84))
            .BentHole((50, 42), (66, 62), (50, 78), (34, 62))
            .Line(9, (24, 90), (76, 90))),
        (Horns, new SignPen()
            .Disc(50, 64, 26, 30)
            .Bent((36, 46), (8, 44), (10, 6), (-10, 58), (28, 66), (34, 60))
            .Bent((64, 46), (92, 44), (90, 6), (110, 58), (72, 66), (66, 60))
            .Hole(40, 60, 5).Hole(60, 60, 5)
            .BentHole((38, 74), (50, 86), (62, 74), (50, 78))),
        (Beard, new SignPen()
            .Bent((22, 36), (50, 2), (78, 36), (50, 22))
            .Bent((14, 42), (50, 50), (86, 42), (88, 78), (50, 100), (12, 78))
            .BentHole((36, 58), (50, 48), (64, 58), (50, 66))),
        (Goblin, new SignPen()
            .Disc(50, 54, 26, 32)
            .Bent((30, 40), (14, 22), (-2, 24), (6, 56), (28, 66), (30, 50))
            .Bent((70, 40), (86, 22), (102, 24), (94, 56), (72, 66), (70, 50))
            .Hole(40, 48, 5).Hole(60, 48, 5)
            .BentHole((36, 68), (50, 82), (64, 68), (50, 74))),
        (Ear, new SignPen()
            .Bent((34, 92), (14, 70), (24, 46), (40, 10), (92, 4), (90, 40), (70, 62), (66, 70), (60, 84), (52, 104))
            .BentHole((42, 72), (34, 50), (50, 38), (60, 26), (74, 22), (72, 42), (54, 54), (50, 60))),
        (Belly, new SignPen()
            .Disc(50, 62, 40, 34).Disc(50, 20, 15)
            .Line(13, (18, 46), (6, 66)).Line(13, (82, 46), (94, 66))
            .Hole(50, 70, 6)),
        (Tusks, new SignPen()
            .Bent((8, 42), (50, 58), (92, 42), (92, 92), (50, 94), (8, 92))
            .Bent((18, 58), (14, 26), (24, 4), (34, 26), (36, 58), (26, 64))
            .Bent((82, 58), (86, 26), (76, 4), (66, 26), (64, 58), (74, 64))
            .BentHole((34, 76), (50, 70), (66, 76), (50, 84))),
        (Tuft, new SignPen()
            .Bent((28, 62), (6, 40), (10, 12), (30, 26), (38, 40), (30, 14), (50, -4), (70, 14), (62, 40), (70, 26), (90, 12), (94, 40),
                (72, 62), (50, 70))
            .Disc(50, 76, 26, 20)
            .Hole(41, 76, 4).Hole(59, 76, 4)),
        (Halo, new SignPen()
            .Disc(50, 20, 36, 13).Hole(50, 20, 24, 6)
            .Disc(50, 52, 17)
            .Bent((14, 98), (16, 72), (50, 72), (84, 72), (86, 98), (50, 98))),
    ];

    /// <summary>
    /// Drawn upright and then turned, which is why it may be longer than the square: at 45 degrees
    /// the tip at (50, -8) lands near (91, 9). Turn replaces the pen's earlier turn instead of
    /// adding to it, so the second sword starts upright again.
    /// </summary>
    private static SignPen Sword(SignPen pen, float degrees) => pen.Turn(degrees)
        .Shape((50, -8), (58, 4), (58, 66), (42, 66), (42, 4))
        .Line(10, (28, 68), (72, 68))
        .Line(10, (50, 68), (50, 92))
        .Disc(50, 98, 8);

    /// <summary>
    /// A side of -1 mirrors the axe and turns it the other way, so the blade's edge at x 96 goes to
    /// 4 before the turn. SignPen winds shapes after placing them, so the mirrored one still counts
    /// as solid.
    /// </summary>
    private static SignPen Axe(SignPen pen, float side) => pen.Turn(40 * side, side)
        .Line(9, (50, 0), (50, 106))
        .Bent((50, 8), (66, 10), (80, -6), (96, 22), (80, 50), (66, 34), (50, 36), (48, 22));
}
