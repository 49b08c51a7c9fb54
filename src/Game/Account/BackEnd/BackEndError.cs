using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>Why the account service has refused. When nobody answers, the client says "ServiceUnavailable" to itself.</summary>
public sealed record BackEndError(ErrorCode Code, string Message)
{
    /// <summary>More to say, by what it is about.</summary>
    public Dictionary<string, List<string>>? Details { get; init; }

    public string Name => Code.ToString();

    /// <summary>The report for the log.</summary>
    public override string ToString() => $"{Name} ({(int)Code}): {Message}"
        + string.Concat(Details?.Select(about => $"; {about.Key}: {string.Join(", ", about.Value)}") ?? []);
}
