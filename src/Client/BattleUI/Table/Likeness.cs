using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>The figurine of a unit, apart from any piece.</summary>
internal static class Likeness
{
    /// <summary>Looks like the piece, stands where it stands, and is none.</summary>
    public static FigurineView Of(AIController piece)
    {
        var thing = new SceneObject(piece.World, $"Likeness of {piece.Home}");
        (thing.Transform.Position, thing.Transform.Rotation) = (piece.Transform.Position, BoardGeometryHexagon.DIR_DOWN);
        thing.Transform.Scale = new Vector3(Bearing.OnBoard);

        var view = thing.Add<FigurineView>();
        view.Model = FigurineModel.Find(RecipeOf(piece.Home), piece.Home.Star);
        return view;
    }

    public static string RecipeOf(CharacterData unit) => SpriteBook.ModelOf(unit.name);
}
