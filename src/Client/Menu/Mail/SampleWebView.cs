/*
 * Decides whether an address may be opened and hands it to the device, as a web page or as a page
 * shipped with the game; CanOpen and OpenWeb share the same two tests.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>Shows a page of the web, or one that was shipped with the game. Addresses come from outside; nothing else passes.</summary>
public static class SampleWebView
{
    public static bool CanOpen(string url) => WebAddress(url) is not null || IsShippedPage(url);

    public static void OpenWeb(string url)
    {
        if (WebAddress(url) is { } address)
            Device.Current.OpenUrl(address);
        else if (IsShippedPage(url))
            Device.Current.OpenShippedPage(url);
        else
            RXDebug.LogWarning("A page is neither on the web nor among the game's own.");
    }

    /// <summary>
    /// Spaces are escaped before parsing. Relative addresses and schemes other than http and https
    /// give null.
    /// </summary>
    private static string? WebAddress(string url) =>
        Uri.TryCreate(url.Replace(" ", "%20"), UriKind.Absolute, out var page) && page.Scheme is "http" or "https"
            ? page.AbsoluteUri
            : null;

    /// <summary>
    /// "my_page.html" passes; "a/b.html" fails for its slash, ".html" for having no name, and
    /// "page.HTML" because case counts.
    /// </summary>
    private static bool IsShippedPage(string name) => name.Length > ".html".Length && name.EndsWith(".html", StringComparison.Ordinal)
        && name[..^".html".Length].All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or ' ');
}
