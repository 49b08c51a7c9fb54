using System.Text;

namespace Quellmark.Engine;

/// <summary>An answer from a web server, or the reason why there is none.</summary>
public sealed record WebAnswer(int Status, byte[] Body, string Error = "")
{
    public static WebAnswer TimedOut { get; } = Failed("timeout");

    public bool IsSuccess => Status is >= 200 and < 300;

    public bool IsTimeout => Error == TimedOut.Error;

    /// <summary>Why it is no success, for a log.</summary>
    public string Problem => Error.Length > 0 ? Error : $"status {Status}";

    /// <summary>Of the body, or for the head alone of the body that there would be.</summary>
    public long Length { get; init; } = Body.Length;

    public string Text => Encoding.UTF8.GetString(Body);

    public static WebAnswer Failed(string error) => new(0, [], error);

    public static WebAnswer Ok(string text) => new(200, Encoding.UTF8.GetBytes(text));
}

/// <summary>A request under way. It is done in the frame in which its answer is handed over.</summary>
public sealed class WebRequest : IAwaited
{
    private readonly Action<WebAnswer>? whenDone;

    internal WebRequest(string method, string address, IReadOnlyDictionary<string, string>? form, Action<WebAnswer>? whenDone)
    {
        Method = method;
        Address = address;
        Form = form;
        this.whenDone = whenDone;
    }

    public string Method { get; }

    public string Address { get; }

    /// <summary>The fields of a posted form.</summary>
    public IReadOnlyDictionary<string, string>? Form { get; }

    /// <summary>In place of the form's own; the body is a form all the same.</summary>
    public string? ContentType { get; internal init; }

    public int MostBytes { get; internal init; } = Web.LargestAnswer;

    public bool IsDone => Answer is not null;

    public WebAnswer? Answer { get; private set; }

    internal void Finish(WebAnswer answer)
    {
        Answer = answer;
        whenDone?.Invoke(answer);
    }
}
