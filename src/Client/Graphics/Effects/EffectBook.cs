/*
 * Holds particle effects as one table in code and answers lookups by template name. Static
 * initializers build it once: private helpers make whole effects or copy emitters with a shared
 * place and timing, the table stores the results, and the list of names is then taken from its
 * keys. The order of these static members matters, since the table reads Sideways while it is
 * being built and Names reads the table. Afterwards callers test a name with Knows or fetch its
 * effect with TryFind. What they get is plain data: a length in seconds, the emitters and a few
 * settings.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>
/// All effects by the name of their template. Colours tell the source: fire orange, frost pale blue, nature green,
/// shadow violet, holy gold, steel white. 20 to 60 particles are enough; who did what to whom comes first.
/// </summary>
public static class EffectBook
{
    /// <summary>
    /// Colours are written as 0xRRGGBB, so Fire is red 255, green 138, blue 42. There is no byte
    /// for transparency; emitters give that separately as Opacity. Ember serves as the Fade of
    /// flames, which start in a bright orange and end in this dark red. Being constants, these can
    /// be used by the table and the helpers whatever the order of the static fields. Some entries
    /// repeat a value as a plain number: the Bang in Bump has 0xFF8A2A, the same as Fire, and does
    /// not follow when the constant changes.
    /// </summary>
    private const int Fire = 0xFF8A2A, Ember = 0xC02A10, Frost = 0xBFEBFF, Nature = 0x6CCB4A, Shadow = 0x9A5CE8, Gold = 0xFFD45A;
    /// <summary>
    /// These follow the same 0xRRGGBB form. Blood does double duty: it colours hard hits such as
    /// critical_strike_hit and wrath_on_king, and also warnings such as RedHighlight, fx_taunt and
    /// the bar across the sword in fx_disarm, so a new value shifts all of them at once. Night is
    /// dark enough to need paint, and both emitters of fx_ink use it without IsLight, whereas Steel
    /// appears mostly on glinting streaks and sparks that do set it. One drop of ElementalBuff
    /// writes Water's value 0x4FA8EC out as a number and must be changed by hand to stay equal.
    /// </summary>
    private const int Steel = 0xEAF4FF, Smoke = 0xB8B2B8, Dust = 0xC9B393, Blood = 0xF0484E, Water = 0x4FA8EC, Night = 0x2A2F6A;

    /// <summary>
    /// The place beside a piece's head, 0.75 to the side and 1.5 up, which keeps signs clear of the
    /// bar above it. Sign gives it to each of its emitters and sets their Height to 0, so this
    /// offset alone decides where a sign stands, and the sword and ban of fx_disarm lie on one
    /// spot. fx_sleep uses it too, with Height -0.4 to begin lower and drift up. A Vector3 cannot
    /// be a constant, so this field must stay above the table: initializers run in textual order,
    /// and below it the table would read a zero vector.
    /// </summary>
    private static readonly Vector3 Sideways = new(0.75f, 1.5f, 0);

    /// <summary>
    /// Several entries hold numbers that depend on each other. In wrath_on_king the first stamp
    /// falls from 8 at speed 2 under gravity 50 for 0.4 seconds: 8 - 0.8 - 4 = 3.2. There the
    /// second stamp takes over, at After 0.4 and Height 3.2, together with the ring and the dust,
    /// so the two look like one stamp landing; a change to the fall must be carried into all of
    /// them. In fx_target the chevrons start at radius 1.6 and move inwards by 1.6 x 0.7 = 1.12, so
    /// they stop at 0.48 and do not cross the centre.
    /// </summary>
    private static readonly OrderedDictionary<string, Effect> effects = new(StringComparer.Ordinal)
    {
        // Rounds and pieces
        ["JumpDown"] = new(0.5f, new Emitter(Sprite.Puff, 12) { Height = 0.1, Radius = 0.5, Out = (1.4, 2.2), Drag = 4, Size = (0.33, 0.78), Color = Dust, Opacity = 0.7f }),
        ["BuyChessPiece"] = new(0.6f,
            new Emitter(Sprite.Puff, 10) { Height = 0.5, Out = (1.5, 2.5), Up = (0, 1.2), Drag = 4, Size = (0.52, 0.9), Color = 0xFFF6E4, Opacity = 0.85f },
            new Emitter(Sprite.Star, 6) { Height = 0.8, Out = (1.5, 2.4), Up = (1.5, 2.8), Gravity = 5, Size = (0.42, 0.13), Color = Gold, Spin = (60, 200) }),
        ["SellChess"] = new(0.9f,
            new Emitter(Sprite.Puff, 8) { Height = 0.4, Out = (0.8, 1.6), Drag = 3, Size = (0.52, 0.8), Color = Dust, Opacity = 0.6f },
            new Emitter(Sprite.Coin, 9) { During = 0.25f, Height = 0.6, Out = (0.4, 1.1), Up = (3, 4.4), Gravity = 8, Life = (0.7, 0.9), Size = 0.44, Color = Gold, Spin = (90, 300) }) { Above = 1 },
        ["UpgradeCharacter"] = new(1.3f,
            new Emitter(Sprite.Ring, 2) { During = 0.4f, IsFlat = true, Height = 0.12, Life = 0.6, Size = (0.78, 3.4), Color = Gold, IsLight = true },
            new Emitter(Sprite.Streak, 18) { During = 0.45f, Radius = (0.5, 0.8), Height = 0.1, Up = (2.6, 4), Size = (0.31, 0.13), Stretch = 3.2f, Color = 0xFFF2B0, IsLight = true },
            new Emitter(Sprite.Rays, 1) { After = 0.3f, Height = 1, Life = 0.7, Size = (0.8, 3), Spin = 40, Color = Gold, IsLight = true },
            new Emitter(Sprite.Star, 14) { After = 0.4f, Height = 1, Out = (1.6, 3), Up = (1, 3), Gravity = 4, Size = (0.52, 0.16), Color = Gold, Spin = (80, 240), Life = (0.6, 0.9) }) { Above = 1 },
        ["KingLevelUp"] = new(1.4f,
            new Emitter(Sprite.Chevron, 12) { During = 0.7f, Radius = (0.5, 0.8), Height = 0.1, Up = (2, 3), Size = (0.59, 0.33), Color = 0x7CB8FF, Life = (0.5, 0.8) },
            new Emitter(Sprite.Ring, 3) { During = 0.6f, IsFlat = true, Height = 0.1, Up = 2.4, Life = 0.7, Size = (1.8, 1.2), Color = 0x9CC8FF, IsLight = true },
            new Emitter(Sprite.Spark, 14) { After = 0.5f, Height = 1.6, Out = (0.8, 2.2), Up = (0, 1.5), Size = (0.65, 0.13), Color = Steel, IsLight = true }) { Above = 1.2f },
        ["Victory"] = new(2.4f,
            new Emitter(Sprite.Card, 26) { During = 1, Height = 2.6, Radius = (0, 1), Out = (0.6, 2), Up = (1, 3), Gravity = 3, Drag = 1, Life = (1.2, 1.8), Size = 0.26, Color = 0xFF6A7A, Spin = (100, 400) },
            new Emitter(Sprite.Star, 16) { During = 0.9f, Height = 1.6, Out = (1, 2.6), Up = (2, 4), Gravity = 4, Life = (0.8, 1.3), Size = (0.55, 0.26), Color = Gold, Spin = (60, 200) },
            new Emitter(Sprite.Petal, 20) { During = 1, Height = 2.6, Radius = (0, 1), Out = (0.6, 2), Up = (1, 3), Gravity = 3, Drag = 1, Life = (1.2, 1.8), Size = 0.26, Color = 0x6AC8FF, Spin = (100, 400) }) { Above = 3 },
        ["EffectSummon"] = new(1.6f,
            new Emitter(Sprite.Spiral, 2) { During = 0.1f, IsFlat = true, Height = 0.1, Life = 1.4, Size = (0.78, 2.4), Spin = 260, Color = Shadow, IsLight = true },
            new Emitter(Sprite.Glow, 1) { IsFlat = true, Height = 0.08, Life = 1.4, Size = 2.4, Color = 0x5A2AA8, IsLight = true },
            new Emitter(Sprite.Spark, 22) { During = 1.1f, Radius = (0.6, 1.1), Height = 0.1, Up = (1, 2), Orbit = 160, Size = (0.39, 0.07), Color = 0xD8B0FF, IsLight = true }),
        ["TwoStar"] = StarsGained(2, 0xE8F0FA),
        ["ThreeStar"] = StarsGained(3, Gold),
        ["LifeSteal"] = new(0.8f, new Emitter(Sprite.Plus, 4) { During = 0.25f, Radius = (0.3, 0.6), Height = 0.6, Up = (1, 1.6), Life = (0.4, 0.6), Size = (0.38, 0.24), Color = 0xF05A6A }),
        ["AuraSelected"] = Aura(2,
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.1, Life = 2, Size = 2.2, Color = 0xFFF2C0, IsSteady = true },
            new Emitter(Sprite.Chevron, 3) { IsFlat = true, Radius = 1.15, Height = 0.12, Orbit = 180, Life = 2, Size = 0.4, Color = Gold, IsSteady = true }),
        ["Highlight_Hex"] = Aura(1, new Emitter(Sprite.Hexagon, 1) { IsFlat = true, Height = 0.06, Life = 1, Size = 2.5, Color = 0x8CF0C0, IsSteady = true }),
        ["RedHighlight"] = Aura(1, new Emitter(Sprite.Hexagon, 1) { IsFlat = true, Height = 0.06, Life = 1, Size = 2.5, Color = Blood, IsSteady = true }),
        ["CloudCover"] = Clouds(0xF4F0FA),
        ["ChangeArena"] = Clouds(0xFFE9C8),

        // Kings
        ["BuyExp"] = new(1,
            new Emitter(Sprite.Drop, 12) { During = 0.5f, Radius = (0.5, 0.9), Height = 0.2, Up = (2, 3), Life = (0.5, 0.7), Size = (0.42, 0.24), Color = 0x5CA8FF },
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.15, Life = 0.6, Size = (1, 3), Color = 0x6CB4FF }),
        ["KingVictory"] = new(2.6f,
            new Emitter(Sprite.Card, 24) { During = 1.4f, Height = 3.4, Radius = (0, 1.4), Out = (0.6, 2), Up = (1, 3), Gravity = 3, Drag = 1, Life = (1.4, 2), Size = 0.4, Color = 0xFF6A7A, Spin = (100, 400) },
            new Emitter(Sprite.Star, 20) { During = 1.4f, Height = 3.2, Out = (1, 3), Up = (2, 4), Gravity = 4, Life = (1, 1.5), Size = (0.8, 0.4), Color = Gold, Spin = (60, 200) },
            new Emitter(Sprite.Petal, 20) { During = 1.4f, Height = 3.4, Radius = (0, 1.4), Out = (0.6, 2), Up = (1, 3), Gravity = 3, Drag = 1, Life = (1.4, 2), Size = 0.4, Color = 0x6AC8FF, Spin = (100, 400) }) { Above = 5.5f },
        ["ToKingHit"] = new(0.7f, Bump()) { Above = 2 },
        ["ToKingHit_vip"] = new(0.9f,
        [
            .. Bump(),
            new Emitter(Sprite.Card, 10) { Height = 2, Out = (1.4, 3), Up = (1, 3), Gravity = 4, Drag = 1, Life = (0.8, 1.2), Size = 0.34, Color = 0xFF6A7A, Spin = (100, 400) },
            new Emitter(Sprite.Petal, 10) { Height = 2, Out = (1.4, 3), Up = (1, 3), Gravity = 4, Drag = 1, Life = (0.8, 1.2), Size = 0.34, Color = Gold, Spin = (100, 400) },
        ]) { Above = 2 },
        ["ToKingLostWinStreak"] = new(1.6f,
            new Emitter(Sprite.Flame, 1) { Height = 3.4, Up = -0.6, Life = 0.6, Size = (1.8, 0.4), Color = 0xFFA02A, Fade = Ember },
            new Emitter(Sprite.Puff, 8) { After = 0.5f, During = 0.4f, Height = 3, Radius = 0.2, Up = (0.8, 1.4), Life = (0.7, 1), Size = (0.5, 1.2), Color = 0x6A6470, Opacity = 0.8f }) { Above = 0.1f },

        // Hits of normal attacks
        ["DefaultHit"] = new(0.4f, new Emitter(Sprite.Puff, 5) { Height = 1, Out = (0.8, 1.6), Drag = 3, Life = 0.35, Size = (0.39, 0.78), Color = 0xFFFFFF, Opacity = 0.8f }) { Above = 1 },
        ["HitWood"] = new(0.4f,
            new Emitter(Sprite.Shard, 6) { Height = 1, Out = (1.6, 3), Up = (0.5, 2.5), Gravity = 8, Life = 0.4, Size = 0.29, Color = 0xB98350, Spin = (100, 500) },
            new Emitter(Sprite.Spark, 1) { Height = 1, Life = 0.18, Size = (0.9, 1.4), Color = 0xFFF2D0 }) { Above = 1 },
        ["HitMetal"] = new(0.4f,
            new Emitter(Sprite.Streak, 8) { Height = 1, Out = (2.4, 4.4), Up = (-0.5, 2.5), Gravity = 6, Life = (0.2, 0.35), Size = (0.21, 0.07), Stretch = 3.5f, Color = Steel, IsLight = true },
            new Emitter(Sprite.Spark, 1) { Height = 1, Life = 0.16, Size = (0.8, 1.6), Color = Steel, IsLight = true }) { Above = 1 },
        ["HitMagic"] = new(0.4f,
            new Emitter(Sprite.Ring, 1) { Height = 1, Life = 0.3, Size = (0.4, 1.3), Color = 0x9A5CF0, Opacity = 0.8f },
            new Emitter(Sprite.Star, 5) { Height = 1, Out = (1, 2), Up = (-0.5, 1.5), Life = 0.4, Size = (0.34, 0.1), Color = 0xB07CFF, Spin = (60, 200) }) { Above = 1 },
        ["HitFire"] = new(0.4f,
            new Emitter(Sprite.Flame, 5) { Height = 0.9, Radius = (0, 0.25), Up = (0.8, 1.8), Life = (0.25, 0.4), Size = (0.78, 0.26), Color = 0xFFB02E, Fade = Ember },
            new Emitter(Sprite.Puff, 3) { After = 0.05f, Height = 1.1, Up = (0.8, 1.4), Life = 0.5, Size = (0.39, 0.91), Color = 0x6A6068, Opacity = 0.5f }) { Above = 1 },
        ["HitSplash"] = new(0.4f, new Emitter(Sprite.Drop, 9) { Height = 1, Out = (0.8, 1.8), Up = (1, 2.8), Gravity = 9, Life = 0.45, Size = (0.36, 0.18), Color = Water }) { Above = 1 },
        ["critical_strike_hit"] = new(0.5f,
            new Emitter(Sprite.Spark, 1) { Height = 1.1, Life = 0.3, Size = (1.2, 2.6), Color = Blood },
            new Emitter(Sprite.Spark, 1) { Height = 1.1, Life = 0.24, Size = (0.8, 1.7), Color = 0xFFFFFF, Spin = 0.01 },
            new Emitter(Sprite.Streak, 12) { Height = 1.1, Out = (3, 5), Up = (-1, 3), Life = 0.3, Size = (0.26, 0.07), Stretch = 3.5f, Color = 0xFF8A7A, IsLight = true }),

        // Bursts of skills
        ["fx_gong"] = new(1.2f,
            new Emitter(Sprite.Ring, 2) { During = 0.3f, IsFlat = true, Height = 0.15, Life = 0.7, Size = (0.65, 5.4), Color = 0xF4B430, Opacity = 0.85f },
            new Emitter(Sprite.Spark, 10) { Height = 1.2, Out = (1, 2), Size = (0.65, 0.13), Color = Gold, IsLight = true }),
        ["fx_steam"] = new(1.2f, new Emitter(Sprite.Puff, 14) { During = 0.6f, Radius = (0, 0.3), Height = 1, Up = (1.2, 2.2), Out = (0, 0.5), Drag = 0.8f, Life = (0.6, 1), Size = (0.39, 1), Color = 0xFFFFFF, Opacity = 0.65f }),
        ["fx_poof"] = new(0.9f,
            new Emitter(Sprite.Puff, 9) { Height = 0.7, Out = (1.4, 2), Up = (-0.4, 1), Drag = 4, Life = (0.5, 0.7), Size = (0.78, 1.1), Color = 0xD8D4DC },
            new Emitter(Sprite.Star, 3) { After = 0.1f, Height = 1.1, Out = (1.4, 2), Up = (1.4, 2.4), Gravity = 5, Size = (0.52, 0.26), Color = Gold, Spin = (60, 160) }),
        ["fx_slash"] = new(0.5f,
            new Emitter(Sprite.Slash, 1) { Height = 1, Life = 0.28, Size = (1.4, 2.1), Color = 0xBCD4F4, Spin = (500, 700) },
            new Emitter(Sprite.Streak, 7) { After = 0.06f, Height = 1, Out = (2, 4), Life = 0.25, Size = (0.18, 0.05), Stretch = 4, Color = Steel, IsLight = true }),
        ["fx_leaf"] = new(1.2f, new Emitter(Sprite.Leaf, 14) { During = 0.35f, Radius = (0.4, 0.6), Height = 0.2, Out = (0.4, 0.9), Up = (1.4, 2), Orbit = 260, Life = (0.8, 1.1), Size = (0.47, 0.26), Color = Nature, Fade = 0x3E8A30, Spin = (60, 200) }),
        ["fx_heal"] = new(1.2f,
            new Emitter(Sprite.Glow, 1) { Height = 0.9, Life = 1, Size = (1.6, 2.6), Color = 0x5CE070, Opacity = 0.55f, IsLight = true },
            new Emitter(Sprite.Plus, 10) { During = 0.6f, Radius = (0.3, 0.7), Height = 0.4, Up = (1, 1.8), Life = (0.5, 0.8), Size = (0.44, 0.26), Color = 0x86F07A }),
        ["fx_mana"] = new(1.2f,
            new Emitter(Sprite.Drop, 12) { During = 0.5f, Radius = (0.4, 0.7), Height = 0.2, Up = (1.8, 2.6), Life = (0.5, 0.7), Size = (0.36, 0.21), Color = 0x5CA8FF },
            new Emitter(Sprite.Ring, 1) { After = 0.5f, Height = 1.6, IsFlat = true, Life = 0.5, Size = (1.6, 0.52), Color = 0x8CC8FF, IsLight = true }),
        ["fx_twang"] = new(0.8f, new Emitter(Sprite.Crescent, 4) { During = 0.24f, Height = 1.1, Out = (0.6, 1.2), Life = 0.4, Size = (0.8, 1.4), Color = 0xFFA04A, Spin = (20, 60) }),
        ["fx_notes"] = new(1.2f, new Emitter(Sprite.Note, 7) { During = 0.5f, Radius = 0.3, Height = 1, Up = (1.2, 1.8), Out = (0.3, 0.8), Life = (0.7, 1), Size = 0.55, Color = 0x7CD8FF, Fade = 0xFF8AD0 }),
        ["fx_bonk"] = new(0.7f,
            new Emitter(Sprite.Star, 5) { Height = 1.6, Out = (1.4, 2), Up = (1, 1.8), Gravity = 5, Life = 0.6, Size = (0.85, 0.52), Color = 0xFFE24A, Spin = (40, 140) },
            new Emitter(Sprite.Spark, 1) { Height = 1.5, Life = 0.2, Size = (1, 1.9), Color = 0xFFFFFF }),
        ["fx_fire"] = new(1.1f,
            new Emitter(Sprite.Flame, 24) { During = 0.5f, Radius = (0.2, 0.9), Height = 0.3, Up = (1.2, 2.6), Life = (0.35, 0.65), Size = (0.9, 0.33), Color = 0xFFB02E, Fade = Ember },
            new Emitter(Sprite.Glow, 1) { Height = 0.8, Life = 0.8, Size = 2.6, Color = Fire, Opacity = 0.6f, IsLight = true },
            new Emitter(Sprite.Puff, 5) { After = 0.3f, During = 0.3f, Height = 1.4, Up = (1, 1.6), Life = 0.7, Size = (0.65, 1), Color = 0x5A5058, Opacity = 0.45f }),
        ["fx_curse"] = new(1.2f,
            new Emitter(Sprite.Spiral, 1) { IsFlat = true, Height = 0.15, Life = 1, Size = (2.6, 0.78), Spin = 300, Color = Shadow, IsLight = true },
            new Emitter(Sprite.Puff, 9) { During = 0.4f, Radius = (0.8, 1.1), Height = (0.8, 1.4), Out = -0.9, Up = -1, Orbit = 200, Life = 0.8, Size = (0.65, 0.26), Color = 0x6A3AAE, Opacity = 0.8f }),
        ["fx_ink"] = new(0.9f,
            new Emitter(Sprite.Puff, 6) { Height = 0.8, Out = (0.8, 1.4), Drag = 4, Life = 0.6, Size = (0.78, 1), Color = Night },
            new Emitter(Sprite.Drop, 12) { Height = 1, Out = (1, 2.4), Up = (1.4, 3), Gravity = 9, Life = (0.5, 0.7), Size = (0.39, 0.21), Color = Night }),
        ["fx_honey"] = new(1.3f, new Emitter(Sprite.Drop, 12) { During = 0.5f, Radius = (0.2, 0.7), Height = 2, Up = -0.4, Gravity = 1.6f, Life = (0.8, 1.1), Size = (0.47, 0.36), Color = 0xF6B42A }),
        ["fx_water"] = new(1,
            new Emitter(Sprite.Ring, 2) { During = 0.25f, IsFlat = true, Height = 0.15, Life = 0.7, Size = (0.78, 4.6), Color = 0x6CC0FF, IsLight = true },
            new Emitter(Sprite.Drop, 16) { Height = 0.3, Radius = 0.4, Out = (1.4, 2.6), Up = (1.6, 3), Gravity = 8, Life = 0.65, Size = (0.39, 0.18), Color = Water },
            new Emitter(Sprite.Puff, 8) { Height = 0.2, Out = (2, 2.8), Drag = 3, Life = 0.6, Size = (0.39, 0.65), Color = 0xF2FBFF, Opacity = 0.7f }),
        ["fx_moon"] = new(1.2f,
            new Emitter(Sprite.Crescent, 1) { Height = 3.4, Up = -2.6, Life = 0.9, Size = (1, 1.3), Color = 0xFFF8D8 },
            new Emitter(Sprite.Streak, 9) { During = 0.5f, Radius = (0, 0.6), Height = 3, Up = -3.4, Life = 0.7, Size = 0.26, Stretch = 5, Color = 0xBCD0FF, IsLight = true },
            new Emitter(Sprite.Glow, 1) { IsFlat = true, Height = 0.1, Life = 1, Size = (1, 2.6), Color = 0x8CA8FF, IsLight = true }),
        ["fx_sun"] = new(1.2f,
            new Emitter(Sprite.Rays, 2) { Height = 1.2, Life = 1, Size = (1, 4), Spin = 50, Color = 0xFFE9A0, IsLight = true },
            new Emitter(Sprite.Glow, 1) { Height = 1.2, Life = 0.9, Size = (1, 2.6), Color = 0xFFFFFF, IsLight = true }),
        ["fx_holy"] = new(1.2f,
            new Emitter(Sprite.Streak, 12) { During = 0.3f, Radius = (0, 0.7), Height = 3, Up = -3, Life = 0.7, Size = 0.29, Stretch = 6, Color = 0xFFF2C0, IsLight = true },
            new Emitter(Sprite.Glow, 1) { Height = 0.8, Life = 1, Size = (1.4, 2.6), Color = Gold, Opacity = 0.6f, IsLight = true },
            new Emitter(Sprite.Bell, 5) { During = 0.4f, Radius = (0.5, 0.9), Height = (0.8, 1.6), Up = 0.5, Life = 0.8, Size = 0.5, Color = Gold, Spin = (20, 60) }),
        ["fx_stone"] = new(0.9f,
            new Emitter(Sprite.Shard, 10) { Height = 0.5, Out = (1, 2.4), Up = (1.6, 3), Gravity = 9, Life = 0.7, Size = (0.42, 0.31), Color = 0x9A96A0, Spin = (100, 400) },
            new Emitter(Sprite.Puff, 9) { Height = 0.2, Out = (1.2, 2), Drag = 3, Life = 0.7, Size = (0.65, 1), Color = 0xB8B0A8, Opacity = 0.7f }),
        ["fx_spark"] = new(0.7f,
            new Emitter(Sprite.Bolt, 6) { During = 0.3f, Radius = (0.1, 0.5), Height = (0.8, 1.6), Life = 0.16, Size = (1.3, 1.6), Color = 0xFFE94A, Spin = 0.01 },
            new Emitter(Sprite.Glow, 2) { During = 0.2f, Height = 1.1, Life = 0.3, Size = 2.4, Color = 0xFFE94A, Opacity = 0.5f, IsLight = true },
            new Emitter(Sprite.Streak, 8) { During = 0.2f, Height = 1.1, Out = (2, 3.6), Up = (-1, 2), Life = 0.3, Size = (0.16, 0.05), Stretch = 3.5f, Color = 0xFFF6B0, IsLight = true }),
        ["fx_gust"] = new(0.9f,
            new Emitter(Sprite.Crescent, 6) { During = 0.3f, Radius = 0.5, Height = (0.3, 1.5), Out = (1, 2), Orbit = 420, Life = 0.6, Size = (0.8, 1.3), Color = 0xC8ECFF, Opacity = 0.8f, Spin = 200 },
            new Emitter(Sprite.Streak, 10) { During = 0.3f, Radius = 0.6, Height = (0.2, 1.6), Out = (1, 2), Orbit = 380, Life = 0.5, Size = 0.16, Stretch = 5, Color = 0xE4F6FF, IsLight = true }),
        ["fx_coins"] = new(1.2f,
            new Emitter(Sprite.Coin, 11) { During = 0.35f, Height = 0.6, Out = (0.6, 1.7), Up = (3, 4.6), Gravity = 9, Life = (0.8, 1), Size = 0.42, Color = Gold, Spin = (90, 300) },
            new Emitter(Sprite.Spark, 8) { During = 0.5f, Height = 1.4, Radius = (0, 0.8), Life = 0.3, Size = (0.65, 0.13), Color = 0xFFF6D0, IsLight = true }),
        ["fx_cards"] = new(1, new Emitter(Sprite.Card, 12) { Height = 1, Out = (2, 3.4), Up = (0.4, 1.6), Gravity = 3, Drag = 1, Life = (0.7, 0.9), Size = 0.65, Color = Blood, Spin = (120, 500) }),
        ["fx_glass"] = new(1.1f,
            new Emitter(Sprite.Bubble, 1) { Spread = 0, Radius = 0.8, Height = 0.5, Out = 14, Life = 1, Size = 1.1, Color = 0x4FB4F0 },
            new Emitter(Sprite.Streak, 18) { During = 0.5f, Spread = 4, Radius = (1, 11), Height = (0.2, 0.8), Out = 3, Life = 0.4, Size = 0.3, Stretch = 4, Color = 0xA8E4FF },
            new Emitter(Sprite.Spark, 12) { During = 0.6f, Spread = 6, Radius = (1, 12), Height = (0.3, 1), Life = 0.4, Size = (0.7, 0.1), Color = 0xFFFFFF }),
        ["fx_grave"] = new(1.5f,
            new Emitter(Sprite.Glow, 1) { Height = 0.6, Life = 1.4, Size = (1.4, 2.8), Color = 0x4AE08A, Opacity = 0.7f, IsLight = true },
            new Emitter(Sprite.Tombstone, 1) { Height = 0.1, Up = 1, Life = 1.3, Size = 1.1, Color = 0xA8A4B4 },
            new Emitter(Sprite.Streak, 14) { During = 0.8f, Radius = (0.3, 0.8), Height = 0.1, Up = (1.4, 2.4), Life = 0.7, Size = 0.21, Stretch = 4, Color = 0x8AFFC0, IsLight = true },
            new Emitter(Sprite.Puff, 8) { Height = 0.1, Out = (0.8, 1.4), Drag = 3, Life = 0.8, Size = (0.52, 0.8), Color = 0x8A7A6A, Opacity = 0.7f }),
        ["fx_egg"] = new(0.9f,
            new Emitter(Sprite.Shard, 12) { Height = 0.8, Out = (1.4, 2.6), Up = (1, 3), Gravity = 8, Life = 0.7, Size = (0.6, 0.47), Color = 0xFFF6E0, Spin = (60, 300) },
            new Emitter(Sprite.Glow, 1) { Height = 0.8, Life = 0.5, Size = (1, 2.4), Color = Gold, IsLight = true }),
        ["fx_thorns"] = new(0.9f,
            new Emitter(Sprite.Petal, 14) { Height = 0.8, Out = (1, 2.2), Up = (0.6, 2), Gravity = 2, Drag = 1, Life = (0.7, 0.9), Size = (0.55, 0.39), Color = 0xE83A52, Spin = (60, 240) },
            new Emitter(Sprite.Shard, 9) { Height = 0.7, Out = (2, 3), Life = 0.35, Size = (0.39, 0.13), Color = 0x3E8A3A, Spin = (0, 60) }),
        ["fx_target"] = new(1,
            new Emitter(Sprite.Ring, 2) { During = 0.5f, IsFlat = true, Height = 0.15, Life = 0.6, Size = (3.4, 0.8), Color = Blood },
            new Emitter(Sprite.Chevron, 4) { IsFlat = true, Radius = 1.6, Height = 0.16, Out = -1.6, Life = 0.7, Size = 0.65, Color = Blood }),
        ["wrath_on_king"] = new(1.6f,
            new Emitter(Sprite.Stamp, 1) { Height = 8, Up = -2, Gravity = 50, Life = 0.4, Size = 3.4, Color = Blood, IsSteady = true },
            new Emitter(Sprite.Stamp, 1) { After = 0.4f, Height = 3.2, Up = 0.3, Life = 0.8, Size = 3.4, Color = Blood },
            new Emitter(Sprite.Ring, 1) { After = 0.4f, IsFlat = true, Height = 0.15, Life = 0.5, Size = (2, 5), Color = Blood },
            new Emitter(Sprite.Puff, 12) { After = 0.4f, Height = 0.3, Radius = 0.8, Out = (2, 3), Drag = 3, Life = 0.7, Size = (0.8, 1.3), Color = Dust, Opacity = 0.8f }),
        ["fx_hit_wood"] = new(0.5f, new Emitter(Sprite.Shard, 10) { Height = 1, Out = (1.6, 3), Up = (0.5, 2.5), Gravity = 8, Life = 0.5, Size = 0.34, Color = 0xB98350, Spin = (100, 500) }),
        ["fx_hit_metal"] = new(0.5f,
            new Emitter(Sprite.Streak, 14) { Height = 1, Out = (2.4, 4.8), Up = (-0.5, 3), Gravity = 6, Life = (0.2, 0.4), Size = (0.23, 0.07), Stretch = 3.5f, Color = Steel, IsLight = true },
            new Emitter(Sprite.Spark, 1) { Height = 1, Life = 0.2, Size = (1, 2), Color = Steel, IsLight = true }),
        ["fx_hit_bone"] = new(0.5f, new Emitter(Sprite.Shard, 10) { Height = 1, Out = (1.6, 3), Up = (0.5, 2.5), Gravity = 8, Life = 0.5, Size = 0.34, Color = 0xF4ECDA, Spin = (100, 500) }),
        ["fx_hit_fire"] = new(0.6f,
            new Emitter(Sprite.Flame, 9) { During = 0.15f, Height = 0.9, Radius = (0, 0.35), Up = (0.8, 2), Life = (0.3, 0.45), Size = (0.91, 0.26), Color = 0xFFB02E, Fade = Ember },
            new Emitter(Sprite.Puff, 4) { After = 0.1f, Height = 1.2, Up = (0.8, 1.4), Life = 0.5, Size = (0.52, 0.8), Color = 0x6A6068, Opacity = 0.5f }),

        // Auras. The bars of the pieces float right above their heads, so signs stand beside them.
        ["fx_taunt"] = Sign(new Emitter(Sprite.Mark, 1) { Size = (0.95, 0.85), Color = Blood }),
        ["fx_shield"] = Aura(2.4f,
            new Emitter(Sprite.Shield, 1) { Radius = 0.8, Height = 0.6, Orbit = 150, Life = 2.4, Size = 0.55, Color = 0x7CA4D8, IsSteady = true }),
        ["fx_bubble"] = Aura(1.5f, new Emitter(Sprite.Bubble, 1) { Height = 0.95, Life = 1.5, Size = 2.3, Color = 0x6CC0FF, Opacity = 0.75f, IsSteady = true }),
        ["fx_haste"] = Aura(0.6f, new Emitter(Sprite.Chevron, 5) { During = 0.55f, Radius = 0.7, Height = 0.1, Up = (1.4, 2), Life = 0.5, Size = (0.5, 0.3), Color = 0xFFD22E }),
        ["fx_rage"] = Aura(0.5f,
            new Emitter(Sprite.Flame, 6) { During = 0.5f, Radius = 0.6, Height = 0.7, Up = (0.6, 1.2), Life = 0.4, Size = (0.6, 0.2), Color = 0xFF6A3A, Fade = 0xB01020 },
            new Emitter(Sprite.Glow, 1) { IsFlat = true, Height = 0.1, Life = 0.7, Size = 2.4, Color = 0xF03028, Opacity = 0.5f }),
        ["fx_stars"] = Aura(1.2f, new Emitter(Sprite.Star, 3) { Radius = 0.62, Height = 1.65, Orbit = 300, Life = 1.2, Size = 0.6, Color = 0xFFD22E, IsSteady = true }),
        ["fx_sleep"] = Aura(1.2f, new Emitter(Sprite.Zed, 2) { During = 1.1f, Beside = Sideways, Height = -0.4, Out = 0.1, Up = 0.75, Life = 1.2, Size = (0.35, 0.75), Color = 0x8CA4F0 }),
        ["fx_crack"] = Sign(new Emitter(Sprite.Crack, 1) { Size = 0.75, Color = 0x9AB0CC }),
        ["fx_mute"] = Sign(new Emitter(Sprite.Mute, 1) { Size = 0.78, Color = 0x9A86D8 }),
        ["fx_disarm"] = Sign(
            new Emitter(Sprite.Sword, 1) { Turn = 40, Size = 0.9, Color = 0xC8D4E8 },
            new Emitter(Sprite.Ban, 1) { Size = 0.85, Color = Blood }),
        ["fx_slow"] = Sign(new Emitter(Sprite.Snail, 1) { Size = 0.75, Color = 0x5AA0F0 }),
        ["fx_mark"] = Aura(1, new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 1.9, Life = 1.1, Size = (1.5, 1.1), Color = Blood }),
        ["fx_toll_sign"] = Aura(1, new Emitter(Sprite.NoEntry, 1) { Beside = new(0.75f, 0.7f, -0.5f), Height = 0, Life = 1, Size = 1.3, Color = Blood, IsSteady = true }),
        ["fx_tied"] = Aura(1,
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.45, Life = 1, Size = 1.45, Color = Blood, IsSteady = true },
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.7, Life = 1, Size = 1.35, Color = 0xD03038, IsSteady = true },
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.95, Life = 1, Size = 1.25, Color = Blood, IsSteady = true }),
        ["fx_sticky"] = Aura(1.6f,
            new Emitter(Sprite.Puff, 5) { IsFlat = true, Radius = 0.55, Height = 0.1, Life = 1.8, Size = 0.95, Color = 0xF6C24A, Opacity = 0.85f },
            new Emitter(Sprite.Drop, 4) { During = 1.4f, Radius = 0.7, Height = 0.1, Up = 0.4, Life = 0.6, Size = (0.3, 0.16), Color = 0xF6B42A }),
        ["fx_ghost"] = Aura(1, new Emitter(Sprite.Puff, 6) { During = 0.95f, Radius = 0.3, Height = (0.4, 1.2), Up = 0.5, Life = 0.9, Size = (0.8, 1.1), Color = 0xF0F4FF, Opacity = 0.35f }),
        ["fx_cursed"] = Aura(1, new Emitter(Sprite.Puff, 6) { During = 0.95f, Radius = 0.75, Height = (0.4, 1.5), Orbit = 200, Life = 0.9, Size = (0.36, 0.2), Color = 0x8A44E0 }),
        ["fx_sparks"] = Aura(0.7f, new Emitter(Sprite.Bolt, 4) { During = 0.65f, Radius = 0.5, Height = (0.5, 1.5), Life = 0.14, Size = 0.78, Color = 0xFFE94A, Spin = 0.01 }),
        ["fx_wet"] = Aura(0.8f, new Emitter(Sprite.Drop, 6) { During = 0.75f, Radius = (0.2, 0.5), Height = 1.6, Gravity = 5, Life = 0.6, Size = 0.3, Color = Water }),
        ["fx_thorny"] = Aura(2, new Emitter(Sprite.Shard, 10) { Radius = 0.85, Height = 0.25, Orbit = 36, Life = 2, Size = 0.52, Color = 0x4A8A3A, IsSteady = true }),
        ["fx_leaves"] = Aura(1.4f, new Emitter(Sprite.Leaf, 3) { Radius = 0.8, Height = (0.6, 1.5), Orbit = 200, Life = 1.5, Size = 0.47, Color = Nature, Spin = (30, 90) }),
        ["fx_healing"] = Aura(1.2f, new Emitter(Sprite.Plus, 4) { During = 1.1f, Radius = 0.6, Height = 0.4, Up = 0.8, Life = 1, Size = (0.39, 0.26), Color = 0x5CD84A }),
        ["fx_manaburn"] = Aura(0.5f, new Emitter(Sprite.Flame, 5) { During = 0.45f, Radius = 0.55, Height = 0.7, Up = (0.5, 1), Life = 0.4, Size = (0.65, 0.2), Color = 0x5AA4FF, Fade = 0x2A3AD0 }),
        ["fx_flames"] = Aura(0.5f, new Emitter(Sprite.Flame, 14) { During = 0.48f, Radius = 0.95, Height = 0.15, Up = (0.4, 0.9), Life = 0.45, Size = (0.78, 0.26), Color = 0xFFB02E, Fade = Ember }),
        ["fx_steaming"] = Aura(0.8f, new Emitter(Sprite.Puff, 4) { During = 0.75f, Radius = (0, 0.2), Height = 1.5, Up = (0.8, 1.2), Life = 0.8, Size = (0.33, 0.91), Color = 0xFFFFFF, Opacity = 0.5f }),
        ["fx_whirl"] = Aura(0.6f, new Emitter(Sprite.Streak, 10) { Radius = 1, Height = 0.8, Orbit = 700, Life = 0.65, Size = 0.21, Stretch = 5, Color = 0xE8E07A }),
        ["fx_cloud"] = Aura(1.2f,
            new Emitter(Sprite.Puff, 6) { During = 1.1f, Radius = (0, 0.45), Height = 2.6, Life = 1.5, Size = (0.9, 1.1), Color = 0x5A5E78 },
            new Emitter(Sprite.Bolt, 1) { After = 0.6f, Height = 2, Life = 0.16, Size = 0.9, Color = 0xFFE94A }),

        // Marks of races and classes: small, at the feet, in the colour of the synergy. Those of classes stand on the left.
        ["AssassinBuff"] = Mark(
            new Emitter(Sprite.Sword, 1) { Turn = 45, Spin = 90, Size = 0.62, Color = 0xB8C4DC },
            new Emitter(Sprite.Sword, 1) { Turn = -45, Spin = 90, Size = 0.62, Color = 0xB8C4DC }),
        ["HunterBuff"] = Mark(new Emitter(Sprite.Bow, 1) { Size = 0.62, Color = 0x5CB83A }),
        ["MechBuff"] = Mark(new Emitter(Sprite.Cog, 1) { Spin = 90, Size = 0.6, Color = 0xD89A3A }),
        ["WarriorBuff"] = Mark(new Emitter(Sprite.Banner, 1) { Size = 0.56, Color = Blood }),
        ["BeastBuff"] = Round(new Emitter(Sprite.Paw, 4) { During = 2.6f, Orbit = 75, Size = 0.34, Color = 0xF08A2A }),
        ["DemonBuff"] = Aura(3,
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.1, Life = 3, Size = 1.9, Color = 0xD0203A, IsSteady = true },
            new Emitter(Sprite.Shard, 1) { IsFlat = true, Radius = 0.9, Height = 0.12, Orbit = 120, Life = 3, Size = 0.4, Color = 0xD0203A, IsSteady = true }),
        ["ElementalBuff"] = Aura(3,
            Circling(Sprite.Drop, 0xF0583A, 0), Circling(Sprite.Drop, 0x4FA8EC, 90), Circling(Sprite.Drop, 0x9A96A0, 180), Circling(Sprite.Drop, 0xF2F6FF, 270)),
        ["ElfBuff"] = Round(new Emitter(Sprite.Leaf, 3) { Orbit = 120, Life = 3, Size = 0.34, Color = Nature, IsSteady = true }),
        ["GoblinBuff"] = Round(new Emitter(Sprite.Patch, 3) { Orbit = 40, Life = 3, Size = 0.34, Color = 0x6AA838, IsSteady = true }),
        ["TrollBuff"] = Aura(0.4f, new Emitter(Sprite.Flame, 3) { During = 0.4f, Height = 0, Up = (0.3, 0.7), Life = 0.4, Size = (0.42, 0.12), Color = 0x3AD8C8, Fade = 0x1A78B0 }),
        ["UndeadBuff"] = Mark(new Emitter(Sprite.Crack, 1) { Size = 0.6, Color = 0xB0A8C8 }),
        ["GodBuff"] = Aura(2, new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.1, Life = 2, Size = 2, Color = Gold, IsSteady = true }),
    };

    /// <summary>
    /// The names in the order in which the table lists them, from JumpDown to GodBuff, because an
    /// OrderedDictionary keeps the order of insertion. A name assigned twice would appear once, at
    /// its first position, though with the later effect. The spread copies the keys a single time
    /// into a read-only list, so reading the property is cheap and callers cannot alter the table
    /// through it. It has to stay below the table: initializers run from top to bottom, and above
    /// it the field would still be null, so that the type initializer would fail and with it every
    /// use of the class.
    /// </summary>
    public static IReadOnlyList<string> Names { get; } = [.. effects.Keys];

    /// <summary>
    /// Tells whether a name has an effect without handing the effect out. The table was made with
    /// the ordinal comparer, so a name must match exactly: fx_fire is known, FX_Fire is not, and
    /// neither is a name with a space behind it. An unknown name simply gives false, but null makes
    /// the dictionary throw an ArgumentNullException. Whoever needs the effect anyway should call
    /// TryFind directly, which gives the same answer and saves the second lookup.
    /// </summary>
    public static bool Knows(string name) => effects.ContainsKey(name);

    /// <summary>
    /// Looks a name up by the same exact match as Knows. On true the effect is not null, which the
    /// attribute also tells the compiler; on false it is null, so an unknown name needs a check but
    /// no exception handling. A null name still throws. The effect is the one instance stored in
    /// the table, not a fresh copy, so each caller that asks for fx_heal shares it. To vary one,
    /// make a copy with a with expression, as the helpers here do with emitters, and keep anything
    /// that belongs to a single playing outside it.
    /// </summary>
    public static bool TryFind(string name, [NotNullWhen(true)] out Effect? effect) => effects.TryGetValue(name, out effect);

    /// <summary>
    /// Marks an effect as one that lasts and repeats, with seconds as the length of a round. Steady
    /// emitters in this table have a Life equal to that length, and those that circle end where
    /// they began: fx_shield turns 150 x 2.4 = 360 degrees, while the ten shards of fx_thorny move
    /// 36 x 2 = 72, two of their gaps of 36. Others hide the seam by spreading births over nearly
    /// the whole round, as fx_haste does with During 0.55 of 0.6, or by a Life slightly longer than
    /// the round, as in fx_mark. Sign, Mark and Round fix the length at 1, 4 and 3.
    /// </summary>
    private static Effect Aura(float seconds, params Emitter[] emitters) => new(seconds, emitters) { IsAura = true };

    /// <summary>
    /// Celebrates a piece's new star level once: it does not go through Aura, so it is not marked
    /// as lasting. The count is used directly as the number of stars, 2 for TwoStar and 3 for
    /// ThreeStar, whereas the burst has 12 sparks in either case, giving 14 or 15 particles. The
    /// sparks wait until 0.3, the same figure as the During of the stars, so they burst when the
    /// last star has appeared; change both together. In its Life of 1.2 a star circles 200 x 1.2 =
    /// 240 degrees while it rises. Both emitters share the colour, but only the sparks are light.
    /// </summary>
    private static Effect StarsGained(int count, int color) => new(1.4f,
        new Emitter(Sprite.Star, count) { During = 0.3f, Radius = 0.5, Height = 1.6, Up = 0.9, Orbit = 200, Life = 1.2, Size = (0.9, 0.7), Color = color },
        new Emitter(Sprite.Spark, 12) { After = 0.3f, Height = 1.8, Out = (1, 2.4), Up = (0, 2), Life = 0.5, Size = (0.6, 0.1), Color = color, IsLight = true }) { Above = 1 };

    /// <summary>Hides the whole board for a moment; its place is that of the first cell.</summary>
    private static Effect Clouds(int color) => new(2.6f,
        new Emitter(Sprite.Puff, 60) { During = 0.5f, Beside = new(6, 0, 7), Radius = (0, 13), Height = (2, 5), Out = (-1, 1), Life = (1.8, 2.4), Size = (5, 8), Color = color });

    /// <summary>What a king gets to feel.</summary>
    private static Emitter[] Bump() =>
    [
        new(Sprite.Bang, 1) { Height = 2, Life = 0.35, Size = (1.4, 2.6), Color = 0xFF8A2A, Turn = 10 },
        new(Sprite.Star, 6) { Height = 2, Out = (1.6, 2.6), Up = (1, 2.4), Gravity = 5, Life = 0.6, Size = (0.7, 0.4), Color = 0xFFD22E, Spin = (40, 200) },
    ];

    /// <summary>Says what troubles a piece, beside its head.</summary>
    private static Effect Sign(params Emitter[] emitters) =>
        Aura(1, [.. emitters.Select(emitter => emitter with { Beside = Sideways, Height = 0, Life = 1, IsSteady = true })]);

    /// <summary>Stands at the left foot.</summary>
    private static Effect Mark(params Emitter[] emitters) =>
        Aura(4, [.. emitters.Select(emitter => emitter with { Beside = new(-0.7f, 0.3f, -0.6f), Height = 0, Life = 4, IsSteady = true })]);

    /// <summary>Runs around the pedestal.</summary>
    private static Effect Round(Emitter emitter) => Aura(3, emitter with { Radius = 0.85, Height = 0.2 });

    /// <summary>
    /// Makes one of the four drops of ElementalBuff. Round cannot serve there, because it takes a
    /// single emitter and so a single colour, while each drop needs its own colour and its own
    /// starting angle. The angles 0, 90, 180 and 270 set the drops a quarter turn apart, and the
    /// common Orbit keeps them so. 120 x 3 = 360 degrees brings each drop back to its start as the
    /// aura of 3 seconds repeats; a new speed or length must keep that product at whole turns, or
    /// at least at quarter turns with the colours changing places. Radius and Height match Round.
    /// </summary>
    private static Emitter Circling(Sprite sprite, int color, float from) =>
        new(sprite, 1) { From = from, Radius = 0.85, Height = 0.2, Orbit = 120, Life = 3, Size = 0.3, Color = color, IsSteady = true };
}
