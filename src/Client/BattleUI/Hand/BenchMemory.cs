using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Knows whether a piece has just come to a place of the bench where another one was seen. A merge or a purchase can do that under the
/// finger, and a press that was meant for the one must not take the other.
/// </summary>
internal sealed class BenchMemory(ChessBoardHexagon board)
{
    private const double SecondsToNotice = 0.4, SecondsToForget = 1;

    private readonly Seen[] places = new Seen[PlacePutChess.Count];

    /// <summary>Once a frame.</summary>
    /// <param name="isExpected">The player has just made the changes himself.</param>
    public void Follow(double now, bool isExpected = false)
    {
        for (int i = 0; i < places.Length; i++)
        {
            var before = places[i];

            if (board.PlacesPutChessIn[i].Chess is var piece && piece == before.Piece)
                continue;

            int? left = before.Unit ?? (now - before.Since < SecondsToForget ? before.UnitBefore : null);
            places[i] = new Seen(piece, piece?.Get<AIController>()?.Home.Id, isExpected ? null : left, now);
        }
    }

    public bool IsSurprise(AIController piece, double now) => Array.Exists(places, place => place.Piece == piece.Object
        && now - place.Since < SecondsToNotice && place.UnitBefore is { } before && before != place.Unit);

    private readonly record struct Seen(SceneObject? Piece, int? Unit, int? UnitBefore, double Since);
}
