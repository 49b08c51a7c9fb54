using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>One card of a chest.</summary>
/// <param name="itemType">The class of an item, or the code of a currency.</param>
/// <param name="itemId">Empty for a currency.</param>
/// <param name="OwnedBefore">What the player had of it before this card, and <paramref name="ownedAmount"/> with it.</param>
public sealed record CardData(string itemType, string itemId, int itemAmount, int OwnedBefore, int ownedAmount)
{
    /// <summary>None for a thing that the tables do not know.</summary>
    public ItemLook? Look { get; } = ItemLook.Find(itemType, itemId);

    public bool isBonus => itemType == PFConstants.GEM;

    public bool IsCurrency => itemId.Length == 0;

    public bool IsNew => !IsCurrency && OwnedBefore == 0 && Look is not null;

    /// <summary>How much ceremony it gets.</summary>
    public ItemRarity Rarity => Look?.Rarity ?? (isBonus ? ItemRarity.Rare : ItemRarity.Common);

    /// <summary>In which it comes out. Grey is no light, so what is common gets the gold's.</summary>
    public Color Light => Rarity == ItemRarity.Common || Look is null ? Theme.Gold : Look.Color;
}

/// <summary>
/// What was in a chest, as cards. The player has all of it already, so each card's count is reckoned back from what he holds now.
/// </summary>
public sealed class ChestHaul
{
    public ChestHaul(ChestRewardResponse reward, GameRandom random)
    {
        var items = new Queue<CardData>(ItemCards(reward.itemsReward ?? []));
        var heaps = new Queue<int>(reward.numGoldEachReward ?? []);
        int allGold = heaps.Sum(), gold = Math.Max(Purse.Holds(PFConstants.GOLD) - allGold, 0);

        tempRewardList = [.. items.GroupBy(card => card.itemId).Select(same => same.First() with { itemAmount = same.Count() })];

        // Items keep their order and so does the gold; chance decides whose turn it is.
        while (items.Count + heaps.Count > 0)
        {
            if (items.Count == 0 || random.Value < 0.5f && heaps.Count > 0)
                rewardList.Enqueue(new(PFConstants.GOLD, "", heaps.Peek(), gold, gold += heaps.Dequeue()));
            else
                rewardList.Enqueue(items.Dequeue());
        }

        if (allGold > 0)
            tempRewardList.Add(Heap(PFConstants.GOLD, allGold));

        AddLast(PFConstants.CROWN, reward.crownReward);
        AddLast(PFConstants.GEM, reward.gemReward);
    }

    /// <summary>The cards that are still in the chest.</summary>
    public Queue<CardData> rewardList { get; } = [];

    /// <summary>The summary: one card for each kind of thing.</summary>
    public List<CardData> tempRewardList { get; }

    public int countEpicOrHigherCard => tempRewardList
        .Where(card => card.itemType != PFConstants.CLASS_SSR && card.Rarity >= RateGameDefine.CardRarity)
        .Sum(card => card.itemAmount);

    private static IEnumerable<CardData> ItemCards(List<ItemGrantResponse> grants) => grants.Select((grant, place) =>
    {
        int toCome = grants.Skip(place).Where(later => later.id == grant.id).Sum(later => later.UsesAdded);
        int before = Math.Max((ItemLook.Find(grant.itemClass, grant.id)?.Owned ?? 0) - toCome, 0);
        return new CardData(grant.itemClass ?? "", grant.id ?? "?", 1, before, before + grant.UsesAdded);
    });

    private static CardData Heap(string currency, int amount) =>
        new(currency, "", amount, Math.Max(Purse.Holds(currency) - amount, 0), Purse.Holds(currency));

    private void AddLast(string currency, int amount)
    {
        if (amount <= 0)
            return;

        tempRewardList.Add(Heap(currency, amount));
        rewardList.Enqueue(tempRewardList[^1]);
    }
}
