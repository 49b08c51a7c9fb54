using MessagePack;

namespace Quellmark.Game.Wire;

/// <summary>A tick of the countdown.</summary>
[MessagePackObject]
public sealed class CooldownData : IRecord
{
    /// <summary>Seconds left in the phase after this tick.</summary>
    [Key(0)] public int intCooldown;

    [Key(1)] public GamePhase gamePhase;
    [Key(2)] public int round;
}

/// <summary>
/// The state of a seat that joins a running match. Its first fields are those of <see cref="ChangePreparePhasePacket"/>,
/// so a receiver may read it as one.
/// </summary>
[MessagePackObject]
public sealed class BattleInitInfoPacket : IRecord
{
    [Key(0)] public int round;
    [Key(1)] public int playerGold;
    [Key(2)] public int playerLevel;
    [Key(3)] public int playerExp;
    [Key(4)] public int playerHP;
    [Key(5)] public int[]? listDrawChess;
    [Key(6)] public GamePhase gamePhase;
}

/// <summary>A preparation begins: the round, what the seat has, and its new shop.</summary>
[MessagePackObject]
public sealed class ChangePreparePhasePacket : IRecord
{
    [Key(0)] public int round;
    [Key(1)] public int playerGold;
    [Key(2)] public int playerLevel;
    [Key(3)] public int playerExp;
    [Key(4)] public int playerHP;
    [Key(5)] public int[]? listDrawChess;
}

/// <summary>A seat whose fight ended early goes on into the next preparation alone.</summary>
[MessagePackObject]
public sealed class ChangeWaitingPhasePacket : IRecord
{
    [Key(0)] public int playerGold;
    [Key(1)] public int playerLevel;
    [Key(2)] public int playerExp;
    [Key(3)] public int playerHP;
    [Key(4)] public int[]? listDrawChess;
}

/// <summary>Whom a seat fights next. The opponent's pieces travel as parallel arrays; the shortest one counts.</summary>
[MessagePackObject]
public sealed class ChangeReadyPhasePacket : IRecord
{
    /// <summary>Whose board this seat fights.</summary>
    [Key(0)] public string? opponentId;

    [Key(1)] public int[]? arrId;
    [Key(2)] public ushort[]? arrLv;
    [Key(3)] public ushort[]? arrStar;
    [Key(4)] public ushort[]? arrPosX;
    [Key(5)] public ushort[]? arrPosY;

    /// <summary>Who fights this seat's board; empty when nobody does.</summary>
    [Key(6)] public string? atkingOpId;

    /// <summary>Rounds won and lost against this opponent so far.</summary>
    [Key(7)] public byte counterWin;

    [Key(8)] public byte counterLose;

    /// <summary>The opponent's king.</summary>
    [Key(9)] public byte playerHP;

    [Key(10)] public byte kingLevel;

    /// <summary>The opponent's bench: pairs of piece and star, in the order of the places.</summary>
    [Key(11)] public Cell[]? poolIdStar;

    /// <summary>The opponent's pieces, as far as all arrays tell of them.</summary>
    public List<PiecesInfo> Pieces()
    {
        var (ids, levels, stars, columns, rows) = (arrId ?? [], arrLv ?? [], arrStar ?? [], arrPosX ?? [], arrPosY ?? []);
        int count = new[] { ids.Length, levels.Length, stars.Length, columns.Length, rows.Length }.Min();
        return [.. Enumerable.Range(0, count).Select(i => new PiecesInfo(ids[i], stars[i], new Cell(columns[i], rows[i]), levels[i]))];
    }

    /// <summary>What does not fit into a narrow field becomes the nearest number that does.</summary>
    public static ChangeReadyPhasePacket Of(
        string opponentId, IReadOnlyList<PiecesInfo> pieces, IEnumerable<(int Id, int Star)> bench, int playerHP, int kingLevel,
        int counterWin = 0, int counterLose = 0, string atkingOpId = "") => new()
    {
        opponentId = opponentId,
        arrId = [.. pieces.Select(piece => piece.id)],
        arrLv = [.. pieces.Select(piece => ushort.CreateSaturating(piece.level))],
        arrStar = [.. pieces.Select(piece => ushort.CreateSaturating(piece.star))],
        arrPosX = [.. pieces.Select(piece => ushort.CreateSaturating(piece.gridPoint.X))],
        arrPosY = [.. pieces.Select(piece => ushort.CreateSaturating(piece.gridPoint.Y))],
        atkingOpId = atkingOpId,
        counterWin = byte.CreateSaturating(counterWin),
        counterLose = byte.CreateSaturating(counterLose),
        playerHP = byte.CreateSaturating(playerHP),
        kingLevel = byte.CreateSaturating(kingLevel),
        poolIdStar = [.. bench.Select(piece => new Cell(piece.Id, piece.Star))],
    };
}

/// <summary>
/// What a player reports at the end of its own fight. The server bounds hit points and result and never applies the rest.
/// </summary>
[MessagePackObject]
public sealed class UserFinishedRoundPacket : IRecord
{
    [Key(0)] public short playerHP;
    [Key(1)] public short playerGold;
    [Key(2)] public short playerLevel;
    [Key(3)] public short playerExp;

    /// <summary>A <see cref="BattleResult"/>.</summary>
    [Key(4)] public sbyte result;

    /// <summary>The fields are narrow: what does not fit becomes the nearest number that does, never its opposite.</summary>
    public static UserFinishedRoundPacket Of(int playerHP, int playerGold, int playerLevel, int playerExp, BattleResult result) => new()
    {
        playerHP = short.CreateSaturating(playerHP),
        playerGold = short.CreateSaturating(playerGold),
        playerLevel = short.CreateSaturating(playerLevel),
        playerExp = short.CreateSaturating(playerExp),
        result = (sbyte)result,
    };

    public override string ToString() =>
        $"playerHP={playerHP},playerGold={playerGold},playerLevel={playerLevel},playerExp={playerExp},result={result}";
}

/// <summary>The results of a round. The arrays are parallel, one entry for a seat, the first place first.</summary>
[MessagePackObject]
public sealed class BattleRoundResultPacket : IRecord
{
    [Key(0)] public string?[]? userPFIDs;
    [Key(1)] public short[]? kingHPs;
    [Key(2)] public ushort[]? levels;
    [Key(3)] public ushort[]? ranks;
    [Key(4)] public BattleResult[]? battleResult;

    /// <summary>Seconds since the match began.</summary>
    [Key(5)] public int matchLength;

    /// <summary>The streak of won rounds as the seat counts it: a loss sets it to 1.</summary>
    [Key(6)] public int[]? streaks;
}

/// <summary>A new shop, and what is left after paying for it.</summary>
[MessagePackObject]
public sealed class RerollDataPacket : IRecord
{
    [Key(0)] public int[]? drawChesses;
    [Key(1)] public int newGold;
}

/// <summary>The first words of a player on the battle link.</summary>
[MessagePackObject]
public sealed class UserInitBattleDataPacket : IRecord
{
    [Key(0)] public string? pfId;
}
