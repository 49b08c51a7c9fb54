using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>Shows what somebody else has written, a name or a line of chat, as <see cref="Markup.Plain"/> makes it.</summary>
public sealed class OutsideLabel : Label
{
    /// <summary>Longer than any name that can be chosen, and short enough to be read in any row.</summary>
    public const int LongestName = 24;

    private readonly Func<string?> written;
    private readonly int longest;
    private string? shown;

    public OutsideLabel(string? written, int longest = LongestName) : this(() => written, longest) => Follow();

    public OutsideLabel(Func<string?> written, int longest = LongestName)
    {
        this.written = written;
        this.longest = longest;
        Style = Theme.Text;
    }

    protected override void Update(float seconds) => Follow();

    private void Follow()
    {
        if (written() is var now && now != shown)
            Text = Markup.Plain(shown = now, longest);
    }
}
