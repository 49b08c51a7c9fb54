using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>Empty elements that wait for the widgets round the board. They take no pointer themselves.</summary>
public sealed class WidgetPlaces
{
    /// <summary>A narrow column at the left edge; in a wide window a panel with room for names.</summary>
    public Element Synergies { get; } = new();

    /// <summary>A strip above the board; in a wide window a panel for eight rows.</summary>
    public Element Players { get; } = new();

    /// <summary>For king or piece. Upright with the tray it lies over the cards; everywhere else the room is its own.</summary>
    public Element Info { get; } = new() { Name = nameof(Info) };

    public Element Gold { get; } = new();

    public Element PieceCount { get; } = new();

    public Element Level { get; } = new();

    public Element Chat { get; } = new();

    /// <summary>Room for a button; in a wide window for the whole meter.</summary>
    public Element Damage { get; } = new();

    /// <summary>Where news and the last lines of chat pass without hiding the player's half.</summary>
    public Element Notices { get; } = new();

    /// <summary>For the name of the player whose board is visited.</summary>
    public Element Viewing { get; } = new() { Name = nameof(Viewing) };

    /// <summary>The whole window, over everything else: for what pops up, slides in or flies.</summary>
    public Element Overlay { get; } = new() { Name = nameof(Overlay), Width = Length.Fill, Height = Length.Fill };
}
