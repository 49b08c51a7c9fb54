using Quellmark.Engine;

namespace Quellmark.BattleServer;

/// <summary>Who sits at a table beside the players. No two play alike.</summary>
public static class Company
{
    /// <summary>At a ranked table most bots are good. At others a third is, a third plays soundly, and the rest are beginners.</summary>
    public static void SitDown(List<QMServerBotController> bots, bool isRanked, GameRandom dice)
    {
        dice.Shuffle(bots);
        int sound = bots.Count / 3;
        int good = isRanked ? bots.Count - sound : sound;

        foreach (var (index, bot) in bots.Index())
        {
            bot.Mind = index < good ? new NormalBot(bot, Habits.Good(dice))
                : index < good + sound ? new NormalBot(bot, Habits.Sound(dice))
                : new EasyBot(bot);
        }
    }
}
