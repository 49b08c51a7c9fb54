using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>Empty elements that wait for the widgets round the board. They take no pointer themselves.</summary>
public sealed class WidgetPlaces
{
    /// <summary>A narrow column at the left edge; in a wide window a panel with room for names.</summary>
    public Element Synergies { get; } = new() { Name = nameof(Synergies) };

    /// <summary>A strip above the board; in a wide window a panel for eight rows.</summary>
    public Element Players { get; } = new() { Name = nameof(Players) };

    /// <summary>For king or piece. Upright with the tray it lies over the cards; everywhere else the room is its own.</summary>
    public Element Info { get; } = new() { Name = nameof(Info) };

    public Element Gold { get; } = new() { Name = nameof(Gold) };

    public Element PieceCount { get; } = new() { Name = nameof(PieceCount) };

    /// <summary>For the choice of phrases and emotes, above the chat button.</summary>
    public Element QuickChat { get; } = new() { Name = nameof(QuickChat) };

    /// <summary>Room for a button; in a wide window for the whole meter.</summary>
    public Element Damage { get; } = new() { Name = nameof(Damage) };

    /// <summary>Where news and the last lines of chat pass without hiding the player's half.</summary>
    public Element Notices { get; } = new() { Name = nameof(Notices) };

    /// <summary>For the way home from another player's board.</summary>
    public Element Viewing { get; } = new() { Name = nameof(Viewing) };

    /// <summary>The whole window, over everything else: for what pops up, slides in or flies.</summary>
    public Element Overlay { get; } = new() { Name = nameof(Overlay), Width = Length.Fill, Height = Length.Fill };
}
