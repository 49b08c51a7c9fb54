namespace Quellmark.Game.Units;

/// <summary>The tags by which pieces, and what they throw, belong to a side of a board.</summary>
public static class PieceTag
{
    /// <summary>The side of the board's owner.</summary>
    public const string Player = "Player";

    /// <summary>The opponent's copy and everybody who fights for it.</summary>
    public const string Enemy = "Enemy";

    public static string Other(string tag) => tag == Player ? Enemy : Player;
}
