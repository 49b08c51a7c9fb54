using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Accounts;

public static class Levels
{
    /// <summary>
    /// Adds experience, and grants the reward of every level that it reaches. A chest among them goes into the mail: the answer after a
    /// match has no room for its contents, and there the player opens it himself.
    /// </summary>
    public static void Gain(Account account, int exp)
    {
        var levels = QMConfigManager.Tables.configAccountLevel;
        account[STAT_EXP] += exp;

        while (account[STAT_LEVEL] < levels.Records.Count && account[STAT_EXP] >= levels.GetConfigByLevel(account[STAT_LEVEL])?.cumXP)
        {
            var reached = levels.GetConfigByLevel(++account[STAT_LEVEL])!;
            account.Grant(GEM, reached.gemReward);
            account.Grant(CROWN, reached.crownReward);

            if (Catalog.FindLevelBox(reached.level) is { } box)
                account.Send(box, World.Current.Clock.Utc);
        }
    }
}
