using System.Numerics;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>A small thing in an arena with a life of its own: a snail on its way, a mouse that looks out. Nobody plays with it.</summary>
/// <param name="Way">Where it is, and how it is turned, after so many seconds.</param>
public sealed record MovingProp(string Name, Part Part, Func<float, Matrix4x4> Way)
{
    /// <summary>Below 1 for glass.</summary>
    public float Opacity { get; init; } = 1;

    /// <summary>How fast it breathes, in radians a second; 0 for what does not.</summary>
    public float Breath { get; init; }

    public MeshData Cook()
    {
        var mesh = MeshData.Of(Part);
        ModelLightmapData.ApplyLightmap(mesh, 0.08f);
        return mesh;
    }
}
