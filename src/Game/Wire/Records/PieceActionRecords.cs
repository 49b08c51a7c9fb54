using MessagePack;

namespace Quellmark.Game.Wire;

/// <summary>A piece was bought onto the first free place of the bench.</summary>
[MessagePackObject]
public sealed class UserBuyChessPacket : IRecord
{
    [Key(0)] public int pieceId;

    /// <summary>The number that the client gave to the new piece; the server's copy takes it over.</summary>
    [Key(1)] public int pieceInstanceId;
}

/// <summary>A piece was sold.</summary>
[MessagePackObject]
public sealed class UserSellChessPacket : IRecord
{
    [Key(0)] public int pieceId;
    [Key(1)] public int pieceInstanceId;
}

/// <summary>A piece was bought and put where the player wanted it.</summary>
[MessagePackObject]
public sealed class UserBuyAndPutChessPacket : IRecord
{
    [Key(0)] public int pieceId;
    [Key(1)] public int pieceInstanceId;

    /// <summary>No cell when it went to the bench.</summary>
    [Key(2)] public Cell gridPoint;

    /// <summary>Above 7 when it went to the board.</summary>
    [Key(3)] public byte indexSlot;
}

/// <summary>A piece was put on a cell.</summary>
[MessagePackObject]
public sealed class PutPieceToBoardPacket : IRecord
{
    [Key(0)] public int id;
    [Key(1)] public int instanceId;
    [Key(2)] public Cell gridPoint;

    /// <summary>No cell when it came from the bench.</summary>
    [Key(3)] public Cell oldGridPoint;
}

/// <summary>A piece was put on the bench.</summary>
[MessagePackObject]
public sealed class PutPieceToPoolPacket : IRecord
{
    [Key(0)] public int id;
    [Key(1)] public int instanceId;
    [Key(2)] public Cell gridPoint;

    /// <summary>Above 7 when the put names no place.</summary>
    [Key(3)] public byte indexPlace;

    [Key(4)] public Cell OldgridPoint;
}

/// <summary>A piece was moved onto a place of the bench; whoever stood there takes its old one.</summary>
[MessagePackObject]
public sealed class SwapPieceToPoolPacket : IRecord
{
    [Key(0)] public int instanceId;
    [Key(1)] public int indexPlace;
    [Key(2)] public Cell lastGridPoint;
    [Key(3)] public Cell oldGridPoint;
}

/// <summary>Three pieces have become one of the next star.</summary>
[MessagePackObject]
public sealed class UpgradePiecePacket : IRecord
{
    [Key(0)] public int pieceId;

    /// <summary>The piece that stays.</summary>
    [Key(1)] public int pieceInstanceId;

    [Key(2)] public int star;
    [Key(3)] public int[]? piecesIdDestroy;
    [Key(4)] public Cell gridPoint;

    /// <summary>Above 7 when it stands on the board.</summary>
    [Key(5)] public byte IndexPlace;
}

/// <summary>The server takes a purchase back and tells what is true instead.</summary>
[MessagePackObject]
public struct RevokeBuyChessPacket : IRecord
{
    [Key(0)] public int playerGold;
    [Key(1)] public int[]? listDrawChess;
    [Key(2)] public int pieceInstanceIdRevoke;
}

/// <summary>A word, an emote or a notice to everybody at the table.</summary>
[MessagePackObject]
public sealed class DataMessagesChatPacket : IRecord
{
    /// <summary>An <see cref="EMessageChatType"/>.</summary>
    [Key(0)] public byte MessageType;

    /// <summary>Whom it is about. The server drops a message in which a player names anybody but himself.</summary>
    [Key(1)] public string? IdUser;

    [Key(2)] public string? MessageData;
}
