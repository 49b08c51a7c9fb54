using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Quellmark.Engine;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>
/// The records that the back end keeps as texts. Keys are the names of the fields, read in any letter case; unknown keys are
/// ignored, and every field is written, an absent one as null.
/// </summary>
public static partial class AccountJson
{
    // No page ever shows these texts, so nothing is escaped for the sake of one.
    private static readonly StoredTexts format =
        new(new JsonSerializerOptions(StoredTexts.Default.Options) { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });

    public static string Write<T>(T record) where T : class => JsonSerializer.Serialize(record, Shape<T>());

    /// <summary>Null for no text. A text that is no such record gives null too, and is logged: it must not cost the others.</summary>
    public static T? Read<T>(string? text) where T : class
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : JsonSerializer.Deserialize(text, Shape<T>());
        }
        catch (JsonException failure)
        {
            World.Current.Log.Error($"This is no {typeof(T).Name}: {failure.Message}");
            return null;
        }
    }

    private static JsonTypeInfo<T> Shape<T>() => (JsonTypeInfo<T>?)format.GetTypeInfo(typeof(T))
        ?? throw new InvalidOperationException($"{typeof(T).Name} is not in the list of {nameof(AccountJson)}.");

    [JsonSourceGenerationOptions(
        GenerationMode = JsonSourceGenerationMode.Metadata, IncludeFields = true, PropertyNameCaseInsensitive = true)]
    [JsonSerializable(typeof(ClanChatInfo))]
    [JsonSerializable(typeof(Dictionary<string, string>))]
    [JsonSerializable(typeof(List<string>))]
    [JsonSerializable(typeof(List<PFGlobalTradeOffer>))]
    [JsonSerializable(typeof(List<PFServerAPI>))]
    [JsonSerializable(typeof(OfferProduct))]
    [JsonSerializable(typeof(PFDailyTournamentModel))]
    [JsonSerializable(typeof(PFGameEventGlobal))]
    [JsonSerializable(typeof(PFGameStatus))]
    [JsonSerializable(typeof(PFGiftBoxReward))]
    [JsonSerializable(typeof(PFGroupObjectInfo))]
    [JsonSerializable(typeof(PFInbox))]
    [JsonSerializable(typeof(PFItemEquipped))]
    [JsonSerializable(typeof(PFKingStarModel))]
    [JsonSerializable(typeof(PFLogChatInfo))]
    [JsonSerializable(typeof(PFMemberInfoDetail))]
    [JsonSerializable(typeof(PFTournamentModel))]
    [JsonSerializable(typeof(PFUserBannedInfo))]
    [JsonSerializable(typeof(PFUserOnlineReward))]
    [JsonSerializable(typeof(SeasonRankingInfo))]
    [JsonSerializable(typeof(TutorialData))]
    [JsonSerializable(typeof(UserCommonData))]
    [JsonSerializable(typeof(UserProfilePacket))]
    [JsonSerializable(typeof(VerSeason))]
    [JsonSerializable(typeof(VNUClanMessage))]
    [JsonSerializable(typeof(VNUPrivateMessage))]
    private sealed partial class StoredTexts : JsonSerializerContext;
}
