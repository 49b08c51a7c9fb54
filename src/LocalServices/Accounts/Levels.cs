using Quellmark.Game.Core;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Accounts;

public static class Levels
{
    /// <summary>Adds experience, and grants the reward of every level that it reaches. A chest among them is opened at once.</summary>
    public static void Gain(Account account, int exp)
    {
        var levels = QMConfigManager.configAccountLevel;
        account[STAT_EXP] += exp;

        while (account[STAT_LEVEL] < levels.Records.Count && account[STAT_EXP] >= levels.GetConfigByLevel(account[STAT_LEVEL])?.cumXP)
        {
            var reached = levels.GetConfigByLevel(++account[STAT_LEVEL])!;
            account.Grant(GEM, reached.gemReward);
            account.Grant(CROWN, reached.crownReward);

            if (reached.chestReward.Length > 0)
                Chests.Open(account, reached.chestReward);
        }
    }
}
