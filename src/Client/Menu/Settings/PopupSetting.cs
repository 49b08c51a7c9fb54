/*
 * Shows a running match's options and, in the same dialog, the question whether to give up. Init
 * builds both panels; AskToQuit shows one and hides the other, and Shown starts with the options.
 * Giving up is posted to the bus as OnQuitGame. Round results are cached as they arrive, and the
 * place named in the warning is counted from them.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The settings that matter during a match, and the way out of it. The match does not wait meanwhile.</summary>
public sealed class PopupSetting : UIDialog
{
    private DialogFrame options = null!, quitNotiGO = null!;

    // All whose kings still stand come before him.
    private static int PlaceOnQuitting => QMDataManager.cacheRoundResult?.kingHPs?.Count(hitPoints => hitPoints >= 1) ?? GameConst.Seats;

    /// <summary>
    /// The switch says "low" while the frame rate setting wants "max", hence the turned value.
    /// </summary>
    public void OnSetMaxFPS(bool isLow) => FrameRateSettings.SettingFrameRate(isMax: !isLow);

    public void OnCloseClick() => CloseDialog();

    /// <summary>The battle link does the rest, and brings the result.</summary>
    public void OnQuitClick()
    {
        World.Current.Bus.Post(this, MessageType.OnQuitGame);
        CloseDialog();
    }

    protected override void Init()
    {
        FrameRateSettings.GetCacheSetting();
        // Kept for PlaceOnQuitting: with five kings at 1 or more, his own among them, the warning
        // names place 5; with no result yet it names GameConst.Seats.
        Listen(MessageType.OnRoundResult, results => QMDataManager.cacheRoundResult = results, QMNetConst.QM_GAME_MANAGER_FILTER);

        var fps = SettingRow.SwitchOf(() => FrameRateSettings.IsMinFrameRate, OnSetMaxFPS);
        var notice = DialogFrame.Sentence("");
        // Worked out when the words are asked for, not once in Init, so the place follows the
        // latest round. A tournament adds its own sentence when the place is worse than
        // PLAYER_RANK_WIN_DEFEATED.
        notice.Ask = () => TournamentRun.IsPlayed && PlaceOnQuitting > GameConst.PLAYER_RANK_WIN_DEFEATED
            ? $"{Terms.Translate("UI_QUIT_WARNING", PlaceOnQuitting)} {Terms.Translate("UI_TOUR_QUIT_WARNING")}"
            : Terms.Translate("UI_QUIT_WARNING", PlaceOnQuitting);

        var giveUp = Answer("GiveUp", "UI_GIVE_UP", Theme.Danger, Signs.Flag, () => AskToQuit(true));
        var answers = DialogFrame.Pair(giveUp, PlayOn());
        (giveUp.Width, giveUp.Height, giveUp.Caption.Style) = (300, 96, Theme.On(Theme.Danger, Theme.Strong));
        answers.Align = Anchor.Left;

        Add(options = new DialogFrame(
            Terms.Translate("UI_SETTINGS"),
            new Column
            {
                Width = Length.Fill,
                Gap = Theme.Gap,
                Children =
                {
                    SettingRow.Music(), SettingRow.SFX(), SettingRow.AutoCombination(),
                    new SettingRow("FPS", Signs.Slow, Theme.Confirm, "UI_SETTING_FRAME_RATE", fps),
                },
            },
            DialogFrame.Sentence(Terms.Translate("UI_MATCH_RUNS_ON")),
            answers)
        {
            Closed = OnCloseClick,
        });

        // The two answers change places, so that a double click gives nothing up.
        Add(quitNotiGO = new DialogFrame(
            Terms.Translate("UI_GIVE_UP_TITLE"),
            new Showpiece("emote_sad", size: 280),
            notice,
            DialogFrame.Pair(PlayOn(), Answer("Quit", "UI_GIVE_UP", Theme.Danger, Signs.Flag, OnQuitClick)))
        {
            // Closing the question goes back to the options, whereas closing the options closes
            // the dialog.
            Closed = () => AskToQuit(false),
        });
    }

    /// <summary>
    /// A dialog that was closed on the question would otherwise open on it again.
    /// </summary>
    protected override void Shown() => AskToQuit(false);

    private TextButton PlayOn() => Answer("PlayOn", "UI_PLAY_ON", Theme.Confirm, Signs.Play, OnCloseClick);

    private TextButton Answer(string name, string term, Color color, char sign, Action chosen) =>
        new(Terms.Translate(term), color, sign) { Name = name, Pressed = chosen };

    private void AskToQuit(bool isAsking) => (options.Visible, quitNotiGO.Visible) = (!isAsking, isAsking);
}
