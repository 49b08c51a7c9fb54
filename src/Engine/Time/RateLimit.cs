namespace Quellmark.Engine;

/// <summary>Lets everybody do a thing <paramref name="burst"/> times at once, and after that <paramref name="perSecond"/> times.</summary>
public sealed class RateLimit<TWho>(IClock clock, double perSecond, int burst) where TWho : notnull
{
    // When each will have his whole burst back. Who has it is forgotten.
    private readonly Dictionary<TWho, double> restedAt = [];
    private double nextTidying;

    public bool Allows(TWho who)
    {
        double now = clock.Seconds, whole = burst / perSecond;

        if (now >= nextTidying)
        {
            nextTidying = now + whole;

            foreach (var rested in restedAt.Where(entry => entry.Value <= now))
                restedAt.Remove(rested.Key);
        }

        double after = Math.Max(restedAt.GetValueOrDefault(who), now) + 1 / perSecond;

        if (after - now > whole + 1e-6)
            return false;

        restedAt[who] = after;
        return true;
    }
}
