using Quellmark.Engine;

namespace Quellmark.BattleServer;

/// <summary>Who sits at a table beside the players. No two play alike.</summary>
public static class Company
{
    /// <summary>
    /// At a ranked table two bots of three are good, and the others play soundly. At others one of three is good, and about half are
    /// beginners. Only the good ones know how to stand.
    /// </summary>
    public static void SitDown(List<QMServerBotController> bots, bool isRanked, GameRandom dice)
    {
        dice.Shuffle(bots);
        int third = bots.Count / 3;
        var (good, sound) = isRanked ? (bots.Count - third, third) : (third, dice.Range(third / 2, third + 1));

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
