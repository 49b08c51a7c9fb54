using System.Text;
using MessagePack;

namespace Quellmark.Game.Wire;

/// <summary>A piece as it stands.</summary>
[MessagePackObject]
public sealed class ChessInfoInGame : IRecord
{
    [Key(0)] public int chessId;
    [Key(1)] public int chessInstanceId;
    [Key(2)] public int hp;
    [Key(3)] public int mana;
    [Key(4)] public int star;
    [Key(5)] public CellPoint gridPoint;
}

/// <summary>A unit that a skill has called into a fight. Its id alone would not tell it from a piece.</summary>
[MessagePackObject]
public sealed class GuestInGame : IRecord
{
    [Key(0)] public ChessInfoInGame? unit;

    /// <summary>It fights for the owner of the board.</summary>
    [Key(1)] public bool isPlayer;

    /// <summary>Its id is one of the table of creatures.</summary>
    [Key(2)] public bool isSummon;

    /// <summary>Red, green, blue and alpha; only a mirror image has any.</summary>
    [Key(3)] public float[]? mirrorColour;

    [Key(4)] public int maxHP;
    [Key(5)] public float atkDamage;
}

/// <summary>A player's board and purse, for whoever looks at it or comes back to it.</summary>
[MessagePackObject]
public sealed class PlayerBoardInfoPacket : IRecord
{
    [Key(0)] public int hp;
    [Key(1)] public int gold;
    [Key(2)] public int kingLevel;

    /// <summary>Always 0.</summary>
    [Key(3)] public int countPutOnBoard;

    [Key(4)] public BattleResult result;
    [Key(5)] public List<ChessInfoInGame>? chessOnBoard;
    [Key(6)] public List<ChessInfoInGame>? chessOnPool;
    [Key(7)] public string? opponentId;
    [Key(8)] public List<ChessInfoInGame>? opoonentChessOnBoard;
    [Key(9)] public int exp;

    /// <summary>The opponent's bench as pairs of piece and star; none without an opponent.</summary>
    [Key(10)] public List<Cell>? listOpponentPool;

    /// <summary>The formation that comes back after the fight.</summary>
    [Key(11)] public List<ChessInfoInGame>? listChessOfPlayer;

    [Key(12)] public int Win;
    [Key(13)] public int Lose;
    [Key(14)] public int winStreak;

    /// <summary>The living creatures, mirror images and risen units of both sides. They are in no other list.</summary>
    [Key(15)] public List<GuestInGame>? guests;

    /// <summary>The board in words, for a report about its player.</summary>
    public string ToReport()
    {
        var report = new StringBuilder($"HP: {hp}\nKingLevel: {kingLevel}\nGold: {gold}");
        AddPieces("\nChessOnBoard: ", "\n\t\t Chess ", listChessOfPlayer);
        AddPieces("\nChessOnPool: ", "\n\t\tChess", chessOnPool);
        return report.Append($"\nWin {Win}\nLose: {Lose}").ToString();

        void AddPieces(string title, string line, List<ChessInfoInGame>? pieces)
        {
            if (pieces is null or [])
                return;

            report.Append(title);

            for (int i = 0; i < pieces.Count; i++)
                report.Append($"{line}{i + 1} : {pieces[i].chessId}|{pieces[i].star}");
        }
    }

    public override string ToString() =>
        $"ChessOnBoardCount={chessOnBoard?.Count ?? 0}\nchessOnPoolCount={chessOnPool?.Count ?? 0}\n"
        + $"opponentId={opponentId}\nopponentChessOnBoardCount={opoonentChessOnBoard?.Count ?? 0}";
}

/// <summary>Everything that a player needs who has found the way back.</summary>
[MessagePackObject]
public sealed class ResumeUserDataPacket : IRecord
{
    [Key(0)] public CooldownData? cooldownData;
    [Key(1)] public int[]? listDrawChess;
    [Key(2)] public PlayerBoardInfoPacket? boardInfo;

    /// <summary>The saved formation; each piece with its saved cell.</summary>
    [Key(3)] public List<ChessInfoInGame>? playerChessPutOnBoard;

    [Key(4)] public BattleRoundResultPacket? roundResult;

    /// <summary>Where each piece of the board's bench waits; without it they fill the places from the first.</summary>
    [Key(5)] public int[]? benchPlaces;

    [Key(6)] public bool isWaitingPhase;
    [Key(7)] public bool isLockDrawChess;
    [Key(8)] public int loseStreak;

    public override string ToString() =>
        $"Round={cooldownData?.round}\nGamePhase={cooldownData?.gamePhase}\nCountdown={cooldownData?.intCooldown}\nboardInfo={boardInfo}\n"
        + $"ListDrawChessCount={listDrawChess?.Length ?? 0}\nplayerChessPutOnBoardCount={playerChessPutOnBoard?.Count ?? 0}";
}

/// <summary>A piece in a line-up.</summary>
[MessagePackObject]
public sealed class ChessInfoInStatistics : IRecord
{
    [Key(0)] public int chessId;
    [Key(1)] public int chessStar;
}
