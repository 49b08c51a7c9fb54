/*
 * Listens for the death of each enemy that stands on the board when the buff acts, and adds a
 * fixed gain to one number of the carrier per death. The count of souls is the only record of what
 * was added, so the number and the count have to move together. Acting again starts the count and
 * the list of enemies afresh.
 */
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Every enemy that falls makes the unit stronger, up to a number of them. Who joins the enemy later does not count.</summary>
public sealed class BuffSoulCapture : BaseBuffChangeAttribute
{
    private readonly List<BaseCharacter> enemies = [];
    private AttributeField? field;
    private float gainPerSoul;
    private int maxSoul;
    private string? effectOnTarget;
    private int soulCapturedCount;

    public override void StartBuff()
    {
        if (field is null)
            return;

        soulCapturedCount = 0;
        base.StartBuff();
        // Drops the subscriptions of an earlier start, or one death would count twice.
        LeaveEnemies();

        foreach (var unit in targetUnit.GameManager.piecesManager.listChessOnBoard)
        {
            if (!unit.Exists() || !targetUnit.IsEnemy(unit.Character))
                continue;

            enemies.Add(unit.Character);
            unit.Character.OnDead += Capture;
        }
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        field = BuffIncreaseAttribute.Field(attributes);
        gainPerSoul = attributes.FindFloat(AttributeKey.SoulAttributeRatio) ?? 1;
        maxSoul = attributes.FindInt(AttributeKey.SoulCaptureMaxCount) ?? 5;
        effectOnTarget = attributes.FindText(AttributeKey.EffectOnTarget);

        // Keeps single gains and their sum equal on a whole number: a ratio of 1.5 becomes 1, so
        // three souls add 1 each and TakeBack subtracts 3.
        if (field is { IsWhole: true })
            gainPerSoul = MathF.Truncate(gainPerSoul);
    }

    protected override void Add() => field!.Add(Live, soulCapturedCount * gainPerSoul);

    /// <summary>
    /// Takes off in one sum what Capture added soul by soul.
    /// </summary>
    protected override void TakeBack() => field!.Add(Live, -soulCapturedCount * gainPerSoul);

    protected override void RemoveBuff()
    {
        base.RemoveBuff();
        LeaveEnemies();
    }

    private void LeaveEnemies()
    {
        foreach (var enemy in enemies)
            enemy.OnDead -= Capture;

        enemies.Clear();
    }

    private void Capture(BaseCharacter enemy)
    {
        // A death may still be reported to a buff that ended while the event was being raised. At
        // the limit, further deaths change nothing and play no effect.
        if (!IsRunning || soulCapturedCount >= maxSoul)
            return;

        soulCapturedCount++;
        field!.Add(Live, gainPerSoul);
        Presentation.PlayParticle(effectOnTarget, targetUnit.Transform.Position, gameManager);
    }
}
