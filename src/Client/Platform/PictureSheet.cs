using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client.Platform;

/// <summary>Lays pictures of one size side by side, each over its name.</summary>
public static class PictureSheet
{
    private const int Width = 2000, Gap = 8, Caption = 24;

    /// <summary>Needs an open window, for the letters.</summary>
    public static void Save(IReadOnlyList<string> files, string path)
    {
        var pictures = files.Select(file => LoadImage(file)).ToList();
        int columns = pictures[0].Width > pictures[0].Height ? 3 : 6;
        int width = Width / columns - Gap, height = width * pictures[0].Height / pictures[0].Width;
        int rows = (files.Count + columns - 1) / columns;
        var sheet = GenImageColor(Math.Min(columns, files.Count) * (width + Gap), rows * (height + Caption + Gap), Color.Black);

        foreach (var (i, picture) in pictures.Index())
        {
            var place = new Rectangle(i % columns * (width + Gap), i / columns * (height + Caption + Gap), width, height);
            ImageDraw(ref sheet, picture, new Rectangle(0, 0, picture.Width, picture.Height), place, Color.White);
            ImageDrawText(ref sheet, Path.GetFileNameWithoutExtension(files[i]), (int)place.X, (int)place.Y + height + 2, 20, Color.White);
            UnloadImage(picture);
        }

        Window.Save(sheet, path);
    }
}
