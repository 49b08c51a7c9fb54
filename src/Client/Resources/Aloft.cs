using Quellmark.Engine;

namespace Quellmark.Client.Resources;

/// <summary>
/// Follows its parent, but not down to the ground: skills aim at the feet of a piece, and what they throw should be
/// seen to hit its body.
/// </summary>
public sealed class Aloft : Component, ILateUpdate
{
    private const float Lowest = 0.9f;

    public void LateUpdate()
    {
        var place = Object.Parent!.Transform.Position;
        Transform.Position = place with { Y = Math.Max(place.Y, Lowest) };
    }
}
