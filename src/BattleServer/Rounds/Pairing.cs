using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>A seat fights a copy of its opponent's pieces. The opponent has a fight of his own, and loses nothing by this one.</summary>
public sealed record Bout(QMGameManager Seat, QMGameManager Opponent, List<PiecesInfo> Pieces);

/// <summary>
/// Who fights whom in one round. The living seats stand in a ring, and each fights the next one's board: nobody is left over,
/// whatever their number, and every board is copied once.
/// </summary>
public sealed class Pairing
{
    private const int MostPieces = 11;

    private readonly List<Bout> bouts;

    private Pairing(List<Bout> bouts) => this.bouts = bouts;

    public IReadOnlyList<Bout> Bouts => bouts;

    /// <summary>None when there are not two kings left.</summary>
    public static Pairing? MatchMakeListPiecesOpponent(IEnumerable<QMGameManager> seats, GameRandom random)
    {
        var ring = seats.Where(seat => seat.playerHP > 0).ToList();

        if (ring.Count < 2)
            return null;

        random.Shuffle(ring);
        return new Pairing([.. ring.Zip([.. ring[1..], ring[0]], (seat, next) => new Bout(seat, next, CopyOf(next)))]);
    }

    public Bout? Of(QMGameManager seat) => bouts.Find(bout => bout.Seat == seat);

    /// <summary>Who fights this seat's board.</summary>
    public QMGameManager? AttackerOf(QMGameManager seat) => bouts.Find(bout => bout.Opponent == seat)?.Seat;

    private static List<PiecesInfo> CopyOf(QMGameManager seat)
    {
        // They stand there until their player has sold them.
        var excess = seat.ExcessPieces();

        return
        [
            .. seat.piecesManager.GetChessPlayerOnBoardWithGridPoint().Where(post => !excess.Contains(post.Value)).Take(MostPieces)
                .Select(post => new PiecesInfo(post.Value.Home.Id, post.Value.Home.Star, post.Key, post.Value.Home.Level)),
        ];
    }
}
