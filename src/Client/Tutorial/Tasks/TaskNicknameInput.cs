/*
 * Asks for a name through a dialog, or finishes at once when Hub.OwnName already holds a chosen
 * one. Finishing goes through the base class first, then ends the main tutorial and rereads
 * account data and inventory. The answers arrive in TakeOver and Grant, which bring the player
 * model up to date and pass the news on.
 */
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

/// <summary>Lets the player choose his name, which ends the main tutorial. Who has one of his own is through at once.</summary>
public sealed class TaskNicknameInput : TutorialTask
{
    public override bool IsPrepareDone() => SceneName.IsMenuScene;

    public override void OnStart(object?[] args)
    {
        string name = Hub.OwnName;

        VNNetClient.Instance?.ConnectServerAPI(fromLogin: false);

        // The prefix counts anywhere in the name, not only at its start, and an empty name is
        // treated the same way.
        if (name.Length == 0 || name.Contains(GameConst.PREFIX_DEFAULT_NICK_NAME))
        {
            World.Get<Prompts>().ShowDialog(UIDialogName.PopupChangeName, false);
            return;
        }

        VNPlayersManager.PlayerMe?.Nickname = name;
        TryFinish();
    }

    public override bool TryFinish(params object?[] args)
    {
        // First, while its progress still counts.
        if (!base.TryFinish(args))
            return false;

        // The task itself has finished by now, hence true; only the tutorial's end and the rereads
        // are skipped.
        if (IsStopped || VNPlayersManager.PlayerMe is null)
            return true;

        Hub.PlayController.StopMainTutorial(isClearRequest: false);
        Overlay.SetEnableScrollMainMenu(true);

        // He may open a chest before the answers are there.
        QMDataManager.Reread(BackEndCalls.GetUserReadOnlyData, new([PFConstants.USER_COMMON, PFConstants.USER_ONLINE_REWARD]), TakeOver);
        QMDataManager.Reread(BackEndCalls.GetUserInventory, Nothing.Value, (me, items) => items.ForEach(item => Grant(me, item)));
        return true;
    }

    private static void TakeOver(PlayerMeModel me, Dictionary<string, string> texts)
    {
        if (texts.TryGetValue(PFConstants.USER_COMMON, out string? common))
        {
            me.UpdateCommonData(common);
            LogEvent.UpdateCommonData(common);
        }

        // A reward text that yields null leaves the present value in place.
        me.onlineReward = AccountJson.Read<PFUserOnlineReward>(texts.GetValueOrDefault(PFConstants.USER_ONLINE_REWARD)) ?? me.onlineReward;
    }

    private static void Grant(PlayerMeModel me, ItemInstance item)
    {
        // The inventory is updated before the message is posted, so that its listeners can look
        // the item up.
        me.Inventory.AddItem(item);
        UINotificationManager.Instance.AddItem(item);
        World.Bus.Post(me, MessageType.OnGrantNewItem, item.ItemId);
    }
}
