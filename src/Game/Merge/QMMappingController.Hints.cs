using Quellmark.Game.Board;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

// The hints: which pieces could merge, and which cards would help. The controller finds these groups, and the screen marks them.
public sealed partial class QMMappingController
{
    private const float SecondsUntilPhaseHasSettled = 0.2f;

    /// <summary>The groups of <see cref="SuggestedController"/> have been worked out anew, or dropped.</summary>
    public event Action? HintsChanged;

    /// <summary>What can be merged, then what is worth buying. A board that nobody looks at has neither.</summary>
    public List<SuggestUpgrade> SuggestedController { get; } = [];

    /// <summary>Hints are wanted.</summary>
    public bool IsShowRankUp
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    public bool Available() => SuggestedController.Count > 0;

    public bool RequestAvailable() => SuggestedController.Exists(strategy => strategy.Requests.Count > 0);

    /// <summary>0 when a card of the shop completes a merge, else 1 when one is worth buying, else -1.</summary>
    public int SuggestInButtonShop() => SuggestedController.FindIndex(strategy => strategy.IsCanSuggestInShop());

    /// <summary>Lets the hints look at more pieces: the cards of the shop.</summary>
    public bool AddContainer(IContainerAffective container)
    {
        foreach (var strategy in SuggestedController)
            strategy.Container.Add(container);

        return Available();
    }

    public void Refresh()
    {
        foreach (var strategy in SuggestedController)
        {
            strategy.DespawnRequestUpgrade();

            if (IsShowRankUp)
                strategy.CheckAround();
        }

        HintsChanged?.Invoke();
    }

    /// <summary>The player has pressed the hint over a piece: only the plain rule is asked.</summary>
    public bool RequestUpgrade(AIController piece)
    {
        if (!AdapterUpgrade.CanUpgrade(piece))
            return false;

        AdapterUpgrade.RemoveAndSpawnCharacter(piece, RevealDelay);
        Refresh();
        return true;
    }

    private void InitHints()
    {
        SuggestedController.AddRange(new SuggestUpgrade(gameManager, this), new SuggestBuy(gameManager, this));
        gameManager.Listen(MessageType.OnRefreshUIRankUp, _ => Refresh());
        gameManager.Listen(MessageType.OnReadyPhase, _ => Refresh());
        gameManager.Listen(MessageType.OnPreparePhase, _ => gameManager.WaitTimeFor(SecondsUntilPhaseHasSettled, Refresh));
        gameManager.Listen(MessageType.OnWattingPhaseClient, _ => gameManager.WaitTimeFor(SecondsUntilPhaseHasSettled, Refresh));
    }
}
