namespace Quellmark.Game.Core;

/// <summary>The lines that players can say in a match.</summary>
public sealed class ConfigQuickChatData(TableText text)
    : VNConfigDataTable<int, QuickChatRecord>(text, static row => new(row), static row => row.Id)
{
    public QuickChatRecord? GetConfigById(int id) => Find(id);
}

public sealed class QuickChatRecord(TableRow row)
{
    public readonly int Id = row.Int();

    /// <summary>The line's text is the term "Chat/" and this.</summary>
    public readonly string KeyLocalize = row.Text();

    /// <summary>Seconds for which the line shows, and nothing else can be said.</summary>
    public readonly int Cooldown = row.Int();
}
