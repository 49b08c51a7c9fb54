using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// A client tells how its player's fight ended and what it has cost him, and is believed: once a round, during the fight or when it has
/// been told that the time is up. The gold, level and experience in the message are never used.
/// </summary>
public sealed class M2SUserFinishedRound : PlayerActionHandler
{
    private UserFinishedRoundPacket packetData = null!;

    private BattleResult Result => (BattleResult)packetData.result;

    public override void Read(ByteReader reader) => packetData = reader.Deserialize<UserFinishedRoundPacket>();

    public override bool OnValidate(QMGameManager seat)
    {
        if (Result is not (BattleResult.WIN or BattleResult.LOSE or BattleResult.DRAW))
            return Refuse($"{packetData.result} is no result");

        return IsAwaited(seat) || Refuse($"nobody waits for his result in {seat.gamePhase}");
    }

    public override void Process(QMGameManager seat)
    {
        // What the end of the time has cost is counted when all have answered. A victory counts at once: its gold may be spent already.
        if (seat.IsFinishedRound && Result != BattleResult.WIN)
        {
            seat.AnswerToTimeOut = (Result, packetData.playerHP);
            return;
        }

        seat.TakeReport(Result, packetData.playerHP);
        TellMatch(MessageType.OnFinishedRound, Result);
    }

    private static bool IsAwaited(QMGameManager seat) => seat is { IsBattlePhase: true, currBattleResult: BattleResult.NONE }
        or { IsFinishedRound: true, processedFinishedRound: false, AnswerToTimeOut: null };
}
