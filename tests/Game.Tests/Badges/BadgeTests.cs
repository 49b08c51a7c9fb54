/*
 * Checks which new things get a badge, how badges are stored for each player, and when they go
 * away. The constructor enters a World, which the static managers then work on, and Dispose leaves
 * it again. LogIn changes the current player; after that, tests add items through the bus or the
 * manager and compare unread counts with the texts in the preferences.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Badges;

public sealed class BadgeTests : IDisposable
{
    private readonly World world = new(new WorldOptions { Content = TextFolder.ProgramContent });
    private readonly World.Entered entered;

    public BadgeTests() => entered = world.Enter();

    private static UINotificationManager Badges => UINotificationManager.Instance;

    public void Dispose() => entered.Dispose();

    [Fact]
    public void A_chest_badges_what_the_player_did_not_have()
    {
        // What goes straight into the inventory earns no badge; it only makes king_0 something the
        // player already owns.
        LogIn("ada").Inventory.AddItem(Grant("king_0", "King"));
        Assert.Equal(0, Badges._ChessTab.AmountUnRead);

        world.Bus.Post(this, MessageType.OnOpenChest, new List<ItemGrantResponse>
        {
            Grant("king_0", "King"), Grant("king_3", "King"), Grant("king_4", "King"), Grant("king_3", "King"),
            Grant("emote_0", "Emote"), Grant("emote_7", "Emote"), Grant("arena_99", "Arena"), Grant("avatar_2", "Avatar"),
        });

        // The three are king_3, king_4 and emote_7. The second king_3 adds nothing, and emote_0
        // belongs to the emotes a player starts with.
        Assert.Equal((3, 0), (Badges._ChessTab.AmountUnRead, Badges._ArenaNotify.AmountUnRead));
        Assert.Equal("king_3,king_4", world.Preferences.GetText("ada_KING"));
        // Read tells whether the id was still unread, so a second call returns false.
        Assert.True(Badges._KingNotify.Read("king_3"));
        Assert.False(Badges._KingNotify.Read("king_3"));
    }

    [Fact]
    public void Every_player_has_his_own_badges_and_nobody_has_none()
    {
        world.Preferences.Set("mguiv", 0);
        // With nobody logged in, reading must not touch the stored value.
        Badges._MainMenuSetting.Read("mguiv");
        Assert.Equal("0", world.Preferences.GetText("mguiv"));

        // The key is the player's id and the class in capitals. Empty entries between the commas
        // are skipped, so two kings remain.
        world.Preferences.Set("ben_KING", ",king_1,, ,king_2");
        LogIn("ada");
        Badges.AddItem("king_5", "King");
        LogIn("ben");

        Assert.Equal(["king_1", "king_2"], Badges._KingNotify.IdsCaching);
        Assert.Equal("king_5", world.Preferences.GetText("ada_KING"));
        Assert.Equal(0, Badges._MainMenuSetting.AmountUnRead);
    }

    [Fact]
    public void Gifts_are_new_until_they_are_seen_however_often_they_are_loaded()
    {
        var ada = LogIn("ada");
        ada.giftboxes["a"] = new PFGiftbox { instanceId = "a", tags = "CH_WOODEN" };
        ada.giftboxes["b"] = new PFGiftbox { instanceId = "b", tags = "CH_WOODEN" };
        // A box without tags is not counted, so loading finds two, and one is left after a has
        // been read.
        ada.giftboxes["empty"] = new PFGiftbox { instanceId = "empty" };

        Badges._GiftBox.LoadData();
        Badges._GiftBox.Read("a");
        Assert.Equal(1, Badges._MailTab.AmountUnRead);

        Badges.MarkAsReadAllCatalogItem();
        Badges._GiftBox.LoadData();
        Assert.Equal(0, Badges._MailTab.AmountUnRead);

        // Loading respects what was seen, but adding an item by hand makes it new again, even if
        // it was read before.
        Badges.AddItem("b", "GiftBox");
        Assert.Equal(1, Badges._MailTab.AmountUnRead);
    }

    private static PlayerMeModel LogIn(string id)
    {
        // The former player's data has to go first, or his badges would be mixed with those of the
        // new one.
        VNPlayersManager.Instance.ClearData();
        return VNPlayersManager.Instance.CreatePlayerMe(id, id);
    }

    private static ItemGrantResponse Grant(string id, string itemClass) => new() { id = id, instanceId = $"{id} 1", itemClass = itemClass };
}
