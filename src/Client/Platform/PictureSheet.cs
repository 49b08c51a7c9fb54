/*
 * Scales pictures into a grid of equal cells, captions them and writes the grid to one image. Both
 * entry points end in the private Save, which measures the cells by the first picture, so there
 * must be one. It unloads each picture once drawn, so a caller's images are used up.
 */
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client.Platform;

/// <summary>Lays pictures of one size side by side, each over its name.</summary>
public static class PictureSheet
{
    private const int Width = 2000, Gap = 8, Caption = 24;

    // Of a film one wants to see many moments at once.
    private const int ColumnsOfFilm = 6;

    /// <summary>Needs an open window, for the letters.</summary>
    public static void Save(IReadOnlyList<string> files, string path)
    {
        var pictures = files.Select(file => (Path.GetFileNameWithoutExtension(file), LoadImage(file))).ToList();
        // The first picture decides for all: three columns if it is wider than high, else six.
        Save(pictures, pictures[0].Item2 is { Width: var width, Height: var height } && width > height ? 3 : 6, path);
    }

    internal static void SaveFilm(IReadOnlyList<(string Name, Image Picture)> pictures, string path) => Save(pictures, ColumnsOfFilm, path);

    private static void Save(IReadOnlyList<(string Name, Image Picture)> pictures, int columns, string path)
    {
        var first = pictures[0].Picture;
        // Seven pictures of 720x1280 in six columns: 2000 / 6 - 8 = 325 wide, 325 * 1280 / 720 =
        // 577 high, (7 + 5) / 6 = 2 rows. Multiplying before dividing keeps the proportions in
        // whole numbers.
        int width = Width / columns - Gap, height = width * first.Height / first.Width, rows = (pictures.Count + columns - 1) / columns;
        var sheet = GenImageColor(Math.Min(columns, pictures.Count) * (width + Gap), rows * (height + Caption + Gap), Color.Black);

        foreach (var (i, (name, picture)) in pictures.Index())
        {
            var place = new Rectangle(i % columns * (width + Gap), i / columns * (height + Caption + Gap), width, height);
            ImageDraw(ref sheet, picture, new Rectangle(0, 0, picture.Width, picture.Height), place, Color.White);
            ImageDrawText(ref sheet, name, (int)place.X, (int)place.Y + height + 2, 20, Color.White);
            UnloadImage(picture);
        }

        Window.Save(sheet, path);
    }
}
