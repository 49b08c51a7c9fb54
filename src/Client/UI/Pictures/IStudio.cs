using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Resources;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI.Pictures;

/// <summary>Turns motifs into pictures. Only a window has one, and lends it while the interface is being drawn.</summary>
public interface IStudio
{
    /// <summary>A small square picture that is drawn once; equal motifs share it. Empty until a frame has had the time for it.</summary>
    PicturePart Still(IMotif motif, Vector2 pixels);

    /// <summary>A picture that is drawn anew, and good for this frame.</summary>
    PicturePart Film(IMotif motif, Vector2 pixels);

    /// <summary>A picture that needs no drawing.</summary>
    PicturePart Print(WebPicture picture);
}
