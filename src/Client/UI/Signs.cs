/*
 * Gives names to the characters that serve as icons, so that pictograms and texts can use them
 * like letters. Nearly all the codes written here lie in Unicode's Private Use Area, where a code
 * has a meaning only in the font that draws it, so the values and the icon font have to change
 * together. The two Of methods choose a sign for a class or a race, and UISprite asks them when it
 * builds such a sprite. There is no state and no order of calls to keep.
 */
using Quellmark.Client.UI.Painting;
using Quellmark.Game.Wire;

namespace Quellmark.Client.UI;

/// <summary>The pictograms that the game uses. They may also stand within a text that has markup.</summary>
public static class Signs
{
    /// <summary>
    /// This and Question are plain ASCII characters, so unlike the private codes they read the same
    /// in an ordinary font.
    /// </summary>
    public const char Plus = '\u002B';
    public const char Close = '\uF00D';
    public const char Back = '\uF053';
    public const char Next = '\uF054';
    public const char Search = '\uF002';
    public const char Settings = '\uF013';
    public const char Locked = '\uF023';
    public const char Unlocked = '\uF3C1';
    public const char Reroll = '\uF021';
    public const char Swap = '\uF362';
    public const char LevelUp = '\uF102';
    public const char Chat = '\uF4AD';
    public const char Mail = '\uF0E0';
    public const char Gift = '\uF06B';
    public const char Scroll = '\uF70E';
    public const char Book = '\uF02D';
    public const char Calendar = '\uF073';
    public const char Shop = '\uF07A';
    public const char People = '\uF0C0';
    public const char Shield = '\uF3ED';
    public const char Flag = '\uF024';
    public const char AddFriend = '\uF234';
    public const char RemoveFriend = '\uF503';
    public const char Check = '\uF00C';
    public const char Smile = '\uF118';
    public const char Send = '\uF1D8';
    public const char Question = '\u003F';
    public const char Gate = '\uF6D9';
    public const char Trophy = '\uF091';
    public const char Crown = '\uF521';
    public const char Coins = '\uF51E';
    public const char Gem = '\uF3A5';
    public const char Star = '\uF005';
    public const char Swords = OwnSigns.Swords;
    public const char Skull = '\uF54C';
    public const char Bolt = '\uF0E7';
    public const char Flame = '\uF06D';
    public const char Dizzy = '\uF567';
    public const char Mute = '\uF4B3';
    public const char Anchor = '\uF13D';
    public const char NoWeapon = '\uF05E';
    public const char Stone = '\uF6FC';
    public const char Slow = '\uF252';
    public const char Up = '\uF062';
    public const char Eye = '\uF06E';
    public const char Door = '\uF52B';
    public const char Target = '\uF05B';
    public const char Play = '\uF04B';
    public const char Faster = '\uF04E';
    public const char Sound = '\uF028';
    public const char King = '\uF43F';
    public const char Pawn = '\uF443';
    public const char Pieces = '\uF439';
    public const char Home = '\uF015';
    public const char Hand = '\uF25A';
    public const char Pencil = '\uF303';
    /// <summary>
    /// Not the sign of EClass.Knight: Of gives that class the same code as Shield.
    /// </summary>
    public const char Knight = '\uF441';
    public const char Bell = '\uF0F3';
    public const char News = '\uF0A1';
    public const char Clock = '\uF017';
    public const char Idea = '\uF0EB';
    public const char Music = '\uF001';
    public const char Globe = '\uF0AC';
    public const char Heart = '\uF004';
    public const char Phone = '\uF3CD';
    public const char Layout = '\uF0DB';
    public const char Dice = '\uF522';
    public const char Chart = '\uE0E3';
    public const char Done = '\uF058';
    public const char Warning = '\uF071';
    public const char Refused = '\uF06A';
    /// <summary>
    /// UISprite.Placeholder writes this code in hex into its recipe, so a new value here changes
    /// the placeholder too.
    /// </summary>
    public const char Unknown = '\uF059';

    /// <summary>
    /// Some classes repeat the code of a constant above, as Mech does with Settings; changing the
    /// constant does not change the class. A value without an arm, such as an undefined number cast
    /// to EClass, gives the pawn instead of an exception.
    /// </summary>
    public static char Of(EClass job) => job switch
    {
        EClass.Assassin => '\uF6FA',
        EClass.Demonhunter => OwnSigns.Lantern,
        EClass.Druid => '\uF06C',
        EClass.Hunter => OwnSigns.Bow,
        EClass.Knight => '\uF3ED',
        EClass.Mage => '\uF6E8',
        EClass.Mech => '\uF013',
        EClass.Shaman => '\uF569',
        EClass.Warlock => '\uF0C3',
        EClass.Warrior => OwnSigns.Axes,
        _ => Pawn,
    };

    /// <summary>
    /// Human and a value without an arm both give Pawn, so the sign alone does not tell them apart.
    /// Undead refers to Skull itself and follows when that constant changes.
    /// </summary>
    public static char Of(ERace race) => race switch
    {
        ERace.Beast => '\uF1B0',
        ERace.Demon => OwnSigns.Horns,
        ERace.Dwarf => OwnSigns.Beard,
        ERace.Dragon => '\uF6D5',
        ERace.Element => '\uF043',
        ERace.Elf => OwnSigns.Ear,
        ERace.Goblin => OwnSigns.Goblin,
        ERace.Human => Pawn,
        ERace.Naga => '\uF773',
        ERace.Ogre => OwnSigns.Belly,
        ERace.Orc => OwnSigns.Tusks,
        ERace.Troll => OwnSigns.Tuft,
        ERace.Undead => Skull,
        ERace.God => OwnSigns.Halo,
        _ => Pawn,
    };
}
