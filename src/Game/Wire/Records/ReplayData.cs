using System.Text.Json;
using System.Text.Json.Serialization;
using MessagePack;

namespace Quellmark.Game.Wire;

/// <summary>All that has happened on one player's board in one match. A replay file holds its bytes and nothing else.</summary>
[MessagePackObject]
public sealed class ReplayData : IRecord
{
    [Key(0)] public int MatchId;
    [Key(1)] public string? BottomPlayerId;
    [Key(2)] public List<ReplayActionData>? DataQueue;

    /// <summary>The same as a text, with the actions' records in Base64.</summary>
    /// <exception cref="WireException">It is none.</exception>
    public static ReplayData FromJson(string text)
    {
        try
        {
            return JsonSerializer.Deserialize(text, ReplayJson.Default.ReplayData) ?? throw new JsonException("It is empty.");
        }
        catch (JsonException failure)
        {
            throw new WireException($"This is no {nameof(ReplayData)}: {failure.Message}", failure);
        }
    }
}

/// <summary>One action of a replay, in a file or on the link.</summary>
[MessagePackObject]
public sealed class ReplayActionData : IRecord
{
    /// <summary>Seconds of game time since the action before.</summary>
    [Key(0)] public float TimeSpace;

    [Key(1)] public ReplayDataDefine Define;

    /// <summary>The record of that kind.</summary>
    [Key(2)] public byte[]? Data;
}

// One fixed type: no file can name a class to build.
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata, IncludeFields = true, PropertyNameCaseInsensitive = true)]
[JsonSerializable(typeof(ReplayData))]
internal sealed partial class ReplayJson : JsonSerializerContext;
