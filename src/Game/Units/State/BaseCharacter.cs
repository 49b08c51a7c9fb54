using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>
/// How one piece is doing: who it is, on whose side and where it stands, its live numbers, what troubles it, and
/// the events by which everything else of a fight follows it. It decides nothing; its controller does.
/// </summary>
public sealed partial class BaseCharacter : Component, IChessInfo
{
    private BaseController? _controller;
    private SceneObject? _go_characterModel;
    private bool _IsDead;

    /// <summary>How many pieces went into this one when it was merged; so many copies go back to the pool, at least one.</summary>
    public int CacheCharacterUpgraded;

    /// <summary>The match on whose board the piece stands. Set up before anything else is asked of the piece.</summary>
    public QMGameManager GameManager = null!;

    /// <summary>0 on the side of the board's owner, 1 on the other.</summary>
    public int TeamId;

    /// <summary>The cell on which the piece was last put. A dead or benched piece keeps the old value.</summary>
    public int PosX, PosY;

    public string Name = "";

    /// <summary>
    /// The live numbers. Buffs and synergies add to them and take the same away again; a whole block is only ever
    /// replaced through <see cref="RefreshAttribute"/>, <see cref="MigrateAttribute"/> and the set-up.
    /// </summary>
    public CharacterAttribute totalAttr = new();

    public bool IsVictory;
    public bool IsImmuneToNormalAttack;
    public bool IsImmune;

    /// <summary>The next damage is swallowed whole.</summary>
    public bool IsShell;
    public bool IsDisarmed;
    public bool IsHexed;
    public bool IsIntoStone;
    public bool IsStunned;
    public bool IsRooted;
    public bool IsImmuneToEnemyMagic;

    /// <summary>How many enemy spells the piece still blocks.</summary>
    public int SpellBlockCount;
    public bool IsSilenced;
    public bool IsGhost;
    public bool IsTaunted;
    public bool IsAMirror;
    public Vector4 MirrorColour;

    /// <summary>The attack timer runs only while this is set.</summary>
    public bool IsAttacking;

    /// <summary>The cell to which the piece is on its way, or on which it arrived last; the empty cell before the first step.</summary>
    public Cell nextMovePos = BoardGeometryHexagon.EMPTY_GRID;

    /// <summary>The last swing, and its damage if it hit; none while there was no swing yet.</summary>
    public OnAttackData? dataOnAttack;
    public OnTakeDamageData? dataOnTakeDamage;

    /// <summary>Writes every resistance calculation of this piece to the log.</summary>
    public bool ShowDebugAttack;

    public int id { get; set; } = 1;

    /// <summary>The definition by which the piece fights at present: another unit's while it is transformed.</summary>
    public CharacterData? Data { get; set; }

    /// <summary>
    /// The definition that the piece was given, whatever it has been turned into since. Every set-up for a fight
    /// starts from it.
    /// </summary>
    public CharacterData? HomeData { get; internal set; }

    public ERace Races { get; set; } = ERace.Dragon;

    public EClass Classes { get; set; }

    /// <summary>The level as piece records carry it; after a set-up that is the star.</summary>
    public int Level { get; set; } = 1;

    public int Star { get; set; } = 1;

    /// <summary>The buffs that act on the piece. Events can end them while you look: walk over a copy, or backwards.</summary>
    public List<BaseBuffExecutioner> AffectedBuff { get; } = [];

    /// <summary>One executor for every skill of the piece, in the order of its definition.</summary>
    public List<AbilityExecutioner> AbilityExecutioners { get; } = [];

    public AttackTimeInstance CurrentAttackTime { get; } = new();

    /// <summary><see cref="PosX"/> and <see cref="PosY"/> together.</summary>
    public Cell Cell => new(PosX, PosY);

    public int Id => Data?.Id ?? -1;

    public BaseController Controller => _controller ??= Object.Get<BaseController>() ?? Object.Add<BaseController>();

    /// <summary>The model that shows the piece, or none.</summary>
    public SceneObject? go_CharacterModel
    {
        get => _go_characterModel ??= Object.GetInChildren<ChessModelTransformInformation>()?.Object;
        set => _go_characterModel = value;
    }

    /// <summary>The piece has no hit points left, or it is switched off. Ask only a piece that still exists.</summary>
    public bool IsDied
    {
        get => _IsDead || !Object.ActiveInHierarchy;
        set => _IsDead = value;
    }

    /// <summary>Another unit will rise in its place when the piece dies, so its death cannot decide the fight.</summary>
    public bool WillRise => Object.ActiveInHierarchy && AffectedBuff.Exists(static buff => buff is BuffReincarnation { IsRunning: true });

    /// <summary>By the definition: a buff on the range makes no archer.</summary>
    public WeaponRange weaponRange =>
        Data is { attribute.atkRange: >= CharacterAttributeRecord.ShortestShot } ? WeaponRange.Ranger : WeaponRange.Melee;

    public bool IsPlayerUnit => TeamId == 0;

    /// <summary>All bits of <paramref name="races"/> are among those of the definition.</summary>
    public bool IsRace(ERace races) => ((Data?.Races ?? ERace.None) & races) == races;

    /// <summary>All bits of <paramref name="classes"/> are among those of the definition.</summary>
    public bool IsClass(EClass classes) => ((Data?.Classes ?? EClass.None) & classes) == classes;

    public bool IsEnemy(BaseCharacter? other) => other.Exists() && other.TeamId != TeamId;

    public void ResetStatusEffect()
    {
        IsImmuneToEnemyMagic = IsStunned = IsRooted = IsSilenced = IsGhost = IsTaunted = false;
        IsAMirror = IsShell = IsDisarmed = IsHexed = IsIntoStone = false;
        SpellBlockCount = 0;
    }

    /// <summary>Transforming skills may ask for it; status effects go on through a transformation.</summary>
    public void RefreshStatusEffect()
    {
    }

    protected override void OnDisabled() => OnCharacterDisable?.Invoke(this);

    protected override void Destroyed() => OnCharacterDestroy?.Invoke(this);
}
