using Quellmark.Game.Units.Abilities;

namespace Quellmark.Game.Units;

// A piece can be turned into another unit and back: its model, its definition and its numbers change one by one.
public sealed partial class BaseCharacter
{
    /// <summary>Cooled down, and paid for by the mana at hand.</summary>
    public bool IsReadyToCast(AbilityExecutioner executioner) => false;

    public bool IsAbilityReadyToCast => false;

    /// <summary>No skill keeps the piece busy.</summary>
    public bool IsDoneUseSkill => true;

    public bool CanMoveOnPerformingSkill => false;

    /// <summary>The unit that a transformed piece was before, or -1.</summary>
    public int TryGetOriginId => -1;

    /// <summary>Gives the piece the body of another unit.</summary>
    public void ChangeModel(CharacterData definition)
    {
    }

    /// <summary>
    /// Makes the piece fight as another unit. The live numbers stay until <see cref="RefreshAttribute"/> or
    /// <see cref="MigrateAttribute"/>.
    /// </summary>
    public void ChangeCharacterData(CharacterData definition)
    {
    }

    /// <summary>Replaces the live numbers by those of the present definition. Buffs on them stay, each counted once.</summary>
    public void RefreshAttribute()
    {
    }

    /// <summary>Like <see cref="RefreshAttribute"/>, but keeps how full hit points and mana were.</summary>
    public void MigrateAttribute()
    {
    }

    internal void ReturnToHomeModel()
    {
    }
}
