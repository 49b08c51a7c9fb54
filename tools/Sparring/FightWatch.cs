using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Units;

namespace Quellmark.Sparring;

/// <summary>
/// Looks on at a fight and notes what no player should see: a piece that stands about although it could strike, and one that fights with
/// its body frozen.
/// </summary>
public sealed class FightWatch : Component, IUpdate
{
    private const float Patience = 4;
    private const float SecondsBetweenLooks = 0.25f;
    private const float SlowestRhythm = 0.5f; // who strikes less often than this is held up by somebody

    private readonly Fight fight;
    private readonly FrozenBodies frozen = new();
    private readonly Dictionary<AIController, double> idleSince = [];
    private readonly HashSet<(AIController, string)> noted = [];
    private double nextLook;

    public FightWatch(Fight fight)
    {
        this.fight = fight;
        fight.Seat.World.Set<Presentation>(frozen);
        fight.Seat.Object.Add(this);
    }

    /// <summary>One line for each piece and kind of fault.</summary>
    public List<string> Faults { get; } = [];

    void IUpdate.Update()
    {
        if (World.Clock.Time < nextLook || !fight.Seat.IsFighting)
            return;

        nextLook = World.Clock.Time + SecondsBetweenLooks;

        // Whoever is called in the middle of the fight is followed from now on.
        foreach (var unit in fight.Units)
        {
            if (!unit.Exists() || unit.Character.IsDied)
                continue;

            if (idleSince.TryAdd(unit, World.Clock.Time))
            {
                unit.Character.OnStartAttack += (_, _) => idleSince[unit] = World.Clock.Time;
                unit.Character.OnStartCastSkill += (_, _) => idleSince[unit] = World.Clock.Time;
            }

            if (IsBusy(unit) || !CouldStrike(unit))
                idleSince[unit] = World.Clock.Time;
            else if (World.Clock.Time - idleSince[unit] >= Patience)
                Note(unit, "stands about although it could strike");

            if (!unit.Character.IsIntoStone && frozen.Contains(unit.Character.go_CharacterModel))
                Note(unit, "fights with its body frozen");
        }
    }

    private static bool IsBusy(AIController unit)
    {
        var state = unit.Character;

        return state.IsStunned || state.IsHexed || state.IsIntoStone || state.IsRooted || state.IsDisarmed || state.IsTaunted
            || state.IsGhost || !state.IsDoneUseSkill || PieceMover.Of(unit.Object).IsMoving
            || state.totalAttr.movSpeed <= 0 || state.totalAttr.WorkingAttackSpeed < SlowestRhythm
            || !state.CurrentAttackTime.CanStartAttack(unit.World.Clock.Time); // a swing that began slowly goes on so
    }

    private bool CouldStrike(AIController unit)
    {
        var board = fight.Seat.chessBoard;
        var reachable = board.FindReachable(unit.Object);

        foreach (var other in fight.Units)
        {
            if (other.Exists() && other.Character is { IsDied: false, IsGhost: false } && unit.Character.IsEnemy(other.Character)
                && board.CanAttackFrom(reachable, other.Object, unit.atkRange))
                return true;
        }

        return false;
    }

    private void Note(AIController unit, string fault)
    {
        if (noted.Add((unit, fault)))
            Faults.Add($"{unit.Character.Name} {fault}, {fight.Seconds:0} s after the beginning");
    }

    /// <summary>Remembers whose animation is switched off.</summary>
    private sealed class FrozenBodies : Presentation
    {
        private readonly HashSet<SceneObject> frozen = [];

        public bool Contains(SceneObject? body) => body is not null && frozen.Contains(body);

        public override void SetAnimated(SceneObject model, bool isAnimated)
        {
            if (model.GetInChildren<ChessModelTransformInformation>()?.Object is not { } body)
                return;

            if (isAnimated)
                frozen.Remove(body);
            else
                frozen.Add(body);
        }
    }
}
