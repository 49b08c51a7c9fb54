using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Sparring;

/// <summary>
/// Writes a fight down, one line for each thing that happens. Two fights are the same when their logs are; where
/// they part, the first different line says why.
/// </summary>
public sealed class FightLog
{
    private readonly Fight fight;
    private readonly Dictionary<AIController, string> names = [];
    private readonly List<string> lines = [];

    public FightLog(Fight fight)
    {
        this.fight = fight;

        foreach (var unit in fight.Units)
            Follow(unit);

        fight.Seat.World.Bus.ListenNow(MessageType.OnAChessCreated, Follow, fight.Seat.MessageFilter);
    }

    public override string ToString() => string.Join('\n', lines);

    // The first army is a, the second b; the number is the unit's place in its army.
    private void Follow(AIController unit)
    {
        char army = unit.isPlayer ? 'a' : 'b';
        int number = names.Keys.Count(other => other.isPlayer == unit.isPlayer) + 1;
        names[unit] = $"{army}{number} {unit.Character.Name}";

        var character = unit.Character;
        Write(unit, $"stands on {character.PosX} {character.PosY}");
        character.OnStartAttack += (_, target) => Write(unit, $"strikes at {NameOf(target)}");
        character.OnCurrentHPChange += (old, now) => Write(unit, $"{old} -> {now} of {character.totalAttr.maxHP}");
        character.OnStartCastSkill += (_, skill) => Write(unit, $"casts {skill.AbilityId}");
        character.OnEndMove += _ => Write(unit, $"arrives on {character.PosX} {character.PosY}");
        character.OnDead += _ => Write(unit, "falls");
    }

    private void Write(AIController unit, string what) =>
        lines.Add(string.Create(CultureInfo.InvariantCulture, $"{fight.Seconds,6:0.00} {names[unit]} {what}"));

    private string NameOf(SceneObject target) =>
        target.Get<AIController>() is { } unit ? names.GetValueOrDefault(unit, "nobody") : "nobody";
}
