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

    /// <summary>The player's preference: pieces merge by themselves. Without it he has to press the hint over them.</summary>
    public bool IsAutoCombination { get; set; }

    /// <summary>In the tutorial stand-ins merge with nobody. It has to be set after <see cref="Init"/>.</summary>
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

    /// <summary>Makes the merges now that were due in the next frame. Then the preparation is over, and their copies fight.</summary>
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

        // During the fight no stand-in could merge. Only a put asks for the next check, and there may be none.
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

    // The merged pieces that wait here stand on no board, so nobody else removes them.
    protected override void Destroyed() => ForgetRequests();

    private bool Choose(Predicate<BaseUpgrade> isWilling)
    {
        var strategy = UpgradeController.Find(isWilling);
        CurrentProcessing = strategy ?? CurrentProcessing;
        return strategy is not null;
    }

    // Several checks may come in one frame, and an earlier one may have merged this piece already.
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

    // Whether the player has to press the hint for this merge. Merges with a stand-in have no hint, so they always come by themselves.
    private bool IsForPlayer(AIController piece) =>
        !IsAutoCombination && gameManager.IsWatched && IsShowRankUp && AdapterUpgrade.CanUpgrade(piece);

    private void OnGetCacheAutoCombination() => IsAutoCombination = World.Preferences.GetInt(PlayerCache.AUCOMBINATION, 1) == 1;
}
