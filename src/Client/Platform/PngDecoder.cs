/*
 * Decodes the bytes of a PNG through raylib into a managed RGBA picture, or gives null when raylib
 * yields no pixels.
 */
using Quellmark.Client.UI.Pictures;
using Raylib_cs;

namespace Quellmark.Client.Platform;

internal sealed unsafe class PngDecoder : IPictureDecoder
{
    public WebPicture? Decode(byte[] file)
    {
        var image = Raylib.LoadImageFromMemory(".png", file);

        if (image.Data is null)
            return null;

        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        // ToArray copies the pixels out, because UnloadImage frees the native memory.
        var picture = new WebPicture(image.Width, image.Height, new Span<byte>(image.Data, 4 * image.Width * image.Height).ToArray());
        Raylib.UnloadImage(image);
        return picture;
    }
}
