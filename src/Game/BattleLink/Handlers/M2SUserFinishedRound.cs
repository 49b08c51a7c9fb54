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

        // Even a report that comes too late shows that the client answers again.
        seat.IsMute = false;

        return IsAwaited(seat) || Refuse($"nobody waits for his result in {seat.gamePhase}");
    }

    public override void Process(QMGameManager seat)
    {
        // A loser pays for the opponent's king at least, and a winner keeps one hit point at least.
        int least = Result == BattleResult.LOSE ? seat.damageFromEnemyKing : 0;
        int most = Result == BattleResult.WIN ? seat.playerHP - 1 : seat.playerHP;
        int lost = Math.Min(Math.Max(seat.playerHP - packetData.playerHP, least), most);
        seat.playerHP -= lost;

        if (Result != BattleResult.WIN)
            seat.ProcessLoseRoundOnServer(lost, msgFromClient: true);

        TellMatch(MessageType.OnFinishedRound, Result);
    }

    private static bool IsAwaited(QMGameManager seat) => seat
        is { IsBattlePhase: true, currBattleResult: BattleResult.NONE } or { IsFinishedRound: true, processedFinishedRound: false };
}
