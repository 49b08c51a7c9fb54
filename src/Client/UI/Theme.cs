using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.UI;

/// <summary>
/// The one home of colours, letters, paddings and panel styles. A screen never makes up its own; it takes one from
/// here and says what differs.
/// </summary>
public static class Theme
{
    public const float Gap = 16;
    public const float WideGap = 28;
    public const float PanelPadding = 32;

    // The violet that everything lies on, from its deepest shade to the edge of what stands in front.
    public static readonly Color Night = 0x120C24;
    public static readonly Color Dusk = 0x2A2248;
    public static readonly Color Edge = 0x6A5AA0;
    public static readonly Color BrightEdge = 0x8A78CC;

    // Coins, stars and studs: above, below, and the line around them.
    public static readonly Color GoldLight = 0xFFE98A;
    public static readonly Color GoldDeep = 0xFFAE2E;
    public static readonly Color GoldRim = 0x7A3A08;

    // The two sides of a fight, above and below.
    public static readonly Color Friend = 0x9CF06A;
    public static readonly Color FriendDeep = 0x4FA832;
    public static readonly Color Enemy = 0xFF8A7A;
    public static readonly Color EnemyDeep = 0xC8323A;

    // Colours by what they say.
    public static readonly Color Cream = 0xFFF6DC;
    public static readonly Color Faint = 0xB8B0E0;
    public static readonly Color Gold = 0xFFD45A;
    public static readonly Color Silver = 0xB4C4E0;
    public static readonly Color Bronze = 0xD0803E;
    public static readonly Color Gem = 0x7AE8FF;
    public static readonly Color Good = 0x8CE05A;
    public static readonly Color Bad = 0xFF6A5A;
    public static readonly Color Lost = 0xFFF0D0;
    public static readonly Color Mana = 0x7AB8FF;
    public static readonly Color Prepare = 0x90FFE0;
    public static readonly Color Ready = 0xFFC261;
    public static readonly Color Battle = 0xFF83A3;

    // What a button does, in one colour; the styles make light and dark of it.
    public static readonly Color Primary = 0xF7A832;
    public static readonly Color Secondary = 0x7C62DC;
    public static readonly Color Confirm = 0x5FB43C;
    public static readonly Color Calm = 0x3F8FE0;
    public static readonly Color Danger = 0xE0505A;
    public static readonly Color Quiet = 0x4A4070;

    public static readonly TextStyle Small = new() { Size = 28, Color = 0xD8D2F4 };
    public static readonly TextStyle Text = new() { Size = 36 };
    public static readonly TextStyle Strong = new() { Size = 40, Outline = 2.5f, Drop = 2 };
    public static readonly TextStyle Number = new() { Size = 46, Face = Typeface.Title, Outline = 3, Drop = 3 };
    public static readonly TextStyle Heading = new() { Size = 56, Face = Typeface.Title, Outline = 3, Drop = 4 };
    public static readonly TextStyle Title = new()
    {
        Size = 84, Face = Typeface.Title, Color = 0xFFF3C4, LowerColor = 0xFFC84A, Outline = 5, Drop = 6, OutlineColor = 0x5A2A0C,
    };

    /// <summary>On the button that a screen leads to.</summary>
    public static readonly TextStyle Grand = new()
    {
        Size = 136, Face = Typeface.Title, LowerColor = 0xFFF0C0, Outline = 6, Drop = 7, OutlineColor = GoldRim,
    };

    /// <summary>Behind a screen without a scene.</summary>
    public static readonly BoxStyle Ground = new() { Color = 0x342B56, LowerColor = 0x171228 };

    public static readonly BoxStyle Panel = new()
    {
        Color = 0x3B3163, LowerColor = 0x1B1532, Radius = 40, Border = 4, BorderColor = Edge, Shadow = 22, ShadowOffset = new(0, 10),
        Bevel = 10,
    };

    /// <summary>Behind the one large thing that a page begins with.</summary>
    public static readonly BoxStyle Banner = Panel with { Color = 0x56429E, LowerColor = 0x261C4E, BorderColor = BrightEdge };

    /// <summary>Laid over a picture of a room, to set it off from the panel.</summary>
    public static readonly BoxStyle PictureEdge = new() { Color = Color.Clear, Radius = 40, Border = 6, BorderColor = BrightEdge };

    /// <summary>Something set into a panel: the way of a bar, the ground of a text field.</summary>
    public static readonly BoxStyle Well = new()
    {
        Color = 0x0D0A1C, LowerColor = 0x171230, Radius = 28, Border = 3, BorderColor = 0x453B70,
    };

    /// <summary>A flat group within a panel.</summary>
    public static readonly BoxStyle Section = new() { Color = Color.White.Fade(0.07f), Radius = 26 };

    /// <summary>A label or a letter; what is written on it is written in <see cref="Ink"/>.</summary>
    public static readonly BoxStyle Paper = new() { Color = Cream, LowerColor = 0xEBD6A8, Radius = 26, Shadow = 10 };

    public static readonly TextStyle Ink = new() { Size = 38, Color = 0x3A2A20 };
    public static readonly TextStyle InkHeading = Ink with { Size = 50, Face = Typeface.Title };

    public static readonly BoxStyle Pill = new()
    {
        Color = new(0x15, 0x10, 0x2A, 235), LowerColor = new(0x24, 0x1D, 0x42, 235), Radius = 100, Border = 3, BorderColor = 0x5A4E88,
    };

    /// <summary>A small square of gold; turned on its corner it adorns a heading.</summary>
    public static readonly BoxStyle Stud = new()
    {
        Color = GoldLight, LowerColor = GoldDeep, Radius = 6, Border = 3, BorderColor = GoldRim,
    };

    /// <summary>The button that a screen leads to.</summary>
    public static readonly BoxStyle GrandButton = Pressable(Primary, 66) with
    {
        Color = 0xFFDF6E, LowerColor = 0xEE7E1C, Border = 9, Shadow = 34, ShadowOffset = new(0, 16), Bevel = 16, Shine = 0.4f,
    };

    /// <summary>What lies over everything else while a dialog is open.</summary>
    public static readonly BoxStyle Dim = new() { Color = new(0x10, 0x08, 0x2E, 190) };

    /// <summary>Everything that can be pressed has a cream edge, a band of light and a shadow to stand on.</summary>
    public static BoxStyle Pressable(Color color, float radius = 34) => new()
    {
        Color = color.Lighter(0.22f),
        LowerColor = color.Darker(0.22f),
        Radius = radius,
        Border = 5,
        BorderColor = Cream,
        Shadow = 16,
        ShadowOffset = new(0, 9),
        Bevel = 9,
        Shine = 0.3f,
    };

    /// <summary>What is said in passing: a dark ground with an edge in the colour of the news.</summary>
    public static BoxStyle Note(Color color) => new()
    {
        Color = Dusk.Mix(color, 0.1f), LowerColor = Night, Radius = 48, Border = 4, BorderColor = color, Shadow = 20,
    };

    /// <summary>Letters on something of this colour: their outline is its dark.</summary>
    public static TextStyle On(Color color, TextStyle style) => style with { OutlineColor = color.Darker(0.62f) };

    public static BoxStyle Filling(Color color) => new()
    {
        Color = color.Lighter(0.3f), LowerColor = color.Darker(0.1f), Radius = 100, Shine = 0.35f,
    };

    public static Color Rarity(ItemRarity rarity) => QMUtils.GetRarityPaint(rarity);

    public static Color Of(ChestType chest) => chest switch
    {
        ChestType.WOODEN => Confirm,
        ChestType.GOLD => Primary,
        ChestType.PLATINUM => 0x7F93BC,
        ChestType.CRYSTAL => 0x35B4CC,
        ChestType.EPIC => Rarity(ItemRarity.Epic),
        ChestType.LEGENDARY => Rarity(ItemRarity.Legendary),
        _ => Rarity(ItemRarity.Immortal),
    };

    public static Color Of(ERace race) => race switch
    {
        ERace.Beast => 0xB9743A,
        ERace.Demon => 0xC8384A,
        ERace.Dwarf => 0xC58A3E,
        ERace.Dragon => 0xE0582E,
        ERace.Element => 0x3FA6D8,
        ERace.Elf => 0x4FAE6A,
        ERace.Goblin => 0x7FA83A,
        ERace.Human => 0x5B84D8,
        ERace.Naga => 0x2FA59A,
        ERace.Ogre => 0xB06A8E,
        ERace.Orc => 0x6E9440,
        ERace.Troll => 0x3A9CB8,
        ERace.Undead => 0x8A86A8,
        ERace.God => 0xE8B23A,
        _ => Quiet,
    };

    public static Color Of(EClass job) => job switch
    {
        EClass.Assassin => 0x7A4AB8,
        EClass.Demonhunter => 0xC06A2A,
        EClass.Druid => 0x5FA03A,
        EClass.Hunter => 0x3E9E78,
        EClass.Knight => 0x4A7FD0,
        EClass.Mage => 0x8A5AE8,
        EClass.Mech => 0x8C8FA6,
        EClass.Shaman => 0xC2563E,
        EClass.Warlock => 0xA8408A,
        EClass.Warrior => 0xC04A44,
        _ => Quiet,
    };
}
