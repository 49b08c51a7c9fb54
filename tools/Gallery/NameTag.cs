using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Gallery;

/// <summary>A name below a place of the scene, whatever the window's shape.</summary>
public sealed class NameTag : Label
{
    /// <summary>Readable on any ground.</summary>
    public static readonly TextStyle Letters = Theme.Small with { Color = Theme.Cream, Outline = 2.5f };

    private readonly Camera camera;
    private readonly Vector3 place;

    public NameTag(string name, Camera camera, Vector3 place) : base(name)
    {
        (this.camera, this.place) = (camera, place);
        Style = Letters;
    }

    protected override void Update(float seconds)
    {
        if (Canvas!.PointOf(place, camera) is { } point)
            Offset = point - new Vector2(Size.X / 2, 0) - Bounds.From;
    }
}
