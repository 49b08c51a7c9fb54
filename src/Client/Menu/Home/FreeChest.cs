/*
 * Counts down GlobalTimer's free chest time on the home card, with a button above it that offers a
 * video while the chest waits. The card and that button share OnClicked, which picks between
 * opening, asking for a shorter wait, and telling how long is left. For a video the request goes
 * first, and the video is shown when its answer arrives.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The chest that time opens. A video shortens the wait.</summary>
public sealed class FreeChest : HomeChest
{
    /// <summary>
    /// Goes into the text alone; changing it moves no timer here.
    /// </summary>
    private const int HoursUntilMoreVideos = 6;

    private readonly PlayerMeModel me;
    /// <summary>
    /// A field initializer, so it exists before the base constructor runs, unlike me.
    /// </summary>
    private readonly Duration wait = new(() => GlobalTimer.timeGetFreeChestLeft);

    public FreeChest(PlayerMeModel me) : base("FreeChest", World.Current.Terms.Translate("UI_FREE_CHEST"), Theme.Calm)
    {
        this.me = me;

        Children.Insert(0, new TextButton(() => VideoCounter, Theme.Quiet, Signs.Play)
        {
            Name = "Ads",
            Height = 62,
            Padding = new Edges(18, 0),
            Caption = { Style = Theme.Strong with { Size = 30 }, HasMarkup = true },
            VisibleWhen = () => !IsReady && VNIronSourceAPI.HasVideo,
            Enabled = me.CanViewAdsReduceTimeChest,
            Pressed = OnClicked,
        });
    }

    /// <summary>
    /// Less than 1 left counts as over, so the card does not wait for an exact zero.
    /// </summary>
    protected override bool IsReady => GlobalTimer.timeGetFreeChestLeft < 1;

    /// <summary>
    /// Grows as the time runs down: 3600 left of 14400 gives 0.75. The Max guards against a
    /// configured time of 0.
    /// </summary>
    protected override float Filled => 1 - (float)GlobalTimer.timeGetFreeChestLeft / Math.Max(ConfigGlobalSetting.timeFreeChest, 1);

    private string VideoCounter
    {
        get
        {
            // The first counts towards the total limit, the second towards the limit in a row.
            var (watched, inRow) = (me.Statistics.AdsCountReduceTimeChest, me.Statistics.AdsCountViewStreakChest);
            int left = ConfigGlobalSetting.limitAdsReduceTimeChest - watched;
            // With 5 allowed in a row, 2 watched in a row and 2 left in total, the counter reads
            // 2/4; with 7 left in total it reads 2/5. A spent total is tested first, so its
            // message wins when both limits are reached.
            int mostInRow = ConfigGlobalSetting.limitAdsViewStreakChest;

            // Whichever limit is nearer is the one that the count reaches.
            return left < 1 ? Terms.Translate("UI_RESET_IN", HoursUntilMoreVideos)
                : inRow >= mostInRow ? Terms.Translate("UI_PLAY_TO_RESET_ADS")
                : $"{Terms.Translate("UI_Reduce_Time")} (<color=#ff9b3f>{inRow}</color>/{Math.Min(mostInRow, inRow + left)})";
        }
    }

    protected override Words Progress() => wait.Text;

    protected override void OnClicked()
    {
        // The order matters: a ready chest is opened even if a video could still be watched.
        if (IsReady)
            Open(ChestOpenType.FREE);
        else if (me.CanViewAdsReduceTimeChest())
            VNNetClient.Ask<AdsReduceTimeFreeChestResponse>(new AdsReduceTimeFreeChestRequest(), _ => ShowVideo());
        else
            UIManager.Instance.AddFloatingText($"{Terms.Translate("UI_Next_Free")} {wait.Text}", at: Card, FloatingType.WARNING);
    }

    // The wait is shorter already, so nothing follows from the video's end.
    private static void ShowVideo() => VNIronSourceAPI.Instance?.ShowRewardedVideo(OnVideoAdRewardedSuccess: null);
}
