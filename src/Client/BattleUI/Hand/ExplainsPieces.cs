using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Tells of the piece to which the pointer has gone, for as long as it rests there. One that walks under a resting pointer is not meant,
/// and who has just pressed or moved something is still busy with that.
/// </summary>
internal sealed class ExplainsPieces(MainGameUI screen) : Habit
{
    private const float SecondsOfRest = 0.5f, SecondsAfterPress = 1;

    private Vector2 pointer;
    private AIController? pointed, told;
    private float rested;

    protected internal override void Update(float seconds)
    {
        var canvas = Element.Canvas!;
        bool hasMoved = canvas.Pointer != pointer;
        pointer = canvas.Pointer;

        if (canvas.IsTouched)
        {
            (pointed, told, rested) = (null, null, -SecondsAfterPress);

            // A piece that he buys so comes to the pointer, and is meant as if the pointer had gone to it.
            if (screen.Selector.IsFromShop)
                pointer = new Vector2(float.NaN);
        }
        else if (hasMoved)
        {
            (pointed, rested) = (PieceUnderPointer(), Math.Min(rested, 0));
            told = pointed == told ? told : null;
        }
        else if ((rested += seconds) >= SecondsOfRest && pointed.Exists() && told is null)
        {
            var piece = told = pointed;
            screen.botInfo.Read(piece, whileSo: () => told == piece);
        }
    }

    private AIController? PieceUnderPointer() => Element.Canvas!.Hovered == Element ? screen.Selector.PieceAt(pointer) : null;
}
