using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// How those who still stand leave a fight. The rules clear the board in one go, and let the own pieces stand there again only later:
/// until then the likeness of each hops home and waits in its place. The opponent's are lifted off the board.
/// </summary>
public sealed class Homecoming(AIController? piece, Vector3 from, Quaternion turn, float scale) : Component, IUpdate
{
    private const float Seconds = 0.35f, Height = 1.6f;

    private float age;

    /// <summary>It has not arrived yet.</summary>
    public bool IsOnItsWay => age < Seconds;

    /// <summary>Call it before the piece is taken off the board.</summary>
    public static Homecoming Begin(AIController piece, FigurineView body)
    {
        var likeness = Likeness.Of(piece);
        likeness.Animator.Play(body.Animator.CurrentState, body.Animator.NormalizedTime);
        likeness.Animator.CrossFade("Idle", Seconds);

        var home = piece.Object.Tag == GameTag.Enemy ? null : piece;
        var way = new Homecoming(home, piece.Transform.Position, body.Transform.Rotation, body.Transform.Scale.X * body.Size);
        likeness.Object.Add(way);
        way.Update();
        return way;
    }

    public void Update()
    {
        age += World.Clock.DeltaTime;
        float t = Math.Min(1, age / Seconds);

        if (piece is null ? t >= 1 : !piece.Exists() || !IsOnItsWay && piece.IsActive)
        {
            Object.Destroy();
            return;
        }

        if (piece is null)
        {
            Transform.Position = from + Vector3.UnitY * (Bearing.DropHeight * t * t);
            (Transform.Rotation, Transform.Scale) = (turn, new Vector3(scale));
            return;
        }

        Transform.Position = Vector3.Lerp(from, piece.Transform.Position, Ease.InOutSine(t)) + Vector3.UnitY * (4 * Height * t * (1 - t));
        Transform.Rotation = Quaternion.Slerp(turn, BoardGeometryHexagon.DIR_DOWN, t);
        Transform.Scale = new Vector3(float.Lerp(scale, Bearing.SizeOn(piece.gameManager), t));
    }
}
