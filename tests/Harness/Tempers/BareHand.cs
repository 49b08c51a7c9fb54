/*
 * Passes each purchase, sale or move straight to the player's table through player.Do, with no
 * control to press in between. Time goes on only in Wait and WaitUntil, which run the match, so an
 * action by itself takes none.
 */
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>Plays without a screen, which takes a fifth of the time.</summary>
public sealed class BareHand(LinkedMatch match, LinkedPlayer player) : Participant, IHand
{
    public override World World => player.World;

    public QMGameManager Table => player.Table ?? throw new StuckException($"{player.Id} is at no table.");

    public void Wait(double seconds) => match.Run(seconds);

    /// <summary>
    /// The condition is asked within the player's world, at each check anew.
    /// </summary>
    public void WaitUntil(Func<bool> isThere, string what, double seconds) =>
        match.Until(() => Ask(isThere), $"{player.Id} sees {what}", seconds);

    public void Buy(int unit) => player.Do(table => table.Buy(unit));

    public void BuyExp() => player.Do(table => table.BuyExp());

    public void Reroll() => player.Do(table => table.Reroll());

    public void Put(AIController piece, Cell cell) => player.Do(table => table.Move(piece, cell));

    public void Sell(AIController piece) => player.Do(table => table.Sell(piece));
}
