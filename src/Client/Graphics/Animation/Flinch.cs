using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>What a heavy blow does to a figurine, over whatever it is doing: thrown back at once, upright again in its own time.</summary>
public sealed class Flinch
{
    private const float Seconds = 0.34f, SecondsBack = 0.06f;

    // Under a hail of blows it shakes, and does not lie on its back for as long as that lasts.
    private const float SecondsToRecover = 0.2f;

    private static readonly JointPose thrownBack = new(default, new Vector3(-13, 0, 0), Stretch: -0.12f);

    private float age = Seconds;

    public void Begin()
    {
        if (age >= SecondsToRecover)
            age = 0;
    }

    public void AddTo(Span<JointPose> pose, float seconds)
    {
        if (age >= Seconds)
            return;

        age += seconds;
        float push = age < SecondsBack ? age / SecondsBack : 1 - Ease.InOutSine(Math.Min(1, (age - SecondsBack) / (Seconds - SecondsBack)));
        pose[(int)Joint.Body] += JointPose.Lerp(default, thrownBack, push);
    }
}
