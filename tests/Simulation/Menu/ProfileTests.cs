/*
 * Plays the profile card and the name dialog through simulated players and compares what their
 * screens show with the account. The name-change theory hands its steps to an Errand, while the
 * other tests let players join the evening held in a field. xUnit builds a new instance of the
 * class for each case, so no case sees the players of another, and Dispose ends the evening
 * afterwards. Within a test the order of presses matters, because each step acts on the dialog
 * that the step before it left open.
 */
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations;

public sealed class ProfileTests : IDisposable
{
    private readonly Evening evening = new(seed: 2);

    public void Dispose() => evening.Dispose();

    [Theory]
    [InlineData(0, "ChangeFree", null)]
    [InlineData(1, "ChangeByGems", PFConstants.GEM)]
    public void The_first_name_is_free_and_the_second_costs_gems(int namesBefore, string button, string? costs) => new Errand(
        ada =>
        {
            ada.Walk("Profile", "ChangeName");
            ada.Type("Input", "Adelheid");
        },
        button)
    {
        // The stored count decides which button the dialog offers: 0 leads to ChangeFree at no
        // cost, 1 to ChangeByGems paid in gems.
        Costs = costs,
        Given = account => account[PFConstants.STAT_COUNT_CHANGE_NAME] = namesBefore,
        Then = (ada, account) =>
        {
            ada.Press("OK");
            ada.WaitUntilGone("PopupChangeName");
            // The new name has to agree in the account and in both labels, so a label that was not
            // refreshed fails here.
            Assert.Equal(("Adelheid", "Adelheid", "Adelheid"), (account.Name, ada.TextOf("PlayerName"), ada.TextOf("UserName")));
        },
        ThenUnanswered = ada => Assert.Equal((false, "Adelheid"), (ada.Sees("PopupChangeName"), ada.TextOf("PlayerName"))),
    }.Run();

    [Fact]
    public void A_guest_is_asked_until_he_has_a_name_that_can_be_his()
    {
        // Takes the name, so that the last refusal below has an owner to refer to.
        evening.Join("Taken");
        var ada = evening.Join("Guest4711");

        (string Name, string Why)[] refusals =
        [
            ("", "Choose a name"), ("Al", "3 to 12"), ("Thirteenthman", "3 to 12"), ("a d m", "no spaces"), ("Guest4711", "already your"),
            ("TheAdMin", "cannot be used"), ("Taken", "Somebody else"),
        ];

        // "Al" has 2 letters and "Thirteenthman" 13, each just outside of 3 to 12. "TheAdMin" has
        // 8 and no space, so neither length nor spaces can be what refuses it.
        foreach (var (name, why) in refusals)
        {
            ada.Type("Input", name);
            ada.Press("ChangeFree");
            ada.WaitFor("Message");
            Assert.Contains(why, ada.TextOf("Message"));
            // Closes just the message. The name dialog stays open beneath it, and the next round
            // types into the same field.
            ada.Press("OK");
        }

        // Whoever likes to be called a guest is not asked again.
        ada.Type("Input", "Guesthouse");
        ada.Key(Keys.Enter);
        ada.WaitUntil(() => ada.Reads("Pleased to meet you"), "the greeting");
        Assert.False(ada.Sees("ChangeByGems"));
        ada.Back();
        ada.WaitUntilGone("PopupChangeName");

        // The check hands back the player of the restarted client, so the variable must be
        // replaced before it is used again.
        ada = Ledger.CheckAcrossRestart(evening, ada);
        Assert.Equal(("Guesthouse", "60", false), (ada.TextOf("UserName"), ada.TextOf("TopBar/Gem"), ada.Sees("PopupChangeName")));
    }

    [Fact]
    public void The_key_that_leads_to_a_field_writes_nothing_there()
    {
        var ada = evening.Join("Guest4711");
        ada.Type("Input", "Al");
        ada.Key(Keys.Enter);
        ada.WaitFor("Message");
        ada.Wait(0.5);

        // The space bar presses the answer, and he types on where he was.
        ada.Key(Keys.Space);
        ada.WaitUntilGone("Message");
        ada.Type("ice");
        // The exact text catches both failures: a space that leaked into the field would give "Al
        // ice", and a lost focus would leave "Al".
        Assert.Equal("Alice", ((TextInput)ada.Find("Input")).Text);
        ada.Key(Keys.Enter);
        ada.WaitUntil(() => ada.Reads("Pleased to meet you"), "the greeting");
    }

    [Fact]
    public void A_name_that_must_be_given_cannot_be_escaped()
    {
        var ada = evening.Join("Ada");
        ada.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupChangeName, false));

        for (int i = 0; i < 3; i++)
            ada.Back();

        ada.Wait(0.5);
        // Shown with false, the dialog must outlast three steps back and offer no Close button
        // either.
        Assert.Equal((true, false), (ada.Sees("PopupChangeName"), ada.Sees("PopupChangeName/Close")));
    }

    [Fact]
    public void Others_see_the_same_favourites_as_the_player_himself()
    {
        var (ada, bob) = (evening.Join("Ada"), evening.JoinRich("Bob", account =>
        {
            // Each count equals its position, so there are no ties and the order of the favourites
            // is settled.
            account.Common.kingUsed = [.. Enumerable.Range(1, 5).Select(id => new PFKingUsed { id = id, c = id })];
            account.Common.chessUsed = [.. Enumerable.Range(1, 8).Select(id => new PFChessUsed { id = 6 * id, c = id })];
        }));
        string id = bob.Id;
        bob.Press("Profile");
        ada.Do(() => ProfilePopup.Visit(id));
        Assert.Equal(Favourites(bob), Favourites(ada));

        // Lists names in the order of the screen, kings before pieces, so a different order fails
        // as well as a different choice.
        static List<string> Favourites(Player player) =>
            [.. player.WaitFor("PopupProfile/Kings").Children.Concat(player.Find("PopupProfile/Pieces").Children).Select(one => one.Name)];
    }

    [Fact]
    public void Another_players_card_shows_his_counts_and_no_name_harms_a_screen()
    {
        var (ada, bo) = (evening.Join("Ada"), evening.JoinRich("Bob"));
        string id = bo.Id;

        ada.Do(() => ProfilePopup.Visit(id));
        ada.WaitFor("PlayerName");
        ada.Wait(0.5);
        Assert.Equal(("Bob", "Top four 31", false), (ada.TextOf("PlayerName"), ada.TextOf("Wins"), ada.Sees("ChangeName")));

        // The names try markup with a format placeholder, great width, control characters with a
        // reversal of direction, and signs from outside the Latin letters.
        foreach (string name in (string[])["<color=red><b>{0}", new('W', 500), "a\0b\r\n\u202Ec\u001B", "名前 🙂 \uF521"])
        {
            UserProfilePacket card = new()
            {
                nickname = name, clanName = name, rank = int.MaxValue, arenaId = -1, avatarId = 999, avatarFrame = 999,
                rankPoint = int.MinValue, kingIdMostUsed = [999, 1], listChessMostUsed = [-1, .. Enumerable.Range(1, 40)],
            };

            // Closes the card of the round before, so that the first inspection sees the menu with
            // the player's own changed name.
            ada.Back();
            ada.Do(() => VNPlayersManager.PlayerMe!.Nickname = name);
            ada.Wait(0.3);
            Assert.Empty(Inspection.Of(ada.World));

            ada.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupProfile, ProfilePopup.ModelOf(id, card)));
            ada.Wait(0.5);
            Assert.Empty(Inspection.Of(ada.World));
            // IsControl covers the zero, the line breaks and the escape, but not U+202E, which is
            // a format character.
            Assert.DoesNotContain(ada.TextOf("PlayerName"), char.IsControl);
        }

        Assert.Empty(evening.Errors);
    }
}
