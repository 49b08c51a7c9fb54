using System.Numerics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>Shows a figurine where its object is, and moves it. Without a model it shows nothing.</summary>
public sealed class FigurineView : View, ILateUpdate
{
    private readonly JointPose[] pose = new JointPose[Skeleton.JointCount];
    private readonly Matrix4x4[] joints = new Matrix4x4[Skeleton.JointCount];
    private readonly Sway sway = new();
    private readonly Flinch flinch = new();
    private FigurineModel? model;

    public Animator Animator { get; private set; } = new();

    public FigurineModel? Model
    {
        get => model;
        set
        {
            model = value;

            // The id is random, so that neighbours breathe out of step.
            if (value is not null)
                Animator = new Animator(value.Recipe, (Object.InstanceId & 0xFF) / 256f);
        }
    }

    /// <summary>From the ground to where bars and marks float, before the object's own scale.</summary>
    public float Height => model is null ? 0 : Vector3.Transform(new Vector3(0, (float)model.Recipe.Top, 0), model.Standing).Y;

    /// <summary>The scale at which it is about this high: for showing giants and dwarfs in the same frame.</summary>
    public float ScaleFor(float height) => height / Math.Max(Height, 0.1f);

    /// <summary>
    /// Degrees by which it is shown turned from its object, how much larger, and how far above it. All of that ends when it leaves the
    /// stage.
    /// </summary>
    public float Turn { get; set; }

    /// <inheritdoc cref="Turn"/>
    public float Size { get; set; } = 1;

    /// <inheritdoc cref="Turn"/>
    public float Lift { get; set; }

    /// <summary>Degrees by which its head is turned.</summary>
    public float Gaze { get; set; }

    public Look Look { get; set; } = new();

    /// <summary>How finely it is cut where it is seen from near; on the board the quality level says so.</summary>
    public Detail? Detail { get; set; }

    /// <summary>It is large and has few corners, and shadows fall on it: a podium, a chest.</summary>
    public bool IsGround { get; set; }

    /// <summary>Where marks and bars float. It does not hop with the figurine, so that they can be read.</summary>
    public Vector3 AboveHead => Transform.ToWorld(new Vector3(0, Height * Size, 0));

    /// <summary>The corners of the box in which it stands, in the world.</summary>
    public (Vector3 Low, Vector3 High) Box
    {
        get
        {
            float half = 0.4f * (float)(model?.Recipe.Size ?? 0) * Size * Transform.Scale.X;
            var foot = Transform.Position;
            return (foot - new Vector3(half, 0, half), foot + new Vector3(half, Height * Size * Transform.Scale.Y, half));
        }
    }

    /// <summary>How far away somebody who looks along this line sees the figurine; none when he looks past it.</summary>
    public float? DistanceOn(Ray line) => model is null ? null : line.Enters(Box.Low, Box.High);

    /// <summary>By how much a line passes the figurine's spine. In a crowd, where boxes overlap, the least miss is meant.</summary>
    public float MissOf(Ray line)
    {
        var (foot, head) = (Across(Transform.Position), Across(AboveHead));
        float share = Math.Clamp(-Vector3.Dot(foot, head - foot) / Math.Max(1e-6f, Vector3.DistanceSquared(foot, head)), 0, 0.8f);
        return Vector3.Lerp(foot, head, share).Length();

        Vector3 Across(Vector3 place) => place - line.From - line.Direction * Vector3.Dot(place - line.From, line.Direction);
    }

    /// <summary>Somebody has struck it hard.</summary>
    public void Flinch() => flinch.Begin();

    public void LateUpdate()
    {
        if (model is null)
            return;

        Animator.Update(World.Clock.DeltaTime);
        Animator.Pose.CopyTo(pose);
        sway.AddTo(pose, Transform.Position + Vector3.UnitY * Lift, Transform.Rotation * Transform.Turn(Turn), World.Clock.DeltaTime);
        flinch.AddTo(pose, World.Clock.DeltaTime);
        pose[(int)Joint.Head] += new JointPose(default, new Vector3(0, Gaze, 0), 0);
        Skeleton.Compose(pose, model.Pivots, Matrix4x4.CreateScale(Size) * Matrix4x4.CreateRotationY(float.DegreesToRadians(Turn)) * Place
            * Matrix4x4.CreateTranslation(0, Lift, 0), joints);
    }

    public override void AddTo(Drawing drawing)
    {
        if (model is null || Look.Opacity <= 0)
            return;

        // It appeared after its world's last frame, and would be seen one picture late or where it stood before.
        if (joints[0] == default)
            LateUpdate();

        drawing.Add(model.At(Detail ?? drawing.Settings.Pieces), joints, Look, model.Caster, IsGround);
    }

    protected override void OnEnabled()
    {
        joints[0] = default;
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        (Turn, Size, Lift) = (0, 1, 0);
        base.OnDisabled();
    }
}
