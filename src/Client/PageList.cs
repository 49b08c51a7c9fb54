namespace Quellmark.Client;

/// <summary>Every page that <c>--open NAME</c> and <see cref="GameClient.Open"/> know.</summary>
public static class PageList
{
    public static readonly IReadOnlyDictionary<string, Func<GameClient, Page>> All = new Dictionary<string, Func<GameClient, Page>>
    {
        ["title"] = client => new TitlePage(),
    };
}
