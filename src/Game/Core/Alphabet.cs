namespace Quellmark.Game.Core;

/// <summary>The letters that a name may have: those that every player's screen can draw. They are Latin, Greek and Cyrillic.</summary>
public static class Alphabet
{
    private const string Signs = "_-.!?'";

    // From the first to the last letter of each run.
    private static readonly string[] runs =
        ["09", "AZ", "az", "ÀÖ", "Øö", "øž", "Ơơ", "Ưư", "Șț", "ΆΆ", "ΈΊ", "ΌΌ", "ΎΡ", "Σώ", "Ѐҁ", "Ҋԓ", "Ạỹ"];

    public static bool Has(char letter) => Signs.Contains(letter) || Array.Exists(runs, run => letter >= run[0] && letter <= run[1]);
}
