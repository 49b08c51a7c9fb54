/*
 * Passes on what the game server says about the search for a match, its start and its end. Read
 * decodes the payload, and Process posts it on the bus of the current world, hands it to the
 * connect handler or schedules the result dialog. Only the result is held back: a routine waits
 * for a suitable moment, then shows it and enters the rewards.
 */
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed class MS_MatchmakingUserAction : VNUBaseMessageReceiver
{
    private MatchmakingActionPacket packet;

    public override void Read(ByteReader reader) => packet = MatchmakingActionPacket.Read(reader);

    /// <summary>
    /// Any action other than JOIN is posted as leaving.
    /// </summary>
    public override void Process() => World.Current.Bus.Post(
        this, packet.action == UserMatchmakeAction.JOIN ? MessageType.OnUserEnterSession : MessageType.OnUserLeaveSession, data: packet);
}

public readonly record struct MatchmakingPartyMessageData(MatchmakingPacket? matchmakingPacket, bool isCancel);

/// <summary>The party's search has begun, or is over without a match.</summary>
public sealed class MS_MatchmakingPartyMessage : VNUBaseMessageReceiver
{
    private MatchmakingPartyMessageData data;

    public override void Read(ByteReader reader)
    {
        bool isCancel = reader.GetBool();
        // The packet is optional: if nothing is left after the flag, it stays null, and listeners
        // have to expect that.
        data = new(reader.Left > 0 ? reader.Deserialize<MatchmakingPacket>() : null, isCancel);
    }

    public override void Process()
    {
        World.Current.Log.Info("Received a party matchmaking message");
        World.Current.Bus.Post(this, MessageType.OnMatchmakingPartyMessage, data);
    }
}

/// <summary>A match is ready, and here is its ticket.</summary>
public sealed class MS_BattleServerConnectionInfo : VNUBaseMessageReceiver
{
    private BattleServerConnectionInfoPacket packet = new();

    public override void Read(ByteReader reader) => packet = reader.Deserialize<BattleServerConnectionInfoPacket>();

    public override void Process() => MatchMakeConnectHandler.Instance?.Connect(packet, isResume: false);
}

/// <summary>A match has ended without the player, and he has not asked for its result.</summary>
public sealed class MS_BattleUserQuitMatchResult : VNUBaseMessageReceiver
{
    private BattleRewardData rewardData = new();

    public override void Read(ByteReader reader) => rewardData = reader.Deserialize<BattleRewardData>();

    public override void Process()
    {
        var prompts = World.Current.Get<Prompts>();
        // Remembered on arrival and compared while waiting. If it was 7 then and is 8 now, the
        // result waits; if it was null and still is, the two count as equal and only an open
        // result dialog delays it.
        int? match = VNNetClient.Instance?.CurrentMatch;

        // One result after the other, and none in the middle of the next match.
        World.Current.Routines.Start(Wait.Until(() =>
            VNNetClient.Instance?.CurrentMatch == match && !prompts.IsDialogActivating(UIDialogName.ResultDialog)).Then(Show), this);
    }

    private void Show()
    {
        World.Current.Get<Prompts>().ShowDialog(UIDialogName.ResultDialog, rewardData);
        World.Current.Get<Prompts>().HideDialog(UIDialogName.PopupSetting);

        if (VNPlayersManager.PlayerMe is { } me)
        {
            // The rewards enter the player's model only now, not when the push arrives, so nothing
            // changes in it during the wait. Without a player the dialog is all that happens.
            BattleRewardResponse.EndMatch(me, rewardData, []);
            me.MayBeOutOfDate = true;
        }
    }
}
