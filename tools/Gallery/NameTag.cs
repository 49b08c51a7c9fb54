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

    public NameTag(string name, Camera camera, Vector3 place) : base(name)
    {
        Style = Letters;
        Habits.Add(new UILink3DSceneObject(() => place, camera));
    }
}
