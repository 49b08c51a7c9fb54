using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>A piece was bought for the first free place of the bench.</summary>
/// <param name="newPlayerGold">What is left after paying.</param>
/// <param name="star">Below 2 it counts as 1.</param>
public sealed record BuyChessInfo(SceneObject pieceGO, int pieceId, int newPlayerGold, int star = 0, int indexSlot = 0);

/// <summary>A piece was bought and dropped on a place of the bench, or with an index above 7 on a cell.</summary>
public sealed record BuyAndPutChessInfo(SceneObject pieceGO, int pieceId, int newPlayerGold, int star, int indexSlot, Cell gridPoint);

/// <summary>The piece that a sale is about.</summary>
public sealed record ChessInfo<T>(T Chess);

/// <summary>Copies have become one piece, which is about to be put where <paramref name="put"/> says.</summary>
public sealed record UpgradedPiece(SceneObject piece, List<SceneObject> consumed, PutPieceInfo put);

/// <summary>The pointer was released on a piece.</summary>
/// <param name="isDraging">The press had become a drag; else it was a tap.</param>
public readonly record struct ChessUnBeSelected(SceneObject Chess, bool isDraging);

/// <summary>How a wish to buy has ended.</summary>
public enum Purchase { Bought, NotInShop, NotEnoughGold, BenchFull, CannotPut }
