using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>A seat fights a copy of its opponent's pieces. The opponent has a fight of his own, and loses nothing by this one.</summary>
public sealed record Bout(QMGameManager Seat, QMGameManager Opponent, List<PiecesInfo> Pieces);

/// <summary>
/// Who fights whom in one round. The living seats stand in a ring, and each fights the next one's board: nobody is left over,
/// whatever their number, and every board is copied once. Their order is drawn anew in every round.
/// </summary>
public sealed class Pairing
{
    private const int MostPieces = 11;

    // By chance alone three players in four would meet the same army twice running within ten rounds.
    private const int Draws = 30;

    private readonly List<Bout> bouts;

    private Pairing(List<Bout> bouts) => this.bouts = bouts;

    public IReadOnlyList<Bout> Bouts => bouts;

    /// <summary>
    /// Of several draws the one counts in which the fewest meet whom they have met lately. None when there are not two kings left.
    /// </summary>
    /// <param name="earlier">The pairings of the match until now, the first round's first.</param>
    public static Pairing? MatchMakeListPiecesOpponent(
        IEnumerable<QMGameManager> seats, IReadOnlyList<Pairing> earlier, GameRandom random)
    {
        var living = seats.Where(seat => seat.playerHP > 0).ToList();

        if (living.Count < 2)
            return null;

        var ring = Enumerable.Range(0, Draws).Select(_ => DrawRing(living, random))
            .MinBy(drawn => drawn.Sum(pair => HowLately(pair, earlier)))!;
        return new Pairing([.. ring.Select(pair => new Bout(pair.Seat, pair.Next, CopyOf(pair.Next)))]);
    }

    public Bout? Of(QMGameManager seat) => bouts.Find(bout => bout.Seat == seat);

    /// <summary>Who fights this seat's board.</summary>
    public QMGameManager? AttackerOf(QMGameManager seat) => bouts.Find(bout => bout.Opponent == seat)?.Seat;

    private static List<(QMGameManager Seat, QMGameManager Next)> DrawRing(List<QMGameManager> living, GameRandom random)
    {
        List<QMGameManager> ring = [.. living];
        random.Shuffle(ring);
        return [.. ring.Zip([.. ring[1..], ring[0]])];
    }

    // The last round counts 1, the one before it a half, then a third.
    private static double HowLately((QMGameManager Seat, QMGameManager Next) pair, IReadOnlyList<Pairing> earlier)
    {
        for (int ago = 1; ago <= earlier.Count; ago++)
        {
            if (earlier[^ago].Of(pair.Seat)?.Opponent == pair.Next)
                return 1.0 / ago;
        }

        return 0;
    }

    /// <summary>Whoever fights a seat that fails meets nobody.</summary>
    private static List<PiecesInfo> CopyOf(QMGameManager opponent)
    {
        List<PiecesInfo> copy = [];

        QMServerGameManager.Each([opponent], seat =>
        {
            // Pieces beyond the king's level stand on the board until their player has sold them. They do not fight.
            var excess = seat.ExcessPieces();

            copy =
            [
                .. seat.piecesManager.GetChessPlayerOnBoardWithGridPoint().Where(post => !excess.Contains(post.Value)).Take(MostPieces)
                    .Select(post => new PiecesInfo(post.Value.Home.Id, post.Value.Home.Star, post.Key, post.Value.Home.Level)),
            ];
        });
        return copy;
    }
}
