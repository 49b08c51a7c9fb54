/*
 * Ties each page's address to a function that makes the page. Nothing is built until such a
 * function is called with a client and a world, and each call makes a new page. Find splits a
 * longer address into one of these keys and the rest, which names what the page is to show.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.Gallery;
using Quellmark.Client.Menu;
using Quellmark.Engine;

namespace Quellmark.Client;

public delegate Page MakePage(GameClient client, World world);

/// <summary>Every page that <c>--open NAME</c> and <see cref="GameClient.Open"/> know.</summary>
public static class PageList
{
    /// <summary>
    /// Keys are compared exactly, upper and lower case included. Callers such as the title page's
    /// buttons spell them out, so a renamed key must be changed there too.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, MakePage> All = new Dictionary<string, MakePage>
    {
        ["title"] = (client, world) => new TitlePage(client, world),
        ["fight"] = (client, world) => new FightPage(client, world),
        ["gallery"] = (client, world) => new GalleryPage(client, world),
        ["gallery/hud"] = (client, world) => new HudPage(client, world),
        ["gallery/text"] = (client, world) => new TextPage(client, world),
        ["gallery/portraits"] = (client, world) => new PortraitsPage(client, world),
        ["gallery/sounds"] = (client, world) => new SoundsPage(client, world),
        ["gallery/menu"] = (client, world) => new MenuPage(client, world),
        ["gallery/elements"] = (client, world) => new ElementsPage(client, world),
        ["gallery/board"] = (client, world) => new BoardPage(client, world),
        ["gallery/battle"] = (client, world) => new BattlePage(client, world),
        ["gallery/cast"] = (client, world) => new CastPage(client, world),
        ["gallery/shots"] = (client, world) => new ShotsPage(client, world),
        ["gallery/skills"] = (client, world) => new SkillPage(client, world),
        ["gallery/clips"] = (client, world) => new ClipsPage(client, world),
        ["gallery/effects"] = (client, world) => new EffectsPage(client, world),
        ["gallery/figurines"] = (client, world) => new FigurinePage(client, world),
    };

    /// <summary>Splits "gallery/cast/SirPip" into the page and what it is to show; the page is null when there is none.</summary>
    public static (string? Page, string Subject) Find(string address)
    {
        // "gallery/cast/SirPip" fits both "gallery" and "gallery/cast", and the longest wins. The
        // added slash keeps "gallery/castle" from fitting "gallery/cast"; it goes to "gallery"
        // with the subject "castle". If nothing fits, MaxBy gives null.
        string? page = All.Keys.Where(name => address == name || address.StartsWith(name + "/", StringComparison.Ordinal))
            .MaxBy(name => name.Length);
        return (page, page is null ? "" : address[page.Length..].TrimStart('/'));
    }
}
