using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

// What the screen shows while the player is at another board.
public partial class MainGameUI
{
    private HostNote? host;
    private CloudCover? clouds;

    /// <summary>The player is on his way from one board to another.</summary>
    public bool IsUnderClouds => clouds is { IsClosed: true };

    private void AddVisitBar(QMViewPlayerBoard visits)
    {
        var home = new HomeButton(this, visits.GoToMyBoard);
        var report = new WordedButton(Signs.Flag, "UI_VIEW_REPORT", Theme.Quiet) { Name = "Report", Pressed = visits.OnClickReportCheater };

        clouds = visits.Clouds;
        Put(host = new HostNote(View), at => at.Viewing);

        // Without a caption, and between the host's bench and his gold, they would pass for his.
        Synergies.VisibleWhen = () => IsWide || IsAtHome;

        // In place of the two buttons that do nothing away from home, so that no part of the board is hidden.
        Put(home, at => at.BuyExp);
        Put(report, at => at.Chat);

        // They stay until the clouds part: the second half of a double click must not buy experience.
        home.VisibleWhen = report.VisibleWhen = IsAway;
        Shop.btnBuyExp.VisibleWhen = QuickChatManager.ToggleQuickReaction.VisibleWhen = () => !IsAway();

        bool IsAway() => !IsAtHome || home.Visible && IsUnderClouds;
    }
}
