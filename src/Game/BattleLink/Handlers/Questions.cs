using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// What a player wants to know. The host answers; these only see to it that he asks in his own name.

public sealed class M2SUserResumeGame : IntroducedHandler
{
    public override void Read(ByteReader reader) => playerId = reader.GetString();

    public override void Process(string playerId)
    {
        // Every question gets one answer, or the player could not tell to which it belongs. Before the match it is empty.
        if (Sender.gameManager is null)
            Sender.Send(new S2C_ResumePlayerData(new ResumeUserDataPacket()));

        TellHost(MessageType.OnUserResumeGame, playerId);
    }
}

public sealed class M2SUserApplicationResume : PlayerMessageHandler
{
    public override void Process(QMGameManager seat) => TellHost(MessageType.OnUserApplicationResume, Sender.PlayerId);
}

public sealed class M2SUserViewPlayerBoard : PlayerMessageHandler
{
    private string playerId = "";

    public override void Read(ByteReader reader) => playerId = reader.GetString();

    public override void Process(QMGameManager seat) => TellHost(MessageType.OnUserRequestViewPlayerBoard, playerId);
}

public sealed class M2SRequestBattleStatistic : PlayerMessageHandler
{
    private int round;

    public override void Read(ByteReader reader)
    {
        reader.GetString(); // his id; the answer goes where the question came from
        round = reader.GetInt();
    }

    public override void Process(QMGameManager seat) => TellHost(MessageType.OnUserRequestViewStatistic, round);
}
