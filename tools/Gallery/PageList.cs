using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>A page's name on the command line, its card on the front page, and how it is made.</summary>
public sealed record PageEntry(string Name, char Sign, Color Color, string Words, Func<Browser, World, Page> Make);

/// <summary>Every page that the command line and <see cref="Browser.Open"/> know.</summary>
public static class PageList
{
    /// <summary>In the order in which a guest would like to see them.</summary>
    public static readonly IReadOnlyList<PageEntry> All =
    [
        new("figurines", Signs.Pawn, Theme.Primary, "One piece from all sides", (browser, world) => new FigurinePage(browser, world)),
        new("cast", Signs.Pieces, Theme.Primary, "All of them on a sheet", (browser, world) => new CastPage(browser, world)),
        new("clips", Signs.Play, Theme.Primary, "How they move", (browser, world) => new ClipsPage(browser, world)),
        new("portraits", Signs.People, Theme.Primary, "Their pictures", (browser, world) => new PortraitsPage(browser, world)),
        new("sprites", Signs.Gift, Theme.Primary, "Icons, frames and packs", (browser, world) => new SpritesPage(browser, world)),
        new("fight", Signs.Swords, Theme.Danger, "Two armies from the box", (browser, world) => new FightPage(browser, world)),
        new("skills", Signs.Bolt, Theme.Danger, "What each of them can do", (browser, world) => new SkillPage(browser, world)),
        new("board", Signs.Target, Theme.Danger, "Drag pieces over cells", (browser, world) => new BoardPage(browser, world)),
        new("effects", Signs.Flame, Theme.Danger, "Sparks, smoke and signs", (browser, world) => new EffectsPage(browser, world)),
        new("shots", Signs.Next, Theme.Danger, "What flies", (browser, world) => new ShotsPage(browser, world)),
        new("replay", Signs.Play, Theme.Danger, "A recorded match", (browser, world) => new ReplayPage(browser, world)),
        new("prototype", Signs.Pieces, Theme.Danger, "Try draws and pairings", (browser, world) => new PrototypePage(browser, world)),
        new("clicks", Signs.Target, Theme.Calm, "None may get lost", (browser, world) => new ClicksPage(browser, world)),
        new("keys", Signs.Chat, Theme.Calm, "No letter may, either", (browser, world) => new KeysPage(browser, world)),
        new("text", Signs.Pencil, Theme.Calm, "Letters and signs", (browser, world) => new TextPage(browser, world)),
        new("sounds", Signs.Sound, Theme.Calm, "Everything to be heard", (browser, world) => new SoundsPage(browser, world)),
    ];

    /// <summary>The page of an address such as "cast/SirPip", if there is one.</summary>
    public static PageEntry? Find(string address) => All.FirstOrDefault(page => page.Name == address.Split('/')[0]);
}
