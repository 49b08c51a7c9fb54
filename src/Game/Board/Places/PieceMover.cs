using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>
/// Carries one piece to its next place, in an arc or over the ground. The board has long decided where the piece
/// stands; this is how it gets there. A new move ends the one before, so a piece always arrives where it was sent last.
/// </summary>
public sealed class PieceMover : Component
{
    private const float LandingEffectFrom = 0.8f;

    // Up fast, slow at the top, down fast.
    private static readonly Curve arc = new(new CurveKey(0, 0, OutSlope: 5), new CurveKey(0.5f, 1), new CurveKey(1, 0, InSlope: -5));

    private Routine? move;
    private Vector3 destination;

    public static PieceMover Of(SceneObject piece) => piece.Get<PieceMover>() ?? piece.Add<PieceMover>();

    /// <summary>The piece is still on its way.</summary>
    public bool IsMoving => move is { IsDone: false };

    /// <summary>Hops to a point. Height and duration follow from the distance unless they are given.</summary>
    public void HopTo(Vector3 end, float height = 0, float seconds = 0)
    {
        float distance = Vector3.Distance(Transform.Position, end);

        if (!(height > 0))
            height = Math.Clamp(0.7f * distance, 1.5f, 8);

        if (!(seconds > 0))
            seconds = Math.Clamp(distance / 15, 0.4f, 2.5f);

        Start(Hop(Transform.Position, end, height, seconds), end);
    }

    /// <summary>Sets out for a point and looks where it goes. Without any time the piece is there with the next frame.</summary>
    public void WalkTo(Vector3 end, float seconds)
    {
        Vector3 way = (end - Transform.Position) with { Y = 0 };

        if (way != Vector3.Zero)
            Transform.Rotation = Transform.Look(way);

        Start(Walk(Transform.Position, end, seconds), end);

        if (Get<BaseCharacter>() is { } unit)
            unit.OnStartMove?.Invoke(unit);
    }

    /// <summary>Leaves the piece where it is; nobody hears of an end.</summary>
    public void Stop()
    {
        StopRoutine(move);
        move = null;
    }

    // A piece that is hidden on its way must not hang between two cells when it comes back.
    protected override void OnDisabled()
    {
        if (IsMoving && Object.Exists())
            Transform.Position = destination;
    }

    private void Start(IEnumerator<Wait> way, Vector3 end)
    {
        Stop();
        destination = end;
        move = StartRoutine(way);
    }

    private IEnumerator<Wait> Hop(Vector3 start, Vector3 end, float height, float seconds)
    {
        PlaySound("SFX_Piece_Jump", start);

        float top = height + Math.Abs(start.Y - end.Y);
        float time = 0, progress;
        bool hasDust = false;

        do
        {
            progress = time / seconds;
            Transform.Position = Vector3.Lerp(start, end, Math.Min(progress, 1)) + new Vector3(0, top * arc.At(progress), 0);
            yield return Wait.NextFrame;
            time += World.Clock.DeltaTime;

            if (progress > LandingEffectFrom && !hasDust)
            {
                Get<BaseController>()?.SpawnFxJumpDown(end);
                hasDust = true;
            }
        }
        while (progress < 1);

        Arrive(end);
        PlaySound("SFX_Piece_Down", end);
        RaiseEnd();
    }

    private IEnumerator<Wait> Walk(Vector3 start, Vector3 end, float seconds)
    {
        float time = 0, progress;

        do
        {
            progress = seconds > 0 ? time / seconds : 1;
            Transform.Position = Vector3.Lerp(start, end, Math.Min(progress, 1)) with { Y = 0 };
            yield return Wait.NextFrame;
            time += World.Clock.DeltaTime;
        }
        while (progress < 1);

        Arrive(end);
        RaiseEnd();
    }

    private void Arrive(Vector3 end)
    {
        Transform.Position = end;

        if (Get<BaseCharacter>() is { GameManager: { } game })
            World.Bus.Post(Object, MessageType.OnPieceJumpFinished, game.MessageFilter);
    }

    private void RaiseEnd()
    {
        if (Get<BaseCharacter>() is { } unit)
            unit.OnEndMove?.Invoke(unit);
    }

    // Nobody watches a bot's board, so nothing is heard there.
    private void PlaySound(string sound, Vector3 at)
    {
        if (Get<BaseCharacter>() is not { GameManager.IsBot: true })
            World.Get<Presentation>().Play3D(sound, at);
    }
}
