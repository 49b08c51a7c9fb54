/*
 * Visits the mailbox, the rewards for staying and the gems for visiting pages. EndSeason fills a
 * rich account's mailbox before the first station, and the stations then claim a gift and read on
 * from there. The middle differs by account: newcomers claim a reward and watch the interlude,
 * while rich accounts see a popup with many rewards. For the last two stations Greta joins anew
 * with a phone of her own.
 */
using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;

namespace Quellmark.Tour;

/// <summary>What comes without paying: gifts, news, the rewards for staying, and the gems for a visit.</summary>
public sealed class MailRoute : AccountRoute
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("gifts", () => Join(IsRich ? EndSeason : null).Press("Mail")),
        new("claimed", () => Player.Press("gift_welcome/Open")),
        new("gifts-left", () =>
        {
            // Claiming leads to a reveal, so the Hint must appear before the two Backs, which
            // return to the mailbox.
            Player.Press("PopupReward/Claim");
            Player.WaitFor("Hint");
            Player.Back();
            Player.Back();
        }) { Settles = 2 },
        new("news", () => Player.Press("News")),
        new("page", () => Player.Press("welcome")),
        new("staying", () => BackTo("PopupMail/Close", "Quest")),
        .. IfNew(
            new("first-reward", () => Player.Press("Slot0")),
            new("counting", () => Player.Walk("PopupReward/Claim", "Watch", "SkipInterlude", "PopupReward/Claim")) { Settles = 1.5 }),
        IsRich
            ? new("many-rewards", () => Show(ui => ui.ShowRewardPopup(Plenty, callback: null, showAdsBtn: true))) { Settles = 1.4 }
            : new("no-pages", () => Show(ui => ui.ShowDialog(UIDialogName.PopupSocialsReward))),
        new("thanks", () =>
        {
            Join(equip: new Phone("Greta").PutUnder, name: "Greta");
            // The pages are offered in both the player's world and the services' world, before the
            // walk opens FreeGems and presses one of them.
            Society.OfferPages(Player.World);
            Society.OfferPages(Evening.Services.World);
            Player.Walk("FreeGems", "FACEBOOK_LIKE");
        }),
        new("pages", () => Player.Back()),
    ];

    /// <summary>
    /// Five different classes in one popup, some with an amount and some with only an id, so that
    /// both kinds of entry are seen together.
    /// </summary>
    private static List<Reward> Plenty =>
    [
        new("GE", "", "120"), new("GO", "", "2,500"), new("King", "king_4", ""), new("Emote", "emote_7", ""),
        new("Booster", "EXP_BOOST", "3"),
    ];

    /// <summary>
    /// Both boxes are stamped with the running service's own time. The lookups and the reward slots
    /// are used without null checks, so level 10 and rank 9 must exist in the catalogue.
    /// </summary>
    private void EndSeason(Account account)
    {
        account.Send(Catalog.FindLevelBox(level: 10)!, Evening.Services.Running.Now);
        account.Send(Catalog.FindSeasonBox(rank: 9)!, Evening.Services.Running.Now);
        account.OnlineReward.rewards!.ForEach(slot => slot.ic = 1);
    }

    /// <summary>
    /// Closes what is open and lets it go for 0.5 before showing the next thing.
    /// </summary>
    private void Show(Action<UIManager> what)
    {
        Player.Back();
        Player.Wait(0.5);
        Player.Do(() => what(UIManager.Instance));
    }
}
