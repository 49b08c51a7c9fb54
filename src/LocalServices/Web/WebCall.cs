using System.Net;
using System.Text;

namespace Quellmark.LocalServices.Web;

/// <summary>A web request as the services see it.</summary>
/// <param name="Host">The name under which the asker has reached this machine, and so one that can be handed out to him.</param>
public sealed record WebCall(string Method, string Path, IReadOnlyDictionary<string, string> Form, IPAddress From, string Host)
{
    /// <summary>What follows the path, with the question mark.</summary>
    public string Query { get; init; } = "";

    /// <summary>The command, the call or the file: what follows the path's last slash.</summary>
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    public bool IsFromThisMachine => IPAddress.IsLoopback(From);

    /// <summary>A field of the form; a missing one is empty.</summary>
    public string this[string field] => Form.GetValueOrDefault(field, "");
}

public sealed record WebReply(HttpStatusCode Status, byte[] Body, string ContentType)
{
    public static WebReply Json(string text) => new(HttpStatusCode.OK, Encoding.UTF8.GetBytes(text), "application/json");

    public static WebReply Text(string text, string kind = "plain") =>
        new(HttpStatusCode.OK, Encoding.UTF8.GetBytes(text), $"text/{kind}; charset=utf-8");

    public static WebReply Only(HttpStatusCode status) => new(status, [], "text/plain");
}
