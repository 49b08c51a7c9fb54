using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>
/// A number that counts to its new value instead of jumping there, and gives a little hop when it grows. Another one's amount is no
/// change of this one, and there at once.
/// </summary>
public sealed class Amount : Label
{
    private const float CountingSeconds = 0.5f;

    private readonly Func<int> value;
    private Spring hop = new(1);
    private double shown;
    private int aim;
    private double perSecond;
    private string? countedOwner;

    public Amount(Func<int> value)
    {
        this.value = value;
        Style = Theme.Number;
        Ask = () => $"{(int)Math.Round(shown):N0}";
    }

    /// <summary>Whose amount it is, where that can change.</summary>
    public Func<string>? Owner { get; init; }

    protected override void OnShown() => (shown, countedOwner) = (aim = value(), Owner?.Invoke());

    protected override void Update(float seconds)
    {
        if (countedOwner != Owner?.Invoke())
            OnShown();

        if (value() is var now && now != aim)
        {
            if (now > aim)
                hop.Kick(3);

            aim = now;
            perSecond = (aim - shown) / CountingSeconds;
        }

        double step = perSecond * seconds;
        shown = Math.Abs(aim - shown) <= Math.Abs(step) ? aim : shown + step;
        hop.Step(1, seconds);
        Give = hop.Value;
        base.Update(seconds);
    }
}
