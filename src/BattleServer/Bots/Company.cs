using Quellmark.Engine;

namespace Quellmark.BattleServer;

/// <summary>Who sits at a table beside the players. No two play alike.</summary>
public static class Company
{
    /// <summary>
    /// About half of the bots are good. At a ranked table the others play soundly; elsewhere nearly all of them are beginners, so that
    /// there are easy rounds, too. Only the good ones know how to stand.
    /// </summary>
    public static void SitDown(List<QMServerBotController> bots, bool isRanked, GameRandom dice)
    {
        dice.Shuffle(bots);
        int good = bots.Count / 2;
        int sound = isRanked ? bots.Count - good : dice.Range(0, 2);

        foreach (var (index, bot) in bots.Index())
        {
            bot.Mind = index < good ? new NormalBot(bot, Habits.Good(dice))
                : index < good + sound ? new NormalBot(bot, Habits.Sound(dice))
                : new EasyBot(bot);

            if (index < good)
                bot.CloseRanks();
        }
    }
}
