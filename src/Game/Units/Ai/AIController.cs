using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>The controller of every piece, on the board, on the bench and on a shop card.</summary>
public sealed class AIController : BaseController, IChessInfo
{
    /// <summary>What <see cref="indexPlace"/> says when the piece is not on the bench.</summary>
    public const byte NotOnBench = 10;

    private const float ArrivalDistance = 0.1f;

    private FSMSystem? fsm;

    /// <summary>The bench place of the piece, 0 to 7.</summary>
    public byte indexPlace = NotOnBench;

    /// <summary>The model stands on a shop card.</summary>
    public bool IsOnMainGameUI;

    /// <summary>Held back for a merge that waits for the end of the fight.</summary>
    public bool IsWaittingUpgrade;

    /// <summary>Called into a fight by a skill, and gone after it: nobody owns this piece.</summary>
    public bool IsGuest;

    public CharacterBTBaked? characterBTBaked;
    public BaseAIBehavior? aIBehavior;

    /// <summary>Units that the piece walked to and then could not reach.</summary>
    public List<BaseCharacter> ExceptionTargetFindAttack { get; } = [];

    /// <summary>The piece stands where it was sent last. One that was never sent anywhere has not arrived either.</summary>
    public bool HasArrived =>
        nextMovePos != BoardGeometryHexagon.EMPTY_GRID
        && Vector3.DistanceSquared(Transform.Position,
            gameManager.chessBoard.PointOf(nextMovePos))
            <= ArrivalDistance * ArrivalDistance;

    // A destroyed piece may still stand in somebody's list. From here on it answers so that nobody counts it.
    public bool IsMirror => !IsDestroyed && Character.IsAMirror;

    /// <summary>The unit that the piece was bought or made as, whatever a skill has turned it into.</summary>
    public CharacterData Home => Character.HomeData ?? Character.Data ?? throw new InvalidOperationException($"{this} is not set up.");

    /// <summary>How many pieces of one star this one is made of, stand-ins included. Its sale gives the pool as many copies.</summary>
    public int Copies => Math.Max(1, Character.CacheCharacterUpgraded);

    public int Id => IsDestroyed ? -1 : Character.Id;

    public int Star => IsDestroyed ? -1 : Character.Star;

    public int Level => IsDestroyed ? 0 : Character.Data?.Level ?? 0;

    public ERace Races => IsDestroyed ? ERace.None : Character.Races;

    public EClass Classes => IsDestroyed ? EClass.None : Character.Classes;

    /// <inheritdoc/>
    public override void Init(QMGameManager gameManager, CharacterData? data)
    {
        base.Init(gameManager, data);
        indexPlace = NotOnBench;
        fsm = gameManager.aiBehaviorType == AIBehaviorType.FiniteStateMachine ? PieceStates.CreateFor(this) : null;

        if (gameManager.aiBehaviorType == AIBehaviorType.BehaviorTree)
            InitBehaviorTree();
    }

    /// <summary>Gives a definition to a piece outside a fight: bought, put on the board, shown.</summary>
    public void SetUp(CharacterData data)
    {
        SetupConfig(data);
        indexPlace = NotOnBench;
    }

    public override void ManualUpdate()
    {
        base.ManualUpdate();
        fsm?.Update(this);
    }

    public bool IsCopyOf(int id, int star) => Home.Id == id && Home.Star == star;

    public void SetTransition(AITransition transition) => fsm?.PerformTransition(transition);

    /// <summary>Hops to a bench place, under whose anchor the piece hangs from now on.</summary>
    public void VisualizeMoveToPool(SceneObject anchor)
    {
        JumpTo(anchor.Transform.Position, anchor);
        Character.OnStartMove?.Invoke(Character);
    }

    /// <summary>Hops to a point of the scene and hangs under nothing, or under the anchor of a bench place.</summary>
    public void JumpTo(Vector3 end, SceneObject? anchor = null)
    {
        Object.Active = true;
        Object.SetParent(anchor);
        ChessBoardHexagon.ScaleObjOnPool(Object);
        PieceMover.Of(Object).HopTo(end);
    }

    /// <summary>Remembers that the present target could not be reached.</summary>
    public void AddNewException()
    {
        if (TargetController is { } unreached && !ExceptionTargetFindAttack.Contains(unreached.Character))
            ExceptionTargetFindAttack.Add(unreached.Character);
    }

    public void ClearExceptionTargetCantBeAttack() => ExceptionTargetFindAttack.Clear();

    // A piece keeps its behaviour for life; only its machine comes and goes with the battles.
    private void InitBehaviorTree()
    {
        if (aIBehavior.Exists())
            return;

        aIBehavior = Character.Classes == EClass.Assassin ? Object.Add<AssassinAIBehavior>() : Object.Add<BaseAIBehavior>();

        if (!characterBTBaked.Exists())
            characterBTBaked = Object.Add<CharacterBTBaked>();
    }
}
