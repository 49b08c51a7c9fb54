using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>
/// One of the five pages of the menu, as large as the window; its padding keeps the bars free. All are built when the menu opens.
/// One that is out of sight is hidden: it hears the bus, but gets no time, and its routines end.
/// </summary>
public abstract class MenuTab : Element
{
    public const int Shop = 0, Collection = 1, Battle = 2, Social = 3, Event = 4;

    /// <summary>How wide a page's content gets: beyond that the eye would have to wander.</summary>
    public static readonly Length Broadest = Length.FillTo(3640);

    private static readonly BoxStyle ground = Theme.Ground with { Color = 0x3D3170, LowerColor = 0x211A44 };

    /// <param name="hasTopBar">Without it the page has the whole height, and writes its own heading.</param>
    protected MenuTab(bool hasTopBar = true)
    {
        (Name, HasTopBar) = (GetType().Name, hasTopBar);
        (Width, Height, Box) = (Length.Fill, Length.Fill, ground);
        Padding = new Edges(0, hasTopBar ? CurrencyController.BarHeight : 0, 0, MenuSlideButtonController.BarHeight);
        Habits.Add(new IphoneXHelperUI());
        Add(new Wallpaper { VisibleWhen = () => Box is not null });
    }

    public bool HasTopBar { get; }

    /// <summary>Where it has several parts: its button in the bar, pressed again, leafs through them.</summary>
    public TabRow? SubTabs { get; protected set; }

    /// <summary>Once, when it has its canvas: the place to build what it shows.</summary>
    protected internal abstract void Init();

    /// <summary>The player has come here, or has chosen this page again.</summary>
    protected internal virtual void Entered()
    {
    }

    /// <summary>It was the open page, and the pager is about to move: by a button, or under a finger.</summary>
    protected internal virtual void Leaving()
    {
    }
}
