/*
 * Checks how the key in the preferences file is kept, by harming, filling or rewriting that file
 * and starting the client again. An unchanged account id after Restart or Return shows that the
 * key has survived, and the number of rows in the accounts table shows that no second account was
 * made on the way. Some tests run a second set of services beside the usual one, since a guest has
 * a separate key for each host. Files gives access to what lies on a player's simulated disk.
 */
using System.Text;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations.Account;

/// <summary>Only the key in his preferences leads a player back to his account.</summary>
public sealed class KeyTests : IDisposable
{
    private const string PreferencesFile = "preferences.txt";

    private readonly Evening evening = new(seed: 13);

    public void Dispose() => evening.Dispose();

    [Theory]
    [InlineData("locked", "is in preferences.txt, and that file cannot be read")]
    [InlineData("damaged", "put back a copy of preferences.txt")]
    public void A_key_that_cannot_be_read_is_waited_for_and_never_replaced(string trouble, string words)
    {
        var ada = evening.Join("Ada");
        string own = ada.Id;
        var files = Files(ada);
        // The good copy, kept for the repair, and the bytes that must still be on the disk after
        // the trouble. They differ only in the damaged case.
        byte[] whole = files.Read(PreferencesFile), found = whole;

        if (trouble == "damaged")
        {
            // The line break and the tab confine the change to the name of one entry. Its value
            // and the length of the file stay as they were, but nobody finds a CustomUID any more.
            string spoilt = Encoding.UTF8.GetString(whole).Replace("\nCustomUID\t", "\nCustomUIE\t");
            files.Write(PreferencesFile, found = Encoding.UTF8.GetBytes(spoilt));
        }

        // Set before the restart, so that the new client meets the lock when it first reads the
        // file.
        files.IsLocked = trouble == "locked";
        ada = evening.Restart(ada);
        ada.WaitUntil(() => ada.Reads(words), words);

        // Neither he nor what the game notes by itself may cost him the file.
        ada.Press("Btn02");
        ada.World.Preferences.Set("volume", 1);
        ada.Wait(3);
        files.IsLocked = false;
        Assert.Equal(found, files.Read(PreferencesFile));

        files.Write(PreferencesFile, whole);
        ada.Press("Btn02");
        ada.WaitForMenu();
        // The volume was set while the file was unusable. It must still count next to the restored
        // key, so it was neither lost nor written over the damaged file.
        Assert.Equal((own, 1), (ada.Id, ada.World.Preferences.GetInt("volume")));
    }

    [Fact]
    public void No_account_is_made_whose_key_the_disk_does_not_take()
    {
        var ada = evening.Arrive("Ada", world => ((MemoryFiles)world.Files).IsFull = true);

        ada.WaitUntil(() => ada.Reads("cannot be written to preferences.txt"), "what is wrong");
        ada.Press("Btn02");
        ada.Wait(2);
        // The key has to be on the disk before the account is made. The other way round, each
        // failed start would leave an account that nobody can open again.
        Assert.Equal(0, evening.Services.Running.Store.Number("SELECT count(*) FROM accounts"));

        Files(ada).IsFull = false;
        ada.Press("Btn02");
        ada.WaitForMenu();
        string own = ada.Id;

        // With a key, a full disk keeps nobody out, and what it has refused is written as soon as there is room.
        Files(ada).IsFull = true;
        ada.World.Preferences.Set("volume", 1);
        ada.Wait(3);
        Files(ada).IsFull = false;
        ada.Wait(1.5);
        // The disk is full again before the client is killed, so a write at the very end cannot
        // help. The volume must have been written during the second and a half when there was
        // room.
        Files(ada).IsFull = true;
        evening.Kill(ada);
        Assert.Contains("volume\t1", Encoding.UTF8.GetString(Files(ada).Read(PreferencesFile)));
    }

    [Fact]
    public void A_friends_services_get_a_key_of_their_own_and_find_the_guest_by_it_under_any_address()
    {
        var (home, friends) = (new Deployment(), new Deployment { Server = "attic" }.OnPortsFrom(4000));
        using var attic = new SimulatedServices(evening.Simulation, friends);
        // The action given to Join captures this variable and not its value, so Visit chooses the
        // host of the next start by assigning to it.
        var where = home;
        var ada = evening.Join("Ada", world => world.Set(where));
        string atHome = ada.Id, key = ada.World.Preferences.GetText(SaveTag.CustomUID);

        // A second address for the same attic services.
        evening.Simulation.Serve(attic.World, "http://cellar:4000/", request => attic.Running.Web.Answer(request));

        string guest = Visit(friends);
        // The visits run from left to right: the attic again, then home. Each must find its own
        // account, whatever happened at the other host in between.
        Assert.Equal((guest, atHome), (Visit(friends), Visit(home)));
        Assert.Equal((guest, 1), (Visit(friends with { Server = "cellar" }), attic.Running.Store.Number("SELECT count(*) FROM accounts")));

        // A host that asks her own services which keys they know learns nothing about hers.
        evening.Simulation.Serve(attic.World, $"{friends.AccountAddress}/Recognise", request => evening.Services.Running.Web.Answer(request));
        Visit(friends);
        // A login with her home key would have left that key among the attic's logins, so null
        // shows that it was not offered there.
        Assert.Null(attic.Running.Logins.FindPlayer("CustomId", key));
        Assert.Equal(atHome, Visit(home));
        Assert.Empty(evening.Errors);

        string Visit(Deployment host)
        {
            where = host;
            ada = evening.Return(ada);
            return ada.Id;
        }
    }

    [Fact]
    public void The_account_at_the_first_host_is_found_after_visits_to_many_others()
    {
        var attic = new Deployment { Server = "attic" }.OnPortsFrom(4000);
        using var services = new SimulatedServices(evening.Simulation, attic);
        var ada = evening.Join("Ada", world => world.Set(attic));
        string id = ada.Id;

        // Her own entry goes to the end, behind three times HashHalves.Most others. A search that
        // gave up after the first HashHalves.Most keys would make a new account here.
        string others = string.Join(',', Enumerable.Range(0, 3 * HashHalves.Most).Select(host => $"key of host {host}"));
        ada.World.Preferences.Set(SaveTag.GuestUIDs, $"{others},{ada.World.Preferences.GetText(SaveTag.GuestUIDs)}");
        // Gives the changed list time to reach the disk before the client starts again.
        ada.Wait(2);
        Assert.Equal(id, evening.Return(ada).Id);
    }

    [Fact]
    public void No_window_costs_another_on_the_same_data_its_account()
    {
        var (home, friends) = (new Deployment(), new Deployment { Server = "attic" }.OnPortsFrom(4000));
        using var attic = new SimulatedServices(evening.Simulation, friends);
        var where = home;

        // Both come for the first time, and neither has heard of the other's key.
        var ada = evening.Arrive("Ada", world => world.Set(where));
        var twin = evening.OpenSecondWindow(ada);
        twin.WaitForMenu();
        evening.Kill(twin);
        ada = evening.Return(ada);
        Assert.Equal(1, evening.Services.Running.Store.Number("SELECT count(*) FROM accounts"));

        where = friends;
        // This window starts with the other host and adds a key to the shared data, of which Ada's
        // window, open since before, knows nothing.
        var guest = evening.OpenSecondWindow(ada);
        guest.WaitForMenu();
        string id = guest.Id;

        // Ada's window writes last. If it wrote back only what it had read at its start, the
        // guest's key would be gone, so the next lines look for both the key and her own entry.
        ada.World.Preferences.Set("window", "where it stood last");
        ada.Do(ada.World.Quit);
        Assert.Equal(id, evening.Return(guest).Id);
        Assert.Contains("where it stood last", Encoding.UTF8.GetString(Files(ada).Read(PreferencesFile)));
    }

    [Fact]
    public void A_match_waits_for_its_player_while_another_opens_his_account_on_the_same_computer()
    {
        var ada = evening.JoinMatch("Ada");
        string own = ada.Id;

        ada = evening.Restart(ada);
        LogIn("Bo");
        ada.WaitForMenu();
        Assert.NotEqual(own, ada.Id);

        // A typed password does not outlast a restart, so this start uses the key on the disk
        // again and must lead straight into the waiting match.
        ada = evening.Restart(ada);
        ada.WaitForScene("scene_battle");
        Assert.Equal(own, ada.Id);

        void LogIn(string password)
        {
            ada.Press("OtherAccount");
            ada.Type("CustomId", password);
            ada.Press("LogIn");
        }
    }

    private static MemoryFiles Files(Player player) => (MemoryFiles)player.World.Files;
}
