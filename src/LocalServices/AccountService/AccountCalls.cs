using System.Net;
using System.Text.Json.Nodes;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Web;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.AccountService;

/// <summary>The account service: logins, and what a client may read and write of its account with the ticket that it got.</summary>
public sealed class AccountCalls
{
    private const int LongestSecret = 2048;
    private const int MostIdentities = 32;
    private const int LongestUserData = 16 * 1024;
    private const int LongestEvent = 4 * 1024;
    private const int EventsOfAPlayer = 100;
    private const int MinutesOfRepeat = 5;

    private readonly Services services;
    private readonly Dictionary<string, Func<WebCall, WebAnswer>> calls = [];
    private readonly RateLimit<string> rate;
    private readonly RateLimit<IPAddress> newAccounts;

    private AccountCalls(Services services)
    {
        this.services = services;
        rate = new RateLimit<string>(services.World.Clock, perSecond: 10, burst: 100);
        newAccounts = new RateLimit<IPAddress>(services.World.Clock, perSecond: 1 / 60.0, burst: 16);

        AnswerAnybody(BackEndCalls.Login, Login);
        AnswerAnybody(BackEndCalls.Recognise, (asked, _) =>
            new HashHalves(services.Logins.Complete(nameof(IdentityKind.CustomId), asked.Halves.Take(HashHalves.Most))));
        Answer(BackEndCalls.Link, (account, link, _) => Link(account, link));
        Answer(BackEndCalls.GetTime, (_, _, _) => new ServerTime(services.Now));
        Answer(BackEndCalls.GetTitleData, (_, _, call) => TitleData.For(services, call));
        Answer(BackEndCalls.GetTitleNews, (account, _, call) => NewsPages.List(services, account, call));
        Answer(BackEndCalls.GetCatalogItems, (_, _, _) => TitleData.CatalogItems());
        Answer(BackEndCalls.GetPlayerProfile, (_, asked, _) => Profile(asked.PlayerId));
        Answer(BackEndCalls.GetAccountInfo, (_, asked, _) => new PlayerRequest(Accounts.FindIdByName(asked.Name) ?? throw NoSuchPlayer()));
        Answer(BackEndCalls.GetPlayerStatistics, (account, asked, _) => AccountViews.Statistics(account, asked.Keys));
        Answer(BackEndCalls.GetUserReadOnlyData, (account, asked, _) => AccountViews.ReadOnlyData(account, asked.Keys));
        Answer(BackEndCalls.GetUserInventory, (account, _, _) => AccountViews.Inventory(account));
        Answer(BackEndCalls.GetPlayerCombinedInfo, (account, _, _) => AccountViews.Whole(account, []) with { AccountInfo = null });
        Answer(BackEndCalls.UpdateDisplayName, (account, name, _) => GiveFirstName(account, name));
        Answer(BackEndCalls.UpdateUserData, (account, data, _) => KeepUserData(account, data));
        Answer(BackEndCalls.WritePlayerEvent, (account, happened, _) => KeepEvent(account, happened));
        Answer(BackEndCalls.RegisterPushToken, (_, _, _) => Nothing.Value);

        // Everybody lives in one country, so its board is the whole one.
        Answer(BackEndCalls.GetLeaderboardAroundPlayer, (account, _, _) =>
            new LeaderboardPlace(account.Id, Accounts.PositionOf(account), account[STAT_RANK_POINT]));
    }

    private AccountBook Accounts => services.Accounts;

    public static void Open(Services services) => services.Web.Post(WebPaths.Account + "/*", new AccountCalls(services).Serve);

    private static Refusal NoSuchPlayer() => new(ErrorCode.AccountNotFound, "There is no such player.");

    private static Refusal TooOften() => new(ErrorCode.TooManyRequests, "This was asked too often.");

    private static void Require(bool holds, string otherwise)
    {
        if (!holds)
            throw new Refusal(ErrorCode.InvalidParams, otherwise);
    }

    /// <summary>Nobody here can ask a platform whose identity this is, so every kind is a secret like any other.</summary>
    private static (string Kind, string Secret) Checked(Identity identity)
    {
        Require(Enum.IsDefined(identity.Kind) && identity.Secret.Length is > 0 and <= LongestSecret, "This is no identity.");
        return (identity.Kind.ToString(), identity.Secret);
    }

    private static Nothing KeepUserData(Account account, UserDataRequest data)
    {
        Require(data.Key is USER_TUTORIAL_STEP or USER_INBOX, "A client cannot write under this key.");
        Require(data.Value.Length <= LongestUserData, "The text is too long.");
        account.UserData[data.Key] = data.Value;
        return Nothing.Value;
    }

    /// <summary>The library reads the texts in it only now, and finds only now that one ends in half a letter.</summary>
    private static string TextOf(JsonObject body)
    {
        try
        {
            return body.ToJsonString();
        }
        catch (InvalidOperationException failure)
        {
            throw new Refusal(ErrorCode.InvalidParams, failure.Message);
        }
    }

    private WebReply Serve(WebCall call)
    {
        if (!calls.TryGetValue(call.Name, out var answerer))
            return WebReply.Only(HttpStatusCode.NotFound);

        WebAnswer answer;

        try
        {
            answer = answerer(call);
        }
        catch (Refusal refusal)
        {
            answer = BackEndWire.Refusal(refusal.Code, refusal.Message);
        }

        return new WebReply((HttpStatusCode)answer.Status, answer.Body, "application/json");
    }

    private void AnswerAnybody<TRequest, TAnswer>(BackEndCall<TRequest, TAnswer> kind, Func<TRequest, WebCall, TAnswer> answer)
        where TRequest : class where TAnswer : class => calls[kind.Name] = call =>
    {
        var request = kind.ReadRequest(call[BackEndWire.BodyField]);
        Require(request is not null, "The body cannot be read.");
        return kind.WriteAnswer(answer(request!, call));
    };

    private void Answer<TRequest, TAnswer>(BackEndCall<TRequest, TAnswer> kind, Func<Account, TRequest, WebCall, TAnswer> answer)
        where TRequest : class where TAnswer : class => AnswerAnybody(kind, (request, call) =>
    {
        if (services.Logins.HolderOf(call[BackEndWire.TicketField]) is not { } playerId || Accounts.Find(playerId) is not { } account)
            throw new Refusal(ErrorCode.NotAuthenticated, "The ticket is wrong or old.");

        if (!rate.Allows(playerId))
            throw TooOften();

        // A client needs the time to see that its ban still lasts.
        if (account.IsBanned(services.Now) && kind.Name != BackEndCalls.GetTime.Name)
            throw new Refusal(ErrorCode.AccountBanned, "The account is banned.");

        return answer(account, request, call);
    });

    /// <summary>A banned player is let in as far as to read why, and until when.</summary>
    private LoginResult Login(LoginRequest login, WebCall call)
    {
        var (kind, secret) = Checked(login.Identity);
        string? playerId = services.Logins.FindPlayer(kind, secret);
        var account = playerId is null ? null : Accounts.Find(playerId);
        bool isNew = playerId is null;

        // A new account would take the place of the damaged one for good.
        if (!isNew && account is null)
            throw new Refusal(ErrorCode.INTERNAL_SERVER_ERROR, "The account is damaged.");

        if (account is null)
        {
            if (!login.CreateAccount)
                throw NoSuchPlayer();

            if (!call.IsFromThisMachine && !newAccounts.Allows(call.From))
                throw TooOften();

            account = Accounts.Create();
            account.LastLogin = services.Now;
            services.Logins.Link(kind, secret, account.Id);
        }

        account[STAT_COUNT_LOGIN]++;
        services.Lifetime.Touch();

        var linked = services.Logins.KindsOf(account.Id).Select(Enum.Parse<IdentityKind>).Distinct();
        var payload = AccountViews.Whole(account, [.. linked]) with { TitleData = TitleData.For(services, call) };

        // The payload tells of the login before this one.
        account.LastLogin = services.Now;
        return new LoginResult(account.Id, services.Logins.NewTicket(account.Id), isNew, payload);
    }

    private Nothing Link(Account account, LinkRequest link)
    {
        var (kind, secret) = Checked(link.Identity);

        if (services.Logins.FindPlayer(kind, secret) is { } holder && holder != account.Id && !link.ForceLink)
            throw new Refusal(ErrorCode.LinkedAccountAlreadyClaimed, "Another account has this identity.");

        Require(services.Logins.KindsOf(account.Id).Count < MostIdentities, "The account has too many identities.");
        services.Logins.Link(kind, secret, account.Id);
        return Nothing.Value;
    }

    private PlayerProfile Profile(string playerId)
    {
        if (QMConfigManager.Tables.configListBot.Records.FirstOrDefault(bot => bot.id == playerId) is { } known)
            return new PlayerProfile(known.id, known.displayName, [new(STAT_LEVEL, 1), new(STAT_RANK, 0)], []);

        return AccountViews.Profile(Accounts.Look(playerId) ?? throw NoSuchPlayer());
    }

    /// <summary>Once a player has chosen his name, only the game server changes it, and for a price.</summary>
    private DisplayName GiveFirstName(Account account, DisplayName wanted)
    {
        Require(account[STAT_COUNT_CHANGE_NAME] == 0 || account.Name.Length == 0, "The player has chosen his name already.");
        Require(Names.IsAllowed(wanted.Name, Names.LongestMadeUp), "This cannot be a name.");

        if (Accounts.FindIdByName(wanted.Name) is { } holder && holder != account.Id)
            throw new Refusal(ErrorCode.NameNotAvailable, "Another player has this name.");

        account.Name = wanted.Name;
        return wanted;
    }

    /// <summary>Reports of players are among these; whoever runs the services reads them in the table "events".</summary>
    private Nothing KeepEvent(Account account, PlayerEvent happened)
    {
        string body = TextOf(happened.Body);
        Require(happened.EventName.Length + body.Length <= LongestEvent, "The event is too long.");

        if (RepeatsReport(account, happened.EventName, body))
            return Nothing.Value;

        services.Store.Run("INSERT INTO events VALUES (NULL, ?1, ?2, ?3, ?4)", services.Now, account.Id, happened.EventName, body);

        // Each player has a share of his own, or a guest could push out what others have reported of him.
        services.Store.Run(
            """
            DELETE FROM events WHERE player = ?1 AND number <=
                (SELECT number FROM events WHERE player = ?1 ORDER BY number DESC LIMIT 1 OFFSET ?2)
            """,
            account.Id, EventsOfAPlayer);

        return Nothing.Value;
    }

    /// <summary>
    /// Whose answer was lost reports again: the same player for the same reason, and either in the same words or, without new ones,
    /// for the same line or board. What tells anything more is kept.
    /// </summary>
    private bool RepeatsReport(Account account, string reason, string body) => 0 < services.Store.Number(
        """
        SELECT count(*) FROM events
        WHERE player = ?1 AND name = ?2 AND time > ?4 AND body ->> 'PlayfabIdReportee' = ?3 ->> 'PlayfabIdReportee'
            AND iif(?3 ->> 'Comment' = '', body ->> 'ExtraData' = ?3 ->> 'ExtraData', body ->> 'Comment' = ?3 ->> 'Comment')
        """,
        account.Id, reason, body, services.Now.AddMinutes(-MinutesOfRepeat));

    /// <summary>Every call makes its checks before it changes anything, so a refusal has nothing to undo.</summary>
    private sealed class Refusal(ErrorCode code, string message) : Exception(message)
    {
        public ErrorCode Code => code;
    }
}
