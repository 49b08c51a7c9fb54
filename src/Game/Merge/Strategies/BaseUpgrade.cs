using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>
/// A way of merging: where it looks for copies and by which rules. All of them merge alike. In the books a merge is
/// done within the call, so that client and battle server agree at every moment; only what is seen takes its time.
/// </summary>
public abstract class BaseUpgrade(QMGameManager gameManager, QMMappingController owner)
{
    private List<AIController>? found;

    // The merge whose piece is not seen yet.
    private Routine? commandUpgrade1st;

    /// <summary>The rules, in the order in which they are asked.</summary>
    public List<ConditionUpgradeCharacter> ConditionMapping { get; } = [];

    /// <summary>The rule that found something last.</summary>
    public ConditionUpgradeCharacter? CurrentCondition { get; private set; }

    protected QMGameManager gameManager { get; } = gameManager;

    /// <summary>The piece, which stands on the board or the bench, completes a merge.</summary>
    public virtual bool CanUpgrade(AIController piece) => Ask(piece, isPrevCheck: false) is not null;

    /// <summary>The piece, which stands nowhere yet, would complete one.</summary>
    public virtual bool PrevCheckUpgrade(AIController piece) => Ask(piece, isPrevCheck: true) is not null;

    /// <summary>Makes the merge that the last check has found; the merged piece is seen after some real seconds.</summary>
    public virtual void RemoveAndSpawnCharacter(AIController piece, float delay)
    {
        if (found is not { } copies)
            return;

        found = null;
        Merge(copies, copies[0].Home.Id, delay);
    }

    /// <summary>
    /// Makes one piece of the next star out of copies. Those that fight go on doing so, and the piece waits for them unseen.
    /// </summary>
    /// <param name="netId">The number that the player's client has given to the piece.</param>
    /// <param name="wish">Where that client has put it.</param>
    internal void Merge(List<AIController> copies, int unitId, float delay, int? netId = null, PutPieceInfo? wish = null)
    {
        int star = copies[0].Home.Star;
        var onBoard = copies.FindAll(gameManager.piecesManager.listChessOnBoard.Contains);
        var fighting = gameManager.IsBoardOpen ? [] : onBoard;
        var leaving = copies.FindAll(copy => !fighting.Contains(copy));
        var target = TargetOf(onBoard, copies);

        var merged = SpawnUpgradeCharacter(unitId, star + 1, copies);
        fighting.ForEach(copy => copy.IsWaittingUpgrade = true);
        leaving.ForEach(gameManager.TakeOutOfPlay);

        if (netId is { } number)
            gameManager.TrySetNetId(merged.Object, number);

        if (gameManager.IsClient)
            gameManager.Post(MessageType.OnUpgradedPiece, new UpgradedPiece(merged.Object, copies.ConvertAll(copy => copy.Object), target));

        var request = new UpgradeAIStacking(gameManager, fighting, merged, target, wish);

        // Nothing comes to a board that fights. A battle server's bench may be full although that of the player's client was not.
        bool isLate = fighting.Count > 0 || (!gameManager.IsBoardOpen && gameManager.chessBoard.IsFull);

        if (isLate)
        {
            owner.QueueRequest.Enqueue(request);
            MergeShow.TellOfLateMerge(gameManager, unitId);
        }
        else
        {
            request.PutChessUpgrade();
        }

        Show(leaving, isLate ? null : merged, star, delay);
    }

    /// <summary>The pieces that belong together with this one, by the first rule that finds any.</summary>
    protected List<AIController>? Ask(AIController piece, bool isPrevCheck)
    {
        foreach (var condition in ConditionMapping)
        {
            if (condition.Find(piece, isPrevCheck) is not { } copies)
                continue;

            CurrentCondition = condition;
            return found = copies;
        }

        return null;
    }

    /// <summary>The cell that the first copy on the board has in the formation; without one, the first copy's place on the bench.</summary>
    private PutPieceInfo TargetOf(List<AIController> onBoard, List<AIController> copies)
    {
        if (onBoard is [var first, ..])
        {
            var cell = gameManager.piecesManager.FindGridAIOwned(first, out var saved) ? saved : first.Character.Cell;
            return new PutPieceInfo(first.Object, cell, cell, isUpgrade: true);
        }

        var parked = copies.Find(copy => copy.indexPlace != AIController.NotOnBench) ?? copies[0];
        return PutPieceInfo.OnBench(parked.Object, gameManager.chessBoard.FindPlaceWithIndex(parked.indexPlace)) with { isUpgrade = true };
    }

    /// <summary>The merged piece, hidden. Nothing of the copies lives on in it but their number.</summary>
    private AIController SpawnUpgradeCharacter(int unitId, int star, List<AIController> copies)
    {
        var merged = gameManager.CreatePiece(new CharacterData(unitId, star), GameTag.Player);
        merged.Object.Active = false;
        merged.Character.CacheCharacterUpgraded = copies.Sum(copy => copy.Copies);

        if (!gameManager.IsRemote)
        {
            string news = string.Create(CultureInfo.InvariantCulture, $"{unitId}|{merged.Home.Star}");
            gameManager.Post(MessageType.UISendChatToGameManager,
                new DataMessageChat(EMessageChatType.NotifyUpgrade, gameManager.PlayerId, news));
        }

        return merged;
    }

    private void Show(List<AIController> leaving, AIController? merged, int star, float delay)
    {
        if (!gameManager.IsWatched || delay <= 0)
        {
            MergeShow.DestroyAffectiveWithIgnore(leaving);
            MergeShow.SpawnEffectNewUpgradeAppear(merged);
            return;
        }

        // A new piece of two stars may complete the next merge at once. The player sees it before the three stars follow.
        bool isChained = commandUpgrade1st is { IsDone: false } && star == 2;
        commandUpgrade1st = owner.StartRoutine(Play());

        IEnumerator<Wait> Play()
        {
            if (isChained)
                yield return Wait.RealSeconds(2 * delay);

            if (merged.Exists())
                gameManager.Screen?.ShowMerge(leaving, merged, delay);

            MergeShow.DestroyAffectiveWithIgnore(leaving);
            yield return Wait.RealSeconds(delay);
            MergeShow.SpawnEffectNewUpgradeAppear(merged);
        }
    }
}
