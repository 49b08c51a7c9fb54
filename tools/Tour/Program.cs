/*
 * Walks the wanted routes with one Guide, which takes the pictures and counts the flaws. The
 * arguments before the first option are the folder and then the stations; the rest goes to the
 * desktop, whose callback checks the names before any walk begins. Flaws make the exit code 1.
 */
using Quellmark.Client.Platform;
using Quellmark.Engine;
using Quellmark.Tour;

const string Stay = "--stay", Real = "--real";

var routes = Route.All().ToList();
string usage = $"""
    FOLDER            gets a picture of every station, and a sheet of each route
    STATION ...       only these: "route" or "route/station"; "shop" is both "shop-new" and "shop-rich"
    {string.Join('\n', routes.Select(route => $"  {route.Name}: {string.Join(' ', route.Stations.Select(station => station.Name))}"))}
    {Stay}            hand the mouse to a person at the last station
    {Real}            processes and sockets in place of the simulation

    """;

string[] names = [.. args.TakeWhile(argument => !argument.StartsWith('-'))];
string folder = Path.GetFullPath(names.FirstOrDefault() ?? ".");
string[] wanted = [.. names.Skip(1)];

// A tour has its own players and accounts, and meets no game that somebody plays on this machine. Later options win.
string data = Path.Combine(folder, "data");
string[] own = ["--size", "540x960", "--data", data, "--services-data", data, "--ports", "17000"];
// The two switches are handled here and taken out, and what remains follows the tour's own options
// so that it can override them.
var options = args[names.Length..].Where(option => option is not (Stay or Real));
int flaws = 0;

int code = Desktop.Run(args is ["--help"] ? args : [.. own, .. options], usage, desktop =>
{
    if (names.Length == 0)
        throw new CannotRunException("Name a folder for the pictures; --help says more.");

    if (wanted.FirstOrDefault(name => !routes.Any(route => route.Stations.Any(station => IsCalled(name, route, station)))) is { } unknown)
        throw new CannotRunException($"There is no station {unknown}; --help lists them all.");

    using var guide = new Guide(
        desktop, folder, () => args.Contains(Real) ? new RealVenue(desktop) : new Evening(desktop.Options.Seed ?? 1));

    foreach (var route in routes.Where(route => route.Stations.Any(station => IsWanted(route, station))))
        guide.Walk(route, station => IsWanted(route, station));

    // After a partial tour, dialogs of the routes left out would count as unseen.
    if (wanted.Length == 0 && !args.Contains(Real))
        guide.ReportUnseenDialogs();

    // Also carries the count out of the callback, for the exit code below.
    Console.WriteLine($"{guide.Pictures} pictures, {flaws = guide.Flaws} flaws");

    if (args.Contains(Stay))
        guide.Stay();
});

return flaws > 0 ? 1 : code;

bool IsWanted(Route route, Station station) => wanted.Length == 0 || wanted.Any(name => IsCalled(name, route, station));

// For the area "shop" and the route "shop-new", "shop" and "shop-new" match each station,
// "shop/NAME" only the station NAME, but in both walks.
static bool IsCalled(string name, Route route, Station station) =>
    ((string[])[route.Area, route.Name]).Any(called => name == called || name == $"{called}/{station.Name}");
