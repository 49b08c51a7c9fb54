/*
 * Draws one timed slot and claims it. Nothing here stores the slot's state: IsCollected, IsDue and
 * IsWaiting derive it from the record and the clock whenever a delegate asks, so a tile ripens
 * without being rebuilt. A press leads through OnClaimClick to the reward popup, whose button
 * decides between a plain and a doubled claim, and OnlineClaims.Send passes the grant on to the
 * matching show.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>One reward for staying: locked, counting down, ready or taken. It goes by the device's clock, not by the server's.</summary>
public sealed class OnlineRewardItemComp : ItemTile
{
    private readonly PFOnlineRewardInfo currentRwInfo;
    private readonly Reward reward;
    /// <summary>
    /// Null when the record gives no time. Such a slot stays locked, except slot 0 with an empty t;
    /// a text there that yields no time keeps even slot 0 locked.
    /// </summary>
    private readonly DateTime? due;

    public OnlineRewardItemComp(PFOnlineRewardInfo info) : base(OnlineClaims.LookOf(OnlineClaims.RewardOf(info)), pictureHeight: 180)
    {
        (currentRwInfo, reward, due) = (info, OnlineClaims.RewardOf(info), Utils.ParseTime(info.t));
        (Name, Pressed) = ($"Slot{info.idx}", OnClaimClick);
        State = () => IsCollected ? TileState.Missing : TileState.Normal;
        (Title.Text, Title.Height) = ($"{reward.amount} {Item.Title}".Trim(), 44);
        Habits.Add(new RotateSin(-2, 2, rate: 5) { While = () => IsDue });

        Top.Add(new Pictogram(Signs.Done)
        {
            Name = "Collected", Style = Theme.Title with { Color = Theme.Good, LowerColor = Theme.Confirm, OutlineColor = Theme.Night },
            VisibleWhen = () => IsCollected,
        });

        // The four conditions exclude each other and leave no gap, so one band shows at a time:
        // due, taken, waiting without a time, or waiting with one. A new state needs its own band
        // and a change to the others' conditions.
        Footer.Add(Band("Claim", new Chip(Terms.Translate("UI_CLAIM"), Theme.Confirm), () => IsDue));
        Footer.Add(Band("Taken", new Chip(Terms.Translate("UI_OWNED"), Theme.Quiet), () => IsCollected));
        Footer.Add(Band("Later", new Chip(Terms.Translate("UI_STAY_LATER"), Theme.Quiet, Signs.Locked), () => IsWaiting && due is null));
        Footer.Add(Band("Countdown", new Chip(() => OnlineClaims.Countdown(Left), Theme.Calm, Signs.Clock),
            () => IsWaiting && due is not null));
    }

    public bool IsCollected => currentRwInfo.ic == 1;

    /// <summary>The first slot needs no time.</summary>
    public bool IsDue =>
        !IsCollected && (due is null ? currentRwInfo.idx == 0 && string.IsNullOrEmpty(currentRwInfo.t) : Left <= TimeSpan.Zero);

    private bool IsWaiting => !IsCollected && !IsDue;

    /// <summary>
    /// Goes below zero once the time has passed: due at 12:00:00 and asked at 12:00:05, it is minus
    /// 5 seconds, which IsDue accepts.
    /// </summary>
    private TimeSpan Left => due - World.Current.Clock.Utc ?? TimeSpan.Zero;

    public void OnClaimClick()
    {
        var ui = UIManager.Instance;

        // A waiting slot answers with a hint, a taken one with nothing.
        if (!IsDue)
        {
            if (IsWaiting)
                ui.AddFloatingText(Terms.Translate(due is null ? "UI_STAY_IN_TURN" : "UI_STAY_WAIT"), at: this, FloatingType.WARNING);

            return;
        }

        // The slots are built anew by the answer.
        var place = Display.RectOf(this).Center;

        ui.ShowRewardPopup(reward.itemClass.Length > 0 ? [reward] : [], showAdsBtn: true, callback: button =>
        {
            bool isDoubled = button == RewardButtonType.Ads;

            // Leaves before anything is sent, so the slot stays due and can be pressed again. The
            // claim goes out ahead of the video, so this must be checked first.
            if (isDoubled && !VNIronSourceAPI.HasVideo)
                return;

            OnlineClaims.Send<ClaimOnlineRewardResponse>(new ClaimOnlineRewardRequest(currentRwInfo.idx, isDoubled), granted =>
            {
                // A doubled claim shows its grant, chest included, after the video; a plain one
                // opens its chest at once or, having none, throws sparks where the tile stood.
                if (isDoubled)
                    OnlineClaims.ShowAfterVideo(granted);
                else if (granted.chestRewardResponse is { } chest)
                    PopupOpenChest.Reveal(chest);
                else
                    World.Current.Display.Sparks.Play("ChestRare", place, unit: 100);
            });
        });
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        // Those whose turn has not come stand back behind the one that it is about.
        Alpha = IsWaiting && due is null ? 0.72f : 1;
    }

    private static Chip Band(string name, Chip band, Func<bool> isShown)
    {
        (band.Name, band.Width, band.Height, band.VisibleWhen) = (name, Length.Fill, 62, isShown);
        return band;
    }
}
