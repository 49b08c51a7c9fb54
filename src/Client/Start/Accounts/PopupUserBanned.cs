/*
 * Builds one dialog from the ban given as its Parameter, with the reason, the time left and a
 * single button. The button and the escape key both lead to OnClickedOk, which quits the world.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Client.Start;

/// <summary>Tells a banned player why, and for how long. However he closes it, the game ends.</summary>
public sealed class PopupUserBanned : UIDialog
{
    private const int LongestReason = 400;

    private PFUserBannedInfo? Ban => Parameter as PFUserBannedInfo;

    /// <summary>
    /// Counted afresh at each read, and the label reads it through a function, so the time can run
    /// down while the dialog is open. Without a ban the end is passed on as null.
    /// </summary>
    private string TimeLeft => Utils.GetStringTimeByTotalSeconds(GlobalTimer.SecondsUntil(Ban?.timeBannedUntil), showDay: true);

    protected override void Init() => Add(new DialogFrame(
        Terms.Translate("UI_BANNED_TITLE"),
        new Showpiece("emote_sad", size: 260),
        new OutsideLabel(() => Ban?.reason, LongestReason) { Name = "Reason", Wraps = true, TextAlign = 0.5f, At = Anchor.Center },
        new Label(() => $"{Terms.Translate("UI_BANNED_FOR")} {TimeLeft}")
        {
            Name = "TimeBannedUntil", Style = Theme.Strong, Color = Theme.Gold, At = Anchor.Center,
        },
        new TextButton(Terms.Translate("UI_OK"), Theme.Confirm) { Name = "Ok", Width = 520, At = Anchor.Center, Pressed = OnClickedOk }));

    protected override void OnEscapePress() => OnClickedOk();

    private void OnClickedOk() => Canvas!.World.Quit();
}
