/*
 * Runs a browser on the page that the first argument names, or on an empty address without one; an
 * unknown page returns 2 before the desktop starts.
 */
using Quellmark.Client.Platform;
using Quellmark.Gallery;

string address = args is [var first, ..] && !first.StartsWith('-') ? first : "";
string usage = $"PAGE[/SUBJECT]    one of {string.Join(", ", PageList.All.Select(page => page.Name))}\n";

if (address.Length > 0 && PageList.Find(address) is null)
{
    Console.Error.Write($"There is no page {address}.\n{usage}");
    return 2;
}

return Desktop.Run(address.Length > 0 ? args[1..] : args, usage, desktop =>
{
    using var browser = new Browser(desktop, address);
    browser.Visitor.Run();
});
