using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>
/// The merges of one seat. A frame after every put it asks its strategies, in their order, whether the piece completes
/// one. The seat of a player on a battle server never asks: it is told by that player's client.
/// </summary>
public sealed partial class QMMappingController : Component
{
    /// <summary>Seconds from the vanishing of the copies until the merged piece is seen.</summary>
    public const float RevealDelay = 0.75f;

    private QMGameManager gameManager = null!;

    /// <summary>The strategies that merge; the first that finds something does.</summary>
    public List<BaseUpgrade> UpgradeController { get; } = [];

    /// <summary>The strategy that found something last.</summary>
    public BaseUpgrade? CurrentProcessing { get; private set; }

    public UpgradeStackInBattle AdapterUpgrade { get; private set; } = null!;

    /// <summary>The merges that wait for the end of the fight.</summary>
    public Queue<UpgradeAIStacking> QueueRequest { get; } = [];

    /// <summary>The player's preference: without it he makes those merges that have a hint, by pressing that.</summary>
    public bool IsAutoCombination { get; set; }

    /// <summary>Set after <see cref="Init"/>, it leaves only the plain rule: a beginner meets no stand-ins.</summary>
    public bool IsTutorial
    {
        get;
        set
        {
            field = value;

            if (value)
                UpgradeController.RemoveAll(strategy => strategy != AdapterUpgrade);
        }
    }

    /// <summary>From now on the controller listens, for as long as its seat does.</summary>
    public void Init(QMGameManager gameManager)
    {
        this.gameManager = gameManager;
        AdapterUpgrade = new UpgradeStackInBattle(gameManager, this);
        UpgradeController.AddRange(AdapterUpgrade, new UpgradeByIO(gameManager, this));
        gameManager.Listen(MessageType.RequestCheckUpgradeWhenPutPieceToPlace, OnCheckChessBoard);
        Listeners.Add(MessageType.OnToggleAutoCombination, _ => OnGetCacheAutoCombination());
        OnGetCacheAutoCombination();

        if (gameManager.IsWatched)
            InitHints();
    }

    /// <summary>The piece, which stands on the board or the bench, completes a merge.</summary>
    public bool CanUpgrade(AIController piece) => Choose(strategy => strategy.CanUpgrade(piece));

    /// <summary>The piece, which is not the player's yet, would complete one.</summary>
    public bool PrevCheckUpgrade(AIController piece) => Choose(strategy => strategy.PrevCheckUpgrade(piece));

    /// <summary>Makes the merge that the last check has found.</summary>
    public void RemoveAndSpawnCharacter(AIController piece, float delay) => CurrentProcessing?.RemoveAndSpawnCharacter(piece, delay);

    /// <summary>
    /// Makes the merge that a player's client has made, at once or after the fight as the client does. The caller has
    /// checked the copies. Where the cell or place is not to be had, the piece goes where one of the copies was.
    /// </summary>
    public void ApplyReportedMerge(List<AIController> copies, int unitId, int netId, Cell cell, PlacePutChess? place) =>
        AdapterUpgrade.Merge(copies, unitId, delay: 0, netId, new PutPieceInfo(null, cell, cell, place, isUpgrade: true));

    /// <summary>The preparation ends: what would merge in the next frame does so now, as long as the copies are free.</summary>
    public void MakeDueMerges()
    {
        while (gameManager.OwnPieces.Find(IsDue) is { } piece)
            RemoveAndSpawnCharacter(piece, RevealDelay);
    }

    /// <summary>The fight is over and the formation is back: the merges that have waited are made, in their order.</summary>
    public void ExecuteRequest()
    {
        while (QueueRequest.TryDequeue(out var request))
            request.Execute();

        // Stand-ins do not merge while the board is busy, and no further put may come to remind them.
        foreach (var piece in gameManager.piecesManager.GetAffected())
        {
            if (piece.Home.Id == ChessPool.IO)
                gameManager.RequestMergeCheck(new PutPieceInfo(piece.Object, piece.Character.Cell, piece.Character.Cell));
        }
    }

    /// <summary>The merges that wait will never be made.</summary>
    public void ForgetRequests()
    {
        while (QueueRequest.TryDequeue(out var request))
            request.ModelUpgade.Object.Destroy();
    }

    // What waits here stands on no board, and would be left behind.
    protected override void Destroyed() => ForgetRequests();

    private bool Choose(Predicate<BaseUpgrade> isWilling)
    {
        var strategy = UpgradeController.Find(isWilling);
        CurrentProcessing = strategy ?? CurrentProcessing;
        return strategy is not null;
    }

    // Since the put, an earlier check of this frame may have used the piece up.
    private void OnCheckChessBoard(PutPieceInfo put)
    {
        if (put.pieceObj is not { Tag: GameTag.Player } thing || !thing.Exists() || thing.Get<AIController>() is not { } piece)
            return;

        if (IsDue(piece))
            RemoveAndSpawnCharacter(piece, RevealDelay);

        Refresh();
    }

    private bool IsDue(AIController piece) =>
        !gameManager.IsRemote && !gameManager.IsBotViewBoard && !piece.IsWaittingUpgrade && !IsForPlayer(piece) && CanUpgrade(piece);

    // Merges with a stand-in have no hint, and come by themselves in any case.
    private bool IsForPlayer(AIController piece) =>
        !IsAutoCombination && gameManager.IsWatched && IsShowRankUp && AdapterUpgrade.CanUpgrade(piece);

    private void OnGetCacheAutoCombination() => IsAutoCombination = World.Preferences.GetInt(PlayerCache.AUCOMBINATION, 1) == 1;
}
