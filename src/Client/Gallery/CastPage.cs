using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Gallery;

/// <summary>
/// All pieces on one sheet, large, and below at 60 pixels: each must be known by its outline. The wheel turns them.
/// "gallery/cast/SirPip,Grumbold" shows some of them.
/// </summary>
public sealed class CastPage : Page
{
    private readonly FigurineSheet sheet;
    private readonly IReadOnlyList<string> names;
    private float yaw = 20;

    public CastPage(GameClient client, World world) : base(world)
    {
        sheet = new FigurineSheet(client);
        names = client.Subject.Length > 0 ? client.Subject.Split(',') : FigurineBook.Names;
    }

    public override bool Handle(in InputEvent input)
    {
        if (input.Kind != InputKind.Wheel)
            return false;

        yaw += input.Position.Y * 15;
        return true;
    }

    public override void Draw(Vector2 size)
    {
        float small = 60;
        int perRow = (int)(size.X / small);
        float bottom = (names.Count + perRow - 1) / perRow * small * 1.3f;

        // As many columns as make the figurines largest.
        int columns = Enumerable.Range(1, names.Count).MaxBy(count => Cell(count));
        float cell = Cell(columns);

        for (int i = 0; i < names.Count; i++)
        {
            sheet.Add(names[i], 1, new Vector2((i % columns + 0.5f) * size.X / columns, (i / columns + 0.86f) * cell), cell * 0.6f, yaw);
            sheet.Add(names[i], 1, new Vector2((i % perRow + 0.5f) * small, size.Y - bottom + (i / perRow + 0.8f) * small * 1.3f), small * 0.9f, yaw);
        }

        sheet.Draw(size);

        float Cell(int count) => MathF.Min(size.X / count, (size.Y - bottom) / ((names.Count + count - 1) / count));
    }
}
