using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The door to a small room, beside the stage: a sign or a picture, and its name.</summary>
public sealed class SideButton : ThemeButton
{
    public SideButton(string name, string text, Color color, char sign)
        : this(name, text, color, new Pictogram(sign) { Style = Theme.On(color, Theme.Strong with { Size = 72 }) })
    {
    }

    public SideButton(string name, string text, Color color, Element picture) : base(color, radius: 38)
    {
        (Name, Width, Height, Padding) = (name, 152, 152, new Edges(8, 10));

        Add(new Column
        {
            Gap = 4,
            Align = Anchor.Center,
            Children = { picture, new Label(text) { Style = Theme.On(color, Theme.Strong with { Size = 32 }) } },
        });
    }

    /// <summary>Moves a badge out to the button's round corner.</summary>
    public static UINotifiyComponent Badge(UINotifiyComponent badge)
    {
        badge.Offset = new(22, -24);
        return badge;
    }
}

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

    private static bool IsDue(PFOnlineRewardInfo slot) =>
        slot.ic != 1 && (string.IsNullOrEmpty(slot.t) ? slot.idx == 0 : Utils.ParseTime(slot.t) <= GlobalTimer.timeServer);

    private void Evaluate() => amount = me.onlineReward?.rewards?.Exists(IsDue) == true ? 1 : 0;
}
