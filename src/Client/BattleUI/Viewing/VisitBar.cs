/*
 * Lays out a bar that is visible while the viewpoint is on another board; its two buttons call
 * straight into QMViewPlayerBoard.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>Says whose board this is, and has the way home and the button that reports him.</summary>
public sealed class VisitBar : Row
{
    public VisitBar(Viewpoint view, QMViewPlayerBoard visits)
    {
        (Name, Width, Height, Padding, Gap, Align) = ("Visit", Length.Fill, Length.Fill, 12, 14, Anchor.Left);
        (Box, Visible, VisibleWhen) = (Theme.Note(Theme.Gold) with { Radius = 36 }, false, () => view.IsViewing);

        Add(new SignButton(Signs.Flag, Theme.Quiet, 84) { Name = "Report", Pressed = visits.OnClickReportCheater });
        Add(new Pictogram(Signs.Eye) { Style = Theme.Strong, Color = Theme.Gold, Margin = new Edges(8, 0, 0, 0) });
        // The name is passed as a function, so the same bar can serve one host after another.
        // Filling the width pushes the home button to the far end.
        Add(new OutsideLabel(() => view.ShownPlayer?.Nickname) { Name = "Host", Style = Theme.Strong, Width = Length.Fill });
        Add(new TextButton(() => Terms.Translate("UI_VIEW_HOME"), Theme.Primary, Signs.Home)
        {
            Name = "Home", Height = 88, Pressed = visits.GoToMyBoard,
        });
    }

    protected override void OnShown() => this.PopIn();
}
