/*
 * Splits a script into raw JSON entries once, in the constructor, and turns an entry into a
 * Tutorial only when it is read. Each read builds new objects, which matters because playing a
 * tutorial empties its lists. Failures go to complain instead of to the caller, who gets null or a
 * shorter list.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>The text of a script: one JSON array of tutorials, in which comments may stand.</summary>
public sealed partial class TutorialScript
{
    /// <summary>
    /// Same options as the default format, except that an unknown member throws, which Read reports
    /// as an unreadable tutorial.
    /// </summary>
    private static readonly Format strict =
        new(new JsonSerializerOptions(Format.Default.Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow });

    private readonly Format format;
    private readonly Action<string> complain;
    private readonly List<(string? Id, JsonElement Text)> entries = [];

    /// <param name="complain">Hears what is wrong. A tutorial that cannot be read costs only itself.</param>
    /// <param name="isStrict">Members that nobody knows are wrong too.</param>
    public TutorialScript(string? text, Action<string> complain, bool isStrict = false)
    {
        (this.complain, format) = (complain, isStrict ? strict : Format.Default);

        if (text is null)
            complain("Cannot load tutorial from text asset, your asset is null");
        else if (string.IsNullOrWhiteSpace(text))
            complain("Cannot load tutorial from text asset, your json is empty");
        else
            Split(text);
    }

    /// <summary>
    /// Unreadable entries come back as null, and OfType drops them.
    /// </summary>
    public List<Tutorial> ReadAll() => [.. entries.Select(Read).OfType<Tutorial>()];

    /// <summary>A copy of the first tutorial with this id that has never been played.</summary>
    public Tutorial? Read(string id) => entries.Where(entry => entry.Id == id).Select(Read).FirstOrDefault();

    private void Split(string text)
    {
        try
        {
            // A script that is just the word null gives no entries. An element that is no object
            // makes TryGetProperty throw, which ends the loop; entries before it are kept.
            foreach (var entry in JsonSerializer.Deserialize(text, format.JsonElementArray) ?? [])
                entries.Add((entry.TryGetProperty(nameof(Tutorial.TutorialId), out var id) ? id.GetString() : null, entry));
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException)
        {
            complain($"This is no list of tutorials: {failure.Message}");
        }
    }

    private Tutorial? Read((string? Id, JsonElement Text) entry)
    {
        try
        {
            // Cannot be null, as Split lets only JSON objects through.
            var tutorial = entry.Text.Deserialize(format.Tutorial)!;

            // A step checks whether it is over only after a required task has moved on, so one
            // with nothing but optional tasks would never end. The exception is caught just below
            // and costs this tutorial alone.
            return tutorial.Steps.Exists(step => step is not { Tasks.Count: > 0 } || step.Tasks.Union(step.TasksOptional).Contains(null))
                ? throw new JsonException("Every step needs a task.")
                : tutorial;
        }
        catch (Exception failure) when (failure is JsonException or NotSupportedException)
        {
            complain($"The tutorial {entry.Id} cannot be read: {failure.Message}");
            return null;
        }
    }

    [JsonSourceGenerationOptions(
        GenerationMode = JsonSourceGenerationMode.Metadata, IncludeFields = true, PropertyNameCaseInsensitive = true,
        ReadCommentHandling = JsonCommentHandling.Skip, AllowOutOfOrderMetadataProperties = true, RespectNullableAnnotations = true)]
    [JsonSerializable(typeof(JsonElement[]))]
    [JsonSerializable(typeof(Tutorial))]
    private sealed partial class Format : JsonSerializerContext;
}
