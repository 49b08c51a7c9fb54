using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>Which season it is, and how long it still lasts. It says nothing of what it does not know.</summary>
public sealed class SeasonLine : Row
{
    private readonly Label txtIndexSeason = new() { Name = "Season", Style = Theme.Heading };
    private string txtEndIn = "";
    private bool hasRewards;

    public SeasonLine()
    {
        (Width, At, Gap, Align) = (Length.Fill, Anchor.Left, 20, Anchor.Left);
        Add(txtIndexSeason);
        Add(Chip.EndsIn(() => txtEndIn));
    }

    /// <summary>Whole days; on the last day, whole hours.</summary>
    public static string TimeLeft(TimeSpan span) => span.Days > 0 ? $"{span.Days}d" : $"{Math.Max(span.Hours, 0)}h";

    /// <summary>Asks the back end. Its first answer also brings what the leagues give this season.</summary>
    public void GetTime() => BackEnd.Instance.Call(BackEndCalls.GetTitleData, texts =>
    {
        if (!hasRewards && texts.TryGetValue(PFConstants.TITLE_CONFIG_LEAGUES_REWARD, out string? rewards))
        {
            QMConfigManager.LoadLeaguesRewardFromJson(rewards);
            hasRewards = true;
        }

        if (AccountJson.Read<SeasonRankingInfo>(texts.GetValueOrDefault(PFConstants.TITLE_CONFIG_SEASON_RANKING)) is not { } season)
        {
            RXDebug.Log("No ConfigSeasonRanking");
            return;
        }

        txtIndexSeason.Text = $"{Terms.Translate("UI_CURRENT_SEASON_RANKING")}: {season.Index}";
        var left = Utils.ParseTime(season.UTCTime) - GlobalTimer.timeServer;
        txtEndIn = left is null ? "" : TimeLeft(left.Value);
    });
}
