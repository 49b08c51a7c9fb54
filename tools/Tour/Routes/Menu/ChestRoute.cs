/*
 * Follows a chest from its offer in the shop through the opening to the summary, then shows a
 * prepared reward to rich accounts and a lost answer to all. Tap, Skip and Next are the three ways
 * forward, and each station counts on the screen the one before has left. Several stations are
 * told apart only by their Settles, which catches the same animation at different moments. Rich
 * accounts buy the chest, and others open the crown chest from the battle tab.
 */
using Quellmark.Client.Menu;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Tour;

/// <summary>A chest from its offer to its last card, and the best that a seasoned player can hope for.</summary>
public sealed class ChestRoute : AccountRoute
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("offer-wooden", () => Join().Walk("Tabs/Shop", CHEST_WOODEN)) { Settles = 1.2 },
        new("offer", () => BackTo(CHEST_IMMORTAL)) { Settles = 1.2 },
        new("closed", IsRich ? () => Player.Press("Buy") : () => BackTo("Tabs/Battle", "CrownChest")) { Settles = 1.4 },
        new("rattling", Tap) { Settles = 0.4 },
        new("bursting", () => Player.WaitFor("Reveal")) { Settles = 0.4 },
        new("first-card", () => { }) { Settles = 1.2 },
        new("summary", Skip) { Settles = 1.8 },
        new("collected", Tap) { Settles = 0.35 },
        .. IfRich(
            new("glowing", () =>
            {
                // Hands the popup a response made here, so these cards do not depend on what a
                // real opening would draw.
                Player.Do(() => PopupOpenChest.Reveal(Jackpot()));
                Tap();
            }) { Settles = 0.4 },
            new("king", () => Player.WaitFor("Hint")) { Settles = 0.25 },
            new("arena", Next),
            new("avatar", Next),
            new("ultimate", Next),
            new("jackpot", Skip) { Settles = 1.8 }),
        new("unanswered", () =>
        {
            // Clears the jackpot's screens, or the earlier chest's, so that the battle tab can be
            // pressed.
            Player.CloseAll();
            Player.Press("Tabs/Battle");
            // The connection is cut around the press, so the station waits for a message instead
            // of cards, and errors are expected.
            Evening.PressAndCut(Player, "FreeChest", isSent: true);
            Player.WaitFor("Message");
        }) { ExpectsErrors = true },
    ];

    /// <summary>
    /// The first four items stand in the order of the stations king, arena, avatar and ultimate, so
    /// moving one puts a card under the wrong name. The last two are the same king, to show a
    /// duplicate.
    /// </summary>
    private static ChestRewardResponse Jackpot() => new()
    {
        chestType = (int)ChestType.LEGENDARY,
        gemReward = 30,
        crownReward = 2,
        itemsReward =
        [
            ItemGrantResponse.Of("king_8", CLASS_KING), ItemGrantResponse.Of("arena_2", CLASS_ARENA),
            ItemGrantResponse.Of("avatar_12", CLASS_AVATAR), ItemGrantResponse.Of("ssr_card", CLASS_SSR, uses: 100),
            ItemGrantResponse.Of("king_2", CLASS_KING), ItemGrantResponse.Of("king_2", CLASS_KING),
        ],
    };

    private void Tap() => Player.Press("Tap");

    private void Skip() => Player.Back();

    /// <summary>
    /// Waiting for the Hint makes sure the next card has arrived before the station settles or
    /// another tap is made.
    /// </summary>
    private void Next()
    {
        Tap();
        Player.WaitFor("Hint");
    }
}
