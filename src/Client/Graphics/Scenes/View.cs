using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>Shows its object on the stage on which it stands, for as long as both are active.</summary>
public abstract class View : Component
{
    private Stage? stage;

    /// <summary>From the object's own places to the world.</summary>
    protected Matrix4x4 Place =>
        Matrix4x4.CreateScale(Transform.Scale) * Matrix4x4.CreateFromQuaternion(Transform.Rotation)
            * Matrix4x4.CreateTranslation(Transform.Position);

    /// <summary>Called for every picture.</summary>
    public abstract void AddTo(Drawing drawing);

    protected override void OnEnabled() => (stage = Stage.Of(Object)).Join(this);

    protected override void OnDisabled() => stage?.Leave(this);
}
