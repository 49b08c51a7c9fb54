using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

/// <summary>Lays the table for one round of the first battle. It ends by the event that it raises when that is done.</summary>
public sealed class TaskInitBattleData : TutorialTask
{
    private const float SecondsToSettle = 0.15f, SecondsBeforeSkipQuestion = 1, SecondsBeforeSkipBtn = 2;
    private const int FirstLevelOfPlayer = 3, RoundOfPocketMoney = 4;

    public int round;
    public string? gamePhase;
    public bool isAutoChangeGamePhase, isAutoInitRound, IsAutoCombination, IsShowRankUp;
    public bool isBtnLockInteractable, IsBtnLevelUpInteracable, isHideBuffUI;
    public bool IsShowDrawChess = true;

    /// <summary>The player's cards. Without them he gets the hub's next draw.</summary>
    public List<DrawChessInfo>? drawChessInfo;

    public List<PiecesPutInInfo>? chessPutInInfo;
    public List<PiecesOnBoardInfo>? chessOnBoardInfo;
    public List<LeaderBoardInfo>? leaderBoardInfo;
    public List<string>? botName;
    public string enemyName = "UI_OPPONENT";

    /// <summary>The player is asked whether he wants to skip the rest of the battle.</summary>
    public bool canSkip;

    /// <summary>He may call the fight before the countdown has run out.</summary>
    public bool canFastForward;

    public override void Prepare() => Hub.SceneLoader.LoadSceneTutorial();

    public override bool IsPrepareDone() => Hub.Table is not null;

    // On the hub: some of it goes on when the task is over.
    public override void OnStart(object?[] args) => Hub.StartRoutine(InitBattleRoutine(Hub.Table!));

    private IEnumerator<Wait> InitBattleRoutine(TutorialTable table)
    {
        Hub.CallPlayerYou();
        Hub.Subscribe();
        table.CreateBot(botName ?? []);

        yield return Wait.Seconds(SecondsToSettle);

        if (!table.Exists())
            yield break;

        Lay(table);
        TutorialEntity.RaiseEvent(EnumTutorialEvent.InitBattleDataSuccess);

        yield return Wait.Seconds(canSkip ? SecondsBeforeSkipQuestion : SecondsBeforeSkipBtn);

        if (canSkip && table.Exists())
            Hub.AskToSkip();

        table.CanPressSkipBtn |= canFastForward;
    }

    private void Lay(TutorialTable table)
    {
        var (player, merges) = (table.Seat, table.Seat.UpgradeCharacterController);
        var others = VNPlayersManager.Instance.otherPlayers;
        var phase = TutorialEvents.Parse<GamePhase>(gamePhase);

        (table.CanLock, table.CanBuyExp) = (isBtnLockInteractable, IsBtnLevelUpInteracable);
        (table.ShowsSkipBtn, table.CanPressSkipBtn) = (canFastForward, false);
        (merges.IsTutorial, merges.IsAutoCombination, merges.IsShowRankUp) = (true, IsAutoCombination, IsShowRankUp);
        player.currOpponentId = enemyName;

        // Each has a face and a king of his own; the first of both are the player's.
        foreach (var (place, name) in (botName ?? []).Index())
            others.TryAdd(name, new PlayerModel(name, name) { AvatarIdEquipped = place + 1, KingIdEquipped = place + 1 });

        foreach (var seat in phase == GamePhase.PREPARE ? table.userManagers : [])
            BeginRound(seat, isFirst: !table.IsLaid);

        // The scripted pieces are no purchases from these cards.
        int[] cards = player.roundInfo.drawChesses;

        table.SpawnListChessPutIn(chessPutInInfo ?? [], arePurchases: true);
        table.SpawnListChessOnBoard(chessOnBoardInfo ?? []);
        table.Screen.Shop.OnSpawnHero(cards);
        player.ChangeGamePhase(phase);
        table.IsLaid = true;
        table.LoadFakeLeaderboard(leaderBoardInfo ?? []);

        if (isHideBuffUI)
            UIManager.Instance.tooltipPopup.HidePopup();
    }

    private void BeginRound(QMGameManager seat, bool isFirst)
    {
        var info = seat.roundInfo;

        (seat.isAutoChangeGamePhase, seat.isAutoInitRound) = (isAutoChangeGamePhase, isAutoInitRound);

        // A battle that is taken up in a later round begins with the kings that it would have had.
        if (isFirst || round == 1)
            (seat.playerLevel, seat.playerExp, seat.round) = (seat.IsBot ? 1 : FirstLevelOfPlayer, 0, Math.Max(1, round - 1));

        seat.IncreaseExpAfterRound();
        Pay(seat);

        (seat.round, info.isShowDrawChess) = (round, IsShowDrawChess);

        if (seat.IsBot)
            info.drawChesses = TutorialTable.DrawFromPool(seat);
        else if (!seat.isLockDrawChess)
            info.drawChesses = drawChessInfo is null ? Hub.GetDrawChess() : [.. drawChessInfo.Select(card => card.id)];

        seat.isLockDrawChess = false;
        seat.ChangeGamePhase(GamePhase.PREPARE);
    }

    private void Pay(QMGameManager seat)
    {
        if (seat.IsBot)
        {
            seat.playerGold++;
            return;
        }

        seat.IncreaseGoldAfterRound();

        if (round == RoundOfPocketMoney && seat.playerGold < 2 * seat.expBundleCost)
            seat.playerGold += 2 * seat.expBundleCost;
    }
}
