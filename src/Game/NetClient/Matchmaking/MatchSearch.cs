using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>One player's search for a match, ordinary or of the daily tournament: join, count, ask again, cancel.</summary>
public sealed class MatchSearch(bool isTournament) : MatchWait
{
    private const float JoinTimeout = 3;

    /// <summary>Seconds by which an ordinary estimate grows each time that it has proved too short.</summary>
    private const int Patience = 15;

    // Joining and leaving are one type of request. While one is under way, the player's next wish waits for its end.
    private bool isAsking;
    private bool isNewSearch;

    /// <summary>The player wants a match. It also ends when the game server cannot be asked, and the panel should go then.</summary>
    public bool IsSearching { get; private set; }

    public bool CanCancel => IsSearching && !startingMatch;

    /// <summary>Players who wait together, as last reported.</summary>
    public int currCountUser { get; private set; }

    /// <summary>Something to read meanwhile; another one for each search.</summary>
    public string Tip { get; private set; } = "";

    private static int Estimate => EstimateFor(VNPlayersManager.PlayerMe?.RankPoint ?? 0);

    public static MatchSearch Open(bool isTournament = false) => new SceneObject(nameof(MatchSearch)).Add(new MatchSearch(isTournament));

    public void Begin()
    {
        if (IsSearching || startingMatch)
            return;

        (IsSearching, isNewSearch) = (true, true);
        (estimateTime, currTimeCount, currRoomId) = (Estimate, 0, 0);

        if (!isTournament)
        {
            Tip = QMConfigManager.Tables.configTip.Records is { Count: > 0 } tips ? World.Terms.Translate(World.Random.Pick(tips).tip) : "";
            Prompts.Play2D("SFX_Menu_SearchingOpponents");
        }

        TellWish();
    }

    /// <summary>The game server is told even when the search is closed right after this.</summary>
    public void Cancel()
    {
        if (startingMatch)
            return;

        IsSearching = false;
        StopCountUp();
        TellWish();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listeners.Add(MessageType.OnUserEnterSession, OnSessionChanged);
        Listeners.Add(MessageType.OnUserLeaveSession, OnSessionChanged);
        Listeners.Add(MessageType.OnUserJoinRoom, _ => GiveWay());
    }

    protected override void Tick()
    {
        if (isTournament && currTimeCount > estimateTime)
        {
            Ping();
        }
        else if (!isTournament && (currCountUser >= GameConst.Seats || currTimeCount >= estimateTime + 5))
        {
            estimateTime += Patience;
            Ping();
        }
    }

    protected override void Reconnected()
    {
        if (CanCancel && currRoomId < 1)
        {
            TellWish();
        }
        else if (CanCancel)
        {
            // It must ask again: this question may not be sent while another is under way, or be answered with "not yet".
            RestartCountUp(estimateTime);
            Ping();
        }
    }

    protected override void Found(int sessionId)
    {
        if (isTournament)
            TournamentRun.Remember(sessionId);
    }

    protected override void Disconnected()
    {
        if (!IsSearching)
            return;

        StopCountUp();
        World.Log.Warning("OnDisconnected Matchmake");
    }

    protected override void Resumed()
    {
        if (!IsSearching || currRoomId < 1)
            return;

        World.Log.Warning("OnApplication Resume");
        Ping();
    }

    /// <summary>He has joined a friend's party, and the game server has ended his own search for it.</summary>
    private void GiveWay()
    {
        if (!CanCancel)
            return;

        IsSearching = false;
        StopCountUp();
    }

    private void Ping() => RequestPingMatchmaking(_ =>
    {
        if (IsSearching)
            TellWish();
    });

    private void TellWish()
    {
        if (isAsking || startingMatch)
            return;

        bool isJoining = IsSearching;
        var request = isTournament ? new MatchMakingDailyTourRequest(!isJoining) : new MatchMakingRequest(!isJoining);
        float timeout = isJoining ? JoinTimeout : VNNetClient.DefaultTimeout;
        isAsking = VNNetClient.Instance?.Request<MatchMakingResponse>(request, Answered, timeout) == true;

        if (isAsking)
        {
            Prompts.ShowLoading();
        }
        else if (isJoining)
        {
            IsSearching = false;
            ServerErrorHandler.ShowNotSent();
        }

        void Answered(MatchMakingResponse response, VNURequestUnit.State state, VNURequestUnit _)
        {
            isAsking = false;
            Prompts.HideLoading();

            bool isLost = state == VNURequestUnit.State.Timeout;

            if (isJoining != IsSearching || isJoining && isLost && IsActive)
                TellWish();
            else if (!isLost && isJoining)
                Joined(response);
            else if (!isLost)
                Left(response);
        }
    }

    private void Joined(MatchMakingResponse response)
    {
        if (response.ErrorCode != ErrorCode.OK || response.packet is not { } session)
        {
            StopCountUp();
            ServerErrorHandler.HandleError(response.ErrorCode);
            return;
        }

        currRoomId = session.sessionId;
        currCountUser = session.listUserIdJoined?.Count ?? 0;
        RestartCountUp(Estimate - session.timeCount);
        World.Log.Info(isTournament ? "Tournament Enter Matchmaking" : "Entered matchmaking");

        if (isNewSearch && !isTournament)
            QMAnalytic.StartMatchmaking();

        isNewSearch = false;
    }

    private void Left(MatchMakingResponse response)
    {
        if (response.ErrorCode == ErrorCode.SESSION_MATCH_STARTED)
        {
            // Too late: the others count on this seat, and the match is on its way.
            IsSearching = true;
            RestartCountUp(0);
        }
        else if (response.ErrorCode != ErrorCode.OK)
        {
            ServerErrorHandler.HandleError(response.ErrorCode);
        }
        else if (!isTournament)
        {
            World.Log.Info("Left matchmaking");
            QMAnalytic.CancelMatchmaking();
        }
    }

    private void OnSessionChanged(MatchmakingActionPacket session)
    {
        if (IsSearching)
            (currCountUser, currRoomId, currTimeCount) = (session.countUser, session.roomId, (int)session.timeElapsed);
    }
}
