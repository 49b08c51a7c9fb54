using Quellmark.Client.Showcase;
using Quellmark.Game.Buffs;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>How far an army has come with a race or a class.</summary>
/// <param name="Pieces">One of each unit that belongs to it: copies and stars add nothing.</param>
public sealed record SynergyCount(Synergy Synergy, IReadOnlyList<CharacterData> Pieces, BuffLevelData Tier)
{
    public bool IsReached => Tier.level > 0;

    /// <summary>The number of pieces for the next step; none after the last.</summary>
    public int? Next => Synergy.Steps.Cast<int?>().FirstOrDefault(step => step > Pieces.Count);

    /// <summary>Those of a seat's own pieces on the board.</summary>
    public static List<SynergyCount> Of(QMGameManager seat) => Of(seat.piecesManager.OwnOnBoard().Select(unit => unit.Home));

    /// <summary>
    /// A number that changes with the seat's pieces on the board, but not in a fight: the dead and the hexed still count.
    /// </summary>
    public static int ArmyOf(QMGameManager seat)
    {
        var army = new HashCode();

        foreach (var unit in seat.piecesManager.listChessOnBoard)
        {
            if (ChessManager.IsOwn(unit))
                army.Add(unit.Home.Id);
        }

        return army.ToHashCode();
    }

    /// <summary>Every race and class that an army has at all, in the order in which they are met.</summary>
    public static List<SynergyCount> Of(IEnumerable<CharacterData> army)
    {
        var kin = army.DistinctBy(unit => unit.Id)
            .SelectMany(Synergy.Of, (unit, synergy) => (unit, synergy))
            .ToLookup(pair => pair.synergy, pair => pair.unit);

        return [.. kin.Select(group => new SynergyCount(group.Key, [.. group], TierOf(group.Key, group.Count())))];

        BuffLevelData TierOf(Synergy synergy, int count)
        {
            bool isSpoilt = synergy == new Synergy(ERace.Demon)
                && !SynergySteps.IsDemonFree(count, hunters: kin[new Synergy(EClass.Demonhunter)].Count());
            return new(isSpoilt ? 0 : synergy.Steps.Count(step => step <= count), synergy.Steps.Count);
        }
    }

    /// <summary>Those that give something in a fight: gods do not beside another race.</summary>
    public static IEnumerable<SynergyCount> AtWork(List<SynergyCount> all)
    {
        bool areGodsSilent = all.Exists(count => count is { IsReached: true, Synergy.SilencesGods: true });
        return all.Where(count => count.IsReached && !(areGodsSilent && count.Synergy == new Synergy(ERace.God)));
    }
}
