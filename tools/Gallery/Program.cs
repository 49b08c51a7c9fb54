using Quellmark.Client.Platform;
using Quellmark.Gallery;

string address = args is [var first, ..] && !first.StartsWith('-') ? first : "";
string usage = $"PAGE[/SUBJECT]    one of {string.Join(", ", PageList.All.Keys.Where(name => name.Length > 0))}\n";

if (PageList.Find(address).Page is null)
{
    Console.Error.Write($"There is no page {address}.\n{usage}");
    return 2;
}

return Desktop.Run(address.Length > 0 ? args[1..] : args, usage, desktop =>
{
    using var browser = new Browser(desktop, address);
    browser.Visitor.Run();
});
