using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The end of a match, from its <see cref="BattleRewardData"/>: the place, the army that won it, and level and league counting
/// from what they were to what they are. It pays nothing; the account has it all already.
/// </summary>
public sealed partial class ResultDialogUI : Ceremony
{
    private const float TimeEnsureEnableButton = 5;

    // Together so short that all is told before the buttons come: whoever goes on then would never hear of his promotion.
    private const float AnimPlusExpDuration = 1, AnimPlusRankPointDuration = 1;

    private const float delayFadeIn = 1, fadeInDuration = 0.5f, Breath = 0.5f;

    private BattleRewardData rewardData = new();
    private float durationEnableButton;
    private bool isVideoOffered;
    private int? goldBefore;

    /// <summary>The place, from 1.</summary>
    public int meRank => rewardData.idxRank + 1;

    /// <summary>They come on when all is counted, and after six seconds whoever has switched them off.</summary>
    public bool AreButtonsOn { get; set; }

    private static UIManager UI => UIManager.Instance;

    /// <summary>The player searches for a match, sits in a party, or has his ticket. This is the result of an older match.</summary>
    private static bool IsNextMatchNear => QMBattleClient.IsInstanceValid
        || World.Current.Scene.Find<MatchSearch>() is { CanCancel: true }
        || World.Current.Scene.Find<Party>() is { startingMatch: false };

    /// <summary>What a video would double: the crowns only as far as today's fill still has some.</summary>
    private string TwiceTerm => (rewardData.expBalanceChanged > 0, rewardData.crownBalanceChanged > 0 && rewardData.newCrownFill > 0) switch
    {
        (true, true) => "UI_RESULT_TWICE",
        (true, false) => "UI_RESULT_TWICE_EXP",
        (false, true) => "UI_RESULT_TWICE_CROWNS",
        _ => "",
    };

    private bool IsTournament =>
        (rewardData.rewardFlag & (BattleRewardFlag.DAILY_TOURNAMENT_WIN | BattleRewardFlag.DAILY_TOURNAMENT_POINT)) != 0;

    private bool IsVictory => meRank <= GameConst.PLAYER_RANK_WIN_DEFEATED;

    private bool IsCounting => !AreButtonsOn && !IsCutShort && durationEnableButton > 0;

    // The record names no gold, but the new balance comes with it. Of a match that has ended without him only the sum is known.
    private int GoldWon => VNPlayersManager.PlayerMe?.Currency.Gold - goldBefore ?? 0;

    public void OnClickedOK()
    {
        if (SceneName.IsMenuScene && IsNextMatchNear)
        {
            CloseDialog();
            return;
        }

        World.Current.Bus.Post(this, MessageType.OnQuitGame);
        VNSceneManager.LoadLevel(SceneName.Main_Menu);
        UI.uiDialogManager.HideAllActiveDialogs();

        if (meRank > RateGameDefine.RankInBattleResult)
            return;

        if (SceneName.IsMenuScene)
            PopupRateGame.Offer();
        else if (SceneName.IsBattleScene)
            MainMenuUI.canShowRatePopup = true;
    }

    public void OnClickedStatistics() => UI.ShowDialog(UIDialogName.PopupStatistics);

    public void OnClickedAds()
    {
        (AreButtonsOn, isVideoOffered) = (false, false);

        VideoAdsManager.Instance!.ShowAd(result =>
        {
            AreButtonsOn = true;

            // Not on this dialog: who leaves at once has still watched.
            if (result != ShowResult.Failed)
                UI.uiDialogManager.StartRoutine(RewardBattleAds_Routine(result));
        });
    }

    protected override void Shown()
    {
        rewardData = Parameter as BattleRewardData ?? throw new ArgumentException("The result needs its record.");
        (AreButtonsOn, durationEnableButton) = (false, TimeEnsureEnableButton + delayFadeIn);
        isVideoOffered = !SceneName.IsTutorialScene && rewardData is not { expBalanceChanged: 0, crownBalanceChanged: 0 };
        goldBefore = MainGameUI.Instance?.AccountGoldBefore;

        MainGameUI.Instance?.Shop.ToggleChessShop(false);
        ExternalHttpClient.Instance.FetchMatchFromBattleServer(QMGameManager.clientMeInstance?.round);
        ShowPlace();
        SetUpInit();

        if (IsTournament)
            LeadToTournament();

        base.Shown();
    }

    protected override void Hidden() => World.Current.Display.Stage.IsCovered = false;

    protected override void OnEscapePress()
    {
    }

    protected override void Update(float seconds)
    {
        if (state != DialogState.Shown)
            return;

        AreButtonsOn |= (durationEnableButton -= seconds) <= 0;
        World.Current.Display.Stage.IsCovered = Alpha >= 1;

        if (IsCutShort)
            parade.Hurry();
    }

    protected override IEnumerator<Wait> Perform()
    {
        yield return Pause(delayFadeIn);
        panels.FadeTo(1, fadeInDuration);
        panels.SlideIn(from: new(0, 160));

        if (QMConfigManager.Tables.configAccountLevel.GetConfigByLevel(rewardData.level) is null)
        {
            World.Current.Log.Error($"Cannot find configAccountLevel level = {rewardData.level}");
            yield break;
        }

        yield return Pause(Breath);
        yield return Count(objUserLevel.Exp, rewardData.newExp - rewardData.expBoosterReward, AnimPlusExpDuration, ShowExp);

        if (rewardData.crownBoosterReward > 0)
            AddCrowns("CrownBooster", "crown_booster", "UI_RESULT_BOOSTER", rewardData.crownBoosterReward).Punch();

        if (rewardData.expBoosterReward > 0)
        {
            objUserLevel.Gain(rewardData.expBoosterReward);
            yield return Pause(Breath);
            yield return Count(objUserLevel.Exp, rewardData.newExp, Breath, ShowExp);
        }

        if (rewardData.vipCrownReward > 0)
            AddCrowns("CrownVip", "ico_crown", "UI_RESULT_BONUS", rewardData.vipCrownReward).Punch();

        if (rewardData.levelBalanceChanged != 0)
        {
            UI.ShowDialog(UIDialogName.PopupLevelUp, rewardData);
            yield return Wait.Until(() => !UI.IsDialogActivating(UIDialogName.PopupLevelUp));

            // Their time has run on behind it.
            (AreButtonsOn, durationEnableButton) = (false, TimeEnsureEnableButton);
        }

        yield return Pause(Breath);
        yield return Count(objUserRank.Points, rewardData.newRankPoint, AnimPlusRankPointDuration, points => objUserRank.Points = points);
        yield return Pause(Breath);
        AreButtonsOn = true;

        if (rewardData.rankBalanceChanged > 0)
            UI.ShowDialog(UIDialogName.PopupRankUp, ((int)rewardData.newRank, rewardData.RankRewarded));
        else if (rewardData.rankBalanceChanged < 0)
            UI.ShowDialog(UIDialogName.PopupRankDown, (int)rewardData.newRank);

        void ShowExp(int exp) => objUserLevel.Exp = exp;
    }

    private void ShowPlace()
    {
        var (metal, seat) = (PlaceMedal.MetalOf(meRank), QMGameManager.clientMeInstance);
        var army = seat?.piecesManager.chessPlayerOwnedOnBoard.Values.Where(piece => piece.Exists()).Select(piece => piece.Home);
        string term = $"UI_RESULT_PLACE_{meRank}";

        Box = IsVictory ? Theme.Ground with { Color = Theme.Secondary.Darker(0.25f) } : Theme.Ground;
        headline.Text = meRank == 1 ? Terms.Translate("UI_RESULT_WINNER") : Terms.Translate("UI_RANK_PARA", meRank);
        headline.Style = Theme.On(metal, Theme.Grand with { Size = 170, Color = metal.Lighter(0.75f), LowerColor = metal.Lighter(0.15f) });
        remark.Text = Terms.Has(term) ? Terms.Translate(term) : "";
        (rays.Color, rays.Alpha, parade.Grey) = (metal, IsVictory ? 1 : 0.45f, IsVictory ? 0 : 0.1f);

        headline.PopIn(delay: 0.2f);
        remark.PopIn(delay: 0.6f);

        // Until the dialog has faded in the board is still drawn behind it, and both at once are too much for a slow machine.
        parade.Present(VNPlayersManager.PlayerMe?.KingIdEquipped ?? 0, [.. army ?? []], meRank, delay: fadeInDuration);
        Play(IsVictory ? "SFX_Victory" : "SFX_Defeated");
    }

    /// <summary>How everything stood before the match.</summary>
    private void SetUpInit()
    {
        panels.Alpha = 0;
        objUserLevel.Begin(rewardData);
        objUserRank.Begin(rewardData);
        objReward.Children.Clear();
        objReward.Add(AdsButton());
        AddPrize("Gold", "icon_gold", "UI_GOLDS", () => GoldWon).VisibleWhen = () => GoldWon > 0;
        AddCrowns("Crown", "ico_crown", rewardData.crownBalanceChanged == 1 ? "UI_CROWN_ONE" : "UI_CROWN", rewardData.crownBalanceChanged);
    }

    private void LeadToTournament()
    {
        UI.SomeInitMessages.Add(this, UIRecipientName.MenuScrollController, MessageType.OnOpenEventTab, MenuTab.Event);
        UI.SomeInitMessages.Add(this, UIRecipientName.DailyTournamentComp, MessageType.OnOpenPopupDailyTournament, rewardData);

        if (IsVictory && rewardData.crownBalanceChanged != 0 && VNPlayersManager.PlayerMe is { } me)
            QMAnalytic.RewardCompletedDailyTournament(me.TournamentModel.daily.winCount);
    }

    // Whether a skipped video is worth anything is for the game server to say.
    private IEnumerator<Wait> RewardBattleAds_Routine(ShowResult result)
    {
        yield return Wait.RealSeconds(Breath);
        bool isRefused = false;
        VNNetClient.Ask<AdsBattleRewardResponse>(new AdsBattleRewardRequest(), Show, whenOver: Report, whenRefused: code =>
        {
            isRefused = true;
            ServerErrorHandler.HandleError(code);
        });

        void Show(AdsBattleRewardResponse response)
        {
            if (!IsShown)
                return;

            var bonus = response.packet;
            objUserLevel.AddBonus(bonus);

            if (bonus.crownReward > 0)
                AddCrowns("CrownBonus", "icon_crown_bonus", "UI_RESULT_VIDEO", bonus.crownReward).Punch();

            if (bonus.userLevelChanged > 0)
                UI.ShowDialog(UIDialogName.PopupLevelUp, new BattleRewardData
                {
                    level = (ushort)bonus.userLevel, levelBalanceChanged = (ushort)bonus.userLevelChanged,
                });
        }

        void Report(bool isRewarded)
        {
            // Without an answer he may try again.
            isVideoOffered |= !isRewarded && !isRefused;

            if (result == ShowResult.Finished)
                QMAnalytic.AdsComplete(isRewarded, VideoAdsManager.placementId);
            else
                QMAnalytic.AdsSkip(isRewarded, VideoAdsManager.placementId);
        }
    }
}
