/*
 * Sends requests to the web port's services as Ada, an enrolled client, and checks which are
 * answered, which are refused, and with what code. Every test gets its own Counter with Ada in it.
 * Most requests go through counter.Call; where the raw form, the sender's address or the bare
 * reply matters, a WebCall is handed straight to Web.Answer. Dispose demands that the simulation
 * has logged no error, so a test that provokes one has to take its lines out of the list before it
 * ends.
 */
using System.Net;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Web;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Simulations.Services;

/// <summary>Nobody gets in at the web port where he does not belong.</summary>
public sealed class TrustTests : IDisposable
{
    private readonly Counter counter = new();
    private readonly BareClient ada;

    public TrustTests() => ada = counter.Enrol("Ada");

    public void Dispose()
    {
        Assert.Empty(counter.Simulation.Errors);
        counter.Dispose();
    }

    [Fact]
    public void A_ticket_counts_until_its_player_has_come_with_the_next_one_or_until_it_is_old()
    {
        // Null means that the call went through; the ticket is passed explicitly, so the one in
        // Ada's link plays no part.
        ErrorCode? With(string ticket) => counter.Call(ada, BackEndCalls.GetUserInventory, Nothing.Value, ticket).Error?.Code;

        string first = ada.Link.SessionTicket;
        string stored = counter.Services.Running.Store.Text("SELECT hash FROM tickets")!;

        Assert.Null(With(first));
        // The store holds a hash of the ticket, and that hash does not serve as a ticket, nor does
        // the ticket without its first character.
        Assert.All(["", ada.Id, stored, first[1..], "' OR ''='"], wrong => Assert.Equal(ErrorCode.NotAuthenticated, With(wrong)));

        // A second login hands out a new ticket but leaves the old one valid, in case the answer
        // never reaches the player. Only HasCome(second) retires the first.
        string second = counter.Call(ada, BackEndCalls.Login, new(new(IdentityKind.CustomId, "Ada"), false)).Answer!.SessionTicket;
        Assert.Equal((null, null), (With(first), With(second)));
        counter.Services.Running.Logins.HasCome(second);
        Assert.Equal((ErrorCode.NotAuthenticated, null), (With(first), With(second)));

        // Her program is ended before the jump, so it takes no part in the 31 days, and age alone
        // has to end the second ticket.
        counter.Simulation.Kill(ada.World);
        counter.SkipTo(counter.Now.AddDays(31));
        Assert.Null(counter.Services.Running.Logins.HolderOf(second));
    }

    [Fact]
    public void A_client_writes_only_what_is_his_to_write()
    {
        ErrorCode? Write(string key, string value) => counter.Call(ada, BackEndCalls.UpdateUserData, new(key, value)).Error?.Code;
        ErrorCode? Name(string name) => counter.Call(ada, BackEndCalls.UpdateDisplayName, new(name)).Error?.Code;

        Assert.Null(Write(USER_INBOX, "{}"));
        Assert.Equal(ErrorCode.InvalidParams, Write(USER_COMMON, "{}"));
        // The same key took "{}" above, so it is the 20,000 characters that are refused here.
        Assert.Equal(ErrorCode.InvalidParams, Write(USER_INBOX, new string('x', 20_000)));

        counter.Services.Running.Enrol("Bob");
        // Names that differ only in case count as the same: Bob is taken, so BOB is too.
        Assert.Equal(ErrorCode.NameNotAvailable, Name("BOB"));
        // Punctuation, an invisible character that reverses the direction of text, and sheer
        // length.
        Assert.All(["x'); DROP TABLE", "A\u202Eda", new string('a', 10_000)], name => Assert.Equal(ErrorCode.InvalidParams, Name(name)));

        // Or every name after the first would be free too.
        counter.Services.Change(ada.Id, account => account[STAT_COUNT_CHANGE_NAME] = 1);
        // The account now counts one change of name, and this call, which brings no payment, is
        // refused.
        Assert.Equal(ErrorCode.InvalidParams, Name("Cheap"));
        Assert.Equal("Ada", counter.Services.Account(ada.Id).Name);
    }

    [Fact]
    public void Nobody_proves_stores_or_asks_without_measure()
    {
        // CreateAccount is set, so an unknown identity alone would be no reason to refuse.
        ErrorCode? LogIn(IdentityKind kind, string secret) =>
            counter.Call(ada, BackEndCalls.Login, new(new(kind, secret), CreateAccount: true)).Error?.Code;

        // A kind outside the enum, an empty secret, and one of 2049 characters.
        Assert.All(
            [LogIn((IdentityKind)99, "x"), LogIn(IdentityKind.CustomId, ""), LogIn(IdentityKind.CustomId, new string('x', 2049))],
            code => Assert.Equal(ErrorCode.InvalidParams, code));
        Assert.Equal(ErrorCode.InvalidParams,
            counter.Call(ada, BackEndCalls.WritePlayerEvent, new(new string('x', 5000), new())).Error!.Code);

        // With the one that she has come with.
        Assert.Equal(31, Enumerable.Range(0, 40).Count(i =>
            counter.Call(ada, BackEndCalls.Link, new(new(IdentityKind.SocialNetwork, $"{i}"), ForceLink: false)).Error is null));

        var form = BackEndCalls.GetTime.WriteRequest(Nothing.Value, ada.Link.SessionTicket);
        var call = new WebCall("POST", "/account/GetTime", form, IPAddress.Loopback, "here");
        // One and the same call is answered 200 times. The lower bound of 1 shows that the form
        // itself is good, so the refusals come from the number of calls.
        Assert.InRange(Enumerable.Range(0, 200).Count(_ => counter.Services.Running.Web.Answer(call).Status == HttpStatusCode.OK), 1, 100);
    }

    [Fact]
    public void Only_who_knows_half_a_fingerprint_learns_the_rest_and_only_so_many_at_once()
    {
        string hash = counter.Services.Running.Store.Text("SELECT hash FROM identities")!;
        List<string> Ask(params List<string> halves) => counter.Call(ada, BackEndCalls.Recognise, new(halves)).Answer!.Halves;

        // The first 32 characters of a stored hash are answered with the rest of it.
        Assert.Equal([hash[32..]], Ask(hash[..32]));
        // Only a half of exactly 32 characters is looked up; 0, 1, 31 and 33 bring nothing, though
        // all but the empty one share characters with a real hash.
        Assert.Empty(Ask("", hash[..1], hash[..31], hash[..33]));
        // Here 32 unknown halves come before the real one, 33 in all. The real one would be
        // answered on its own, so the empty answer shows the limit for one call.
        Assert.Empty(Ask([.. Enumerable.Repeat(new string('0', 32), 32), hash[..32]]));
    }

    [Fact]
    public void A_call_that_fails_costs_itself()
    {
        // Without its table the event cannot be stored, while GetTime, which does not need it, has
        // to go on working.
        counter.Services.Running.Store.Run("ALTER TABLE events RENAME TO lost");

        Assert.NotNull(counter.Call(ada, BackEndCalls.WritePlayerEvent, new("a report", new())).Error);
        Assert.Null(counter.Call(ada, BackEndCalls.GetTime, Nothing.Value).Error);
        // RemoveAll returns how many lines it took out. That proves that the failure was logged,
        // and clears the list for the check in Dispose.
        Assert.NotEqual(0, counter.Simulation.Errors.RemoveAll(line => line.Contains("no such table")));
    }

    [Fact]
    public void A_guest_cannot_push_out_what_others_have_reported_of_him()
    {
        var store = counter.Services.Running.Store;
        var guest = counter.Enrol("Guest");
        void Write(BareClient who, string what) => counter.Call(who, BackEndCalls.WritePlayerEvent, new(what, new()));
        Write(ada, "a report");

        for (int i = 0; i < 120; i++)
            Write(guest, $"noise {i}");

        // Of the guest's 120 events 100 are left, the newest among them, and Ada's older report is
        // still there. So the limit counts per player, and the oldest of his own give way.
        Assert.Equal((1, 100, 1), (
            store.Number("SELECT count(*) FROM events WHERE name = 'a report'"),
            store.Number("SELECT count(*) FROM events WHERE player = ?1", guest.Id),
            store.Number("SELECT count(*) FROM events WHERE name = 'noise 119'")));
    }

    [Fact]
    public void A_banned_player_reads_why_and_gets_no_further()
    {
        counter.Services.Ban(ada.Id);
        // She still holds the ticket from before the ban, and it no longer helps her.
        Assert.Equal(ErrorCode.AccountBanned, counter.Call(ada, BackEndCalls.UpdateUserData, new(USER_INBOX, "")).Error!.Code);

        string? reason = null;
        // The listener has to be in place before the login, whose answer brings the message.
        ada.World.Bus.ListenNow(MessageType.OnUserBanned, ban => reason = ban.reason);
        ada.LogIn();
        counter.Simulation.Run(1);
        Assert.StartsWith("Moved a piece", reason);

        // A client of his own making would try the game server all the same.
        ada.Do(() => ada.Link.ConnectServerAPI(fromLogin: true));
        counter.Simulation.Run(1);
        Assert.False(ada.IsConnected);
        // The refused connection is logged as an error, so it is checked and removed here, ahead
        // of Dispose.
        Assert.NotEqual(0, counter.Simulation.Errors.RemoveAll(line => line.Contains(nameof(DisconnectReason.Rejected))));
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData("""{"Identity":null,"CreateAccount":true,"Keys":null,"Name":null,"Key":null,"Body":7}""")]
    [InlineData("""{"Identity":{"Kind":99,"Secret":""},"CreateAccount":true,"ForceLink":true,"Keys":[null],"Name":"\ud800"}""")]
    [InlineData("""{"EventName":"a report","Body":{"Comment":"\ud83d"}}""")]
    public void No_body_breaks_a_call_or_makes_an_account(string body)
    {
        // The ticket is valid, so whatever is refused is refused because of the body.
        var form = new Dictionary<string, string> { [BackEndWire.TicketField] = ada.Link.SessionTicket, [BackEndWire.BodyField] = body };

        // The calls are found by reflection and each field's name is the path, so a call added to
        // BackEndCalls is tried without a change here.
        foreach (var call in typeof(BackEndCalls).GetFields())
        {
            var reply = counter.Services.Running.Web.Answer(new WebCall("POST", $"/account/{call.Name}", form, IPAddress.Loopback, "here"));
            Assert.Contains(reply.Status, new[] { HttpStatusCode.OK, HttpStatusCode.BadRequest });
        }

        // The one account is Ada's, although some of the bodies ask for a new one.
        Assert.Equal(1, counter.Services.Running.Store.Number("SELECT count(*) FROM accounts"));
    }

    [Fact]
    public void A_stranger_gets_an_address_that_he_can_reach_and_only_so_many_accounts()
    {
        // Logs in as a new device from the given address and returns the reply's body as text,
        // empty where the reply has none.
        string LogIn(int device, string from)
        {
            var form = BackEndCalls.Login.WriteRequest(new(new(IdentityKind.CustomId, $"{device}"), CreateAccount: true), "");
            var call = new WebCall("POST", "/account/Login", form, IPAddress.Parse(from), "attic.example");
            return System.Text.Encoding.UTF8.GetString(counter.Services.Running.Web.Answer(call).Body);
        }

        var answers = Enumerable.Range(0, 300).Select(device => LogIn(device, "192.0.2.7")).ToList();

        // The host that the request named comes back in the answer, so the client is sent to an
        // address that it has already reached.
        Assert.Contains("attic.example", answers[0]);
        // Of 300 logins from one address 16 get an account and 100 get an empty reply. The other
        // 184 are answered with text but no ticket, so two limits are at work: one on accounts and
        // one on calls.
        Assert.Equal(16, answers.Count(answer => answer.Contains("SessionTicket")));
        Assert.Equal(100, answers.Count(answer => answer.Length == 0));

        // On this machine many may play, and whoever runs its programs needs no limit.
        Assert.All(Enumerable.Range(300, 250), device => Assert.Contains("SessionTicket", LogIn(device, "127.0.0.1")));
    }
}
