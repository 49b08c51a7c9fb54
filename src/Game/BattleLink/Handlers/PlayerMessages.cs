using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>Everything that a player may say to the battle server, and who deals with it.</summary>
public static class PlayerMessages
{
    /// <summary>Takes one frame, read up to behind its kind. A bad one costs itself and nothing else.</summary>
    public static void Dispatch(IBattleSeat from, ByteReader reader)
    {
        var id = default(MessageFromBattleClient);

        try
        {
            id = (MessageFromBattleClient)reader.GetInt();
            Create(id)?.Handle(from, reader);
        }
        catch (Exception failure)
        {
            World.Current.Log.Error($"Could not process message messageType = {id} {failure}");
        }
    }

    private static PlayerMessageHandler? Create(MessageFromBattleClient id) => id switch
    {
        MessageFromBattleClient.UserInitBattleData => new M2SUserInitData(),
        MessageFromBattleClient.UserResumeGame => new M2SUserResumeGame(),
        MessageFromBattleClient.ApplicationResume => new M2SUserApplicationResume(),
        MessageFromBattleClient.ViewPlayerBoard => new M2SUserViewPlayerBoard(),
        MessageFromBattleClient.ViewBattleStatistic => new M2SRequestBattleStatistic(),
        _ => null,
    };
}
