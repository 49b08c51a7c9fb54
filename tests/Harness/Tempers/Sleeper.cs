namespace Quellmark.Harness;

/// <summary>
/// Somebody whose eyes are closed: now and then he presses all five cards and "Buy EXP", in whatever phase, and never places, sells
/// or rerolls anything.
/// </summary>
public sealed class Sleeper(IHand hand) : Temper(hand)
{
    private const double SecondsBetweenPresses = 17;

    private double wakesAt;

    protected override bool Move()
    {
        Idle();
        return true;
    }

    protected override void Idle()
    {
        base.Idle();

        if (Hand.World.Clock.Seconds < wakesAt)
            return;

        wakesAt = Hand.World.Clock.Seconds + SecondsBetweenPresses;

        foreach (var card in Cards)
            Hand.Buy(card.id);

        Hand.BuyExp();
    }
}
