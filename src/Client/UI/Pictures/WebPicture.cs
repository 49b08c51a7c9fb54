using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI.Pictures;

/// <summary>A picture that came as a file.</summary>
/// <param name="Pixels">Red, green, blue and opacity, row by row from the top.</param>
public sealed record WebPicture(int Width, int Height, byte[] Pixels) : IPicture
{
    public PicturePart Take(IStudio studio, Vector2 pixels) => studio.Print(this);
}

/// <summary>Unpacks PNG files. Only a window brings one.</summary>
public interface IPictureDecoder
{
    /// <summary>None for a broken file.</summary>
    WebPicture? Decode(byte[] file);
}
