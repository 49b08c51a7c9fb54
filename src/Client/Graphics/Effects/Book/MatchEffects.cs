/*
 * Builds the effects shown around rounds, pieces and kings as a fixed table from template name to
 * a timed group of particle emitters. The static initializer fills it once. Entries either list
 * their emitters directly or come from small factory methods, so that variants of one effect stay
 * alike and differ only by colour or star count. RerollOf turns a card's price into one of the
 * table's own names, and the effect is then looked up under that name. Nothing is played here: the
 * entries are data, which the book of effects joins with those of the other sheets.
 */
using static Quellmark.Client.Graphics.Effects.Ingredients;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>What happens to pieces and kings around their fights, by the names of the main pool's templates.</summary>
internal static class MatchEffects
{
    /// <summary>
    /// Names compare ordinally, so case counts. Entries are set through the indexer: a name written
    /// twice silently keeps the later effect, while the book that joins the sheets throws on a name
    /// found in two of them. The six colour names are the results of RerollOf and must change
    /// together with it: price 3 gives Purple, while 0 or 6 falls through to Yellow. Some times
    /// belong together: in EffectSummon, During 0.1 plus Life 2.5 of the spirals fills the 2.6
    /// seconds, and in AuraSelected, Orbit 180 over 2 seconds is one full turn, so the repeat shows
    /// no jump.
    /// </summary>
    public static readonly OrderedDictionary<string, Effect> All = new(StringComparer.Ordinal)
    {
        ["JumpDown"] = new(0.5f,
            new Emitter(Sprite.Puff, 12) { Height = 0.1, Radius = 0.5, Out = (1.4, 2.2), Drag = 4, Size = (0.33, 0.78), Color = Dust,
                Opacity = 0.7f }),
        ["BuyChessPiece"] = new(0.6f,
            new Emitter(Sprite.Puff, 10) { Height = 0.1, Radius = 0.5, Out = (1.5, 2.5), Up = (0, 0.3), Drag = 4, Size = (0.35, 0.7),
                Color = 0xFFF6E4, Opacity = 0.85f },
            new Emitter(Sprite.Star, 6) { Height = 0.8, Out = (1.5, 2.4), Up = (1.5, 2.8), Gravity = 5, Size = (0.42, 0.13), Color = Gold,
                Spin = (60, 200) }),
        ["SellChess"] = new(0.9f,
            new Emitter(Sprite.Puff, 8) { Height = 0.4, Out = (0.8, 1.6), Drag = 3, Size = (0.52, 0.8), Color = Dust, Opacity = 0.6f },
            new Emitter(Sprite.Coin, 9) { During = 0.25f, Height = 0.6, Out = (0.4, 1.1), Up = (3, 4.4), Gravity = 8, Life = (0.7, 0.9),
                Size = 0.44, Color = Gold, Spin = (90, 300) }) { Above = 1 },
        ["UpgradeCharacter"] = new(1.3f,
            new Emitter(Sprite.Ring, 2) { During = 0.4f, IsFlat = true, Height = 0.12, Life = 0.6, Size = (0.78, 3.4), Color = Gold,
                IsLight = true },
            new Emitter(Sprite.Streak, 18) { During = 0.3f, Radius = (0.5, 0.8), Height = 0.1, Up = (2.6, 4), Size = (0.31, 0.13),
                Stretch = 3.2f, Color = 0xFFF2B0, IsLight = true },
            new Emitter(Sprite.Rays, 1) { Height = 1, Life = 0.45, Size = (1.6, 3.2), Spin = 40, Color = Gold,
                Opacity = 0.7f, IsLight = true },
            new Emitter(Sprite.Star, 14) { After = 0.05f, Height = 1, Out = (1.6, 3), Up = (1, 3), Gravity = 4, Size = (0.52, 0.16),
                Color = Gold, Spin = (80, 240), Life = (0.6, 0.9) }) { Above = 1 },
        ["KingLevelUp"] = new(1.4f,
            new Emitter(Sprite.Chevron, 12) { During = 0.7f, Radius = (1, 1.3), Height = 0.1, Up = (2.4, 3.6), Size = (0.8, 0.5),
                Color = 0x7CB8FF, Life = (0.5, 0.8) },
            new Emitter(Sprite.Ring, 3) { During = 0.6f, IsFlat = true, Height = 0.1, Up = 2.4, Life = 0.8, Size = (2.8, 2),
                Color = 0x9CC8FF, IsLight = true },
            new Emitter(Sprite.Spark, 14) { After = 0.5f, Height = 3, Out = (0.8, 2.2), Up = (0, 1.5), Size = (0.65, 0.13), Color = Steel,
                IsLight = true }) { Above = 1.2f },
        ["Victory"] = new(2.4f,
            new Emitter(Sprite.Card, 26) { During = 1, Height = 2.6, Radius = (0, 1), Out = (0.6, 2), Up = (1, 3), Gravity = 3, Drag = 1,
                Life = (1.2, 1.8), Size = 0.26, Color = 0xFF6A7A, Spin = (100, 400) },
            new Emitter(Sprite.Star, 16) { During = 0.9f, Height = 1.6, Out = (1, 2.6), Up = (2, 4), Gravity = 4, Life = (0.8, 1.3),
                Size = (0.55, 0.26), Color = Gold, Spin = (60, 200) },
            new Emitter(Sprite.Petal, 20) { During = 1, Height = 2.6, Radius = (0, 1), Out = (0.6, 2), Up = (1, 3), Gravity = 3, Drag = 1,
                Life = (1.2, 1.8), Size = 0.26, Color = 0x6AC8FF, Spin = (100, 400) }) { Above = 3 },

        // It keeps a piece's cell for the two seconds before its return. Paint, for light does not show on a pale board.
        ["EffectSummon"] = new(2.6f,
            new Emitter(Sprite.Glow, 1) { IsFlat = true, Height = 0.08, Life = 2.5, Size = 2.2, Color = 0x8A5AE0, Opacity = 0.7f },
            new Emitter(Sprite.Spiral, 2) { During = 0.1f, IsFlat = true, Height = 0.1, Life = 2.5, Size = (0.9, 1.7), Spin = 260,
                Color = 0x5A2AA8 },
            new Emitter(Sprite.Spark, 22) { During = 1.8f, Radius = (0.4, 0.8), Height = 0.1, Up = (1, 2), Orbit = 160, Size = (0.39, 0.07),
                Color = 0xD8B0FF, IsLight = true }),

        ["TwoStar"] = StarsGained(2, 0xE8F0FA),
        ["ThreeStar"] = StarsGained(3, Gold),
        ["LifeSteal"] = new(0.8f,
            new Emitter(Sprite.Plus, 4) { During = 0.25f, Radius = (0.3, 0.6), Height = 0.6, Up = (1, 1.6), Life = (0.4, 0.6),
                Size = (0.38, 0.24), Color = 0xF05A6A }),
        ["AuraSelected"] = Aura(2,
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.1, Life = 2, Size = 2.2, Color = 0xFFF2C0, IsSteady = true },
            new Emitter(Sprite.Chevron, 3) { IsFlat = true, Radius = 1.15, Height = 0.12, Orbit = 180, Life = 2, Size = 0.4, Color = Gold,
                IsSteady = true }),
        ["Highlight_Hex"] = Aura(1,
            new Emitter(Sprite.Hexagon, 1) { IsFlat = true, Height = 0.06, Life = 1, Size = 2.5, Color = 0x8CF0C0, IsSteady = true }),
        ["RedHighlight"] = Aura(1,
            new Emitter(Sprite.Hexagon, 1) { IsFlat = true, Height = 0.06, Life = 1, Size = 2.5, Color = Blood, IsSteady = true }),
        ["White"] = Dealt(0xF4F0FA),
        ["Green"] = Dealt(0x9CFF94),
        ["Purple"] = Dealt(0xE57BFF),
        ["Orange"] = Dealt(0xFF9B3F),
        ["Red"] = Dealt(0xFF6363),
        ["Yellow"] = Dealt(0xFFF263),
        ["ChangeArena"] = Clouds(0xFFE9C8),

        // Kings
        ["BuyExp"] = new(1,
            new Emitter(Sprite.Drop, 12) { During = 0.5f, Radius = (1, 1.3), Height = 0.2, Up = (2.4, 3.4), Life = (0.5, 0.8),
                Size = (0.42, 0.24), Color = 0x5CA8FF },
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.15, Life = 0.6, Size = (1.8, 4), Color = 0x6CB4FF }),
        ["KingVictory"] = new(2.6f,
            new Emitter(Sprite.Card, 24) { During = 1.4f, Height = 3.4, Radius = (0, 1.4), Out = (0.6, 2), Up = (1, 3), Gravity = 3,
                Drag = 1, Life = (1.4, 2), Size = 0.4, Color = 0xFF6A7A, Spin = (100, 400) },
            new Emitter(Sprite.Star, 20) { During = 1.4f, Height = 3.2, Out = (1, 3), Up = (2, 4), Gravity = 4, Life = (1, 1.5),
                Size = (0.8, 0.4), Color = Gold, Spin = (60, 200) },
            new Emitter(Sprite.Petal, 20) { During = 1.4f, Height = 3.4, Radius = (0, 1.4), Out = (0.6, 2), Up = (1, 3), Gravity = 3,
                Drag = 1, Life = (1.4, 2), Size = 0.4, Color = 0x6AC8FF, Spin = (100, 400) }) { Above = 5.5f },
        ["ToKingHit"] = new(0.7f, Bump()) { Above = 2 },
        ["ToKingHit_vip"] = new(0.9f,
        [
            .. Bump(),
            new Emitter(Sprite.Card, 10) { Height = 2, Out = (1.4, 3), Up = (1, 3), Gravity = 4, Drag = 1, Life = (0.8, 1.2), Size = 0.34,
                Color = 0xFF6A7A, Spin = (100, 400) },
            new Emitter(Sprite.Petal, 10) { Height = 2, Out = (1.4, 3), Up = (1, 3), Gravity = 4, Drag = 1, Life = (0.8, 1.2), Size = 0.34,
                Color = Gold, Spin = (100, 400) },
        ]) { Above = 2 },
        ["ToKingLostWinStreak"] = new(1.6f,
            new Emitter(Sprite.Flame, 1) { Height = 3.4, Up = -0.6, Life = 0.6, Size = (1.8, 0.4), Color = 0xFFA02A, Fade = Ember },
            new Emitter(Sprite.Puff, 8) { After = 0.5f, During = 0.4f, Height = 3, Radius = 0.2, Up = (0.8, 1.4), Life = (0.7, 1),
                Size = (0.5, 1.2), Color = 0x6A6470, Opacity = 0.8f }) { Above = 0.1f },
    };

    /// <summary>The name of the puff with which a card of this price is dealt.</summary>
    public static string RerollOf(int cost) =>
        cost switch { 1 => "White", 2 => "Green", 3 => "Purple", 4 => "Orange", 5 => "Red", _ => "Yellow" };

    /// <summary>
    /// One puff for all card prices, so that price changes the colour and nothing else;
    /// RerollOf(2), for example, leads to Green and so to Dealt(0x9CFF94). The same colour goes to
    /// both emitters: eight translucent puffs as paint and eight sparks as light. Height runs from
    /// -1.4 to 1.4, evenly below and above the effect's place, so the cloud is centred on the card
    /// and does not rise from its foot. Neither emitter sets Life, so the emitter's own default
    /// decides it; keep that in mind when changing the half second.
    /// </summary>
    private static Effect Dealt(int color) => new(0.5f,
        new Emitter(Sprite.Puff, 8) { Radius = 0.8, Height = (-1.4, 1.4), Out = (1, 2), Size = (0.6, 1), Color = color, Opacity = 0.6f },
        new Emitter(Sprite.Spark, 8) { Radius = 1, Height = (-1.4, 1.4), Up = (1, 2.5), Size = (0.5, 0.1), Color = color, IsLight = true });

    /// <summary>
    /// They whirl up, and settle over the head at once, where the piece's bubble takes their place. If the piece goes before, so do they:
    /// that makes them an aura, though one that never begins again.
    /// </summary>
    private static Effect StarsGained(int count, int color)
    {
        // The 60 seconds only keep the aura from starting over, for the badge itself ends after
        // 0.65 + 4.35 = 5. It starts at 0.65, just before the Life of 0.7 of the first whirling
        // stars is over, so there is no gap. Each badge star exists twice: a Night one, larger by
        // 0.22, makes a dark rim for the coloured one at the same spot. The stars are centred in
        // steps of 0.45: two stand at -0.225 and 0.225, three at -0.45, 0 and 0.45. Dividing by 2f
        // matters, as whole-number division would push a pair off centre.
        return Aura(60,
        [
            new(Sprite.Star, count) { During = 0.3f, Radius = 0.5, Height = 1, Up = 0.4, Orbit = 240, Life = 0.7, Size = (0.9, 0.7),
                Color = color },
            new(Sprite.Spark, 12) { After = 0.3f, Height = 1.2, Out = (1, 2.4), Up = (0, 2), Life = 0.5, Size = (0.6, 0.1),
                Color = color, IsLight = true },
            .. Badge(Night, larger: 0.22f),
            .. Badge(color, larger: 0),
        ]) with { Above = 1 };

        // Low and further away than the head, for what floats high over a place at the side seems to stand beside it.
        IEnumerable<Emitter> Badge(int color, float larger) => Enumerable.Range(0, count).Select(i => new Emitter(Sprite.Star, 1)
        {
            After = 0.65f, Life = 4.35, Size = (0.7 + larger, 0.5 + larger), Height = 1.6, Up = -3.6, Drag = 3,
            Beside = new(0.45f * (i - (count - 1) / 2f), -1.7f, 1.25f), Color = color, IsSteady = true,
        });
    }

    /// <summary>Hides the whole board for a moment; its place is that of the first cell.</summary>
    private static Effect Clouds(int color) => new(2.6f,
        new Emitter(Sprite.Puff, 60) { During = 0.5f, Beside = new(6, 0, 7), Radius = (0, 13), Height = (2, 5), Out = (-1, 1),
            Life = (1.8, 2.4), Size = (5, 8), Color = color });

    /// <summary>What a king gets to feel.</summary>
    private static Emitter[] Bump() =>
    [
        new(Sprite.Bang, 1) { Height = 2, Life = 0.35, Size = (1.4, 2.6), Color = 0xFF8A2A, Turn = 10 },
        new(Sprite.Star, 6) { Height = 2, Out = (1.6, 2.6), Up = (1, 2.4), Gravity = 5, Life = 0.6, Size = (0.7, 0.4), Color = 0xFFD22E,
            Spin = (40, 200) },
    ];
}
