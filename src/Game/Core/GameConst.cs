namespace Quellmark.Game.Core;

/// <summary>Fixed numbers and names of the game.</summary>
public static class GameConst
{
    public const int MAX_TIER = 6;
    public const string DEFAULT_KING_ID = "king_1";
}
