/*
 * Shows the friends and chat pages, first with the player alone and then with company. MeetOthers
 * brings the other players in and ties them to the player, and Talk lets them hold a conversation
 * through Say. Both lean on the shared list of others, so the friends station has to run before
 * any station in which somebody else speaks.
 */
using Quellmark.Client.UI;
using Quellmark.Game.NetClient;

namespace Quellmark.Tour;

/// <summary>Friends and chat: alone at first, and then among others.</summary>
public sealed class SocialRoute : AccountRoute
{
    /// <summary>
    /// Filled by MeetOthers in a fixed order: index 0 is Bartholomew and index 1 is Cleo. Indexing
    /// it before then throws.
    /// </summary>
    private readonly List<Player> others = [];

    public override IReadOnlyList<Station> Stations =>
    [
        new("alone", () => Join().Press("Tabs/Social")),
        new("silence", () => TurnTo("Chat")),
        new("friends", MeetOthers),
        new("found", () =>
        {
            Player.Type("SearchName", "Eglantine");
            Player.Press("Search");
        }),
        new("their-card", () => Player.Walk("CloseSearch", "Bartholomew")),
        new("remove", () => BackTo("Bartholomew/Remove")),
        new("chat", Talk),
        new("emotes", () => Player.Press("ChatPage/Emote")),
        new("report", () => BackTo("Report")),
        .. IfRich(new Station("wild-lines", () =>
        {
            // Closes what the report station opened, so that the chat is in front again for the
            // lines that strain its layout.
            Player.Back();
            Say(others[0], "<color=red><b>Red?</b></color> \uF521 \u202E王手 ☃ Ζ\u0301\u0302\u0303\u0304");
            Say(others[1], new string('W', 500));
            Player.Type("ChatInput", "A line that is much longer than the field in which it is written, and goes on all the same.");
        })),
    ];

    /// <summary>
    /// The line is sent inside the speaker's own Do, which settles who is talking, since the client
    /// is reached through a static Instance. The wait keeps successive lines apart.
    /// </summary>
    private static void Say(Player player, string line)
    {
        player.Do(() => VNNetClient.Instance!.SendPublicMessage(line));
        player.Wait(1.5);
    }

    /// <summary>In a wide window both pages are open.</summary>
    private void TurnTo(string page) => Player.Press(Player.Display.Canvas.IsWide ? "Tabs/Social" : $"Pages/{page}");

    private void MeetOthers()
    {
        var services = Evening.Services.Running;

        others.AddRange([Evening.JoinRich("Bartholomew", Looks(3, 6)), Evening.JoinRich("Cleo", Looks(14, 14))]);
        services.Enrol("Eglantine", Looks(7, 4));
        Evening.Befriend(Player.Id, others[0].Id);

        if (IsRich)
        {
            Evening.Befriend(Player.Id, others[1].Id);
            Evening.Befriend(Player.Id, services.Enrol("Dunstan", Looks(9, 2)));
            // Asked and not befriended, so this one stays an open request beside the finished
            // friendships.
            services.Friends.TryAsk(services.Enrol("WWWWWWWWWWWW", Looks(12, 21)), Player.Id);
            services.Friends.NoteMatch([Player.Id, others[0].Id]);
            services.Friends.NoteMatch([Player.Id, others[0].Id]);
        }

        // The friendships were made through the services and not on this screen, so the page is
        // refreshed last, after all of them exist.
        TurnTo("Friends");
        Player.Press("Refresh");
    }

    private void Talk()
    {
        // Answers the question that the remove station left open, before the page is turned.
        Player.Press("No");
        TurnTo("Chat");
        Say(others[0], "Who took all the dwarves? I have been one short of three stars since round twelve.");
        Say(Player, "Not me.");
        // An emote carries no text, so it cannot go through Say and needs its own wait.
        others[1].Do(() => VNNetClient.Instance!.SendPublicMessage(emoteId: 8));
        Player.Wait(4);
        Say(others[0], "One more table?");
    }
}
