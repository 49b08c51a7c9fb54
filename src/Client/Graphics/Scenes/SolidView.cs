using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>Shows a thing without joints where its object is: a shot, a coin, a cushion.</summary>
public sealed class SolidView(Model model) : View
{
    /// <summary>Degrees a second, around the way that it flies.</summary>
    public float Spin { get; init; }

    /// <summary>Degrees a second, heels over head.</summary>
    public float Tumble { get; init; }

    /// <inheritdoc cref="FigurineView.IsGround"/>
    public bool IsGround { get; init; }

    public override void AddTo(Drawing drawing)
    {
        float time = (float)World.Clock.Time;
        var turn = Matrix4x4.CreateRotationZ(float.DegreesToRadians(Spin * time))
            * Matrix4x4.CreateRotationX(float.DegreesToRadians(Tumble * time));

        if (IsGround)
            drawing.AddGround(model, turn * Place);
        else
            drawing.Add(model, turn * Place, new Look());
    }
}
