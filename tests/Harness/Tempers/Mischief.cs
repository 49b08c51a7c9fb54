namespace Quellmark.Harness;

/// <summary>The <see cref="Monkey"/> in a match: he never stops, whatever the phase, but for the two rests of a preparation.</summary>
public sealed class Mischief(Player player, ulong seed) : Temper(player)
{
    private const int StopsAtSecond = 5;

    // He may do anything but leave the table.
    private readonly Monkey monkey = new(player, seed) { Spares = control => control.Name is "Quit" or "Surrender" or "GiveUp" };

    protected override bool Move()
    {
        monkey.Act();
        return Table.intCountdown is 0 or > StopsAtSecond;
    }

    protected override void Idle() => monkey.Act();
}
