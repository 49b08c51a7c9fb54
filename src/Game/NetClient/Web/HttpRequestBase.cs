using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Game.NetClient;

/// <summary>The fields of a posted form, in the order in which they were added.</summary>
public sealed class WebForm : OrderedDictionary<string, string>
{
    public void Add(string field, int number) => Add(field, number.ToString(CultureInfo.InvariantCulture));
}

/// <summary>A form for a web service. Its <see cref="path"/> is the last segment of the address.</summary>
public abstract class HttpRequestBase(string path = "")
{
    public const int appId = 20;

    public string path { get; } = path;

    protected string cmd { get; init; } = "";

    protected string secKey { get; init; } = World.Current.Get<Deployment>().FormSecret;

    public virtual WebForm GetData() => new() { { "cmd", cmd }, { "app_id", appId }, { "secret_key", secKey } };
}

/// <summary>What every answer of a web service has. Answers are JSON objects whose members have the names of the fields.</summary>
public class HttpResponseBase
{
    /// <summary>Nobody answered in time, or not with a success.</summary>
    public const int NoAnswer = -1;

    public const int Unreadable = 1;

    /// <summary>0 for a success, else one of the two above or the service's own refusal.</summary>
    public int error;
}
