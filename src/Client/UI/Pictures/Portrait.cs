using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI.Pictures;

public enum Framing
{
    /// <summary>The whole figurine on nothing, for cards and rewards.</summary>
    Whole,

    /// <summary>The head on the colour of its rarity, for round frames.</summary>
    Head,
}

/// <summary>The picture of a figurine or a thing, by the name of its recipe. It is drawn once, when it is first seen.</summary>
public sealed record Portrait(string Name, int Star = 1, Framing Framing = Framing.Whole) : IPicture, IMotif
{
    public bool IsMissing => FigurineModel.Find(Name, Star) is null;

    public PicturePart Take(IStudio studio, Vector2 pixels) => IsMissing ? default : studio.Still(this, pixels);

    public void AddTo(Drawing drawing) =>
        Photo.Take(drawing, FigurineModel.Find(Name, Star)!, stackalloc JointPose[Skeleton.JointCount], Photo.UsualYaw, Framing);
}
