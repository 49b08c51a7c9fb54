/*
 * Builds the looping marks that show a piece's synergies, as a table from template name to aura.
 * Mark and Round take emitters that carry little more than shape, size and colour and copy them
 * with a common place, so that marks of one kind line up; Circling makes single emitters for a
 * mark of several colours. Marks that fit neither pattern call Aura directly. The static
 * initializer runs all of this once, and the book of effects then copies the finished entries into
 * its own table.
 */
using static Quellmark.Client.Graphics.Effects.Ingredients;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>
/// Marks of races and classes: small, at the feet, in the colour of the synergy. Those of classes stand on the left,
/// those of races run around the pedestal. A ring or flag in red or green would say whose the piece is.
/// </summary>
internal static class SynergyMarks
{
    /// <summary>
    /// Mark overwrites Beside, Height, Life and IsSteady, so setting these in an entry has no
    /// effect; Round overwrites only Radius and Height, so Life and Orbit must come from the entry.
    /// Steady marks have to end a round looking as they began, or the repeat would jump. The swords
    /// and the cog turn 90 x 4 = 360 degrees. The three goblin patches move only 40 x 3 = 120
    /// degrees, which is enough, because each then stands where the next one started. The names
    /// must not occur in another sheet, as joining the sheets throws on duplicates.
    /// </summary>
    public static readonly OrderedDictionary<string, Effect> All = new(StringComparer.Ordinal)
    {
        ["AssassinBuff"] = Mark(
            new Emitter(Sprite.Sword, 1) { Turn = 45, Spin = 90, Size = 0.62, Color = 0xB8C4DC },
            new Emitter(Sprite.Sword, 1) { Turn = -45, Spin = 90, Size = 0.62, Color = 0xB8C4DC }),
        ["HunterBuff"] = Mark(new Emitter(Sprite.Bow, 1) { Size = 0.62, Color = 0x5CB83A }),
        ["MechBuff"] = Mark(new Emitter(Sprite.Cog, 1) { Spin = 90, Size = 0.6, Color = 0xD89A3A }),
        ["WarriorBuff"] = Mark(new Emitter(Sprite.Banner, 1) { Size = 0.56, Color = 0xF4E8C8 }),
        ["BeastBuff"] = Round(new Emitter(Sprite.Paw, 4) { During = 2.6f, Orbit = 75, Size = 0.34, Color = 0xF08A2A }),
        ["DemonBuff"] = Aura(3,
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.1, Life = 3, Size = 1.9, Color = 0xFF8A1E, IsSteady = true },
            new Emitter(Sprite.Shard, 1) { IsFlat = true, Radius = 0.9, Height = 0.12, Orbit = 120, Life = 3, Size = 0.4, Color = 0xFF8A1E,
                IsSteady = true }),
        ["ElementalBuff"] = Aura(3,
            Circling(Sprite.Drop, 0xF0583A, 0), Circling(Sprite.Drop, 0x4FA8EC, 90), Circling(Sprite.Drop, 0x9A96A0, 180),
            Circling(Sprite.Drop, 0xF2F6FF, 270)),
        ["ElfBuff"] = Round(new Emitter(Sprite.Leaf, 3) { Orbit = 120, Life = 3, Size = 0.34, Color = Nature, IsSteady = true }),
        ["GoblinBuff"] = Round(new Emitter(Sprite.Patch, 3) { Orbit = 40, Life = 3, Size = 0.34, Color = 0x6AA838, IsSteady = true }),
        ["TrollBuff"] = Aura(0.4f,
            new Emitter(Sprite.Flame, 3) { During = 0.4f, Height = 0, Up = (0.3, 0.7), Life = 0.4, Size = (0.42, 0.12), Color = 0x3AD8C8,
                Fade = 0x1A78B0 }),
        ["UndeadBuff"] = Mark(new Emitter(Sprite.Crack, 1) { Size = 0.6, Color = 0xB0A8C8 }),
        ["GodBuff"] = Aura(2,
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.1, Life = 2, Size = 2, Color = Gold, IsSteady = true }),
    };

    /// <summary>Stands at the left foot.</summary>
    private static Effect Mark(params Emitter[] emitters) =>
        Aura(4, [.. emitters.Select(emitter => emitter with { Beside = new(-0.7f, 0.3f, -0.6f), Height = 0, Life = 4, IsSteady = true })]);

    /// <summary>Runs around the pedestal.</summary>
    private static Effect Round(Emitter emitter) => Aura(3, emitter with { Radius = 0.85, Height = 0.2 });

    /// <summary>
    /// Gives one drop of ElementalBuff its own colour and starting angle, which a single emitter
    /// with a count of four could not do. With From at 0, 90, 180 and 270 the four keep a quarter
    /// turn apart, since they share one Orbit. That Orbit, 120 over a Life of 3, is exactly one
    /// turn, so the aura repeats without a jump. Radius and Height equal those in Round; change
    /// them together to keep all runners on the same path.
    /// </summary>
    private static Emitter Circling(Sprite sprite, int color, float from) =>
        new(sprite, 1) { From = from, Radius = 0.85, Height = 0.2, Orbit = 120, Life = 3, Size = 0.3, Color = color, IsSteady = true };
}
