using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>Shows a small thing without joints where its object is: a shot, a coin.</summary>
public sealed class SolidView(Model model) : View
{
    /// <summary>Degrees a second, around the way that it flies.</summary>
    public float Spin { get; init; }

    /// <summary>Degrees a second, heels over head.</summary>
    public float Tumble { get; init; }

    public override void AddTo(Drawing drawing)
    {
        float time = (float)World.Clock.Time;
        var turn = Matrix4x4.CreateRotationZ(float.DegreesToRadians(Spin * time))
            * Matrix4x4.CreateRotationX(float.DegreesToRadians(Tumble * time));
        drawing.Add(model, turn * Place, new Look());
    }
}
