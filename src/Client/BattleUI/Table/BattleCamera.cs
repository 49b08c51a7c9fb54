using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Board;

namespace Quellmark.Client.BattleUI;

/// <summary>Looks at board, bench and kings from as near as the window allows.</summary>
public sealed class BattleCamera(Stage stage)
{
    private const float Pitch = 51, FieldOfView = 36;
    private const float ZoomSeconds = 1.2f, ZoomFrom = 1.25f;

    private static readonly Vector3 back = new(0, MathF.Sin(float.DegreesToRadians(Pitch)), -MathF.Cos(float.DegreesToRadians(Pitch)));

    private Vector3 target = Arena.Middle;
    private float distance = 50;
    private float zoomLeft;

    /// <summary>The position of the board that it looks at. Between two boards it glides.</summary>
    public Vector3 Over { get; set; }

    /// <summary>Comes down to the table from further away.</summary>
    public void ZoomIn(float delay) => zoomLeft = ZoomSeconds + delay;

    /// <summary>Finds the place from which all that matters just fills the arrangement's room for it.</summary>
    public void Frame(Arrangement arrangement)
    {
        var (room, size) = (arrangement.Board, arrangement.Size);
        var landmarks = Landmarks(arrangement.OwnKing);

        // Perspective bends every correction a little, so it takes a few.
        for (int i = 0; i < 16; i++)
        {
            var camera = At(target, distance);
            var seen = landmarks.Select(place => new Rect(camera.ToScreen(place, size) ?? size / 2, default))
                .Aggregate((all, next) => all.Around(next));
            float unitsPerStep = camera.ToScreen(target + Vector3.UnitX, size)!.Value.X - size.X / 2;
            float leftWhenCentred = seen.X + (target.X - Arena.Middle.X) * unitsPerStep;

            // The board is in the middle, unless it can be larger by making way for the king beside it.
            target.X = Arena.Middle.X - Math.Max(0, room.X - leftWhenCentred) / unitsPerStep;

            // What is left over lies above: the bench stays near the cards.
            target.Z += (room.Bottom - seen.Bottom) / unitsPerStep;
            distance *= Math.Max(seen.Width / room.Width, seen.Height / room.Height);
        }

        Update(seconds: 0);
    }

    public void Update(float seconds)
    {
        zoomLeft = Math.Max(0, zoomLeft - seconds);
        stage.Camera = At(Over + target, distance * float.Lerp(1, ZoomFrom, Ease.InCubic(Math.Min(1, zoomLeft / ZoomSeconds))));
        stage.StepBack = Vector3.Distance(stage.Camera.Position, Over + Arena.Middle)
            - Vector3.Distance(Arena.Camera.Position, Arena.Middle);
    }

    private static Camera At(Vector3 target, float distance) =>
        new(target + back * distance, target, FieldOfView) { Near = distance * 0.3f, Far = distance * 2.4f };

    private static Vector3[] Landmarks(Vector3 ownKing) =>
    [
        PlacePutChess.PointOf(0) + new Vector3(-0.95f, 0, -1.05f),
        PlacePutChess.PointOf(PlacePutChess.Count - 1) + new Vector3(0.95f, 0, -1.05f),
        ownKing + new Vector3(-1.05f, -0.4f, -0.2f),
        Arena.EnemyKing.Position + new Vector3(0, 1.6f, 0),
    ];
}
