using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.Match;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// How the match ends for the player. Every way leads to the result dialog or to the menu; none leaves him at a dead table.
public sealed partial class QMBattleClient
{
    private const float SecondsForQuit = 3;

    /// <summary>The most claims of a reward while the game server has yet to hear of the fallen king from the battle server.</summary>
    private const int EarlyClaims = 4;
    private const float SecondsBetweenClaims = 1.5f;

    private bool isClaiming;
    private bool isQuitting;
    private bool showingError;
    private bool hasHeardEnd;
    private MessageItem? question;

    /// <summary>The match is over for this player, and he has his reward.</summary>
    public bool IsEndGame { get; private set; }

    private Prompts Prompts => World.Get<Prompts>();

    /// <summary>The server is there and has not sent the player away, and his king stands.</summary>
    public bool IsPlayingOn => HostBattleServer is not null && !hasHeardEnd && QMGameManager.clientMeInstance is not { playerHP: < 1 };

    /// <summary>The program has been asleep, and the match has not waited.</summary>
    private void OnApplicationResume()
    {
        SendMessageToBattleServer(new C2S_OnApplicationResume());

        if (!netClient.IsConnectedServerAPI)
            return;

        netClient.Request<CheckStatusBattleResponse>(new CheckStatusBattleRequest(roomId), (response, _, _) =>
        {
            if (!IsDestroyed && response is { ErrorCode: ErrorCode.OK, IsOver: true })
            {
                hasHeardEnd = true;
                ClaimReward();
            }
        });
    }

    private void GiveUp()
    {
        World.Log.Warning("Battle server closed the connection");
        ClaimReward(patience: 0);
    }

    /// <param name="patience">How often it is tried again without a word while the game server thinks that the match goes on.</param>
    private void ClaimReward(int patience = EarlyClaims)
    {
        if (!IsEndGame && !isClaiming && !isQuitting && !showingError)
            Claim(patience, delay: 0);
    }

    private void Claim(int patience, float delay)
    {
        var pieces = QMGameManager.clientMeInstance?.piecesManager.GetPlayerChessIdOnBoard(checkDuplicate: true);
        var link = netClient.HostPeerAPI;
        isClaiming = true;

        if (!netClient.Request<ClaimBattleRewardResponse>(new ClaimBattleRewardRequest(roomId, pieces), Answered, delay: delay))
            OnClaimFailed(ErrorCode.REQUEST_TIME_OUT, patience, link);

        void Answered(ClaimBattleRewardResponse response, VNURequestUnit.State state, VNURequestUnit unit)
        {
            if (IsDestroyed)
                return;

            if (response.ErrorCode != ErrorCode.OK)
            {
                OnClaimFailed(response.ErrorCode, patience, link);
                return;
            }

            ShowResult(response.rewardData);
            ReportEnd(response.rewardData);
        }
    }

    private void OnClaimFailed(ErrorCode error, int patience, Peer? askedOver)
    {
        isClaiming = false;

        // Nor does a window ask anything whose player sits at this table in another one, or has been told that the game server closed.
        if (IsEndGame || isQuitting || IsPlayingOn || netClient.Farewell is { EndsMatch: true })
            return;

        // The answer went with its link, and there is a new one.
        bool wasLost = error == ErrorCode.REQUEST_TIME_OUT && netClient.HostPeerAPI is { } link && link != askedOver;

        if (wasLost || error == ErrorCode.BATTLE_NOT_FINISHED && patience > 0)
        {
            Claim(patience - 1, SecondsBetweenClaims);
            return;
        }

        showingError = true;
        Prompts.HideLoading();

        if (error is not (ErrorCode.BATTLE_INSTANCE_NULL or ErrorCode.USER_INSTANCE_NOT_FOUND))
            OfferRetry(error);
        else
            Ask(World.Terms.Translate("UI_MATCH_CALLED_OFF"), Buttons.OK, _ => LeaveForMenu(forgetMatch: true));
    }

    private string SilentPort =>
        HostBattleServer is null && lastHostBattleConnected is { } server ? ServerErrorHandler.SilentPort("UDP", server.Port) : "";

    private string NoConnection =>
        (ServerErrorHandler.OwnTrouble ?? World.Terms.Translate("UI_NETWORK_NOT_AVAILABLE") + SilentPort)
        + $"\n{World.Terms.Translate("UI_CANCEL_TO_MENU")}";

    private void OfferRetry(ErrorCode error) => Ask(NoConnection, Buttons.RetryCancel, answer =>
    {
        // Without any answer nobody knows what the match has earned, so the menu may ask again.
        if (answer != DialogResult.Retry)
        {
            LeaveForMenu(forgetMatch: error != ErrorCode.REQUEST_TIME_OUT);
            return;
        }

        showingError = false;

        if (WasRefused && HostBattleServer is null)
            CallIn(seconds: 0);
        else if (!IsPlayingOn)
            ClaimReward(patience: 0);
    });

    private void Ask(string text, Buttons buttons, Action<DialogResult> answered) => Prompts.ShowMessage(question = new MessageItem
    {
        message = text,
        buttons = buttons,
        closeAnswer = DialogResult.Cancel,
        callback = answer =>
        {
            if (!IsDestroyed)
                answered(answer);

            return true;
        },
    });

    /// <summary>Closes the question whether to try again, once a link is back by itself. Who has yet to see his result claims it.</summary>
    private void WithdrawQuestion()
    {
        // That his match has been called off he has to read, unless it goes on.
        if (!showingError || question is { buttons: Buttons.OK } && !IsPlayingOn)
            return;

        showingError = false;
        Prompts.WithdrawMessage(question!);

        if (!IsPlayingOn)
            ClaimReward();
    }

    private void Quit()
    {
        if (IsEndGame || isQuitting)
            return;

        isQuitting = true;
        LastBattle.GiveUp(roomId);
        SendMessageToBattleServer(new C2S_QuitGame(PlayerId));
        Prompts.ShowLoading();

        if (!netClient.Request<QuitBattleResponse>(new QuitBattleRequest(roomId), (response, _, _) => Left(response), SecondsForQuit))
            Left(response: null);

        // The seat is given up whatever the game server says.
        void Left(QuitBattleResponse? response)
        {
            if (IsDestroyed)
                return;

            Prompts.HideLoading();

            if (response is { ErrorCode: ErrorCode.OK })
                ShowResult(response.rewardData);
            else if (!IsEndGame)
                LeaveForMenu(forgetMatch: false);
        }
    }

    private void ShowResult(BattleRewardData? reward)
    {
        IsEndGame = true;
        Prompts.HideLoading();

        // In the menu too: a match may end while he is on his way back to it.
        if (reward is null)
        {
            LeaveForMenu(forgetMatch: true);
            return;
        }

        // That of an earlier match may still be open.
        Prompts.HideDialog(UIDialogName.ResultDialog);
        Prompts.ShowDialog(UIDialogName.ResultDialog, reward);
        Prompts.HideDialog(UIDialogName.PopupSetting);

        if (SceneName.IsMenuScene)
            Close();
    }

    private void LeaveForMenu(bool forgetMatch)
    {
        if (forgetMatch)
            LastBattle.Forget();

        // Dialogs outlast a scene. That of a party whose table never came would wait for it for ever.
        Prompts.DestroyAllDialogsLoaded();
        VNSceneManager.LoadLevel(SceneName.Main_Menu);
    }

    private static void ReportEnd(BattleRewardData? reward)
    {
        if (reward is null || QMGameManager.clientMeInstance is not { } player)
            return;

        var army = player.piecesManager.Army;
        var classes = army.ConvertAll(unit => unit.Classes.ToString());
        var races = army.ConvertAll(unit => unit.Races.ToString());
        int king = VNPlayersManager.PlayerMe?.KingIdEquipped ?? player.defaultKingPlayerId;

        QMAnalytic.EndMatchPos(player.currRank, army.Select(unit => unit.Id), classes, races, reward.matchLength, king);
        QMAnalytic.EndMatchClass(classes);
        QMAnalytic.EndMatchRace(races);
    }
}
