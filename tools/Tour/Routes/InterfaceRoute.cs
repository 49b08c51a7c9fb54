/*
 * Lays toasts, the ticker, dialogs, a tooltip, a message, the loading cover and the fade over the
 * title's box. The first station creates Player with two Sample dialogs registered, and the others
 * continue from the state it leaves. Tell carries nearly every action to UIManager.Instance and
 * then lets a moment pass. The dialogs and the message pile up across several stations, until the
 * loading station closes them.
 */
using Quellmark.Client.Start;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.MessageBox;

namespace Quellmark.Tour.Routes;

/// <summary>What the interface's root can lay over any scene.</summary>
public sealed class InterfaceRoute : Route
{
    private const UIDialogName Lower = UIDialogName.PopupSetting, Upper = UIDialogName.PopupReward;

    public override IReadOnlyList<Station> Stations =>
    [
        new("toasts", () =>
        {
            // The heights are chosen around the 500 that Sample tests: 1100 gives the wide dialog
            // below and 300 the narrow one on top.
            Player = Venue.Peek(TitleBox.Build, [new(Lower, () => new Sample("Below", 1100)), new(Upper, () => new Sample("On top", 300))]);
            Player.Wait(3);

            foreach (var type in (FloatingType[])[FloatingType.OK, FloatingType.WARNING, FloatingType.ERROR])
                Tell(root => root.AddFloatingText($"A toast of the kind {type}", type));
        }) { Settles = 0.3 },
        new("ticker", () =>
        {
            Tell(root => root.AddNotifyMessage("Mirabel invites you to her table.", NotificationType.Alerts));
            Tell(root => root.AddNotifyMessage("The table is cleared for tea in ten minutes.", NotificationType.System));
        }) { Settles = 1.2 },
        new("dialog", () =>
        {
            // Hides the ticker and waits for 30, so that notices and toasts from the earlier
            // stations do not lie over the dialog.
            Tell(root => root.HideNotifyMessage());
            Player.Wait(30);
            Tell(root => root.ShowDialog(Lower));
        }),
        new("tooltip", () => Player.Press("Explain")),
        new("stacked-dialogs", () =>
        {
            // This Back is meant for the tooltip, so Lower stays open beneath Upper.
            Player.Back();
            Tell(root => root.ShowDialog(Upper));
        }),
        new("message-over-dialogs", () => Tell(root => root.ShowBuyMoreGemPopup())),
        new("loading", () =>
        {
            // Three things are open by now, the message, Upper and Lower, and each takes one Back.
            // The pause lets one close before the next Back. A further layer opened earlier would
            // need another round.
            for (int i = 0; i < 3; i++)
            {
                Player.Back();
                Player.Wait(0.5);
            }

            Tell(root => root.ShowLoading());
        }),
        new("fading", () =>
        {
            Tell(root => root.HideLoading());
            Tell(root => root.FadeOut());
        }) { Settles = 0 },
    ];

    /// <summary>
    /// Each call adds 0.2 of waiting, so several calls in one station show their things one after
    /// another.
    /// </summary>
    private void Tell(Action<UIManager> what)
    {
        Player.Do(() => what(UIManager.Instance));
        Player.Wait(0.2);
    }

    /// <summary>
    /// One class serves both dialogs, with the title and height telling them apart. Its Init also
    /// places the Explain picture that the tooltip station presses.
    /// </summary>
    private sealed class Sample(string title, float height) : UIDialog
    {
        protected override void Init()
        {
            var tooltip = new Tooltip("Sir Pip", "Small, brave, and first out of the box.")
            {
                iconTitle = "Earns", icons = ["icon_gold", "icon_gem"], bottomContent = "A touch anywhere closes this.",
            };
            var explain = new UITooltipComponent(() => tooltip) { Name = "Explain", Children = { new Image("ico_crown", 200) } };
            var content = new Element { Width = Length.Fill, Height = height, Align = Anchor.Center, Children = { explain } };

            // Width follows height: 1100 is over 500 and gives 980, while 300 gives 700.
            Add(new DialogFrame(title, content)
            {
                Width = height > 500 ? 980 : 700,
                Closed = CloseDialog,
            });
        }
    }
}
