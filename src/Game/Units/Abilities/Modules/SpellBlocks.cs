namespace Quellmark.Game.Units.Abilities;

/// <summary>
/// The units that have blocked a skill. A unit blocks a whole performance of it, however many of its effects come, and
/// pays one block for that when the performance is through.
/// </summary>
internal sealed class SpellBlocks
{
    private readonly List<BaseCharacter> units = [];

    /// <summary>A new performance begins. Who has blocked a late projectile of the last one does not pay for that.</summary>
    public void Begin() => units.Clear();

    public void Add(BaseCharacter unit)
    {
        if (!units.Contains(unit))
            units.Add(unit);
    }

    public bool Contains(BaseCharacter unit) => units.Contains(unit);

    public void Settle()
    {
        foreach (var unit in units)
            UseUp(unit);

        units.Clear();
    }

    public static void UseUp(BaseCharacter unit)
    {
        unit.SpellBlockCount--;
        unit.OnBlockASpell?.Invoke();
    }
}
