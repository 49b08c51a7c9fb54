using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>
/// What a heavy blow does to a figurine, over whatever it is doing: knocked back onto the edge of its base at once, upright again in its
/// own time. Each blow also sends it to the other side, for a lean straight away from the onlooker is lost on him.
/// </summary>
public sealed class Flinch
{
    private const float Seconds = 0.34f, SecondsBack = 0.06f;

    // Under a hail of blows it shakes, and does not lie on its back for as long as that lasts.
    private const float SecondsToRecover = 0.2f;

    private static readonly JointPose backToTheRight = new(new Vector3(0, 0, -0.12f), new Vector3(-13, 0, 12), Stretch: 0);
    private static readonly JointPose backToTheLeft = backToTheRight with { Turn = new Vector3(-13, 0, -12) };
    private static readonly JointPose squashed = new(default, new Vector3(-10, 0, 0), Stretch: -0.2f);

    private float age = Seconds;
    private bool isToTheLeft;

    public void Begin()
    {
        if (age < SecondsToRecover)
            return;

        age = 0;
        isToTheLeft = !isToTheLeft;
    }

    public void AddTo(Span<JointPose> pose, float seconds)
    {
        if (age >= Seconds)
            return;

        age += seconds;
        float push = age < SecondsBack ? age / SecondsBack : 1 - Ease.InOutSine(Math.Min(1, (age - SecondsBack) / (Seconds - SecondsBack)));
        pose[(int)Joint.Root] += JointPose.Lerp(default, isToTheLeft ? backToTheLeft : backToTheRight, push);
        pose[(int)Joint.Body] += JointPose.Lerp(default, squashed, push);
    }
}
