using Quellmark.Game.Core;

namespace Quellmark.Game.Account;

/// <summary>The rewarded videos of the menu. Each showing has one owner, and nobody else hears of its reward.</summary>
public sealed class VNIronSourceAPI : ManualSingletonMono<VNIronSourceAPI>
{
    public event Action<bool>? OnVideoAdRewardedAvailability
    {
        add => RewardedVideo.Current.AvailabilityChanged += value;
        remove => RewardedVideo.Current.AvailabilityChanged -= value;
    }

    /// <summary>False too where nobody has set the bridge up.</summary>
    public static bool HasVideo => Instance is { IsVideoAvailable: true };

    public bool IsVideoAvailable => RewardedVideo.Current.IsAvailable;

    public static void SetUserId(string userId) => QMAnalytic.Safely(() => RewardedVideo.Current.SetUserId(userId));

    /// <summary>Exactly one of the two is called: the first when the video was watched to its end.</summary>
    public void ShowRewardedVideo(Action? OnVideoAdRewardedSuccess, Action? withoutReward = null)
    {
        if (IsVideoAvailable)
        {
            RewardedVideo.Current.Show(result => (result == ShowResult.Finished ? OnVideoAdRewardedSuccess : withoutReward)?.Invoke());
            return;
        }

        World.Log.Warning("There is no video to show.");
        withoutReward?.Invoke();
    }
}

/// <summary>The video after a match.</summary>
public sealed class VideoAdsManager : ManualSingletonMono<VideoAdsManager>
{
    public const string placementId = "rewardedVideo";

    /// <summary>Calls back exactly once. Without a video the player is told so, and the caller hears that it has failed.</summary>
    public void ShowAd(Action<ShowResult> callback)
    {
        if (RewardedVideo.Current.IsAvailable)
        {
            RewardedVideo.Current.Show(callback);
            return;
        }

        World.Get<Prompts>().ShowMessage("Ads is not ready", World.Terms.Translate("UI_WARNING"));
        callback(ShowResult.Failed);
    }
}
