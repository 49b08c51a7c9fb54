/*
 * Drives the settings window as a player would and checks that choices take effect at once and
 * survive a restart. The tests also cover linking an account from a second phone and the offer to
 * rate the game, which depends on a store and on the days gone by. Each case has its own evening,
 * because xUnit creates the class anew for it. WithPirate adds one language to the program's
 * texts, so that switching can be tested with a known word.
 */
using Quellmark.Client;
using Quellmark.Client.Audio;
using Quellmark.Client.Menu;
using Quellmark.Engine;
using Quellmark.Game.Resources;

namespace Quellmark.Simulations;

public sealed class SettingsTests : IDisposable
{
    private readonly Evening evening = new(seed: 3);

    public void Dispose() => evening.Dispose();

    [Fact]
    public void Options_hold_at_once_and_after_a_restart()
    {
        evening.WindowSize = (540, 1170);
        var ada = evening.Join("Ada");
        float usual = ada.PointOf("TopBar/Gold").Y;

        ada.Press("Settings");

        // The sound effects are pressed twice, by their switch and by their row, and so end up
        // audible, while the music is pressed once and falls silent.
        foreach (string option in (string[])["Music", "SFX/Switch", "SFX", "Notch", "Layout", "AutoCombination"])
            ada.Press(option);

        // The step runs after both rounds: the first round checks the running client, the second a
        // returned one, and the lines after the loop get a client returned once more.
        for (int start = 0; start < 2; start++, ada = evening.Return(ada))
        {
            ada.Wait(0.2);
            var audio = ada.World.Get<AudioManager>();
            Assert.Equal((true, false), (audio.Music.IsMuted, audio.Effects.IsMuted));
            Assert.Equal(usual + 75, ada.PointOf("TopBar/Gold").Y, tolerance: 1);
            // The fallback is 1, so reading 0 proves that the choice was really stored.
            Assert.Equal((0, 0), (ada.World.Preferences.GetInt("mguiv", 1), ada.World.Preferences.GetInt("use_autocombination", 1)));
            Assert.False(ada.Sees("Settings/Badge"));
        }

        // A desktop has no notch, no sign-in and no pages.
        ada.Resize(540, 960);
        ada.Press("Settings");
        ada.Press("Credits");
        Assert.DoesNotContain(["Notch", "PlatformLink", "SocialLink", "Help"], ada.Sees);
        ada.WaitUntil(() => ada.Reads("Roboto"), "the fonts");
    }

    [Fact]
    public void Another_language_is_spoken_at_once_and_remembered()
    {
        // The client is added by hand because its world needs WithPirate as the source of its
        // texts.
        var client = evening.Simulation.Add("Ada", world => ClientProgram.Start(world, hasTutorial: false), new WithPirate());
        var ada = new Player(client, () => evening.Step());
        ada.Resize(540, 960);
        ada.WaitForMenu();

        ada.Press("PopupChangeName/Close");
        ada.Press("Settings");
        ada.Press("Language");
        ada.Press("Pirate");
        ada.WaitUntil(() => ada.Reads("AHOY"), "the new word");

        ada = evening.Return(ada);
        // The pirate table holds a single word, so "Crown Chest" shows that the missing ones still
        // come out readable.
        Assert.True(ada.Reads("AHOY") && ada.Reads("Crown Chest"));
    }

    [Theory]
    [InlineData("PlatformLink")]
    [InlineData("SocialLink")]
    public void A_link_leads_back_to_the_account_from_another_phone(string link)
    {
        var phone = new Phone("Ada");
        var first = evening.Join("Ada", phone.PutUnder);
        string ada = first.Id;
        first.Press("Settings");
        first.Press(link);
        first.WaitUntil(() => phone.Told.Exists(line => line.Contains("player_linked_account")), "the link");
        evening.Kill(first);

        // Another Phone object with the same name stands for the same person on a second device.
        var second = evening.Join("Spare", new Phone("Ada").PutUnder);
        second.Press("Settings");
        second.Press(link);
        second.Press("Choose");
        // Choosing the linked account leads back through the login, and only the menu after it
        // belongs to the first id.
        second.WaitForScene(SceneName.Login);
        second.WaitForMenu();
        Assert.Equal(ada, second.Id);
    }

    [Fact]
    public void Stars_are_asked_for_only_where_there_is_a_store_and_not_too_often()
    {
        var phone = new Phone("Ada");
        var ada = evening.JoinRich("Ada", equip: phone.PutUnder);
        Assert.False(evening.JoinRich("Bob").Ask(PopupRateGame.Offer));

        // Moves the client's clock on before asking. The days add up from call to call.
        bool IsAskedAfter(double days)
        {
            ada.Wait(0.5);
            ada.World.Clock.SetDate(ada.World.Clock.Utc.AddDays(days));
            return ada.Ask(PopupRateGame.Offer);
        }

        Assert.True(IsAskedAfter(0));
        ada.Press("Dislike");
        ada.Press("Send");
        Assert.True(ada.Reads("a few words first"));
        ada.Type("Feedback", "More biscuits.");
        ada.Press("Send");

        Assert.False(IsAskedAfter(6));
        // Six days and two more make eight since the first offer: refused at six, granted at
        // eight.
        Assert.True(IsAskedAfter(2));
        ada.Press("Like");
        ada.Press("Rate");
        Assert.Single(phone.Opened);
        // Once the store has been opened, even a hundred days bring no further question.
        Assert.False(IsAskedAfter(100));
    }

    private sealed class WithPirate : ITextSource
    {
        private const string Path = "Terms/Pirate";

        /// <summary>
        /// A line is a key and its text, parted by a tab. Other paths go to the program's own
        /// texts.
        /// </summary>
        public string? Read(string path) => path == Path ? "UI_HOME_PLAY\tAHOY" : TextFolder.ProgramContent.Read(path);

        /// <summary>
        /// The extra path is listed under "Terms" alone, next to the languages that are there
        /// already.
        /// </summary>
        public IEnumerable<string> List(string folder) => TextFolder.ProgramContent.List(folder).Concat(folder == "Terms" ? [Path] : []);
    }
}
