namespace Quellmark.Game.Wire;

/// <summary>One piece of a board, without being there: who it is and where it stands on its owner's half.</summary>
public sealed record PiecesInfo(int id, int star, Cell gridPoint, int level = 1);
