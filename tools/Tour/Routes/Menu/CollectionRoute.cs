using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Harness;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Tour;

/// <summary>Pieces, kings and emotes, and the choosers of portrait and arena: a newcomer's, then a seasoned player's.</summary>
public sealed class CollectionRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("pieces", () =>
        {
            Player = Venue.Join("Ada");
            Player.Press("Tabs/Collection");
        }) { Settles = 1.2 },
        new("piece", () => Player.Press("Piece3")),
        new("piece-skill", () =>
        {
            Player.Press("Prev");
            Player.Press("Topics/Skill");
        }),
        new("piece-class", () => Player.Press("Topics/Warrior")),
        new("ultimates-new", () => BackTo(() => Player.Hover("Piece57"))),
        new("kings-new", () => Player.Press("Pages/Kings")),
        new("king-new", () => Player.Press("KingEquipped")),
        new("emotes-new", () => BackTo(() => Player.Press("Pages/Emotes"))),
        new("arenas-new", () => BackTo(() => Player.Press("Arena"))),
        new("arena-missing", () => Player.Press("Strip/arena_1")),
        new("avatars-new", () => BackTo(OpenAvatars)),
        new("ultimate-rich", () =>
        {
            Player = Evening.JoinRich("Wilhelmina", Collect);
            Player.Press("Tabs/Collection");
            Player.Press("Piece58");
            Player.Press("Next");
        }),
        new("ultimates-rich", () => BackTo(() => Player.Hover("Piece58"))),
        new("kings-rich", () =>
        {
            Player.Do(() => UINotificationManager.Instance._KingNotify.BeAdd("king_5"));
            Player.Press("Pages/Kings");
            Player.Press("Collected/king_2");
        }),
        new("king-rich", () => Player.Press("king_6/Upgrade")),
        new("ceremony-begins", () => Player.Press("PopupKingInfo/Upgrade")) { Settles = 1 },
        new("ceremony", () => Player.WaitFor("Done")) { Settles = 0.1 },
        new("king-all-stars", () =>
        {
            Player.Press("Done");
            Player.Press("PopupKingInfo/Upgrade");
            Player.WaitFor("Done");
            Player.Press("Done");
        }),
        new("emotes-rich", () => BackTo(() =>
        {
            Player.Press("Pages/Emotes");
            Player.Press("Collected/emote_6");
        })),
        new("emote-slots", () => Player.Press("Equip")),
        new("arena-rich", () =>
        {
            Player.Press("Tabs/Battle");
            Player.Press("Arena");
            Player.Press("Strip/arena_1");
            Player.Press("Strip/arena_2");
        }),
        new("avatars-rich", () => BackTo(() =>
        {
            OpenAvatars();
            Player.Press("Collected/avatar_6");
        })),
    ];

    private static void Collect(Account account)
    {
        account[PFConstants.STAT_KING_EQUIPPED] = 6;
        account.KingStars.SetStar("king_1", 3);
        account.KingStars.SetStar("king_3", 2);
        account.TryPaySpare("king_3", 5);
    }

    private void BackTo(Action next)
    {
        Player.Back();
        next();
    }

    private void OpenAvatars()
    {
        Player.Press("Profile");
        Player.Press("ChangeAvatar");
    }
}
