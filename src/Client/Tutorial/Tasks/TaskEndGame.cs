/*
 * Asks the back end for the experience statistic, puts the answer into the local player's model
 * and opens the result dialog from that model. Success and failure both lead from OnStart through
 * Finish to TryFinish, which shows the dialog. The model has to be written before TryFinish, since
 * RewardOf reads it there.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

/// <summary>Ends the first battle with the result dialog: first place, and all that the account holds as its prize.</summary>
public sealed class TaskEndGame : TutorialTask
{
    /// <summary>
    /// An answer without the statistic counts as 0 and overwrites the model's value, while a
    /// failure passes null and leaves it alone.
    /// </summary>
    public override void OnStart(object?[] args) => BackEnd.Instance.Call(BackEndCalls.GetPlayerStatistics, new([PFConstants.STAT_EXP]),
        statistics => Finish(statistics.Find(statistic => statistic.StatisticName == PFConstants.STAT_EXP)?.Value ?? 0),
        failure =>
        {
            World.Log.Warning($"{BackEndCalls.GetPlayerStatistics.Name}: {failure}");
            Finish(exp: null);
        });

    /// <summary>The dialog is the only way to the menu, so it comes whether the back end has answered or not.</summary>
    public override bool TryFinish(params object?[] args)
    {
        Overlay.HideHighlight();
        Overlay.ShowUpgradeNote(false);

        if (TaskState == EnumTutorialState.Playing && !IsStopped && VNPlayersManager.PlayerMe is { } me)
        {
            Overlay.SetTutorialCanvasAboveUIDialogManager();
            World.Get<Prompts>().ShowDialog(UIDialogName.ResultDialog, RewardOf(me));
            // Has to follow ShowDialog, because the switch does nothing unless the result dialog
            // is active.
            SwitchResultButtons(isOn: false);
        }

        return base.TryFinish(args);
    }

    /// <summary>The dialog's own timer switches them on in any case.</summary>
    internal static void SwitchResultButtons(bool isOn)
    {
        var dialogs = UIManager.Instance.uiDialogManager;

        if (dialogs.IsDialogActivating(UIDialogName.ResultDialog))
            ((ResultDialogUI)dialogs.GetDialogFromCacheOrCreateDefault(UIDialogName.ResultDialog)).AreButtonsOn = isOn;
    }

    /// <summary>
    /// Each change equals the whole balance, except that level 5 gives a change of 4. Values too
    /// big for their field are clamped: 70000 experience keeps newExp at 70000 but gives a change
    /// of 65535.
    /// </summary>
    private static BattleRewardData RewardOf(PlayerMeModel me) => new()
    {
        idxRank = 0,
        newExp = me.Statistics.Exp,
        expBalanceChanged = ushort.CreateSaturating(me.Statistics.Exp),
        newCrown = me.Currency.Crown,
        crownBalanceChanged = ushort.CreateSaturating(me.Currency.Crown),
        level = ushort.CreateSaturating(me.Statistics.Level),
        levelBalanceChanged = ushort.CreateSaturating(me.Statistics.Level - 1),
        newRankPoint = short.CreateSaturating(me.RankPoint),
        rankPointBalanceChanged = short.CreateSaturating(me.RankPoint),
        newRank = sbyte.CreateSaturating(me.Rank),
        rankBalanceChanged = sbyte.CreateSaturating(me.Rank),
    };

    private void Finish(int? exp)
    {
        // The answer can come after the task has ended or been stopped; then it must neither touch
        // the model nor finish again.
        if (TaskState != EnumTutorialState.Playing || IsStopped)
            return;

        if (exp is { } known)
            VNPlayersManager.PlayerMe?.Statistics.Exp = known;

        TryFinish();
    }
}
