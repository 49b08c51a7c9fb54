/*
 * Maps the name of each lasting effect to its recipe, all built once when the class is first used.
 * Most entries hand a period in seconds and their emitters straight to Aura. The two made by Sign
 * pass through it first: it overwrites Beside, Height, Life and IsSteady on a copy of each emitter
 * and then calls Aura with a period of 1, so values for those four given in an entry would be
 * lost, while sprite, size and colour are kept. Names are compared ordinally, so a different case
 * finds nothing.
 */
using System.Numerics;
using static Quellmark.Client.Graphics.Effects.Ingredients;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>
/// What stays with a piece as long as its buff. The bars of the pieces float right above their heads, so signs stand
/// beside them.
/// </summary>
internal static class AuraEffects
{
    /// <summary>
    /// Aura's first number and the Life of its emitters have to be tuned together. Wherever
    /// IsSteady is set, Life equals the period, and what circles also closes its round: 150 * 2.4
    /// and 300 * 1.2 both make 360, and 36 * 2 = 72 is two steps of a ring of ten shards. Change
    /// one of these numbers alone and the sign may jump or blink at the seam. Elsewhere Life may be
    /// longer, as in fx_cloud, whose puffs last 1.5 against a period of 0.5 and so overlap. A name
    /// written twice raises no error: the later entry replaces the earlier.
    /// </summary>
    public static readonly OrderedDictionary<string, Effect> All = new(StringComparer.Ordinal)
    {
        ["fx_taunt"] = Sign(new Emitter(Sprite.Mark, 1) { Size = (0.95, 0.85), Color = Blood }),
        ["fx_shield"] = Aura(2.4f,
            new Emitter(Sprite.Shield, 1) { Radius = 0.8, Height = 0.6, Orbit = 150, Life = 2.4, Size = 0.55, Color = 0x7CA4D8,
                IsSteady = true }),
        ["fx_bubble"] = Aura(1.5f,
            new Emitter(Sprite.Bubble, 1) { Height = 0.95, Life = 1.5, Size = 2.3, Color = 0x6CC0FF, Opacity = 0.75f, IsSteady = true }),
        ["fx_haste"] = Aura(0.6f,
            new Emitter(Sprite.Chevron, 5) { During = 0.55f, Radius = 0.7, Height = 0.1, Up = (1.4, 2), Life = 0.5, Size = (0.5, 0.3),
                Color = 0xFFD22E }),
        ["fx_rage"] = Aura(0.5f,
            new Emitter(Sprite.Flame, 6) { During = 0.5f, Radius = 0.6, Height = 0.7, Up = (0.6, 1.2), Life = 0.4, Size = (0.6, 0.2),
                Color = 0xFF6A3A, Fade = 0xB01020 },
            new Emitter(Sprite.Glow, 1) { IsFlat = true, Height = 0.1, Life = 0.7, Size = 2.4, Color = 0xF03028, Opacity = 0.5f }),
        ["fx_stars"] = Aura(1.2f,
            new Emitter(Sprite.Star, 3) { Radius = 0.62, Height = 1.65, Orbit = 300, Life = 1.2, Size = 0.6, Color = 0xFFD22E,
                IsSteady = true }),
        ["fx_sleep"] = Aura(1.2f,
            new Emitter(Sprite.Zed, 2) { During = 1.1f, Beside = Sideways, Height = -0.4, Out = 0.1, Up = 0.75, Life = 1.2,
                Size = (0.35, 0.75), Color = 0x8CA4F0 }),
        ["fx_crack"] = Sign(new Emitter(Sprite.Crack, 1) { Size = 0.75, Color = 0x9AB0CC }),
        ["fx_mark"] = Aura(1, new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 1.9, Life = 1.1, Size = (1.5, 1.1), Color = Blood }),
        ["fx_toll_sign"] = Aura(1,
            new Emitter(Sprite.NoEntry, 1) { Beside = new(0.75f, 0.7f, -0.5f), Height = 0, Life = 1, Size = 1.3, Color = Blood,
                IsSteady = true }),
        ["fx_tied"] = Aura(1,
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.45, Life = 1, Size = 1.45, Color = Blood, IsSteady = true },
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.7, Life = 1, Size = 1.35, Color = 0xD03038, IsSteady = true },
            new Emitter(Sprite.Ring, 1) { IsFlat = true, Height = 0.95, Life = 1, Size = 1.25, Color = Blood, IsSteady = true }),
        ["fx_sticky"] = Aura(1.6f,
            new Emitter(Sprite.Puff, 5) { IsFlat = true, Radius = 0.55, Height = 0.1, Life = 1.8, Size = 0.95, Color = 0xF6C24A,
                Opacity = 0.85f },
            new Emitter(Sprite.Drop, 4) { During = 1.4f, Radius = 0.7, Height = 0.1, Up = 0.4, Life = 0.6, Size = (0.3, 0.16),
                Color = 0xF6B42A }),
        ["fx_ghost"] = Aura(1,
            new Emitter(Sprite.Puff, 6) { During = 0.95f, Radius = 0.3, Height = (0.4, 1.2), Up = 0.5, Life = 0.9, Size = (0.8, 1.1),
                Color = 0xF0F4FF, Opacity = 0.35f }),
        ["fx_cursed"] = Aura(1,
            new Emitter(Sprite.Puff, 6) { During = 0.95f, Radius = 0.75, Height = (0.4, 1.5), Orbit = 200, Life = 0.9, Size = (0.36, 0.2),
                Color = 0x8A44E0 }),
        ["fx_sparks"] = Aura(0.7f,
            new Emitter(Sprite.Bolt, 4) { During = 0.65f, Radius = 0.5, Height = (0.5, 1.5), Life = 0.14, Size = 0.78, Color = 0xFFE94A,
                Spin = 0.01 }),
        ["fx_wet"] = Aura(0.8f,
            new Emitter(Sprite.Drop, 6) { During = 0.75f, Radius = (0.2, 0.5), Height = 1.6, Gravity = 5, Life = 0.6, Size = 0.3,
                Color = Water }),
        ["fx_thorny"] = Aura(2,
            new Emitter(Sprite.Shard, 10) { Radius = 0.85, Height = 0.25, Orbit = 36, Life = 2, Size = 0.52, Color = 0x4A8A3A,
                IsSteady = true }),
        ["fx_leaves"] = Aura(1.4f,
            new Emitter(Sprite.Leaf, 3) { Radius = 0.8, Height = (0.6, 1.5), Orbit = 200, Life = 1.5, Size = 0.47, Color = Nature,
                Spin = (30, 90) }),
        ["fx_healing"] = Aura(1.2f,
            new Emitter(Sprite.Plus, 4) { During = 1.1f, Radius = 0.6, Height = 0.4, Up = 0.8, Life = 1, Size = (0.39, 0.26),
                Color = 0x5CD84A }),
        ["fx_manaburn"] = Aura(0.5f,
            new Emitter(Sprite.Flame, 5) { During = 0.45f, Radius = 0.55, Height = 0.7, Up = (0.5, 1), Life = 0.4, Size = (0.65, 0.2),
                Color = 0x5AA4FF, Fade = 0x2A3AD0 }),
        ["fx_flames"] = Aura(0.5f,
            new Emitter(Sprite.Flame, 14) { During = 0.48f, Radius = 0.95, Height = 0.15, Up = (0.4, 0.9), Life = 0.45, Size = (0.78, 0.26),
                Color = 0xFFB02E, Fade = Ember }),
        ["fx_steaming"] = Aura(0.8f,
            new Emitter(Sprite.Puff, 5) { During = 0.75f, Radius = (0, 0.3), Height = 2.1, Up = (1.2, 1.8), Life = 0.8, Size = (0.5, 1.2),
                Color = 0xFFFFFF, Opacity = 0.75f }),
        ["fx_whirl"] = Aura(0.6f,
            new Emitter(Sprite.Streak, 10) { Radius = 1, Height = 0.8, Orbit = 700, Life = 0.65, Size = 0.21, Stretch = 5,
                Color = 0xE8E07A }),
        // It lights up as often as lightning strikes.
        ["fx_cloud"] = Aura(0.5f,
            new Emitter(Sprite.Puff, 3) { During = 0.45f, Radius = (0, 0.45), Height = 2.6, Life = 1.5, Size = (0.9, 1.1),
                Color = 0x5A5E78 },
            new Emitter(Sprite.Glow, 1) { After = 0.3f, Height = 2.6, Life = 0.2, Size = (2, 1.5), Color = 0xFFE27A, IsLight = true }),
    };

    /// <summary>
    /// Must stay a property, or move above All. Static fields get their values in the order of the
    /// text, and the initializer of All already reads this, directly for fx_sleep and through Sign
    /// for fx_taunt and fx_crack. As a field down here it would still be (0, 0, 0) at that moment,
    /// and those signs would lose their offset without any error. The 0.75 leads to the side and
    /// the 1.5 up; fx_toll_sign has an offset of its own and does not follow changes made here.
    /// </summary>
    private static Vector3 Sideways => new(0.75f, 1.5f, 0);

    /// <summary>Says what troubles a piece, beside its head.</summary>
    private static Effect Sign(params Emitter[] emitters) =>
        Aura(1, [.. emitters.Select(emitter => emitter with { Beside = Sideways, Height = 0, Life = 1, IsSteady = true })]);
}
