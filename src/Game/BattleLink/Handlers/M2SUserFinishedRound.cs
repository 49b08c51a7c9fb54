using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// How the player's fight ended is his client's word: once a round, during the fight, and for a price that the opponent's
/// board could have asked. What he says of his gold, level and experience is never used.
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

        return IsAwaited(seat) || IsAfterTimeOut(seat) || Refuse($"nobody waits for his result in {seat.gamePhase}");
    }

    public override void Process(QMGameManager seat)
    {
        bool isAwaited = IsAwaited(seat);
        int least = isAwaited && Result == BattleResult.LOSE ? seat.damageFromEnemyKing : 0;

        // A king who has held does not fall.
        int most = Result == BattleResult.WIN ? Math.Min(seat.GreatestLoss(), seat.playerHP - 1) : seat.GreatestLoss();
        int lost = Math.Clamp(seat.playerHP - packetData.playerHP, least, most);
        seat.playerHP -= lost;

        if (!isAwaited)
        {
            if (seat.playerHP < 1)
                seat.ActionWithPlayerHPZero();

            return;
        }

        if (Result != BattleResult.WIN)
            seat.ProcessLoseRoundOnServer(lost, msgFromClient: true);

        TellMatch(MessageType.OnFinishedRound, Result);
    }

    private static bool IsAwaited(QMGameManager seat) => seat is { IsBattlePhase: true, currBattleResult: BattleResult.NONE };

    /// <summary>The server has called time, and each end has counted the cost on its own board. The dearer count holds.</summary>
    private static bool IsAfterTimeOut(QMGameManager seat) =>
        seat is { IsFinishedRound: true, currBattleResult: BattleResult.DRAW or BattleResult.LOSE, isWaitingPhase: false };
}
