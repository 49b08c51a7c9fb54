namespace Quellmark.Game.Buffs;

/// <summary>An amount that was added to a number, and the way back.</summary>
internal struct StatChange
{
    private float before;
    private float after;
    private float amount;

    public void Add(ref float stat, float value)
    {
        before = stat;
        amount = value;
        after = stat += value;
    }

    public void TakeBack(ref float stat)
    {
        // Adding and subtracting the same amount can end beside the old number, so that comes back itself where nothing else has moved it.
        stat = stat == after ? before : stat - amount;
        this = default;
    }
}
