/*
 * Shows the video slot's reward above a button that counts down and then offers the video. The
 * constructor parses the due time, and the button's delegates measure it against the server's
 * clock. A press sends the claim, and the video follows from the answer.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>The reward for a video. It comes back after a while on the server's clock; one press is one request and one video.</summary>
public sealed class AdsOnlineRewardItemComp : ListRow
{
    private readonly int idx;
    private readonly DateTime? due;

    public AdsOnlineRewardItemComp(PFOnlineRewardInfo info)
    {
        (Name, idx, due) = ("VideoSlot", info.idx, Utils.ParseTime(info.t));

        // Here crowns count before gold.
        var reward = info is { ge: < 1, cr: > 0 } ? new Reward(PFConstants.CROWN, "", $"{info.cr}") : OnlineClaims.RewardOf(info);

        Line.Add(new RewardRow([reward], size: 140));
        Line.Add(Caption(new Label(Terms.Translate("UI_STAY_VIDEO")) { Wraps = true }));
        Line.Add(new TextButton(ButtonText, Theme.Primary, Signs.Play)
        {
            Name = "Watch", Width = 410, Height = 104, Enabled = () => IsDue && VNIronSourceAPI.HasVideo, Pressed = OnClaimClick,
        });
    }

    /// <summary>
    /// Both this and ButtonText switch below one second, where the countdown would read 0:00:00.
    /// The null test is needed because Left is zero without a time.
    /// </summary>
    private bool IsDue => due is not null && Left.TotalSeconds < 1;

    /// <summary>
    /// A null due makes the difference null, which then becomes zero.
    /// </summary>
    private TimeSpan Left => due - GlobalTimer.timeServer ?? TimeSpan.Zero;

    public void OnClaimClick() =>
        OnlineClaims.Send<ClaimAdsOnlineRewardResponse>(new ClaimAdsOnlineRewardRequest(idx), OnlineClaims.ShowAfterVideo);

    private Words ButtonText() => Left.TotalSeconds < 1 ? Terms.Translate("UI_WATCH_ADS") : OnlineClaims.Countdown(Left);
}
