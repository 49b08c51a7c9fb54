using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Units.Abilities;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>Draws a rope ahead of its object. The model is the rope at a length of 1; what sags in it keeps its depth.</summary>
public sealed class RopeView(Rope rope, Model model) : Component, ISeen
{
    public void AddTo(Renderer renderer)
    {
        if (!rope.IsShown || rope.Length <= 0)
            return;

        var place = Matrix4x4.CreateScale(1, 1, rope.Length) * Matrix4x4.CreateFromQuaternion(Transform.Rotation) * Matrix4x4.CreateTranslation(Transform.Position);
        renderer.Add(model, place, new Look());
    }

    protected override void OnEnabled() => World.Get<Stage>().Join(this);

    protected override void OnDisabled() => World.Get<Stage>().Leave(this);
}
