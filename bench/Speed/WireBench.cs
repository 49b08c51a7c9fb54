/*
 * Builds one board, prepares its bytes in both ways, and times four jobs on it: writing and
 * reading, each by our code and by the library. The jobs take turns over ten rounds, and the
 * median of each is reported. Writer and reader are reused throughout, so creating them is no part
 * of the figures.
 */
using MessagePack;
using MessagePack.Resolvers;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>A board snapshot with 20 pieces: written and read by our records, and by the bare MessagePack library.</summary>
internal static class WireBench
{
    private const int Rounds = 10;

    public static void Run()
    {
        var board = new PlayerBoardInfoPacket
        {
            hp = 87,
            gold = 34,
            kingLevel = 7,
            chessOnBoard = Pieces(8),
            chessOnPool = Pieces(4),
            opoonentChessOnBoard = Pieces(8),
            listChessOfPlayer = [],
            opponentId = "4F9A6D1C2B3E7788",
        };

        var options = MessagePackSerializerOptions.Standard.WithResolver(StandardResolver.Instance);
        byte[] bytes = MessagePackSerializer.Serialize(board, options);
        var writer = new ByteWriter();
        var reader = new ByteReader();
        board.Serialize(writer);
        // A copy, because Encode resets and refills the same writer while Decode still needs these
        // bytes.
        byte[] message = writer.Data.ToArray();

        void Encode()
        {
            writer.Reset();
            board.Serialize(writer);
        }

        void Decode()
        {
            reader.Reset(message);
            reader.Deserialize<PlayerBoardInfoPacket>();
        }

        // Each decoder gets the bytes of its own encoder: ours reads message, the library reads
        // bytes.
        var runs = new (string What, Action Work, List<double> Results)[]
        {
            ("encoded", Encode, []),
            ("encoded by the library alone", () => MessagePackSerializer.Serialize(board, options), []),
            ("decoded", Decode, []),
            ("decoded by the library alone", () => MessagePackSerializer.Deserialize<PlayerBoardInfoPacket>(bytes, options), []),
        };

        // In turns, so that whatever else the machine does meets all of them.
        for (int round = 0; round < Rounds; round++)
        {
            foreach (var run in runs)
                run.Results.Add(Measure.PerSecond(run.Work, 0.2));
        }

        foreach (var run in runs)
            Measure.Report(run.What, Measure.Median(run.Results), "records/s");

        Measure.Report("allocated by encoding", Measure.AllocatedBytes(Encode), "bytes");
    }

    /// <summary>
    /// Values follow from the index, so every run has the same board. Piece 8 has 608 hp, 80 mana,
    /// star 1 + 8 % 3 = 3 and stands at (1, 1), as rows are seven wide.
    /// </summary>
    private static List<ChessInfoInGame> Pieces(int count) =>
        [.. Enumerable.Range(1, count).Select(i => new ChessInfoInGame
        {
            chessId = i, chessInstanceId = 1_000_000 * i,
            hp = 600 + i, mana = 10 * i, star = 1 + i % 3,
            gridPoint = new(i % 7, i / 7),
        })];
}
