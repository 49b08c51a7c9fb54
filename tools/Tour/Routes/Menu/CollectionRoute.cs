/*
 * Tours the pieces, kings and emotes of the collection tab, then the choosers of arena and avatar.
 * IsRich decides what the account holds and which stations are listed, since some items are owned
 * in one case and missing in the other. Collect prepares the rich account at the first Join, and
 * FindFirstSpares prepares a second newcomer, Bea, for the last two stations. Each station starts
 * from the page where the one before stopped, so the order matters.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Tour;

/// <summary>Pieces, kings and emotes, and the choosers of arena and portrait.</summary>
public sealed class CollectionRoute : AccountRoute
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("pieces", () => Join(IsRich ? Collect : null).Press("Tabs/Collection")) { Settles = 1.2 },
        new("piece", () => Player.Press(IsRich ? "Piece58" : "Piece3")),
        new("piece-skill", () => Player.Walk("Prev", "Topics/Skill")),
        new("piece-class", () => Player.Press(IsRich ? "Topics/Mage" : "Topics/Warrior")),
        new("ultimates", () =>
        {
            // Leaves the piece's popup first, because Piece58 is hovered on the page behind it.
            Player.Back();
            Player.Hover("Piece58");
        }),
        .. IsRich ? RichKings : NewKings,
        new("emotes", () => BackTo("Pages/Emotes")),
        .. IfRich(
            new("emote-chosen", () => Player.Press("Collected/emote_6")),
            new("emote-slots", () => Player.Press("Equip"))),
        .. IfNew(new Station("emote-missing", () => Player.Press("NotCollected/emote_6"))),
        new("arenas", () => Player.Walk("Tabs/Battle", "Arena")),
        new("arena-missing", () => Player.Press("Strip/arena_1")),
        .. IfRich(new Station("arena-spare", () => Player.Press("Strip/arena_0"))),
        new("avatars", () => BackTo("Profile", "ChangeAvatar")),
        .. IfRich(new Station("avatar-chosen", () => Player.Press("Collected/avatar_4"))),
        .. IfNew(
            new("first-star", () =>
            {
                // Joins again under another name, because this account needs spares and gold that
                // the first newcomer was not given. The walk then goes straight to the upgrade,
                // and Done marks the end of the ceremony.
                Join(FindFirstSpares, name: "Bea").Walk("Tabs/Collection", "Pages/Kings", "KingEquipped", "PopupKingInfo/Upgrade");
                Player.WaitFor("Done");
            }),
            new("first-emote-slots", () =>
            {
                // Closes the ceremony of the station before, which would still be open over the
                // page.
                Player.Press("Done");
                BackTo("Pages/Emotes", "Collected/emote_6", "Equip");
            })),
    ];

    private Station[] NewKings =>
    [
        new("kings", () => Player.Press("Pages/Kings")),
        new("king", () => Player.Press("KingEquipped")),
    ];

    /// <summary>
    /// Uses the names kings and king just as NewKings does, and only one of the two arrays enters
    /// the list, so the names stay unique in either case.
    /// </summary>
    private Station[] RichKings =>
    [
        new("kings", () =>
        {
            // Adds king_5 to the kings' notifications before the page is opened, so the mark is
            // already set when the page appears.
            Player.Do(() => UINotificationManager.Instance._KingNotify.BeAdd("king_5"));
            Player.Walk("Pages/Kings", "Collected/king_2");
        }),
        new("king", () => Player.Press("king_6/Upgrade")),
        new("ceremony-begins", () => Player.Press("PopupKingInfo/Upgrade")) { Settles = 1 },
        new("ceremony", () => Player.WaitFor("Done")) { Settles = 0.1 },
        new("king-all-stars", () =>
        {
            // Done ends the first ceremony, and a second upgrade runs to its own Done, which is
            // closed too, so the station settles on the king rather than on the ceremony.
            Player.Walk("Done", "PopupKingInfo/Upgrade");
            Player.WaitFor("Done");
            Player.Press("Done");
        }),
    ];

    /// <summary>What a newcomer's first chests might hold.</summary>
    private static void FindFirstSpares(Account account)
    {
        // Two of king_1 and the gold are there for the upgrade in first-star, and emote_6 makes
        // the path Collected/emote_6 exist for first-emote-slots.
        account.Grant("king_1", 2);
        account.Grant("emote_6");
        account.Grant(PFConstants.GOLD, 400);
    }

    private static void Collect(Account account)
    {
        // Stars are set directly, without an upgrade, so kings differ in stars from the start. The
        // result of TryPaySpare is not looked at, so a refusal would pass unnoticed here.
        account[PFConstants.STAT_KING_EQUIPPED] = 6;
        account.KingStars.SetStar("king_1", 3);
        account.KingStars.SetStar("king_3", 2);
        account.TryPaySpare("king_3", 5);
    }
}
