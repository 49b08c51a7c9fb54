using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// When its unit dies, a fresh one rises on the same cell with a part of its hit points. For the first seconds nobody can
/// see or touch it. It does not carry the buff itself, so nobody comes back twice.
/// </summary>
public sealed class BuffReincarnation : BaseBuffExecutioner
{
    private float reincarnateDelay;
    private float hpReservePercent;
    private string? effectOnSummon;

    // Who will rise is settled at the start, whatever the unit is turned into later.
    private int targetCharacterId;
    private int targetStar;

    public override void StartBuff()
    {
        targetCharacterId = targetUnit.Id;
        targetStar = targetUnit.Star;
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        reincarnateDelay = attributes.FloatOr(AttributeKey.DelayPerform, 5);
        hpReservePercent = attributes.FloatOr(AttributeKey.PercentOfMaxHP, 75);
        effectOnSummon = attributes.FindText(AttributeKey.EffectOnSummon);
    }

    protected override void OnDead(BaseCharacter unit)
    {
        if (IsRunning && targetCharacterId > 0)
        {
            Presentation.PlayParticle(effectOnSummon, unit.Transform.Position, unit.GameManager);
            Revive(unit);
        }

        base.OnDead(unit);
    }

    private void Revive(BaseCharacter dead)
    {
        var board = dead.GameManager;

        if (board.CallGuest(CharacterData.TryCreate(targetCharacterId, targetStar), dead.Object.Tag, dead.Cell) is not { } reincarnator)
            return;

        reincarnator.Object.Name += "_REINCARNATED";

        var unit = reincarnator.Character;
        unit.totalAttr.currentHP = (int)(hpReservePercent * unit.totalAttr.maxHP * 0.01f);
        unit.OnCurrentHPChange?.Invoke(unit.totalAttr.maxHP, unit.totalAttr.currentHP);

        Buff(unit, unit, new BuffData
        {
            Id = "reincarnation_ghost",
            BuffTypeName = nameof(BuffType.Ghost),
            Attributes = new Dictionary<string, string>
            {
                [AttributeKey.InstantWhenCast] = "True",
                [AttributeKey.Duration] = reincarnateDelay.ToString(CultureInfo.InvariantCulture),
            },
        });

        reincarnator.StartRoutine(Appear(unit, reincarnateDelay));
    }

    private static IEnumerator<Wait> Appear(BaseCharacter unit, float delay)
    {
        unit.totalAttr.movSpeed = 0;
        Show(unit, false);

        yield return Wait.Seconds(delay);

        Show(unit, true);
        unit.totalAttr.movSpeed = unit.Data!.attribute.movSpeed;
    }

    private static void Show(BaseCharacter unit, bool isVisible)
    {
        if (unit.go_CharacterModel is { } model)
            model.Active = isVisible;
    }
}
