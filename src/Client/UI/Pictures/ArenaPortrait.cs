using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI.Pictures;

/// <summary>The picture of an arena: the far half of its board, and what stands behind it.</summary>
public sealed record ArenaPortrait(string Name) : IPicture, IMotif
{
    public bool IsMissing => !ArenaBook.Names.Contains(Name);

    public PicturePart Take(IStudio studio, Vector2 pixels) => studio.Still(this, pixels);

    public void AddTo(Drawing drawing)
    {
        var stage = new Stage
        {
            Camera = Arena.Camera with { Position = Arena.Middle + new Vector3(0, 19, -17), Target = Arena.Middle + new Vector3(0, 0, 5) },
        };

        stage.Show(ArenaBook.Find(Name));
        stage.AddTo(drawing);
    }
}
