using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Units;
using static Quellmark.Game.Units.ChessModelTransformInformation;

namespace Quellmark.Game.Board;

// Models are shown at different sizes on board, bench, shop card and panel. The size follows from where the piece
// is, whoever asks for it.
public partial class ChessBoardHexagon
{
    public static void ScaleObjOnBoard(SceneObject? piece) => SetScaleWithInformation(piece);

    public static void ScaleObjOnPool(SceneObject? piece) => SetScaleWithInformation(piece);

    /// <summary>Gives the model of a piece the size of its present place, and the piece itself the scale 1.</summary>
    public static void SetScaleWithInformation(SceneObject? piece, float factor = 1, bool IsPanel = false)
    {
        if (!piece.Exists())
            return;

        // The model comes first: its scale is reckoned against the one that the piece still has.
        if (piece.GetInChildren<ChessModelTransformInformation>() is { } model)
            model.Transform.Scale = new Vector3(model.GetLocalScale(ModeOf(piece, IsPanel)) * factor);

        piece.Transform.Scale = Vector3.One;
    }

    /// <summary>Gives a bare model, without any unit, the size of the panels.</summary>
    public static void SetScaleObjectInPool(SceneObject model)
    {
        if (model.Get<ChessModelTransformInformation>() is { } information)
            model.Transform.Scale = new Vector3(information.GetLocalScale(ScaleMode.CHESSPIECE));
        else
            model.World.Log.Error("Object Missing ChessPrefabTransformInformation Component");
    }

    private static ScaleMode ModeOf(SceneObject piece, bool isPanel)
    {
        if (isPanel || piece.Get<AIController>() is not { } controller)
            return ScaleMode.CHESSPIECE;

        bool isOnBench = controller.indexPlace != AIController.NotOnBench;

        if (controller.IsOnMainGameUI)
            return isOnBench ? ScaleMode.CHESSPIECE : ScaleMode.SHOP;

        return isOnBench ? ScaleMode.BENCH : ScaleMode.BOARD;
    }
}
