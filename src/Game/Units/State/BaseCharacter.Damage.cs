using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

// Every change of hit points and mana in a fight goes through here. All arithmetic is 32-bit: a double would round
// some hits to another whole number, and client and server would disagree.
public sealed partial class BaseCharacter
{
    private const EClass Casters = EClass.Mage | EClass.Warlock | EClass.Shaman;

    /// <summary>
    /// What is left of a damage after this piece's resistances. <see cref="OnTakeDamage"/> does not apply them: whoever
    /// wants them asks here first.
    /// </summary>
    public int DamageThroughResistance(float damage, DamageType type)
    {
        float reduction = type switch
        {
            DamageType.Physical => 0.052f * totalAttr.physicResist / (0.048f * MathF.Abs(totalAttr.physicResist) + 0.9f),
            DamageType.Magical => 0.01f * totalAttr.magicResist,
            _ => 0,
        };

        reduction += 0.01f * totalAttr.totalDamageResistPercent;
        int received = Math.Max(0, (int)MathF.Ceiling((1 - reduction) * damage));

        if (ShowDebugAttack)
            World.Log.Info(
                $"{Object.Name} <color=red>DamageThroughResistance</color> input = {damage}, res = {reduction}, received = {received}");

        return received;
    }

    /// <summary>Takes hit points, and pays mana and life steal to both sides.</summary>
    /// <param name="source">The attacker, or whatever else did it: only a unit gets anything for it.</param>
    /// <param name="sendingDmgMessage">False for damage that answers a damage notice, which would go round for ever.</param>
    /// <returns>The hit points taken.</returns>
    public int OnTakeDamage(float damage, DamageType type, SceneObject? source, bool sendingDmgMessage)
    {
        if (IsShell)
        {
            OnShellBlock?.Invoke(damage, type);
            damage = 0;
        }

        var own = totalAttr;
        int oldHP = own.currentHP;
        int oldMana = own.currentMana;
        int taken = (int)MathF.Ceiling(damage);

        if (OnRecalculateDamaged is { } recalculate)
            taken -= recalculate(damage, type, source);

        // Whoever is hit gains mana: 10 to 20 % of the damage, and 25 to 50 % of a heavy blow.
        int percent = taken * 0.2f <= 50 ? World.Random.Range(10, 20) : World.Random.Range(25, 50);

        own.SetHP(Math.Max(own.currentHP - taken, LeastHP));
        own.SetMana(own.currentMana + (int)(percent / 100f * taken));
        OnCurrentHPChange?.Invoke(oldHP, own.currentHP);
        OnCurrentManaChange?.Invoke(oldMana, own.currentMana);

        var attacker = source.Exists() ? source.Get<BaseCharacter>() : null;
        attacker?.GainManaFromHit(damage);

        RecordNumbers();

        if (sendingDmgMessage)
            OnCharacterTakeDamage?.Invoke(damage, type, source);

        attacker?.ProfitFromHit(taken, type);
        return taken;
    }

    /// <summary>Heals within the maximum, and takes nothing from whom regeneration has lifted above it. The dead stay dead.</summary>
    public void OnGotHealing(BaseCharacter? healer, int amount)
    {
        if (IsDied)
            return;

        int old = totalAttr.currentHP;
        ChangeHP(Math.Clamp(old + amount, 0, Math.Max(old, totalAttr.maxHP)));
        OnCharacterGotHealing?.Invoke(this, totalAttr.currentHP - old);
    }

    /// <summary>Restores mana within the maximum.</summary>
    public void OnGotRestoreMana(BaseCharacter? giver, int amount)
    {
        int old = totalAttr.currentMana;
        ChangeMana(Math.Clamp(old + amount, 0, totalAttr.mana));
        OnCharacterGotRestoreMana?.Invoke(this, totalAttr.currentMana - old);
    }

    /// <summary>Sets the mana, whatever the maximum, and tells whoever shows or records it.</summary>
    internal void ChangeMana(int mana)
    {
        int old = totalAttr.currentMana;
        totalAttr.currentMana = mana;
        OnCurrentManaChange?.Invoke(old, mana);
        RecordNumbers();
    }

    /// <summary>The same for hit points.</summary>
    internal void ChangeHP(int hp)
    {
        int old = totalAttr.currentHP;
        totalAttr.currentHP = hp;
        OnCurrentHPChange?.Invoke(old, hp);
        RecordNumbers();
    }

    /// <summary>One tick of regeneration. It may lift a piece above its maximum, until the next blow.</summary>
    public void RegenHP() => GainHP(totalAttr.hpRegen);

    /// <summary>Heals by a share of the damage that the piece has dealt. Like regeneration it may lift it above its maximum.</summary>
    public void LifeSteal(int amount) => GainHP(amount);

    /// <summary>On a board that is only viewed, a piece keeps its last hit point until the battle server says that it has fallen.</summary>
    private int LeastHP => !IsDied && GameManager is { IsBotViewBoard: true } ? 1 : 0;

    private void GainHP(int amount)
    {
        if (!IsDied)
            ChangeHP(totalAttr.currentHP + amount);
    }

    private void GainManaFromHit(float damage)
    {
        bool isCaster = ((Data?.Classes ?? EClass.None) & Casters) != 0;
        int gain = isCaster ? Math.Clamp((int)(damage * 0.4f), 0, 20) : Math.Clamp((int)(damage * 0.2f), 0, 10);

        // Above the maximum is allowed here; the next change brings it back.
        int old = totalAttr.currentMana;
        totalAttr.currentMana = old + gain;
        OnCurrentManaChange?.Invoke(old, totalAttr.currentMana);
    }

    private void ProfitFromHit(int taken, DamageType type)
    {
        float lifeSteal = type switch
        {
            DamageType.Physical => totalAttr.lifeStealPhysic,
            DamageType.Magical => totalAttr.lifeStealMagic,
            DamageType.Pure => totalAttr.lifeStealPure,
            _ => 0,
        };

        // The percent come last: the other way round, 20 % of 25 would be a hair less than 5.
        int heal = (int)(lifeSteal * taken * 0.01f);

        if (heal >= 1)
            Controller.OnLifeSteal(heal);

        CachingBuffRaisedDamage?.Invoke(taken);
    }

    internal void RecordNumbers() => GameManager?.replayRecorder?.NoteNumbers(this);
}
