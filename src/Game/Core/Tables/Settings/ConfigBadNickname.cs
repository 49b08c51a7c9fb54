namespace Quellmark.Game.Core;

/// <summary>Words that no nickname may contain.</summary>
public sealed class ConfigBadNickname(TableText text)
    : VNConfigDataTable<string, ConfigBadNicknameRecord>(text, static row => new(row), static row => row.word)
{
    /// <summary>True when the name contains one of the words, in whatever letter case and with or without the word's blanks.</summary>
    public bool Forbids(string nickname) =>
        Records.Any(bad => bad.Letters.Length > 0 && nickname.Contains(bad.Letters, StringComparison.OrdinalIgnoreCase));
}

public sealed class ConfigBadNicknameRecord(TableRow row)
{
    public readonly string word = row.Text();

    internal string Letters => word.Replace(" ", "");
}
