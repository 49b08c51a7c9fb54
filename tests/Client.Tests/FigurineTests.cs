using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tests;

public class FigurineTests
{
    /// <summary>Corners and triangles are the larger half of a frame on a software renderer; 22 pieces share it.</summary>
    private const int MostTriangles = 2600;

    private static readonly World world = new(new WorldOptions { Content = TextFolder.ProgramContent });

    public static TheoryData<string> Names => [.. FigurineBook.Names, .. FigurineBook.KingNames, .. FigurineBook.ThingNames];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_recipe_cooks_into_a_figurine_that_fits_its_cell(string name)
    {
        Assert.True(FigurineBook.TryFind(name, out var recipe));
        Assert.Equal(name, recipe.Name);

        // There are never more than two kings, and things are shown alone.
        int most = recipe.Rank == Rank.Piece ? MostTriangles : MostTriangles * 2;
        float size = (float)recipe.Size;
        var mesh = FigurineMesh.Build(recipe, ItemRarity.Common, star: 1, Detail.Board);
        Assert.True(mesh.Indices.Length / 3 <= most, $"{name} has {mesh.Indices.Length / 3} triangles, more than {most}.");

        // Nothing is lost in the ground, floats away or reaches beyond the neighbouring cell.
        Assert.All(mesh.Vertices, vertex =>
        {
            Assert.InRange(vertex.Position.Y, -0.01f, 1.9f * size);
            Assert.InRange(vertex.Position.Length(), 0, 1.9f * size);
        });
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Whoever_shows_off_in_a_dialog_is_not_cut_by_the_upper_edge_of_his_picture(string name)
    {
        using var _ = world.Enter();
        var figurine = new LiveFigurine(name);
        var drawing = new Drawing();
        var size = new Vector2(100, 100 * (1 + LiveFigurine.Headroom));
        float highest = size.Y;

        // The highest leap of kings, and what pieces do there. Emotes know only one movement.
        figurine.Animator.PlayOnce(FigurineBook.KingNames.Contains(name) ? "LevelUp" : "Perform");

        for (int i = 0; i < 30; i++)
        {
            figurine.Update(0.05f);
            drawing.Take(figurine, size, QualitySettings.For(QualityLevel.Low));
            var item = drawing.Items[0];
            var rows = drawing.RowsOf(item);

            foreach (var vertex in item.Caster!.Mesh.Vertices)
            {
                var (corner, joint) = (new Vector4(vertex.Position, 1), vertex.Joint * 3);
                var place = new Vector3(
                    Vector4.Dot(rows[joint], corner), Vector4.Dot(rows[joint + 1], corner), Vector4.Dot(rows[joint + 2], corner));
                highest = MathF.Min(highest, drawing.Camera.ToScreen(place, size)!.Value.Y);
            }
        }

        Assert.True(highest >= 0, $"{name} is cut by {-highest:0} % of the picture's width.");
    }
}
