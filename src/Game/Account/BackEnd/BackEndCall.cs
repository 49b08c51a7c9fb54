using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>
/// How client and account service talk. A call is a form that is posted to the service's address, a slash and the call's name: the field
/// "ticket" says who asks, the field "body" holds the question as JSON. The answer is JSON too: with status 200 the result, with any
/// other a <see cref="BackEndError"/>.
/// </summary>
public static partial class BackEndWire
{
    public const string TicketField = "ticket";
    public const string BodyField = "body";

    private const int Refused = 400;

    private static readonly JsonSerializerOptions format =
        new(CallBodies.Default.Options) { TypeInfoResolver = CallBodies.Default.WithAddedModifier(ForbidGaps) };

    public static WebAnswer Refusal(BackEndError error) => new(Refused, Write(error));

    public static WebAnswer Refusal(ErrorCode code, string message) => Refusal(new BackEndError(code, message));

    internal static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, Shape<T>());

    internal static T? Read<T>(string? text) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize(text ?? "", Shape<T>());
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static JsonTypeInfo<T> Shape<T>() => (JsonTypeInfo<T>)format.GetTypeInfo(typeof(T));

    /// <summary>The library's own strictness ends at the entries of a list or a map.</summary>
    private static void ForbidGaps(JsonTypeInfo shape)
    {
        if (shape.Kind is not (JsonTypeInfoKind.Enumerable or JsonTypeInfoKind.Dictionary))
            return;

        shape.OnDeserialized = read =>
        {
            if (((read as IDictionary)?.Values ?? (IEnumerable)read).Cast<object?>().Contains(null))
                throw new JsonException("An entry is missing.");
        };
    }

    // Strict, so that whoever holds a record need not ask whether its parts are there.
    [JsonSourceGenerationOptions(
        GenerationMode = JsonSourceGenerationMode.Metadata, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
    [JsonSerializable(typeof(BackEndError))]
    [JsonSerializable(typeof(CatalogRequest))]
    [JsonSerializable(typeof(DisplayName))]
    [JsonSerializable(typeof(HashHalves))]
    [JsonSerializable(typeof(KeysRequest))]
    [JsonSerializable(typeof(LeaderboardPlace))]
    [JsonSerializable(typeof(LeaderboardRequest))]
    [JsonSerializable(typeof(LinkRequest))]
    [JsonSerializable(typeof(List<CatalogItem>))]
    [JsonSerializable(typeof(List<TitleNewsItem>))]
    [JsonSerializable(typeof(LoginRequest))]
    [JsonSerializable(typeof(LoginResult))]
    [JsonSerializable(typeof(Nothing))]
    [JsonSerializable(typeof(PlayerEvent))]
    [JsonSerializable(typeof(PlayerRequest))]
    [JsonSerializable(typeof(PushRequest))]
    [JsonSerializable(typeof(ServerTime))]
    [JsonSerializable(typeof(UserDataRequest))]
    private sealed partial class CallBodies : JsonSerializerContext;
}

/// <summary>One call: its name, and how its question and its answer are written and read.</summary>
public sealed record BackEndCall<TRequest, TAnswer>(string Name) where TRequest : class where TAnswer : class
{
    public Dictionary<string, string> WriteRequest(TRequest request, string ticket) => new()
    {
        [BackEndWire.TicketField] = ticket,
        [BackEndWire.BodyField] = System.Text.Encoding.UTF8.GetString(BackEndWire.Write(request)),
    };

    /// <summary>Null when the body is no such question.</summary>
    public TRequest? ReadRequest(string? body) => BackEndWire.Read<TRequest>(body);

    public WebAnswer WriteAnswer(TAnswer answer) => new(200, BackEndWire.Write(answer));

    /// <summary>Exactly one of the two. Silence is an error like any other, and so is an answer from somebody else's server.</summary>
    public (TAnswer? Result, BackEndError? Error) ReadAnswer(WebAnswer answer)
    {
        if (answer.Status == 0)
            return (null, new BackEndError(ErrorCode.ServiceUnavailable, answer.Error));

        if (answer.IsSuccess && BackEndWire.Read<TAnswer>(answer.Text) is { } result)
            return (result, null);

        return (null, BackEndWire.Read<BackEndError>(answer.Text)
            ?? new BackEndError(ErrorCode.UnknownError, $"The answer to {Name}, with status {answer.Status}, cannot be read."));
    }
}
