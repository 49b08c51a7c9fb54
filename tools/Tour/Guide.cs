using Quellmark.Client.Platform;
using Quellmark.Client.UI;
using Quellmark.Game;

namespace Quellmark.Tour;

/// <summary>Walks routes, takes a picture at the stations that were asked for, and says what is wrong there.</summary>
public sealed class Guide(Desktop desktop, string folder, Func<Venue> newVenue) : IDisposable
{
    private readonly HashSet<string> said = [];
    private readonly HashSet<(UIDialogName Dialog, Means Means)> seen = [];
    private Visitor? visitor;
    private Route? last;

    public int Pictures { get; private set; }

    public int Flaws { get; private set; }

    // It begins as soon as a station is reached, for what settles there is what it is about.
    private bool IsFilming => desktop.Options.Film is not null;

    private (int Width, int Height) Size => desktop.Options.Size!.Value;

    public void Walk(Route route, Func<Station, bool> isWanted)
    {
        last?.Venue.Dispose();
        (last, route.Venue) = (route, newVenue());
        route.Venue.WindowSize = Size;

        if (route.Venue is RealVenue real)
            real.Show = () => visitor?.Show();

        var stations = route.Stations;
        var pictures = new List<string>();

        foreach (var (number, station) in stations.Take(stations.Index().Last(stop => isWanted(stop.Item)).Index + 1).Index())
        {
            string name = $"{route.Name}/{station.Name}";
            var (errorsBefore, flawsBefore) = (route.Venue.Errors.Count, Flaws);
            bool goesOn = TryReach(route, station, name, IsFilming && isWanted(station) ? desktop.Options.ShotMoments[0] : station.Settles);

            // Where the player is stuck, a picture says more than the sentence.
            if (route.Player is not null && (goesOn ? isWanted(station) : Flaws > flawsBefore))
            {
                pictures.Add(TakePicture(route.Player, $"{route.Name}-{number + 1:00}-{station.Name}.png"));

                // Real time catches things half-way, and never twice alike: what it shows there is no flaw. A film wants them half-way.
                if (route.Venue is Evening && !IsFilming)
                    Report(name, Inspection.Of(route.Player.World));
            }

            if (goesOn && route is AccountRoute { Means: var means })
                seen.UnionWith(DialogsOf(route.Player!).Concat(station.InPlaceOf).Select(dialog => (dialog, means)));

            if (!station.ExpectsErrors)
                Report(name, route.Venue.Errors.Skip(errorsBefore));

            if (!goesOn)
                break;
        }

        if (pictures.Count > 1 && !IsFilming)
            PictureSheet.Save(pictures, Path.Combine(folder, $"sheet-{route.Name}.png"));
    }

    /// <summary>After a whole tour. What no station shows, nobody has looked at.</summary>
    public void ReportUnseenDialogs() => Report(
        "the end",
        from dialog in Dialogs.All
        from means in Enum.GetValues<Means>()
        where !seen.Contains((dialog.dialogName, means))
        select $"No station shows {dialog.dialogName} to a {means.ToString().ToLowerInvariant()} account.");

    /// <summary>Hands the mouse to a person, until he closes the window.</summary>
    public void Stay()
    {
        if (visitor is null)
            return;

        visitor.KeepsPace = true;
        visitor.Run();
    }

    public void Dispose()
    {
        visitor?.Dispose();
        last?.Venue.Dispose();
    }

    /// <summary>The one in front; those under it are not what the picture is about.</summary>
    private static IEnumerable<UIDialogName> DialogsOf(Player player) => player.Ask(() => UIManager.Instance.uiDialogManager.rectView)
        .Children.OfType<UIDialog>().Where(dialog => dialog.state == DialogState.Shown).Select(dialog => dialog.dialogName).TakeLast(1);

    private bool TryReach(Route route, Station station, string name, double settles)
    {
        try
        {
            station.Reach();
            route.Player.Wait(settles);
            return true;
        }
        catch (NotSupportedException reason) when (route.Venue is not Evening)
        {
            Console.WriteLine($"{name}: {reason.Message}");
        }
        catch (Exception failure)
        {
            Report(name, [failure is StuckException ? failure.Message : failure.ToString()]);
        }

        return false;
    }

    private string TakePicture(Player player, string name)
    {
        visitor ??= new Visitor(desktop, player.World) { KeepsPace = false, Step = seconds => last!.Venue.Step(seconds) };

        if (visitor.World != player.World)
            visitor.Visit(player.World);

        string file = Path.Combine(folder, name);
        visitor.SavePicture(file);
        Console.WriteLine(file);
        Pictures++;
        return file;
    }

    /// <summary>What stays wrong from station to station is said once.</summary>
    private void Report(string station, IEnumerable<string> flaws)
    {
        foreach (string flaw in flaws.Where(said.Add))
        {
            Console.WriteLine($"FLAW at {station}: {flaw}");
            Flaws++;
        }
    }
}
