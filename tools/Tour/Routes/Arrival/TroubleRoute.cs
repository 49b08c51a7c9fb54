/*
 * Breaks the services in one way after another and waits for what the client tells its player.
 * They are killed at the start, and no station restarts them before "maintenance". The player
 * there is the one left over from "unreadable-store", and he stays to the end. The stations thus
 * rely on the services and the player as the one before left them.
 */
using Quellmark.Game.Account;

namespace Quellmark.Tour;

/// <summary>Everything that can keep a player from the menu. Each time he reads what it is, and the next station is his way on.</summary>
public sealed class TroubleRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("no-services", () =>
        {
            Evening.Services.Kill();
            Player = Evening.Arrive("Ada");
            Player.WaitFor("Message");
        }) { ExpectsErrors = true },
        new("waiting", () => Player.Back()),
        new("taken-port", () => MeetServicesThatSay(
            "Bo", "The web port 7070 of 127.0.0.1 is taken or forbidden; --ports chooses others.")) { ExpectsErrors = true },
        new("unreadable-store", () => MeetServicesThatSay(
            "Cy",
            "The accounts in /home/cy/.local/share/Quellmark/Services/accounts.db cannot be read: file is not a database. "
            + "(log: /home/cy/.local/share/Quellmark/Services/logs/services-20260101-200000-4711.log)")) { ExpectsErrors = true },
        new("maintenance", () =>
        {
            // Restarted first, because the flag is set on the running services; OK then takes him
            // on to meet it.
            Evening.Services.Restart();
            Evening.Services.Running.IsUnderMaintenance = true;
            Player.Press("OK");
            Player.WaitUntil(() => Player.Reads("polishing"), "the maintenance");
        }),
        new("lost-link", () =>
        {
            Evening.Services.Running.IsUnderMaintenance = false;
            Player.Back();
            Player.Press("TryAgain");
            Player.WaitForMenu();
            // The ban falls while he is in the menu and his link is cut right after, so here he
            // gets the message, and the ban's own dialog only when the next station has mended the
            // link.
            Evening.Services.Ban(Player.Id);
            Simulation.Cut(Player.World);
            Player.WaitFor("Message");
        }) { ExpectsErrors = true },
        new("ban", () =>
        {
            Simulation.Cut(Player.World, isCut: false);
            Player.Press("OK");
            Player.WaitFor("PopupUserBanned");
        }),
    ];

    private void MeetServicesThatSay(string name, string lastWords)
    {
        // The same words go to the starter and are awaited on the screen, so the station is
        // reached only if the client shows them.
        var starter = new FailingStarter(Evening.Services, lastWords);
        Player = Evening.Arrive(name, world => world.Get<ServicesWatcher>().Watch(world, starter));
        Player.WaitUntil(() => Player.Reads(lastWords), "their last words");
    }
}
