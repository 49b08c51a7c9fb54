/*
 * Turns the match log's values into JSON and back with metadata generated at build time. Write and
 * Read both get it from FormatOf, which looks up the static type T in the context below. A text
 * that is just the JSON null makes Read throw, so callers never get null.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>The JSON in the match log's forms and answers, for both of its ends.</summary>
public static partial class MatchLogJson
{
    public static string Write<T>(T value) => JsonSerializer.Serialize(value, FormatOf<T>());

    /// <exception cref="JsonException">The text is no <typeparamref name="T"/>.</exception>
    public static T Read<T>(string text) =>
        JsonSerializer.Deserialize(text, FormatOf<T>()) ?? throw new JsonException($"There is nothing where a {typeof(T).Name} should be.");

    /// <summary>
    /// Only types that the context lists, or reaches through a listed one, have metadata. For
    /// another the lookup gives null and the serializer throws ArgumentNullException, not
    /// JsonException, so a new type needs its own attribute below.
    /// </summary>
    private static JsonTypeInfo<T> FormatOf<T>() => (JsonTypeInfo<T>)MatchLogFormat.Default.GetTypeInfo(typeof(T))!;

    [JsonSourceGenerationOptions(
        GenerationMode = JsonSourceGenerationMode.Metadata, IncludeFields = true, PropertyNameCaseInsensitive = true)]
    [JsonSerializable(typeof(BattleLogBoardModel))]
    [JsonSerializable(typeof(BattleServerConnectionInfoPacket))]
    [JsonSerializable(typeof(FetchBattleLogsResponse))]
    [JsonSerializable(typeof(FetchMatch2ESResponse))]
    [JsonSerializable(typeof(HttpResponseBase))]
    [JsonSerializable(typeof(MakeMatchInfo2ESResponse))]
    [JsonSerializable(typeof(MatchInfoPacket))]
    [JsonSerializable(typeof(UpdateMatchReward2ESResonse))]
    [JsonSerializable(typeof(UpdateMatchStatusEnd2ESResponse))]
    [JsonSerializable(typeof(int[][]))]
    private sealed partial class MatchLogFormat : JsonSerializerContext;
}
