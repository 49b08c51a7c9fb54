namespace Quellmark.Engine;

/// <summary>Carries requests to web servers and their answers back.</summary>
public interface IWebLink
{
    void Send(WebRequest request, float timeLimit);

    /// <summary>The next answer that has arrived, if any. It is asked for in the frame, never from another thread.</summary>
    bool TryReceive(out (WebRequest Request, WebAnswer Answer) next);
}

/// <summary>Web requests of one world. Every answer, a failure too, arrives within a frame.</summary>
public sealed class Web(IWebLink link, Log log)
{
    /// <summary>In bytes, for whoever names no other limit. A whole account with the catalogue has a tenth of it.</summary>
    public const int LargestAnswer = 4 << 20;

    private const float DefaultTimeLimit = 30;

    /// <param name="mostBytes">A longer answer is a failure, and is not read to its end.</param>
    public WebRequest Get(
        string address, Action<WebAnswer>? whenDone = null, float timeLimit = DefaultTimeLimit, int mostBytes = LargestAnswer) =>
        Send(new WebRequest("GET", address, null, whenDone) { MostBytes = mostBytes }, timeLimit);

    public WebRequest Head(string address, Action<WebAnswer>? whenDone = null, float timeLimit = DefaultTimeLimit) =>
        Send(new WebRequest("HEAD", address, null, whenDone), timeLimit);

    /// <param name="contentType">What the header says, for a server that expects to be told something else than the truth.</param>
    public WebRequest Post(
        string address, IReadOnlyDictionary<string, string> form, Action<WebAnswer>? whenDone = null, float timeLimit = DefaultTimeLimit,
        string? contentType = null) =>
        Send(new WebRequest("POST", address, form, whenDone) { ContentType = contentType }, timeLimit);

    internal void Update()
    {
        while (link.TryReceive(out var next))
        {
            try
            {
                next.Request.Finish(next.Answer);
            }
            catch (Exception failure)
            {
                log.Failure(next.Request.Address, failure);
            }
        }
    }

    private WebRequest Send(WebRequest request, float timeLimit)
    {
        link.Send(request, timeLimit);
        return request;
    }
}

/// <summary>Answers requests out of functions by the beginning of their address; all others find nobody.</summary>
public sealed class MemoryWeb : IWebLink
{
    private readonly Queue<(WebRequest, WebAnswer)> answers = [];
    private List<(string Beginning, Func<WebRequest, WebAnswer> Answer)> servers = [];

    /// <summary>Where two would answer, the later one does.</summary>
    public void Serve(string beginning, Func<WebRequest, WebAnswer> answer) => servers.Insert(0, (beginning, answer));

    /// <summary>The same web for one more world: it reaches the same servers and gets its own answers.</summary>
    public MemoryWeb Join() => new() { servers = servers };

    public void Send(WebRequest request, float timeLimit)
    {
        var server = servers.Find(server => request.Address.StartsWith(server.Beginning, StringComparison.Ordinal));
        var answer = server.Answer?.Invoke(request) ?? WebAnswer.Failed("nobody answers");
        answers.Enqueue((request, answer.Body.Length > request.MostBytes ? WebAnswer.Failed("the answer is too long") : answer));
    }

    public bool TryReceive(out (WebRequest Request, WebAnswer Answer) next) => answers.TryDequeue(out next);
}
