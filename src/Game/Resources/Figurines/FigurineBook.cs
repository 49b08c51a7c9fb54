/*
 * Maps model names to methods that build a Figurine, in three tables, and hands out the results
 * through TryFind. The tables hold methods, not figurines, so loading this class builds no model;
 * TryFind runs the method on the first request and keeps the result in a concurrent cache shared
 * by later callers. The public name lists are copied from the tables' keys once, in the order the
 * entries are written. Static initializers run from top to bottom, so the tables have to stay
 * above the lists that read them.
 */
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using Quellmark.Game.Resources.Figurines.Cast;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>Finds every recipe by its model name. A recipe is cooked when it is first asked for.</summary>
public static class FigurineBook
{
    // The order is that of the gallery's sheets.
    private static readonly OrderedDictionary<string, Func<Figurine>> recipes = new(StringComparer.Ordinal)
    {
        ["SirPip"] = Humans.SirPip,
        ["Chopwell"] = Humans.Chopwell,
        ["Inkwell"] = Humans.Inkwell,
        ["Castwell"] = Humans.Castwell,
        ["MadamWisp"] = Humans.MadamWisp,
        ["DameLatch"] = Humans.DameLatch,
        ["Grumbold"] = Orcs.Grumbold,
        ["Drumbelly"] = Orcs.Drumbelly,
        ["Anvilda"] = Orcs.Anvilda,
        ["Grudge"] = Orcs.Grudge,
        ["Larkshot"] = Elves.Larkshot,
        ["Fernby"] = Elves.Fernby,
        ["Hushleaf"] = Elves.Hushleaf,
        ["Reedwhirl"] = Elves.Reedwhirl,
        ["NanaRoot"] = Elves.NanaRoot,
        ["Lunette"] = Elves.Lunette,
        ["Lanthorn"] = Elves.Lanthorn,
        ["Harpwyn"] = Elves.Harpwyn,
        ["Hartwood"] = Elves.Hartwood,
        ["GreatStag"] = Elves.GreatStag,
        ["Sapling"] = Elves.Sapling,
        ["Thornelle"] = Elves.Thornelle,
        ["WildCard"] = Elves.WildCard,
        ["Snipkin"] = Goblins.Snipkin,
        ["Kettlewick"] = Goblins.Kettlewick,
        ["Boxley"] = Goblins.Boxley,
        ["Whirligob"] = Goblins.Whirligob,
        ["Ledgerkin"] = Goblins.Ledgerkin,
        ["BrassHen"] = Goblins.BrassHen,
        ["BaronWink"] = Goblins.BaronWink,
        ["TinChick"] = Goblins.TinChick,
        ["Wickling"] = Elements.Wickling,
        ["Marbelline"] = Elements.Marbelline,
        ["Cobble"] = Elements.Cobble,
        ["Draught"] = Elements.Draught,
        ["Murkle"] = Nagas.Murkle,
        ["Forkfin"] = Nagas.Forkfin,
        ["SirEel"] = Nagas.SirEel,
        ["DuchessBrine"] = Nagas.DuchessBrine,
        ["Tempestea"] = Nagas.Tempestea,
        ["Popcork"] = Dwarves.Popcork,
        ["Boilbeard"] = Dwarves.Boilbeard,
        ["Clatter"] = Undead.Clatter,
        ["Hingebone"] = Undead.Hingebone,
        ["LadyLinen"] = Undead.LadyLinen,
        ["Epitaph"] = Undead.Epitaph,
        ["DukeDomino"] = Undead.DukeDomino,
        ["Tuckshell"] = Beasts.Tuckshell,
        ["Potlid"] = Beasts.Potlid,
        ["Bumblepaw"] = Beasts.Bumblepaw,
        ["Foxglove"] = Beasts.Foxglove,
        ["ProfHoot"] = Beasts.ProfHoot,
        ["Velvetoe"] = Beasts.Velvetoe,
        ["Twangle"] = Trolls.Twangle,
        ["Simmer"] = Trolls.Simmer,
        ["MissToll"] = Trolls.MissToll,
        ["Stiltabel"] = Trolls.Stiltabel,
        ["Impolite"] = Demons.Impolite,
        ["Halfhalo"] = Demons.Halfhalo,
        ["Dumpling"] = Ogres.Dumpling,
        ["Hoardley"] = Dragons.Hoardley,
        ["Yolkin"] = Dragons.Yolkin,
        ["Singeworth"] = Dragons.Singeworth,
        ["Noonday"] = Gods.Noonday,
        ["LadySix"] = Gods.LadySix,
        ["Button"] = Strays.Button,
        ["Counter"] = Strays.Counter,
    };

    /// <summary>
    /// Entries are set through the indexer, so a name written twice in one table raises no error:
    /// the later method replaces the earlier one and keeps its place in the order. A name that
    /// stands in two tables is not reported either; TryFind takes it from the pieces first, then
    /// from the kings, then from the things.
    /// </summary>
    private static readonly OrderedDictionary<string, Func<Figurine>> kings = new(StringComparer.Ordinal)
    {
        ["Aldwin"] = Kings.Aldwin,
        ["Marzipanna"] = Queens.Marzipanna,
        ["Tinwald"] = Kings.Tinwald,
        ["Saltimond"] = Kings.Saltimond,
        ["Glacinda"] = Queens.Glacinda,
        ["Stovius"] = Kings.Stovius,
        ["Quillam"] = Kings.Quillam,
        ["Mothilda"] = Queens.Mothilda,
        ["Tickmund"] = Kings.Tickmund,
    };

    // These are shown where the tables name a picture, so they bear the names of the tables' icons.
    private static readonly OrderedDictionary<string, Func<Figurine>> things = new(StringComparer.Ordinal)
    {
        ["sp_chest_wooden"] = Chests.Wooden,
        ["sp_chest_gold"] = Chests.Golden,
        ["sp_chest_platinum"] = Chests.Platinum,
        ["sp_chest_crystal"] = Chests.Crystal,
        ["sp_chest_epic"] = Chests.Epic,
        ["sp_chest_legendary"] = Chests.Legendary,
        ["sp_chest_immortal"] = Chests.Immortal,
        ["icon_gold"] = Things.Coin,
        ["icon_gem"] = Things.Gem,
        ["ico_crown"] = Things.Crown,
        ["gold_pack1"] = Packs.Handful,
        ["gold_pack2"] = Packs.Purse,
        ["gold_pack3"] = Packs.Sock,
        ["gem_pack1"] = Packs.Pinch,
        ["gem_pack2"] = Packs.Cup,
        ["gem_pack3"] = Packs.Bowl,
        ["gem_pack4"] = Packs.Kettle,
        ["gem_pack5"] = Packs.Bathtub,
        ["gem_pack6"] = Packs.Cellar,
        ["exp_booster"] = Packs.Tonic,
        ["crown_booster"] = Packs.Polish,
        ["trophy_cup"] = Trophies.BiscuitCup,
        ["trophy_spoon"] = Trophies.SilverSpoon,
        ["Podium"] = Things.Podium,
        ["trophy_gold"] = () => Things.Trophy("trophy_gold", Paints.Gold),
        ["trophy_silver"] = () => Things.Trophy("trophy_silver", new Paint(0xC8D2E4, 0.9f)),
        ["trophy_bronze"] = () => Things.Trophy("trophy_bronze", new Paint(0xC0702E, 0.8f)),
        ["emote_hello"] = Emotes.Hello,
        ["emote_clap"] = Emotes.WellPlayed,
        ["emote_oops"] = Emotes.Oops,
        ["emote_think"] = Emotes.Thinking,
        ["emote_happy"] = Emotes.Happy,
        ["emote_sad"] = Emotes.Sad,
        ["emote_angry"] = Emotes.Angry,
        ["emote_sleepy"] = Emotes.Sleepy,
        ["emote_proud"] = Emotes.Proud,
        ["emote_tea"] = Emotes.Tea,
        ["emote_nervous"] = Emotes.Nervous,
        ["emote_mate"] = Emotes.Checkmate,
    };

    /// <summary>Everything that stands on a cell.</summary>
    public static IReadOnlyList<string> Names { get; } = [.. recipes.Keys];

    /// <summary>
    /// A copy made at start-up, in the table's order, so Aldwin comes first and Tickmund last. It
    /// has to stay below the kings table: moved above it, the initializer would read a null table
    /// and the whole class would fail to load.
    /// </summary>
    public static IReadOnlyList<string> KingNames { get; } = [.. kings.Keys];

    /// <summary>Chests, currencies, packs and emotes.</summary>
    public static IReadOnlyList<string> ThingNames { get; } = [.. things.Keys];

    // Nobody changes a cooked one, so all worlds share it.
    private static readonly ConcurrentDictionary<string, Figurine> cooked = new();

    /// <summary>
    /// Gives the same Figurine for a name each time, built on the first call. Names are compared by
    /// exact characters, so "sirpip" does not find "SirPip". An unknown name gives false and null
    /// and is not remembered, so asking again searches the tables again; a null name throws.
    /// Because the result is shared, an Add to it would show wherever that name is drawn.
    /// </summary>
    public static bool TryFind(string name, [NotNullWhen(true)] out Figurine? figurine)
    {
        // The cache is asked first, and a miss goes through the tables until one has the name. The
        // recipe runs before GetOrAdd, so two threads asking for "Inkwell" at once may both build
        // it; GetOrAdd keeps one and returns that one to both, so they still share a single
        // object. A recipe that throws leaves nothing in the cache, and the next call tries again.
        if (!cooked.TryGetValue(name, out figurine)
            && (recipes.TryGetValue(name, out var recipe) || kings.TryGetValue(name, out recipe) || things.TryGetValue(name, out recipe)))
            figurine = cooked.GetOrAdd(name, recipe());

        // When cache and tables all miss, the failed cache lookup has left figurine null, so this
        // one test covers both ways of finding it and keeps the promise of NotNullWhen.
        return figurine is not null;
    }
}
