using Quellmark.Engine;

namespace Quellmark.BattleServer;

/// <summary>What makes one <see cref="NormalBot"/> play unlike the next, drawn once for a match.</summary>
/// <param name="Name">What one would say of it.</param>
/// <param name="Purse">So much gold it keeps for the interest, while its king is well.</param>
/// <param name="Haste">By so many rounds it is ahead with level 7; with level 6 by fewer, and later by more.</param>
/// <param name="Loyalty">What it expects of a synergy: see <see cref="Team"/>.</param>
public sealed record Habits(string Name, int Purse, int Haste, float Loyalty)
{
    /// <summary>Below these hit points there is no later to save for.</summary>
    public const int Desperate = 40;

    /// <summary>Plays well, and is only a little too fond of company.</summary>
    public static Habits Good(GameRandom dice) => new("good", 10 * dice.Range(2, 5), dice.Range(0, 3), Loyalty: 1.5f);

    /// <summary>Levels late, saves too long and would rather have company than strength.</summary>
    public static Habits Sound(GameRandom dice) => new("sound", 10 * dice.Range(2, 6), dice.Range(-1, 1), dice.Range(4f, 7f));
}
