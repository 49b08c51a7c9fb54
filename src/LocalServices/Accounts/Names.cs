using Quellmark.Game.Core;

namespace Quellmark.LocalServices.Accounts;

/// <summary>What a player may be called. Every other player's screen has to show it.</summary>
public static class Names
{
    public const int Shortest = 3;
    public const int Longest = 12;

    /// <summary>The name that a client makes up for a new account is longer than any that a player can choose.</summary>
    public const int LongestMadeUp = 16;

    public static bool IsAllowed(string name, int longest = Longest) =>
        name.Length >= Shortest && name.Length <= longest
        && name.All(Alphabet.Has)
        && !QMConfigManager.Tables.configBadWord.Forbids(name);

    /// <summary>Two names with one key are the same name.</summary>
    public static string Key(string name) => name.ToUpperInvariant();
}
