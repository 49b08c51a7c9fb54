using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>
/// Looks after the match that the player did not see to its end. The menu's scene carries it: a match that still runs is
/// joined again without a question, and one that is over, or that he has given up, pays its reward ("OnRewardBattle"). Each account has
/// a ticket of its own. Of a match whose ticket has never come the game server tells as soon as the menu is in the lobby.
/// </summary>
public sealed class LastBattle : Component
{
    private const float SecondsBetweenLooks = 0.1f;
    private const float SecondsForAnswer = 1.5f;

    /// <summary>It is not known yet whether the player is free for a new match.</summary>
    public bool IsAsking { get; private set; }

    /// <summary>The player's, as it lies in the preferences; empty when there is nothing to resume.</summary>
    public static string Ticket => World.Current.Preferences.GetText(Key);

    private static string Key => $"{SaveTag.LastBattleConnInfo}.{VNPlayersManager.PlayerMe?.Id}";

    private static string GivenUpKey => $"{SaveTag.GivenUpMatch}.{VNPlayersManager.PlayerMe?.Id}";

    public static void Remember(BattleServerConnectionInfoPacket ticket) =>
        World.Current.Preferences.Set(Key, MatchLogJson.Write(ticket.WithoutSecret()));

    /// <summary>The player leaves it for good. Should the game server not hear of it now, the menu says so again.</summary>
    public static void GiveUp(int sessionId) => World.Current.Preferences.Set(GivenUpKey, sessionId);

    public static bool HasGivenUp(int sessionId) => World.Current.Preferences.GetInt(GivenUpKey) == sessionId;

    public static void Forget()
    {
        World.Current.Preferences.Remove(Key);
        World.Current.Preferences.Remove(GivenUpKey);
    }

    protected override void Created()
    {
        if (Ticket.Length > 0 && MatchLogJson.Read<BattleServerConnectionInfoPacket>(Ticket) is { } ticket)
            StartRoutine(Ask(ticket.sessionId));
    }

    private IEnumerator<Wait> Ask(int sessionId)
    {
        IsAsking = true;

        // Services on this machine answer within a frame, which is before the menu listens.
        yield return Wait.NextFrame;

        while (IsAsking)
        {
            // While one request is under way, no second one is sent. On the way to the next match an answer would come too late.
            if (VNNetClient.Instance is { IsConnectedServerAPI: true, CurrentMatch: null } netClient)
                Ask(netClient, sessionId);

            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    private void Ask(VNNetClient netClient, int sessionId)
    {
        if (!HasGivenUp(sessionId))
        {
            netClient.Request<ResumeBattleResponse>(
                new ResumeBattleRequest(sessionId), (response, state, _) => Answered(response, state), SecondsForAnswer);
            return;
        }

        netClient.Request<QuitBattleResponse>(new QuitBattleRequest(sessionId), (response, state, _) =>
        {
            Answered(response, state);

            if (response.ErrorCode == ErrorCode.OK)
                Show(response.rewardData);
        }, SecondsForAnswer);
    }

    private void Answered(VNUBaseReceiveResponse response, VNURequestUnit.State state)
    {
        IsAsking = state == VNURequestUnit.State.Timeout || response.ErrorCode == ErrorCode.BATTLE_NOT_FINISHED;

        if (response.ErrorCode == ErrorCode.BATTLE_INSTANCE_NULL)
            Forget();
    }

    /// <summary>Shows a reward that the player's account has already.</summary>
    internal static void Show(BattleRewardData reward)
    {
        // The reward tells rank and level as they were after the match, and nothing of a tournament; a season may have ended since.
        VNPlayersManager.PlayerMe?.MayBeOutOfDate = true;
        World.Current.Bus.Post(null, MessageType.OnRewardBattle, reward);
    }
}

public sealed class ResumeBattleRequest(int sessionId) : NumberRequest(RequestType.RESUME_BATTLE, sessionId);

public sealed class ResumeBattleResponse : OptionalRecordResponse<BattleResumeSessionPacket>
{
    public override void Execute()
    {
        if (packet?.rewardData is { } reward)
            Collect(reward);
        else if (VNNetClient.Instance?.CurrentMatch is null)
            Rejoin(packet?.connectionInfo ?? throw new WireException("A match that goes on has come without its ticket."));
    }

    private void Collect(BattleRewardData reward)
    {
        World.Current.Log.Info("Claiming the reward of the last battle");
        new ClaimBattleRewardResponse { rewardData = reward }.Execute();
        LastBattle.Show(reward);
    }

    private static void Rejoin(BattleServerConnectionInfoPacket ticket)
    {
        if (MatchMakeConnectHandler.Instance is not { } handOver)
            return;

        World.Current.Log.Info("Trying to resume the battle");
        handOver.Connect(ticket, isResume: true);
        World.Current.Get<Prompts>().ShowLoading();
    }
}
