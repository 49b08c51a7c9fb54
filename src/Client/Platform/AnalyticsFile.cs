using System.Text.Json.Nodes;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Hosting;

namespace Quellmark.Client.Platform;

/// <summary>Analytics that never leave the machine: a line for each event, in a file of the player's data folder for each run.</summary>
public sealed class AnalyticsFile(string dataFolder) : Analytics, IDisposable
{
    private const int RunsKept = 10;

    private readonly LogFile file = new(Path.Combine(dataFolder, "analytics"), "events", RunsKept);

    public override void Start(Action<bool> started) => started(true);

    public override void SetUserId(string id) => LogEvent("user", [("id", id)]);

    public override void SetUserProperty(string name, string value) => LogEvent("user", [(name, value)]);

    public override void LogEvent(string name, IReadOnlyList<(string Key, object Value)> parameters)
    {
        var values = new JsonObject();

        foreach (var (key, value) in parameters)
            values[key] = value is int number ? number : $"{value}";

        file.Write(LogLevel.Information, $"{name} {values.ToJsonString()}");
    }

    public void Dispose() => file.Dispose();
}
