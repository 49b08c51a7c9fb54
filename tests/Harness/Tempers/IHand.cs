using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>What somebody plays a match with: he sees his table, and changes it as a player can. Time passes only while he waits.</summary>
public interface IHand
{
    World World { get; }

    /// <summary>His own seat, as his client has it.</summary>
    QMGameManager Table { get; }

    /// <summary>Looks at something within his client's world.</summary>
    T Ask<T>(Func<T> question);

    void Wait(double seconds);

    void WaitUntil(Func<bool> isThere, string what, double seconds = 30);

    void Buy(int unit);

    void BuyExp();

    void Reroll();

    void Put(AIController piece, Cell cell);

    void Sell(AIController piece);
}
