using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>
/// All pieces on one sheet, large, and below at 60 pixels: each must be known by its outline. The wheel turns them.
/// "cast/SirPip,Grumbold" shows some of them, each from four sides, "cast/kings" the kings and
/// "cast/things" all else.
/// </summary>
public sealed class CastPage : Page
{
    private static readonly string[] sets = ["", "kings", "things"];

    private readonly FigurineSheet sheet = new();
    private readonly float[] sides = [0];
    private IReadOnlyList<string> names;
    private int set;
    private float yaw = 20;

    public CastPage(Browser browser, World world) : base(world)
    {
        names = CastList.Read(browser.Subject);

        set = Array.IndexOf(sets, browser.Subject);

        // Who is named is looked at closely.
        if (set < 0)
            sides = [0, -45, 70, 160];

        Layer.Add(new GalleryBar(browser, () => Title(), () => "Large, and as small as on a phone", set < 0 ? null : Leaf));
    }

    public override bool Handle(in InputEvent input)
    {
        if (input.Kind != InputKind.Wheel)
            return false;

        yaw += input.Position.Y * 15;
        return true;
    }

    public override void Leaf(int way)
    {
        if (set < 0)
            return;

        set = (set + way + sets.Length) % sets.Length;
        names = CastList.Read(sets[set]);
    }

    protected override void AddTo(Drawing drawing)
    {
        var size = drawing.Size;
        float small = 60, top = GalleryBar.Room * Canvas.PixelsPerUnit;
        int count = names.Count * sides.Length, perRow = (int)(size.X / small);
        float bottom = (count + perRow - 1) / perRow * small * 1.3f;

        // As many columns as make the figurines largest; the sides of a piece stay in one row.
        int columns = Enumerable.Range(1, names.Count).Select(pieces => pieces * sides.Length).MaxBy(Cell);
        float cell = Cell(columns);

        // Kings among pieces keep their size; kings among themselves fill their cells.
        float larger = names.Max(name => FigurineModel.Find(name, 1)?.Recipe is { } recipe ? (float)recipe.Size : 1);

        for (int i = 0; i < count; i++)
        {
            string name = names[i / sides.Length];
            float turn = yaw + sides[i % sides.Length];
            sheet.Add(name, 1, new Vector2((i % columns + 0.5f) * size.X / columns, top + (i / columns + 0.86f) * cell),
                cell * 0.6f / larger, turn);
            sheet.Add(name, 1, new Vector2((i % perRow + 0.5f) * small, size.Y - bottom + (i / perRow + 0.8f) * small * 1.3f),
                small * 0.9f / larger, turn);
        }

        sheet.AddTo(drawing);

        float Cell(int columns) => MathF.Min(size.X / columns, (size.Y - bottom - top) / ((count + columns - 1) / columns));
    }

    private string Title() => set switch
    {
        0 => "Pieces",
        1 => "Kings",
        2 => "Things",
        _ => string.Join(", ", names),
    };
}
