using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Units;

namespace Quellmark.Game.Merge;

/// <summary>Finds the copies that are enough for a merge, now or after a purchase. It merges nothing.</summary>
public class SuggestUpgrade : UpgradeInAdapter
{
    public SuggestUpgrade(QMGameManager gameManager, QMMappingController owner) : base(gameManager, owner) =>
        ConditionMapping.AddRange(
            new OverrideDruidConditionForShopCondition(Container), new OverrideTheSameStarThreeToOneCondition(Container));

    /// <summary>The groups of the last scan; no piece is in two of them.</summary>
    public List<UpgradeRequest> Requests { get; } = [];

    public void CheckAround()
    {
        foreach (var piece in Container.GetAffected())
        {
            if (piece.Exists() && !IsCovered(piece) && Ask(piece, isPrevCheck: false) is { } group)
                Requests.Add(new UpgradeRequest(CurrentCondition!, gameManager, group.FindAll(other => !IsCovered(other))));
        }
    }

    public void DespawnRequestUpgrade() => Requests.Clear();

    /// <summary>A card of the shop belongs together with something that the player has.</summary>
    public bool IsCanSuggestInShop() => Requests.Exists(group => group.countInShop > 0 && group.countInShop < group.affected.Count);

    public override void RemoveAndSpawnCharacter(AIController piece, float delay)
    {
    }

    private bool IsCovered(AIController piece) => Requests.Exists(group => group.affected.Contains(piece));
}

/// <summary>Finds the cards of the shop that bring a piece of the player nearer to a merge.</summary>
public sealed class SuggestBuy : SuggestUpgrade
{
    public SuggestBuy(QMGameManager gameManager, QMMappingController owner) : base(gameManager, owner)
    {
        ConditionMapping.Clear();
        ConditionMapping.Add(new OverrideTheSameStarThreeToOneConditionForSuggestBuy(Container));
    }
}

/// <summary>The pieces that one hint marks, counted by where they are now.</summary>
public sealed class UpgradeRequest(ConditionUpgradeCharacter condition, QMGameManager gameManager, List<AIController> pieces)
{
    public ConditionUpgradeCharacter Condition { get; } = condition;

    /// <summary>Without those that are gone.</summary>
    public List<AIController> affected => pieces.FindAll(piece => piece.Exists());

    public int countInShop => affected.Count(piece => piece.IsOnMainGameUI);

    public int countInPlace => affected.Count(piece => !piece.IsOnMainGameUI && piece.indexPlace != AIController.NotOnBench);

    public int countInBoard => gameManager.IsBoardBusy ? 0 : OnBoard;

    public int countInBattle => gameManager.IsBoardBusy ? OnBoard : 0;

    private int OnBoard => affected.Count - countInShop - countInPlace;

    /// <summary>Enough of them are free for the merge; in a fight only those on the bench are.</summary>
    public bool CanCheckUpgrade() => (gameManager.IsBoardBusy ? countInPlace : affected.Count) >= Condition.Amount;
}
