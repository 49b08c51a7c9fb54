using System.Globalization;
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>
/// Makes a piece act: sets it up for a fight, strikes, casts, takes blows and dies. What to do when is the
/// business of its AI; how the piece is doing stands in its <see cref="BaseCharacter"/>.
/// </summary>
public partial class BaseController : Component
{
    private BaseCharacter? _character;
    private ChessModelTransformInformation? _chessModelTransformInformation;
    private SceneObject? _target;
    private string? _address;
    private InteractionDisable interactDisable;
    private Routine? routineHPRegen, routineIntoStoneBuff, routineIntoStoneGaze, routineDisarm;

    /// <summary>Only some models move on their own feet; the board moves all others.</summary>
    public BaseNaviCharacter? navi;

    /// <summary>The template of the piece's shots, their speed, and the effect where they hit.</summary>
    public string projectileName = "";
    public float projectileSpeed;
    public string hitFxName = "";

    /// <summary>The synergy markers that hang on the piece, by their names. They stay for reuse.</summary>
    public Dictionary<string, SceneObject> dictEffectBuffRaceClass { get; } = [];

    public BaseCharacter Character => _character ??= Object.Get<BaseCharacter>() ?? Object.Add<BaseCharacter>();

    public QMGameManager gameManager
    {
        get => Character.GameManager;
        set => Character.GameManager = value;
    }

    public ChessModelTransformInformation? ChessModelTransformInformation =>
        _chessModelTransformInformation ??= Object.GetInChildren<ChessModelTransformInformation>();

    /// <summary>Where the projectiles of its skills set out. A piece without a body throws from where it stands.</summary>
    public Vector3 ThrowingPoint => ChessModelTransformInformation?.GetShootPosition() ?? Transform.Position;

    /// <summary>What those of others fly at: the middle of its body, or without one the piece itself.</summary>
    public SceneObject Middle => ChessModelTransformInformation?.Hips.Object ?? Object;

    /// <summary>Whom the piece attacks. It may be dead, or gone.</summary>
    public SceneObject? target
    {
        get => _target;
        set
        {
            if (_target == value)
                return;

            _target = value;
            TargetController = value.Exists() ? value.Get<BaseController>() : null;
        }
    }

    /// <summary>The address under which the piece hears of attacks on it.</summary>
    public string Address => _address ??= Object.InstanceId.ToString(CultureInfo.InvariantCulture);

    /// <summary>The piece fights for the owner of its board.</summary>
    public bool isPlayer => Character.IsPlayerUnit;

    public Cell nextMovePos
    {
        get => Character.nextMovePos;
        set => Character.nextMovePos = value;
    }

    /// <summary>The live range in whole cells.</summary>
    public int atkRange => (int)Character.totalAttr.atkRange;

    public int hp
    {
        get => Character.totalAttr.currentHP;
        set => Character.ChangeHP(value);
    }

    public float mana
    {
        get => Character.totalAttr.currentMana;
        set => Character.ChangeMana((int)MathF.Floor(value));
    }

    /// <summary>
    /// Hit points gained per second. Only writing it starts (or stops) the regeneration; a definition alone heals nothing.
    /// </summary>
    public int HPRegen
    {
        get => Character.totalAttr.hpRegen;
        set
        {
            Character.totalAttr.hpRegen = value;
            Stop(ref routineHPRegen);

            if (value > 0 && IsActive)
                routineHPRegen = StartRoutine(RegenHP_Routine());
        }
    }

    /// <summary>The controller of the target, as long as the target is a unit.</summary>
    public BaseController? TargetController { get; private set; }

    private Presentation Presentation => World.Get<Presentation>();

    /// <summary>
    /// Sets the piece up for a fight or a preparation phase: fresh numbers, no troubles, no buffs. Without a definition
    /// the piece takes the one that it was given last, even if a skill has turned it into something else since.
    /// </summary>
    public virtual void Init(QMGameManager gameManager, CharacterData? data)
    {
        Character.OnInitCharacter?.Invoke(Character); // ends buffs and undoes forms, so it comes before the fresh numbers
        SetupConfig(data ?? Character.HomeData ?? new CharacterData(Character.id, Character.Star));
        Character.GameManager = gameManager;
        Character.TeamId = Object.Tag == GameTag.Player ? 0 : 1;
        Character.ReturnToHomeModel();
        Presentation.CreateHPBar(this);
        target = null;
        nextMovePos = BoardGeometryHexagon.EMPTY_GRID;
        _chessModelTransformInformation = Object.GetInChildren<ChessModelTransformInformation>();

        var live = Character.totalAttr;
        Character.CurrentAttackTime.ResetData(live.WorkingAttackSpeed, live.atkPoint, World.Clock.Time);
        Character.IsAttacking = false;
        SetupSkills();
        Character.ResetStatusEffect();
        Character.OnUpdateAction = null;
        Character.IsDied = false;
        Character.IsVictory = false;
        ChessModelTransformInformation?.ResetTexture();
        StopAllRoutines();
    }

    /// <summary>Applies a definition: who the piece is, its numbers, and how its attacks look and fly.</summary>
    public void SetupConfig(CharacterData conf)
    {
        Character.HomeData = conf;
        Character.Data = conf;
        Character.totalAttr = conf.attribute.Clone();
        Character.OnChangedTotalAttr?.Invoke(Character.totalAttr);
        Character.id = conf.Id;
        Character.Name = conf.name;
        Character.Classes = conf.Classes;
        Character.Races = conf.Races;
        Character.Star = conf.Star;
        Character.Level = conf.Star;
        TakeVisuals(AttackVisuals.Of(conf));
    }

    /// <summary>One frame of a battle.</summary>
    public virtual void ManualUpdate()
    {
        UpdateAttackTime(Character.CurrentAttackTime);
        Character.OnUpdateAction?.Invoke();
    }

    public void OnLifeSteal(int heal)
    {
        Character.LifeSteal(heal);
        Presentation.ShowEffect(QM_POOL.LIFE_STEAL, Transform.Position, seconds: 2);
    }

    public float CurrentMovementSpeed() => navi.Exists() ? navi.CurrentSpeed() : 0;

    /// <summary>Casts the first skill that is ready; its executor goes on by itself.</summary>
    public void DoUseSkill()
    {
        Character.IsAttacking = false;
        CastSkill();
    }

    public void AddInteractDisable(InteractionDisable flag) => interactDisable |= flag;

    public void RemoveInteractDisable(InteractionDisable flag) => interactDisable &= ~flag;

    public bool CanInteract(InteractionDisable flag) => (interactDisable & flag) == 0;

    /// <summary>The dust under a piece that lands.</summary>
    public void SpawnFxJumpDown(Vector3 position) => Presentation.ShowEffect(QM_POOL.JUMP_DOWN, position, seconds: 2);

    public void DisableAllEffectBuffClassRace()
    {
        foreach (var marker in dictEffectBuffRaceClass.Values)
        {
            if (marker.Exists())
                marker.Active = false;
        }
    }

    internal void TakeVisuals(AttackVisuals visuals) => (projectileName, projectileSpeed, hitFxName) = visuals;

    protected override void Created()
    {
        Listeners.AddLater(MessageType.OnTakeDamage, OnTakeDamage, Address);
        Listeners.AddLater(MessageType.OnTakeAttack, OnTakeAttack, Address);

        // Never taken back: the character belongs to the same object and goes with it.
        Character.OnCurrentHPChange += OnCurrentHPChange;
        Character.OnStartStun += OnStartStun;
        Character.OnVictory += OnVictory;
        Character.OnChangedModel += OnCharacterChangeModel;
        Character.OnStartTaunted += OnStartTaunted;
        Character.OnEndTaunted += OnEndTaunted;
    }

    protected override void OnEnabled() => Presentation.SetAnimated(Object, isAnimated: true);

    private void OnCurrentHPChange(int from, int to)
    {
        if (to < 1)
            Character.IsDied = true;
    }

    private void OnCharacterChangeModel(SceneObject? prev, SceneObject? next)
    {
        if (!next.Exists() || next.GetInChildren<ChessModelTransformInformation>() is not { } body)
            return;

        _chessModelTransformInformation = body;

        if (prev.Exists() && prev.Get<ChessModelTransformInformation>() is { } old)
            HandOverMarkers(old, body);
    }

    // The old body goes back to the pool, and then to another piece. The markers in its hands belong to this one.
    private void HandOverMarkers(ChessModelTransformInformation old, ChessModelTransformInformation body)
    {
        foreach (var marker in dictEffectBuffRaceClass.Values)
        {
            if (marker.Exists() && marker.Parent != Object)
                marker.SetParent((marker.Parent == old.LeftHand.Object ? body.LeftHand : body.RightHand).Object, keepWorld: false);
        }
    }

    // A piece builds its executors once and keeps them, even when it is given another definition.
    private void SetupSkills()
    {
        var executioners = Character.AbilityExecutioners;

        if (executioners.Count > 0)
        {
            foreach (var executioner in executioners)
                executioner.Reset();

            return;
        }

        foreach (string id in Character.totalAttr.abilities)
        {
            if (id.Length == 0)
                continue;

            if (QMResourceManager.LoadAbilityData(id) is not { } data)
            {
                World.Log.Error($"Cannot find ability data with id = {id}");
                continue;
            }

            try
            {
                executioners.Add(new AbilityExecutioner(Character, data));
            }
            catch (FormatException fault)
            {
                World.Log.Error($"Ability {id}: {fault.Message}"); // the piece fights without it
            }
        }
    }

    private void CastSkill()
    {
        foreach (var executioner in Character.AbilityExecutioners)
        {
            if (!Character.IsReadyToCast(executioner))
                continue;

            executioner.StartCastingAbility();
            return;
        }
    }

    private IEnumerator<Wait> RegenHP_Routine()
    {
        while (!Character.IsDied)
        {
            Character.RegenHP();
            yield return Wait.Seconds(1);
        }
    }

    private void StopAllRoutines()
    {
        Stop(ref routineHPRegen);
        Stop(ref routineIntoStoneBuff);
        Stop(ref routineIntoStoneGaze);
        Stop(ref routineDisarm);
    }

    private void Stop(ref Routine? routine)
    {
        StopRoutine(routine);
        routine = null;
    }
}
