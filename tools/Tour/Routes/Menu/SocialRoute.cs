using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Harness;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Tour;

/// <summary>Friends and chat, of a newcomer who is alone and of a seasoned player among others.</summary>
public sealed class SocialRoute : Route
{
    private readonly List<Player> others = [];

    public override IReadOnlyList<Station> Stations =>
    [
        new("new", () => (Player = Venue.Join("Ada")).Press("Tabs/Social")),
        new("new-chat", () => Player.Press("Pages/Chat")),
        new("rich", MeetOthers),
        new("found", () =>
        {
            Player.Type("SearchName", "Ada");
            Player.Press("Search");
        }),
        new("their-card", () => Player.Walk("CloseSearch", "Bartholomew")),
        new("remove", () => Player.Walk("PopupProfile/Close", "Cleo/Remove")),
        new("chat", Talk),
        new("emotes", () => Player.Press("ChatPage/Emote")),
        new("wild-lines", () =>
        {
            Player.Back();
            Say(others[0], "<color=red><b>Red?</b></color> \uF521 \u202E王手 ☃ Ζ\u0301\u0302\u0303\u0304");
            Say(others[1], new string('W', 500));
        }),
    ];

    internal static Action<Account> Looks(int avatar, int rank) => account =>
        (account[PFConstants.STAT_AVATAR_EQUIPPED], account[PFConstants.STAT_RANK], account[PFConstants.STAT_RANK_POINT]) =
        (avatar, rank, rank * 173);

    private static void Say(Player player, string line)
    {
        player.Do(() => VNNetClient.Instance!.SendPublicMessage(line));
        player.Wait(1.5);
    }

    private void MeetOthers()
    {
        var services = Evening.Services.Running;
        others.AddRange([Evening.JoinRich("Bartholomew", Looks(3, 6)), Evening.JoinRich("Cleo", Looks(6, 14))]);
        Player = Evening.JoinRich("Wilhelmina");

        foreach (string friend in others.Select(other => other.Id).Append(services.Enrol("Dunstan", Looks(9, 2))))
            Evening.Befriend(Player.Id, friend);

        services.Friends.TryAsk(services.Enrol("WWWWWWWWWWWW", Looks(12, 21)), Player.Id);
        services.Friends.NoteMatch([Player.Id, others[0].Id]);
        services.Friends.NoteMatch([Player.Id, others[0].Id]);
        Player.Press("Tabs/Social");
    }

    private void Talk()
    {
        Player.Walk("No", "Pages/Chat");
        Say(others[0], "Who took all the dwarves? I have been one short of three stars since round twelve.");
        Say(Player, "Not me.");
        others[1].Do(() => VNNetClient.Instance!.SendPublicMessage(emoteId: 8));
        Player.Wait(4);
        Say(others[0], "One more table?");
    }
}
