using System.Numerics;

namespace Quellmark.Client.Tutorial;

/// <summary>What a bubble says, and how.</summary>
public sealed record TutorialUIDialogData
{
    /// <summary>A term or the words themselves. Without any there is no bubble.</summary>
    public string? content;

    public string? fontStyle = "Normal", fontWeights = "Normal";

    /// <summary>0 takes the theme's.</summary>
    public int fontSize;

    public string? color = "#ffffff", colorOutline = "#000000";
    public float outlineWidth = 0.3f;

    /// <summary>The ids of all that it speaks of: whoever says it keeps clear of that.</summary>
    public List<string> about = [];

    /// <summary>Seconds of game time after which it goes by itself; with 0 or less it stays.</summary>
    public float showDuration = -1;
}

public sealed class DrawChessInfo
{
    public int id;
}

/// <summary>A piece that a script wants the player to have.</summary>
public abstract class ScriptedPiece
{
    public int id, star;

    /// <summary>The player may pick it up.</summary>
    public bool canClick;

    /// <summary>The id under which tasks can point at it.</summary>
    public string? tutId;
}

public sealed class PiecesPutInInfo : ScriptedPiece
{
    /// <summary>Its place on the bench.</summary>
    public int index;
}

public sealed class PiecesOnBoardInfo : ScriptedPiece
{
    public int col, row;
}

public sealed class BlockRaycastPiecesPutInInfo
{
    public bool canClick;
    public int index;
}

public sealed class DragInfo
{
    public int col, row;
}

/// <summary>A made-up row of the player list.</summary>
public sealed class LeaderBoardInfo
{
    public string name = "";
    public int hp, rank;
}

public sealed class Vector3D
{
    public float x, y, z;

    public Vector3 ToVector3() => new(x, y, z);
}
