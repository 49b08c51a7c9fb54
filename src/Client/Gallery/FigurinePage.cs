/*
 * Shows one figurine at several sizes, angles and star counts, laid out anew in each frame. Input
 * only changes the index and the yaw; Draw reads both, adds ten figures to the sheet and then has
 * the sheet draw them together.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;
using Raylib_cs;

namespace Quellmark.Client.Gallery;

/// <summary>
/// One piece from all sides, with one, two and three stars, and small. Left and right leaf through the cast, the
/// wheel turns the piece. "gallery/figurines/SirPip" opens it there.
/// </summary>
public sealed class FigurinePage : Page
{
    private readonly FigurineSheet sheet;
    private int index;
    private float yaw = 25;

    public FigurinePage(GameClient client, World world) : base(world)
    {
        sheet = new FigurineSheet(client);
        // An empty or unknown subject gives -1 from IndexOf, which becomes 0, the first name.
        index = Math.Max(0, FigurineBook.Names.ToList().IndexOf(client.Subject));
    }

    public override bool Handle(in InputEvent input)
    {
        switch (input)
        {
            case { Kind: InputKind.Wheel }:
                yaw += input.Position.Y * 15;
                return true;
            case { Kind: InputKind.KeyDown, Code: (int)KeyboardKey.Right }:
                index = (index + 1) % FigurineBook.Names.Count;
                return true;
            case { Kind: InputKind.KeyDown, Code: (int)KeyboardKey.Left }:
                // Adding Count - 1 steps back without going below zero, where % would stay
                // negative: with 10 names, 0 becomes 9.
                index = (index + FigurineBook.Names.Count - 1) % FigurineBook.Names.Count;
                return true;
            default:
                return false;
        }
    }

    public override void Draw(Vector2 size)
    {
        string name = FigurineBook.Names[index];
        // Positions are written for 720 by 1280. The smaller ratio keeps them inside a window of
        // other proportions: 1440 by 1280 gives 1, not 2.
        float unit = MathF.Min(size.X / 720, size.Y / 1280);
        var middle = new Vector2(size.X / 2, 0);

        sheet.Add(name, 1, middle + new Vector2(0, 560) * unit, 400 * unit, yaw);

        for (int i = 0; i < 3; i++)
        {
            var foot = middle + new Vector2((i - 1) * 235, 890) * unit;
            sheet.Add(name, i + 1, foot, 180 * unit, yaw + (i == 0 ? 90 : i == 1 ? 180 : -20));
            sheet.Add(name, i + 1, foot + new Vector2(0, 250) * unit, 160 * unit, yaw - 25);
            // Only the height on the page follows unit; the spacing of 100 and the size of 55 stay
            // fixed, and the wheel does not turn these.
            sheet.Add(name, i + 1, middle + new Vector2((i - 1) * 100, 1240 * unit), 55, 20 + (i == 1 ? 180 : 0));
        }

        sheet.Draw(size);
    }
}
