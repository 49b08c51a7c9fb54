/*
 * Shows a run's wins and points in two chips whose texts call the run function themselves, so the
 * row also follows a model that is replaced by another object.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;

namespace Quellmark.Client.Menu;

/// <summary>The wins and the points of a run, side by side.</summary>
public sealed class RunCounts : Row
{
    public RunCounts(Func<PFDailyTournamentModel> run)
    {
        (Name, Gap, Align) = ("Counts", 14, Anchor.Center);
        Add(new Chip(() => Terms.Translate("UI_TOUR_WINS", run().winCount), Theme.Confirm, Signs.Trophy) { Name = "Wins", Height = 66 });
        Add(new Chip(() => Terms.Translate("UI_TOUR_POINTS", run().point), Theme.Secondary, Signs.Star) { Name = "Points", Height = 66 });
    }
}
