using Quellmark.BattleServer;
using Quellmark.Game.Match;

namespace Quellmark.Bench;

/// <summary>Plays as soundly as a good bot, but also pays for new cards, as players do.</summary>
internal sealed class Spender(QMServerBotController bot, Spender.Habit habit)
    : NormalBot(bot, new Habits(habit.Name, habit.Purse, habit.Haste, Loyalty: 1))
{
    private const int FirstRoundForCards = 4;
    private const int CheapCard = 2; // new cards that nobody can pay for are of no use

    private readonly QMGameManager seat = bot.gameManager;
    private bool isPurseFull;

    // Who saves for something has it one day, and spends it.
    protected override int Savings
    {
        get
        {
            isPurseFull |= habit.IsSaving && seat.playerGold >= habit.Purse;
            return isPurseFull ? 0 : base.Savings;
        }
    }

    protected override bool SpendSurplus() => seat.playerLevel < habit.LevelForCards ? base.SpendSurplus() : AskForCards();

    private bool AskForCards() =>
        seat.round >= FirstRoundForCards && seat.playerGold - seat.rerollGold - CheapCard >= Savings && seat.Reroll();

    /// <param name="Name">What the player would say of himself.</param>
    /// <param name="Purse">So much gold it keeps for the interest, while its king is well.</param>
    /// <param name="Haste">As in <see cref="Habits"/>.</param>
    /// <param name="LevelForCards">From this level on it would rather see new cards than gain experience.</param>
    /// <param name="IsSaving">It keeps its gold only until the purse is full.</param>
    internal sealed record Habit(string Name, int Purse, int Haste, int LevelForCards, bool IsSaving = false);
}
