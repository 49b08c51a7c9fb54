namespace Quellmark.Client.UI;

public enum RewardButtonType { Claim, Ads }

/// <summary>One line of the reward popup.</summary>
/// <param name="itemClass">"GE", "GO" or "CR" for gems, gold and crowns; otherwise the class of the item.</param>
/// <param name="amount">Shown as it stands.</param>
public sealed record Reward(string itemClass, string itemCatalogId, string amount);

/// <summary>What the reward popup is opened with.</summary>
/// <param name="isGranted">It is the player's already, and only shown to him.</param>
public sealed record RewardParam(
    IReadOnlyList<Reward> rewardList, Action<RewardButtonType>? claimCallback, bool showAdsBtn, bool isGranted = false);
