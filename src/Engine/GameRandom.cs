namespace Quellmark.Engine;

/// <summary>
/// The random numbers of one world: small, fast, and the same on every machine for the same seed
/// (a permuted congruential generator with 64 bits of state).
/// </summary>
public sealed class GameRandom
{
    private const ulong Multiplier = 6364136223846793005;
    private readonly ulong increment;
    private ulong state;

    public GameRandom(ulong seed, ulong stream = 0)
    {
        increment = (stream << 1) | 1;
        state = seed + increment;
        NextBits();
        state += seed;
        NextBits();
    }

    /// <summary>A number from 0 to 1, both ends possible.</summary>
    public float Value => (NextBits() >> 8) * (1f / 0xFFFFFF);

    public uint NextBits()
    {
        ulong old = state;
        state = old * Multiplier + increment;
        uint shifted = (uint)(((old >> 18) ^ old) >> 27);
        return uint.RotateRight(shifted, (int)(old >> 59));
    }

    /// <summary>
    /// A whole number from <paramref name="low"/> up to, but never reaching, <paramref name="high"/>; an empty range
    /// gives <paramref name="low"/>.
    /// </summary>
    public int Range(int low, int high)
    {
        if (high <= low)
            return low;

        ulong width = (ulong)((long)high - low);
        return (int)(low + (long)((NextBits() * width) >> 32));
    }

    /// <summary>A number between two others, both ends possible.</summary>
    public float Range(float low, float high) => low + (high - low) * Value;

    /// <summary>One entry of a list that is not empty.</summary>
    public T Pick<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];

    /// <summary>One entry of a list that is not empty, each as often as its share of the weights says.</summary>
    public T PickWeighted<T>(IReadOnlyList<T> list, Func<T, float> weight)
    {
        float left = Value * list.Sum(weight);
        T picked = list[0];

        // Rounding can leave a rest, which goes to the last entry that has a weight.
        foreach (T entry in list.Where(entry => weight(entry) > 0))
        {
            picked = entry;

            if ((left -= weight(entry)) < 0)
                break;
        }

        return picked;
    }

    public void Shuffle<T>(IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int other = Range(0, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
