using Quellmark.Client.Gallery;
using Quellmark.Engine;

namespace Quellmark.Client;

/// <summary>Every page that <c>--open NAME</c> and <see cref="GameClient.Open"/> know.</summary>
public static class PageList
{
    public static readonly IReadOnlyDictionary<string, Func<GameClient, World, Page>> All = new Dictionary<string, Func<GameClient, World, Page>>
    {
        ["title"] = (client, world) => new TitlePage(world),
        ["gallery/elements"] = (client, world) => new ElementsPage(client, world),
    };
}
