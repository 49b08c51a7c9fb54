/*
 * Lights a badge while some timed reward can be claimed. Evaluate, run by a repeating habit and by
 * reward messages, sets the amount that the badge reads through its delegate.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The dot that says that a reward for staying can be claimed.</summary>
public sealed class NotificationComponent : Element
{
    private const float checkingFrequency = 1;

    private readonly PlayerMeModel me;
    private int amount;

    public NotificationComponent(PlayerMeModel me)
    {
        this.me = me;
        At = Anchor.TopRight;
        Add(SideButton.Badge(new UINotifiyComponent(() => amount, WayDisplay.Symbols)));
        Habits.Add(new Repeating(Evaluate, checkingFrequency));
        Listen(MessageType.OnUpdateOnlineReward, _ => Evaluate());
    }

    /// <summary>
    /// Without a time only slot 0 counts. A null from ParseTime would make the comparison false.
    /// </summary>
    private static bool IsDue(PFOnlineRewardInfo slot) =>
        slot.ic != 1 && (string.IsNullOrEmpty(slot.t) ? slot.idx == 0 : Utils.ParseTime(slot.t) <= GlobalTimer.timeServer);

    private void Evaluate() => amount = me.onlineReward?.rewards?.Exists(IsDue) == true ? 1 : 0;
}
