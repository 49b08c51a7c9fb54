/*
 * Fills the dialog for staying rewards from the player's record. InitOnlineReward empties three
 * containers and builds them again, on opening with a flip for each slot, and after a reward
 * message without one. ShowNext then heads the dialog with the first slot not yet taken.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The day's rewards for staying, of which each begins to ripen when the one before is taken, and the one for a video.</summary>
public sealed class PopupQuest : UIDialog
{
    private readonly Column next = new() { Width = Length.Fill, Gap = 6, Align = Anchor.Center };
    private readonly VNUIGrid onlineRewards = new() { Width = Length.Fill, Columns = 3, Gap = 22 };
    private readonly Element video = new() { Width = Length.Fill };

    /// <param name="firstTime">The slots are dealt like cards.</param>
    public void InitOnlineReward(bool firstTime)
    {
        // Emptied before the record is checked, so a missing record leaves no old tiles, and a
        // rebuild does not add to the last one.
        next.Children.Clear();
        onlineRewards.Children.Clear();
        video.Children.Clear();

        if (VNPlayersManager.PlayerMe?.onlineReward is not { } record)
        {
            RXDebug.LogError("Online Reward NULL!");
            CloseAfterThisFrame();
            return;
        }

        var slots = record.rewards ?? [];
        // Above six slots the columns are half the count, rounded up, which keeps the grid at two
        // rows: 7 slots give 4 columns, 9 give 5.
        onlineRewards.Columns = slots.Count > 6 ? (slots.Count + 1) / 2 : 3;

        foreach (var (place, info) in slots.Index())
        {
            onlineRewards.Add(new OnlineRewardItemComp(info));

            // The place matches the child's index because the grid was just emptied. Delays run
            // from 0.1 for the first slot to 0.35 for the sixth.
            if (firstTime)
                onlineRewards.Children[place].FlipIn(delay: 0.1f + 0.05f * place);
        }

        // Only the first entry is used; a null or empty list does not match, and the section is
        // hidden below.
        if (record.adsRewards is [var first, ..])
            video.Add(new AdsOnlineRewardItemComp(first));

        video.Visible = video.Children.Count > 0;
        ShowNext(onlineRewards.Children.Cast<OnlineRewardItemComp>().FirstOrDefault(slot => !slot.IsCollected));
    }

    protected override void Init()
    {
        Add(new DialogFrame(Terms.Translate("UI_STAY_TITLE"), next, onlineRewards, video) { Width = 1000, Left = 1, Closed = CloseDialog });

        // After every claim, and at midnight.
        Listen(MessageType.OnUpdateOnlineReward, _ =>
        {
            // A message that comes while the dialog is not shown can be dropped, since Shown
            // builds everything again.
            if (state == DialogState.Shown)
                InitOnlineReward(firstTime: false);
        });
    }

    protected override void Shown() => InitOnlineReward(firstTime: true);

    /// <summary>
    /// A null slot means that none is left to take. The sentence asks IsDue each time, so it turns
    /// from waiting to ready without a rebuild.
    /// </summary>
    private void ShowNext(OnlineRewardItemComp? slot)
    {
        var tomorrow = new Duration(() => (int)(GlobalTimer.GetServerNextDay() - GlobalTimer.timeServer).TotalSeconds);
        var sentence = DialogFrame.Sentence("");

        sentence.Ask = () => slot is null
            ? Terms.Translate("UI_STAY_ALL_TAKEN", tomorrow.Text)
            : Terms.Translate(slot.IsDue ? "UI_STAY_READY" : "UI_STAY_WAIT");

        next.Add(slot is null ? new Showpiece("emote_sleepy", size: 300) : new ItemShow(slot.Item, size: 300));
        next.Add(sentence);

        // What is ready but not taken by then is gone.
        if (slot is not null)
            next.Add(Chip.EndsIn(() => tomorrow.Text));
    }
}
