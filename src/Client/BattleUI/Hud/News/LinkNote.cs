/*
 * Shows a turning sign and a line of text for as long as its condition holds; nothing has to open
 * or close it.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.BattleLink;

namespace Quellmark.Client.BattleUI;

/// <summary>Says why the clock stands still while the battle server is out of reach.</summary>
public sealed class LinkNote : Row
{
    public LinkNote()
    {
        (Name, At, Padding, Gap, Align) = (nameof(LinkNote), new Anchor(0.5f, 0.15f), new Edges(36, 20), 20, Anchor.Center);
        (Box, IgnoresPointer, Visible) = (Theme.Note(Theme.Ready), true, false);
        // The pattern also fails when there is no battle client at all. An ended game or an open
        // message box keeps the note away too.
        VisibleWhen = () => QMBattleClient.Instance is { HostBattleServer: null, IsEndGame: false }
            && !UIManager.Instance.messageBox.isShown;

        Add(new Pictogram(Signs.Reroll) { Style = Theme.Strong, Color = Theme.Ready, Habits = { new AutoRotate(180) } });
        Add(new Label(() => Terms.Translate("UI_RECONNECTING")) { Style = Theme.Strong });
    }

    protected override void OnShown() => this.PopIn();
}
