using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.Game.Resources;

public enum SpriteKind
{
    /// <summary>A whole figurine or thing.</summary>
    Figurine,

    /// <summary>A figurine's head on the colour of its rarity.</summary>
    Head,
    Arena,

    /// <summary>A bare pictogram.</summary>
    Sign,

    /// <summary>A pictogram on a square with round corners.</summary>
    Tile,

    /// <summary>A pictogram on a shield.</summary>
    Medal,

    /// <summary>The disc of a race or a class.</summary>
    Race,
    Class,

    /// <summary>What something stands before.</summary>
    Ground,

    /// <summary>An edge with nothing in it, and with a pictogram strung along it if one is named.</summary>
    Frame,

    /// <summary>A frame with a crown on it.</summary>
    KingFrame,
}

/// <summary>How a picture of the interface is made.</summary>
/// <param name="Motif">The name of a figurine, an arena, a race or a class; or the number of a pictogram, in hexadecimal.</param>
/// <param name="Accent">Of the pictogram, or of the lower end of a ground.</param>
public sealed record SpriteRecipe(SpriteKind Kind, string Motif = "", int Color = 0xFFFFFF, int Accent = 0xFFFFFF)
{
    public char Sign => ushort.TryParse(Motif, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out ushort sign) ? (char)sign : '\0';
}

/// <summary>
/// Every sprite by its name, in small and capital letters alike. What follows from a table is worked out from it; the rest
/// stands in the content's list.
/// </summary>
public sealed class SpriteBook
{
    public const string Path = "Sprites";

    private readonly Dictionary<string, SpriteRecipe> recipes = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<ContentFault> faults = [];

    public SpriteBook()
    {
        AddTables();
        AddRarities();

        foreach (var (index, line) in (World.Current.Resources.Read(Path) ?? "").Split('\n').Index().Skip(1))
        {
            if (!string.IsNullOrWhiteSpace(line))
                Read(index + 1, line.TrimEnd('\r').Split('\t'));
        }
    }

    public IReadOnlyDictionary<string, SpriteRecipe> Recipes => recipes;

    /// <summary>Lines that could not be read, for the content check.</summary>
    public IReadOnlyList<ContentFault> Faults => faults;

    /// <summary>The recipe of whoever goes by this name.</summary>
    public static string ModelOf(string name) => name.Replace(" ", "");

    private static bool TryColor(string text, out int color) =>
        int.TryParse(text.Length == 0 ? "FFFFFF" : text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out color);

    private void AddTables()
    {
        foreach (string thing in Figurines.FigurineBook.ThingNames)
            recipes[thing] = new(SpriteKind.Figurine, thing);

        foreach (var unit in Tables.configUnitData.Records)
            recipes[$"ava_chess_{unit.id}"] = new(SpriteKind.Figurine, ModelOf(unit.name));

        foreach (var unit in Tables.configUnitSummonData.Records)
            recipes[$"ava_chess_summon_{unit.id}"] = new(SpriteKind.Figurine, ModelOf(unit.name));

        foreach (var king in Tables.configKing.Records)
        {
            recipes[king.avatar] = recipes[$"ava_king_{king.id}"] = new(SpriteKind.Head, king.pathModel);
            recipes[$"whole_king_{king.id}"] = new(SpriteKind.Figurine, king.pathModel);
        }

        foreach (var avatar in Tables.configAvatar.Records)
            recipes[avatar.icon] = new(SpriteKind.Head, ModelOf(avatar.title));

        foreach (var arena in Tables.configArena.Records)
            recipes[arena.avatar] = new(SpriteKind.Arena, arena.pathModel);

        foreach (string race in Enum.GetNames<ERace>())
            recipes[$"ico_race_{race}"] = new(SpriteKind.Race, race);

        foreach (string job in Enum.GetNames<EClass>())
            recipes[$"ico_class_{job}"] = new(SpriteKind.Class, job);
    }

    private void AddRarities()
    {
        foreach (var rarity in Enum.GetValues<ItemRarity>())
        {
            int paint = QMUtils.GetRarityPaint(rarity);

            // A rarity goes by two names: its own, and the word that the shop has for it.
            foreach (string name in (string[])[rarity.ToString(), QMUtils.GetStringRarityByInt((int)rarity)])
            {
                recipes[$"bg_{name}"] = recipes[$"bg_{name}_info"] = recipes[$"sp_trade_master_{name}"] =
                    new(SpriteKind.Ground, Color: paint, Accent: paint);
                recipes[$"sp_frame_{name}"] = new(SpriteKind.Frame, Color: paint);
                recipes[$"sp_frame_{name}_king"] = new(SpriteKind.KingFrame, Color: paint);
            }
        }
    }

    private void Read(int line, string[] cells)
    {
        if (cells is not [var name, var kindName, var motif, var colorText, var accentText, ..]
            || !Enum.TryParse(kindName, out SpriteKind kind)
            || !TryColor(colorText, out int color) || !TryColor(accentText, out int accent))
            faults.Add(new(Path, line, "name", cells[0], "needs a kind, a motif and two colours, so it has no picture"));
        else if (!recipes.TryAdd(name, new(kind, motif, color, accent)))
            faults.Add(new(Path, line, "name", name, "is the name of another sprite, which is kept"));
    }
}
