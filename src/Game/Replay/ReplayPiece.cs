using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;

namespace Quellmark.Game.Replay;

/// <summary>
/// A piece of a replay: a body and a <see cref="BaseCharacter"/> whose events move it, without a controller, a seat or a rule. A
/// replay says when things begin; this ends them.
/// </summary>
public sealed class ReplayPiece(ReplayPlayer player, CharacterData definition) : Component
{
    private const float SecondsToLieDead = 3;

    // The nearest that somebody can stand and still be in some direction.
    private const float Nearest = 0.05f;

    private readonly Dictionary<string, Routine> endings = [];

    public BaseCharacter Character { get; private set; } = null!;

    public bool IsOnBench { get; private set; }

    public bool HasFallen { get; private set; }

    /// <summary>Where the skill aims that it cast last; none for one that aims at nothing.</summary>
    public Vector3? Aim { get; internal set; }

    /// <summary>It stands on the board, and there is somebody to fight.</summary>
    public bool IsInFight => IsActive && !IsOnBench && player.HasEnemies;

    private Quaternion Ahead => Object.Tag == GameTag.Enemy ? BoardGeometryHexagon.DIR_DOWN : BoardGeometryHexagon.DIR_UP;

    /// <summary>Turns it on the spot to face a point.</summary>
    public void RotateToTarget(Vector3 targetPos)
    {
        if ((targetPos - Transform.Position) with { Y = 0 } is var way && way.Length() >= Nearest)
            Transform.Rotation = Transform.Look(way);
    }

    /// <summary>Puts it somewhere as it was made: alive, untroubled, and facing the other side.</summary>
    public void Stand(Vector3 position, bool isOnBench)
    {
        foreach (var ending in endings.Values)
            StopRoutine(ending);

        PieceMover.Of(Object).Stop();
        (Object.Active, Transform.Position, Transform.Rotation, IsOnBench, HasFallen) = (true, position, Ahead, isOnBench, false);
        (Character.totalAttr, Character.IsDied, Character.IsVictory) = (definition.attribute.Clone(), false, false);
        Character.ResetStatusEffect();
        Character.OnInitCharacter?.Invoke(Character);
    }

    /// <summary>Hops as pieces do; not at all when one of the two ends is no place.</summary>
    public void JumpTo(Vector3? startPos, Vector3? endPos, bool isToBench = false, bool isInBattle = false)
    {
        if (startPos is not { } start || endPos is not { } end)
            return;

        (Transform.Position, Transform.Rotation, IsOnBench) = (start, Ahead, isToBench);

        if (isInBattle)
            RotateToTarget(end);

        if (IsActive)
            PieceMover.Of(Object).HopTo(end);
        else
            Transform.Position = end;
    }

    public void Fall()
    {
        if (HasFallen)
            return;

        HasFallen = Character.IsDied = true;
        Character.OnDead?.Invoke(Character);
        End(nameof(Fall), SecondsToLieDead, () => Object.Active = false);
    }

    /// <summary>Ends something after seconds of game time, unless the same begins again or the piece is stood up before.</summary>
    internal void End(string what, float seconds, Action end)
    {
        StopRoutine(endings.GetValueOrDefault(what));

        if (IsActive)
            endings[what] = StartRoutine(Wait.Seconds(seconds).Then(end));
    }

    protected override void Created()
    {
        Character = Object.Add<BaseCharacter>();
        (Character.Data, Character.HomeData, Character.id, Character.Star) = (definition, definition, definition.Id, definition.Star);
        Character.TeamId = Object.Tag == GameTag.Enemy ? 1 : 0;

        var body = Modeling.LoadTemplate(definition.Path, Object.Tag, Object);
        body.Transform.LocalScale = new Vector3(body.GetLocalScale(ChessModelTransformInformation.ScaleMode.BOARD));
        World.Get<Presentation>().ShowReplayPiece(Character);
    }
}
