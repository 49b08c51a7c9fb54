using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// The numbers of different pieces at which a race or class gives more, lowest first. The fight and the screen both go by these.
/// </summary>
public static class SynergySteps
{
    public static int[] Of(ERace race) => race switch
    {
        ERace.Demon or ERace.Dwarf or ERace.Ogre => [1],
        ERace.God => [1, 2],
        ERace.Element or ERace.Naga or ERace.Orc or ERace.Troll or ERace.Undead => [2, 4],
        ERace.Beast or ERace.Human => [2, 4, 6],
        ERace.Dragon => [3],
        ERace.Goblin => [3, 6],
        ERace.Elf => [3, 6, 9],
        _ => [],
    };

    public static int[] Of(EClass grade) => grade switch
    {
        EClass.Demonhunter => [1, 2],
        EClass.Shaman => [2],
        EClass.Druid or EClass.Mech => [2, 4],
        EClass.Knight => [2, 4, 6],
        EClass.Assassin or EClass.Hunter or EClass.Mage or EClass.Warlock => [3, 6],
        EClass.Warrior => [3, 6, 9],
        _ => [],
    };
}
