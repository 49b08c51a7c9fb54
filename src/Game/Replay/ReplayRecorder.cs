using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Replay;

/// <summary>
/// Writes down what happens on a board, from <see cref="StartRecord"/> to <see cref="EndRecord"/>. A board normally has none:
/// whoever reports an action asks the game manager for its recorder first.
/// </summary>
public sealed partial class ReplayRecorder(QMGameManager ownerGameManager)
{
    private readonly World world = ownerGameManager.World;
    private double LastTimeRecord;

    public int MatchId { get; private set; }

    public string BottomPlayerId { get; private set; } = "";

    public List<ReplayActionData> Actions { get; private set; } = [];

    public bool IsRecording { get; private set; }

    /// <summary>In the data folder, once it is written.</summary>
    public string? FileName { get; private set; }

    public void StartRecord(int matchId, string btmPlayerId)
    {
        (MatchId, BottomPlayerId, Actions, LastTimeRecord, IsRecording) = (matchId, btmPlayerId, [], world.Clock.Time, true);
        pieces.Clear();
        world.Quitting += EndRecord;
        RecordAnAction(ReplayDataDefine.StartRecordReplayData, new StartRecordReplayData());
    }

    /// <summary>A battle server also sends the action to the seat's player, before this returns.</summary>
    public void RecordAnAction<T>(ReplayDataDefine define, T data) where T : IRecord
    {
        if (!IsRecording)
            return;

        float space = (float)(world.Clock.Time - LastTimeRecord);
        var action = new ReplayActionData { TimeSpace = space, Define = define, Data = data.ToBytes() };
        Actions.Add(action);
        LastTimeRecord = world.Clock.Time;

        if (ownerGameManager.IsServer)
            world.Bus.Post(ownerGameManager, MessageType.OnReplayAction, action, QMNetConst.MESSAGE_BATTLE_SERVER_FILTER);
    }

    /// <summary>Writes the file, once. One that cannot be written is dropped, and the match goes on.</summary>
    public void EndRecord()
    {
        if (!IsRecording)
            return;

        using var _ = world.Enter();
        world.Quitting -= EndRecord;
        CatchUp();
        RecordAnAction(ReplayDataDefine.EndReplayData, new EndReplayData());
        IsRecording = false;

        string name = string.Create(CultureInfo.InvariantCulture, $"{MatchId}_{BottomPlayerId}_vs_{world.Clock.Utc.Second}");
        var replay = new ReplayData { MatchId = MatchId, BottomPlayerId = BottomPlayerId, DataQueue = Actions };

        if (!FileUtils.TryWrite(name, replay.ToBytes()))
            return;

        FileName = name;
        world.Log.Info($"The replay is in {FileUtils.GetPath(name)}");
    }
}
