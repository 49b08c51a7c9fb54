/*
 * Holds the arenas against the game's tables and against the needs of play: each arena named by
 * the tables exists, is cheap to draw and keeps its props away from the places of the pieces. The
 * limits are checked on the cooked vertices themselves, without drawing. A separate test covers
 * how loaders share a limited number of props through their world.
 */
using System.Numerics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Resources.Figurines;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tests;

public class ArenaTests
{
    /// <summary>The whole scenery is drawn in every frame, also by machines without a graphics card.</summary>
    private const int MostCorners = 25_000;

    [Fact]
    public void Every_arena_of_the_table_can_be_played_in()
    {
        var content = new Engine.Resources(TextFolder.ProgramContent);
        // Compares both lists in order, so an arena that is missing, left over or in another place
        // fails.
        Assert.Equal(new GameTables(new TableFolder(content)).configArena.Records.Select(arena => arena.pathModel), ArenaBook.Names);
    }

    [Fact]
    public void A_loader_that_has_set_no_prop_makes_no_room_when_it_goes()
    {
        var world = new World();
        var (first, second) = (Load(), Load());
        Assert.Equal((1, 0), (first.Children.Count, second.Children.Count));

        // The second loader holds no place, so its end must not free the one of the first. Only
        // when the first goes can a later loader set the prop.
        second.Destroy();
        Assert.Empty(Load().Children);

        first.Destroy();
        Assert.Single(Load().Children);

        SceneObject Load() => new SceneObject(world).Add(new QMMapModelLoader([new("Mouse", MaxCount: 1, Dress: _ => { })])).Object;
    }

    public static TheoryData<string> Names => [.. ArenaBook.Names];

    [Theory]
    [MemberData(nameof(Names))]
    public void An_arena_is_light_enough_and_leaves_the_board_to_the_pieces(string name)
    {
        var arena = ArenaBook.Find(name);
        Assert.Equal(name, arena.Name);

        // Moving props are cooked apart from the rest, so their corners are added to the sum.
        int corners = arena.Cook().Vertices.Length + arena.Moving.Sum(prop => prop.Cook().Vertices.Length);
        Assert.True(corners <= MostCorners, $"{name} has {corners} corners, more than {MostCorners}.");

        var places = from row in Enumerable.Range(0, BoardGeometryHexagon.ROW)
                     from column in Enumerable.Range(0, BoardGeometryHexagon.COLUMN)
                     select BoardGeometryHexagon.PointFromGrid(new Cell(column, row), default);
        // Joins the centres of the board's cells with the places of the bench that PlacePutChess
        // gives.
        Vector3[] taken = [.. places, .. Enumerable.Range(0, PlacePutChess.Count).Select(PlacePutChess.PointOf)];
        var props = (arena with { Shades = Part.Nothing }).CookShadows();

        // A corner offends only if it is higher than 0.05 and also nearer than outerRadius to a
        // place, measured on the ground. Flat things may therefore lie under a piece.
        Assert.DoesNotContain(props.Vertices, corner => corner.Position.Y > 0.05f
            && taken.Any(place =>
                float.Hypot(corner.Position.X - place.X, corner.Position.Z - place.Z) < BoardGeometryHexagon.outerRadius));
    }
}
