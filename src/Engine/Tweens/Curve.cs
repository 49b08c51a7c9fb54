namespace Quellmark.Engine;

/// <summary>
/// One point of a <see cref="Curve"/>, with the slopes at which the curve arrives and leaves. A weight says how far
/// towards the next point, from 0 to 1, a slope is felt; a third is the usual smooth curve.
/// </summary>
public readonly record struct CurveKey(
    float Time, float Value, float InSlope = 0, float OutSlope = 0, float InWeight = 1 / 3f, float OutWeight = 1 / 3f);

/// <summary>A smooth line through points in the order of their times. Before the first and after the last it stays level.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    private const int Halvings = 20;

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>The height of the curve at a time; 0 for a curve without points.</summary>
    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;

        if (time <= keys[0].Time)
            return keys[0].Value;

        for (int i = 1; i < keys.Length; i++)
        {
            if (time < keys[i].Time)
                return Between(keys[i - 1], keys[i], time);
        }

        return keys[^1].Value;
    }

    private static float Between(in CurveKey from, in CurveKey to, float time)
    {
        float span = to.Time - from.Time;
        float wanted = (time - from.Time) / span;
        float leaving = from.Value + from.OutWeight * span * from.OutSlope;
        float arriving = to.Value - to.InWeight * span * to.InSlope;

        return Bend(from.Value, leaving, arriving, to.Value, Progress(wanted, from.OutWeight, 1 - to.InWeight));
    }

    // With both weights at a third, progress along the curve is time itself; any other needs a search.
    private static float Progress(float wanted, float leaving, float arriving)
    {
        if (leaving == 1 / 3f && arriving == 1 - 1 / 3f)
            return wanted;

        float low = 0, high = 1;

        for (int i = 0; i < Halvings; i++)
        {
            float middle = (low + high) / 2;

            if (Bend(0, leaving, arriving, 1, middle) < wanted)
                low = middle;
            else
                high = middle;
        }

        return (low + high) / 2;
    }

    private static float Bend(float start, float leaving, float arriving, float end, float t)
    {
        float rest = 1 - t;
        return rest * rest * rest * start + 3 * rest * rest * t * leaving + 3 * rest * t * t * arriving + t * t * t * end;
    }
}
