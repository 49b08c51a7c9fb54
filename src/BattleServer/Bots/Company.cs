using Quellmark.Engine;

namespace Quellmark.BattleServer;

/// <summary>Who sits at a table beside the players. No two play alike.</summary>
public static class Company
{
    /// <summary>At a ranked table most bots are good. At others one or two are, and most are beginners.</summary>
    public static void SitDown(List<QMServerBotController> bots, bool isRanked, GameRandom dice)
    {
        dice.Shuffle(bots);
        int sound = bots.Count / 3;
        int good = isRanked ? bots.Count - sound : dice.Range(bots.Count / 6, sound + 1);

        foreach (var (index, bot) in bots.Index())
        {
            bot.Mind = index < good ? new NormalBot(bot, Habits.Good(dice))
                : index < good + sound ? new NormalBot(bot, Habits.Sound(dice))
                : new EasyBot(bot);
        }
    }
}
