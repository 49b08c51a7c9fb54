using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Dragons
{
    /// <summary>He sits on his coins, and they stick to his belly.</summary>
    public static Figurine Hoardley() => new("Hoardley", ItemRarity.Legendary, Bodies.Dragon(Leaf.Shiny(0.3), Straw), FightingStyle.Ram)
    {
        { Joint.Body, Hoard() },
        { Joint.Head, Faces.Eyes(apart: 0.075, size: 1.1, height: 0.05), Faces.Brows(Leaf.Darker(), slant: 12, height: 0.105) },
        { Joint.RightHand, Goblet() },
        { Joint.LeftHand, Goblet() },
    };

    private static Part Hoard()
    {
        var coins = new List<Part> { Turned(Gold.Darker(0.1), (0.33, 0), (0.31, 0.04), (0.22, 0.09), (0.1, 0.11)) };

        for (int i = 0; i < 13; i++)
        {
            double angle = i * 2.4, out1 = 0.17 + 0.15 * ((i * 7) % 13) / 13.0;
            coins.Add(Coin().Turn(pitch: (i * 37) % 50 - 25, roll: (i * 53) % 50 - 25).At(Math.Cos(angle) * out1, 0.115 - out1 * 0.25, Math.Sin(angle) * out1));
        }

        coins.Add(Coin().Turn(pitch: 78).At(0.06, 0.3, 0.272));
        coins.Add(Coin().Turn(pitch: 84).At(-0.07, 0.22, 0.275));
        return Part.Of([.. coins]);
    }

    private static Part Coin() => Turned(Gold, (0.05, -0.009), (0.054, 0), (0.05, 0.009));

    private static Part Goblet() => Turned(Gold.Pride, (0.05, -0.03), (0.05, -0.02), (0.014, 0), (0.014, 0.05), (0.05, 0.08), (0.06, 0.15), (0.052, 0.15), (0.03, 0.1));
}
