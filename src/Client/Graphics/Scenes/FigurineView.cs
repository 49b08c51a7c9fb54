using System.Numerics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Engine;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>Shows a figurine where its object is, and moves it. Without a model it shows nothing.</summary>
public sealed class FigurineView : View, ILateUpdate
{
    private readonly JointPose[] pose = new JointPose[Renderer.JointCount];
    private readonly Matrix4x4[] joints = new Matrix4x4[Renderer.JointCount];
    private readonly Sway sway = new();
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

    public Look Look { get; set; } = new();

    /// <summary>Shown from near, and therefore as finely as it can be whatever the quality level.</summary>
    public bool IsClose { get; set; }

    /// <summary>Where marks and bars float. It does not hop with the figurine, so that they can be read.</summary>
    public Vector3 AboveHead => Transform.ToWorld(new Vector3(0, Height, 0));

    /// <summary>Whether somebody who looks along this line sees the figurine there.</summary>
    public bool IsOn(Ray line)
    {
        if (model is null)
            return false;

        float half = 0.4f * (float)model.Recipe.Size * Transform.Scale.X;
        return line.Enters(Transform.Position - new Vector3(half, 0, half),
            Transform.Position + new Vector3(half, Height * Transform.Scale.Y, half)) is not null;
    }

    public void LateUpdate()
    {
        if (model is null)
            return;

        Animator.Update(World.Clock.DeltaTime);
        Animator.Pose.CopyTo(pose);
        sway.AddTo(pose, Transform.Position, Transform.Rotation, World.Clock.DeltaTime);
        Skeleton.Compose(pose, model.Pivots, Place, joints);
    }

    public override void AddTo(Renderer renderer)
    {
        if (model is null)
            return;

        // It appeared after its world's last frame, and would be seen one picture late or where it stood before.
        if (joints[0] == default)
            LateUpdate();

        renderer.Add(model.At(IsClose ? Detail.Fine : renderer.Settings.Pieces), joints, Look, model.Caster);
    }

    protected override void OnEnabled()
    {
        joints[0] = default;
        base.OnEnabled();
    }
}
