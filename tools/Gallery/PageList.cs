using Quellmark.Client.Graphics.Pictures;
using Quellmark.Engine;

namespace Quellmark.Gallery;

public delegate Page MakePage(Browser browser, World world);

/// <summary>Every page that the command line and <see cref="Browser.Open"/> know.</summary>
public static class PageList
{
    public static readonly IReadOnlyDictionary<string, MakePage> All = new Dictionary<string, MakePage>
    {
        ["fight"] = (browser, world) => new FightPage(browser, world),
        [""] = (browser, world) => new GalleryPage(browser, world),
        ["text"] = (browser, world) => new TextPage(browser, world),
        ["portraits"] = (browser, world) => new PortraitsPage(browser, world),
        ["sprites"] = (browser, world) => new SpritesPage(browser, world),
        ["sounds"] = (browser, world) => new SoundsPage(browser, world),
        ["elements"] = (browser, world) => new ElementsPage(browser, world),
        ["dioramas"] = (browser, world) => new DioramasPage(browser, world),
        ["clicks"] = (browser, world) => new ClicksPage(browser, world),
        ["board"] = (browser, world) => new BoardPage(browser, world),
        ["cast"] = (browser, world) => new CastPage(browser, world),
        ["shots"] = (browser, world) => new ShotsPage(browser, world),
        ["skills"] = (browser, world) => new SkillPage(browser, world),
        ["clips"] = (browser, world) => new ClipsPage(browser, world),
        ["effects"] = (browser, world) => new EffectsPage(browser, world),
        ["replay"] = (browser, world) => new ReplayPage(browser, world),
        ["prototype"] = (browser, world) => new PrototypePage(browser, world),
        ["figurines"] = (browser, world) => new FigurinePage(browser, world),
    };

    /// <summary>Splits "cast/SirPip" into the page and what it is to show; the page is null when there is none.</summary>
    public static (string? Page, string Subject) Find(string address)
    {
        string[] parts = address.Split('/', 2);
        return (All.ContainsKey(parts[0]) ? parts[0] : null, parts.ElementAtOrDefault(1) ?? "");
    }
}
