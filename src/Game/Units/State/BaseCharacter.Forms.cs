using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

// A piece can be turned into another unit and back: its model, its definition and its numbers change one by one.
public sealed partial class BaseCharacter
{
    private CharacterData? shownForm;

    /// <summary>Some skill has cooled down and is paid for by the mana at hand.</summary>
    public bool IsAbilityReadyToCast
    {
        get
        {
            foreach (var executioner in AbilityExecutioners)
            {
                if (IsReadyToCast(executioner))
                    return true;
            }

            return false;
        }
    }

    /// <summary>No skill keeps the piece busy. One idle skill among several is enough.</summary>
    public bool IsDoneUseSkill
    {
        get
        {
            foreach (var executioner in AbilityExecutioners)
            {
                if (executioner.GetCastingTimer() <= 0
                    && (!executioner.abilityData.IsChannelingPerform || executioner.GetPerformingTimer() <= 0))
                    return true;
            }

            return AbilityExecutioners.Count == 0;
        }
    }

    public bool CanMoveOnPerformingSkill
    {
        get
        {
            foreach (var executioner in AbilityExecutioners)
            {
                if (executioner.abilityData.CanMoveOnPerforming)
                    return true;
            }

            return false;
        }
    }

    /// <summary>The unit that a transformed piece was before, or -1.</summary>
    public int TryGetOriginId => HomeData is { } home && Data is { } present && present != home ? home.Id : -1;

    /// <summary>A skill that is still at work is not ready, even if somebody has refreshed it.</summary>
    public bool IsReadyToCast(AbilityExecutioner executioner) =>
        executioner.State == CastingState.Idle && executioner.GetCooldownTimer() <= 0
        && executioner.abilityData.ManaCost <= totalAttr.currentMana;

    /// <summary>Gives the piece the body of another unit.</summary>
    public void ChangeModel(CharacterData definition)
    {
        var old = go_CharacterModel;
        Modeling.PushToPool(old);
        GameManager.replayRecorder?.NoteForm(this, definition);

        var body = Modeling.LoadTemplate(definition.Path, Object.Tag, Object);
        float scale = body.GetLocalScale(ChessModelTransformInformation.ScaleMode.BOARD);
        body.Transform.Scale = new(scale);
        shownForm = definition;
        go_CharacterModel = body.Object;

        if (IsAMirror)
            World.Get<Presentation>().Tint(body.Object, MirrorColour);

        OnChangedModel?.Invoke(old, body.Object);
    }

    /// <summary>
    /// Makes the piece fight as another unit. The live numbers stay until <see cref="RefreshAttribute"/> or
    /// <see cref="MigrateAttribute"/>.
    /// </summary>
    public void ChangeCharacterData(CharacterData definition)
    {
        Data = definition;
        id = definition.Id;
        Controller.TakeVisuals(AttackVisuals.Of(definition));
    }

    /// <summary>Replaces the live numbers by those of the present definition. Buffs on them stay, each counted once.</summary>
    public void RefreshAttribute()
    {
        OnChangingTotalAttr?.Invoke();
        CharacterAttribute.Copy(Data!.attribute, totalAttr);
        OnChangedTotalAttr?.Invoke(totalAttr);
    }

    /// <summary>Like <see cref="RefreshAttribute"/>, but keeps how full hit points and mana were.</summary>
    public void MigrateAttribute() => MigrateAttribute(Data!.attribute);

    /// <summary>The same with other numbers than those of the present definition. Who lives keeps at least one hit point.</summary>
    public void MigrateAttribute(CharacterAttribute source)
    {
        var (hp, maxHP, mana, maxMana) = (totalAttr.currentHP, totalAttr.maxHP, totalAttr.currentMana, totalAttr.mana);
        OnChangingTotalAttr?.Invoke();
        CharacterAttribute.Copy(source, totalAttr);

        if (maxHP > 0)
            totalAttr.currentHP = Math.Max(Math.Min(hp, 1), (int)((long)totalAttr.maxHP * hp / maxHP));

        if (maxMana > 0)
            totalAttr.currentMana = (int)((long)mana * totalAttr.mana / maxMana);

        OnChangedTotalAttr?.Invoke(totalAttr);
    }

    /// <summary>A copy of the live numbers as they would be if all buffs ended now. Synergies stay in it.</summary>
    public CharacterAttribute GetAttributeWithoutBuffs()
    {
        int hp = totalAttr.currentHP;
        OnChangingTotalAttr?.Invoke();
        var copy = totalAttr.Clone();
        OnChangedTotalAttr?.Invoke(totalAttr);

        // Taking the buffs off and adding them again may have changed the hit points.
        totalAttr.currentHP = hp;
        return copy;
    }

    /// <summary>Gives a piece that has died while it was transformed its own body back. The next set-up asks for it.</summary>
    internal void ReturnToHomeModel()
    {
        if (shownForm is not null && shownForm != HomeData)
            ChangeModel(HomeData!);
    }
}
