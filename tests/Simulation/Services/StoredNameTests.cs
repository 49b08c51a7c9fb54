/*
 * Checks that texts saved under certain field names can still be read and come out of the next
 * save with the same names and values. The test puts a saved account into the store, has the
 * services load and save it, and compares the result with the text it began with. The texts nested
 * in the account and the client's battle ticket are read and written in the same manner. Every
 * comparison goes through AssertSame, which has Values flatten both sides into lines of path and
 * value and reports what is on one side only.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Simulations.Services;

/// <summary>
/// Accounts, and some texts of the client, are stored as JSON under the names of C# fields. After a rename the old values are not found,
/// and the next save drops them. So these texts stand here as they lie on players' machines. Whoever adds a field gives it a value here;
/// whoever has to rename one lets the old name be read, too.
/// </summary>
public sealed class StoredNameTests
{
    /// <summary>
    /// This is compared value by value, so spacing and the order of members are free, but the
    /// position of an item in a list counts. Inbox and Tutorial_Step are JSON inside a string, and
    /// for the account as a whole each is just one value.
    /// </summary>
    private const string Account = """
        {
          "Id": "ADA", "Name": "Ada", "Created": "2025-12-30T08:00:00Z", "LastLogin": "2026-01-01T08:00:00Z",
          "RenewedAt": "2026-01-01T08:59:00Z",
          "Seasons": { "0": { "Rank": 9, "Points": 1500 } },
          "Statistics": { "level": 7, "rankPoint": 1620 },
          "Gifts": [{ "InstanceId": "gift_welcome.1", "ItemId": "gift_welcome", "Ends": "2026-02-01T00:00:00Z" }],
          "Emotes": [0, 5],
          "Common": {
            "tcf": "01/02/2026 00:00:00", "tfc": "01/01/2026 12:00:00", "twc": "01/02/2026 00:00:00",
            "country": "VN", "continent": "AS", "subscribe": 3,
            "rankRewarded": [{ "id": 1, "r": 2 }],
            "clanMemberInfo": { "clanId": "c", "cn": "Tea & Co", "mt": 1, "jt": "01/01/2026 00:00:00" },
            "dailyDeal": {
              "dt": "01/01/2026 00:00:00",
              "list": [{ "id": 100, "cid": 1, "ib": 1, "rid": "king_2" }],
              "emotes": [{ "id": 101, "cid": 2, "ib": 1, "rid": "emote_2" }]
            },
            "specialOffer": [{ "id": "offer", "t": "01/02/2026 00:00:00", "r": 1 }],
            "tierPack": [{ "tier": 2, "t": "01/02/2026 00:00:00", "nt": "01/03/2026 00:00:00", "b": 1 }],
            "levelPack": [{ "id": 3, "t": "01/02/2026 00:00:00", "b": 1 }],
            "kingUsed": [{ "id": 1, "c": 9 }],
            "chessUsed": [{ "id": 12, "c": 4 }]
          },
          "OnlineReward": {
            "rewards": [{ "idx": 1, "rId": "CH_GOLDEN", "ge": 1, "cr": 2, "bExp": 3, "bCrown": 4, "t": "01/01/2026 09:00:00", "ic": 1, "gold": 50 }],
            "nextTimeRefreshList": "01/02/2026 00:00:00",
            "adsRewards": [{ "idx": 2, "rId": "", "ge": 5, "cr": 0, "bExp": 0, "bCrown": 0, "t": "01/01/2026 00:00:00", "ic": 1, "gold": 0 }]
          },
          "KingStars": { "stars": { "king_1": 3 } },
          "Tournament": {
            "daily": { "curId": 2, "registerAt": "2026-01-01T08:30:00Z", "joinCount": 2, "winCount": 4, "point": 60, "isLosed": true }
          },
          "Ban": { "Reason": "cheek", "Until": "2026-01-03T00:00:00Z" },
          "UserData": {
            "Inbox": "{\"incrementId\":2,\"listInboxes\":[{\"id\":2,\"s\":1,\"t\":3,\"mt\":\"a\",\"mc\":\"b\",\"dt\":\"c\",\"ex\":\"d\"}]}",
            "Tutorial_Step": "{\"Tutorials\":[{\"id\":\"main\",\"st\":7,\"skp\":true}]}"
          },
          "Holdings": { "GO": 250, "GE": 60, "king_1": 4 }
        }
        """;

    /// <summary>In the client's preferences, under "LastBattleConnInfo".</summary>
    private const string Ticket = """
        {
          "host": "127.0.0.1", "port": 8001, "secretKey": "", "sessionId": 12, "userPFIDs": ["ADA"], "usernames": ["Ada"], "userKings": [1],
          "userLevels": [7], "userRanks": [9], "userArenas": [1], "userAvatars": [1], "userAvatarFrames": [1],
          "userSRRPieces": { "0": { "57": 100 } }, "easyMode": true, "vips": [true], "equippedKingStar": [3]
        }
        """;

    [Fact]
    public void What_was_stored_is_found_again_and_survives_the_next_save()
    {
        using var counter = new Counter();
        var (services, store) = (counter.Services, counter.Services.Running.Store);
        // Inserted by plain SQL, so that the text reaches the store as it stands here and not as
        // today's code would write it.
        store.Run("INSERT INTO accounts VALUES ('ADA', 'ADA', 1, 1620, ?1)", Account);

        // A change that does nothing still loads the account and saves it again. Without this step
        // the query below would return the inserted text untouched and prove nothing.
        services.Change("ADA", _ => { });
        AssertSame("Account", Account, store.Text("SELECT record FROM accounts WHERE id = 'ADA'"));

        var account = services.Account("ADA");
        // These options leave out no member, even one that is null or has its default. A field
        // added without a value in the text above therefore shows up as unknown.
        AssertSame("Account", Account, JsonSerializer.Serialize(account, new JsonSerializerOptions { IncludeFields = true }));

        using var _ = services.World.Enter();
        // Here the nested text is parsed into its class and written again. A renamed field inside
        // it would escape the comparisons above, which see an unchanged string.
        AssertSame(USER_INBOX, account.UserData[USER_INBOX], AccountJson.Write(AccountJson.Read<PFInbox>(account.UserData[USER_INBOX])!));
        AssertSame(USER_TUTORIAL_STEP, account.UserData[USER_TUTORIAL_STEP],
            AccountJson.Write(AccountJson.Read<TutorialData>(account.UserData[USER_TUTORIAL_STEP])!));
        AssertSame("Ticket", Ticket, MatchLogJson.Write(MatchLogJson.Read<BattleServerConnectionInfoPacket>(Ticket)));
    }

    /// <summary>
    /// Takes the stored text, the text written from it, and a name that begins each path in the
    /// report. A renamed field appears twice, as lost under the old name and unknown under the new,
    /// and so does a value that has changed. If nothing was written, parsing throws and the test
    /// fails.
    /// </summary>
    private static void AssertSame(string what, string stored, string? written)
    {
        // Empty objects, empty lists and nulls are values of their own here, so losing one is
        // noticed as well. Numbers are compared as they are written: 1 and 1.0 would differ.
        List<string> before = [.. Values(JsonNode.Parse(stored), what)], after = [.. Values(JsonNode.Parse(written!), what)];

        string[] differences =
            [.. before.Except(after).Select(value => $"lost: {value}"), .. after.Except(before).Select(value => $"unknown here: {value}")];

        Assert.True(differences.Length == 0, string.Join('\n',
        [
            "A stored field has another name, or is new. One with a new name keeps its old one in the store, by [JsonPropertyName(\"…\")]:",
            "never rename it in this text. A new one gets a value in it.",
            .. differences,
        ]));
    }

    /// <summary>Each value behind its path, such as "Account.KingStars.stars.king_1 = 3".</summary>
    private static IEnumerable<string> Values(JsonNode? node, string path) => node switch
    {
        JsonObject { Count: > 0 } members => members.SelectMany(member => Values(member.Value, $"{path}.{member.Key}")),
        JsonArray { Count: > 0 } items => items.SelectMany((item, index) => Values(item, $"{path}[{index}]")),
        _ => [$"{path} = {node?.ToJsonString() ?? "null"}"],
    };
}
