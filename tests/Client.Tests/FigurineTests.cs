using Quellmark.Client.Graphics.Meshes;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Tests;

public class FigurineTests
{
    /// <summary>Corners and triangles are the larger half of a frame on a software renderer; 22 pieces share it.</summary>
    private const int MostTriangles = 2600;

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
        var mesh = FigurineMesh.Build(recipe, star: 1, Detail.Board);
        Assert.True(mesh.Indices.Length / 3 <= most, $"{name} has {mesh.Indices.Length / 3} triangles, more than {most}.");

        // Nothing is lost in the ground, floats away or reaches beyond the neighbouring cell.
        Assert.All(mesh.Vertices, vertex =>
        {
            Assert.InRange(vertex.Position.Y, -0.01f, 1.9f * size);
            Assert.InRange(vertex.Position.Length(), 0, 1.9f * size);
        });
    }
}
