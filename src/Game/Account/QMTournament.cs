using Quellmark.Game.Core;

namespace Quellmark.Game.Account;

/// <summary>The player's run, held against a tournament of the table.</summary>
public static class QMTournament
{
    public static bool IsActiveDailyTournament(PFDailyTournamentModel model, ConfigDailyTournamentRecord config) =>
        model.curId == config.id;

    public static int FindRequireGemsToJoinDaily(PFDailyTournamentModel model, ConfigDailyTournamentRecord config) =>
        config.FindRequireGem(model.joinCount);
}
