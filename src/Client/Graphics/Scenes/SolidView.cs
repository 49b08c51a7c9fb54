using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>Shows a small thing without joints where its object is: a shot, a coin.</summary>
public sealed class SolidView(Model model) : Component, ISeen
{
    /// <summary>Degrees a second, around the way that it flies.</summary>
    public float Spin { get; init; }

    /// <summary>Degrees a second, heels over head.</summary>
    public float Tumble { get; init; }

    public void AddTo(Renderer renderer)
    {
        float time = (float)World.Clock.Time;
        var turn = Matrix4x4.CreateRotationZ(float.DegreesToRadians(Spin * time)) * Matrix4x4.CreateRotationX(float.DegreesToRadians(Tumble * time));
        var place = turn * Matrix4x4.CreateScale(Transform.Scale) * Matrix4x4.CreateFromQuaternion(Transform.Rotation) * Matrix4x4.CreateTranslation(Transform.Position);
        renderer.Add(model, place, new Look());
    }

    protected override void OnEnabled() => World.Get<Stage>().Join(this);

    protected override void OnDisabled() => World.Get<Stage>().Leave(this);
}
