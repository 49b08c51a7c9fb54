using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>Lets its object swell and shrink.</summary>
/// <param name="rate">Radians of the wave in a second.</param>
public sealed class ScaleSin(Vector3 minScale, Vector3 maxScale, float rate) : Component, IUpdate
{
    public void Update() => Transform.LocalScale = Vector3.Lerp(minScale, maxScale, (float)(Math.Sin(World.Clock.Time * rate) + 1) / 2);
}
