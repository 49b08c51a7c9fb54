using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Sparring;

/// <summary>Formations for fights that no player has prepared.</summary>
public static class Army
{
    private const int FrontRow = ChessBoardHexagon.ROW / 2 - 1;

    /// <summary>Units of the shop at random stars. The same unit may come twice.</summary>
    public static List<PiecesInfo> Draw(GameRandom random, int count)
    {
        var roster = QMConfigManager.Tables.Pieces.ToList();
        return Place([.. Enumerable.Range(0, count).Select(_ => (random.Pick(roster).id, Star(random)))], random);
    }

    /// <summary>
    /// Different units of one race or class as far as there are any, so that the army has their synergy; the rest as it comes.
    /// </summary>
    public static List<PiecesInfo> DrawTeam(GameRandom random, int count)
    {
        var roster = QMConfigManager.Tables.Pieces.ToList();
        var captain = random.Pick(roster);
        bool isByRace = random.Range(0, 2) == 0;
        var team = roster.FindAll(unit => isByRace ? unit.pieces.IsSet(captain.pieces) : unit.grades.IsSet(captain.grades));
        random.Shuffle(team);

        while (team.Count < count)
            team.Add(random.Pick(roster));

        return Place([.. team.Take(count).Select(unit => (unit.id, Star(random)))], random);
    }

    /// <summary>Stands units (by id and star) on one half, as a player would: fighters in front, shooters behind them.</summary>
    public static List<PiecesInfo> Place(IReadOnlyList<(int Id, int Star)> units, GameRandom random)
    {
        var free = CellSet.OwnHalf;
        var army = new List<PiecesInfo>();

        foreach (var (id, star) in units)
        {
            if (free.IsEmpty)
                break;

            var cell = PlaceFor(id, free, random);
            free = free.Without(cell);
            army.Add(new PiecesInfo(id, star, cell));
        }

        return army;
    }

    private static Cell PlaceFor(int id, CellSet free, GameRandom random)
    {
        bool isShooter = QMConfigManager.Tables.Shoots(id);

        for (int row = 0; row <= FrontRow; row++)
        {
            var places = new CellSet();

            foreach (var cell in free)
            {
                if (cell.Y == (isShooter ? row : FrontRow - row))
                    places = places.With(cell);
            }

            if (!places.IsEmpty)
                return places[random.Range(0, places.Count)];
        }

        return free[0];
    }

    // Half of all pieces have one star, every sixth has three.
    private static int Star(GameRandom random) => random.Range(0, 6) switch { < 3 => 1, < 5 => 2, _ => 3 };
}
