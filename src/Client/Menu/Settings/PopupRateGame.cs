/*
 * Decides whether a player may be asked for a store rating, and runs the dialog that asks. Offer
 * checks the match count and CanOpenPopupRate, then opens the dialog, whose Shown checks once more
 * before a panel is seen. From the first panel, liking leads to the rating panel and disliking to
 * the feedback panel. Delays, a rating and a refusal are kept in the stored preferences, which
 * CanOpenPopupRate reads the next time, so those keys are the memory between showings.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The moments at which a player is thought to be glad.</summary>
public static class RateGameDefine
{
    /// <summary>This place in a match, or a better one.</summary>
    public const int RankInBattleResult = 3;

    /// <summary>A card of this rarity from a chest, or a rarer one.</summary>
    public const ItemRarity CardRarity = ItemRarity.Epic;
}

/// <summary>Asks a player who seems to like the game for stars in the store, and one who does not for a few words.</summary>
public sealed class PopupRateGame : UIDialog
{
    /// <summary>
    /// Delays are counted from 0 and the test lets 5 pass, so the question can be put off six
    /// times; after the sixth it rests until the version changes.
    /// </summary>
    private const int m_MinCancelTime = 5, m_MaxNotRateDays = 7, LongestFeedback = 500;

    private readonly TextField feedbackIpt = new() { Name = "Feedback", LongestText = LongestFeedback };
    private DialogFrame askPopup = null!, ratePopup = null!, feedbackPopup = null!;

    private static Preferences Stored => World.Current.Preferences;

    /// <summary>
    /// Days since the year 1, as a float. At some 739,000 days a float moves in steps of 1/16 day,
    /// so the seven-day wait is exact to about an hour and a half.
    /// </summary>
    private static float Today => (float)(World.Current.Clock.Utc - DateTime.MinValue).TotalDays;

    /// <summary>Where there is no store, there is nothing to ask for.</summary>
    private static bool m_EnableRateGame => Device.Current.HasStore || World.Current.Get<Deployment>().APP_STORE_ID.Length > 0;

    /// <summary>For a glad moment: opens the prompt if the player has played more than one match and may be asked.</summary>
    public static bool Offer()
    {
        // With no player loaded the pattern fails, and the answer is false before the preferences
        // are touched.
        if (VNPlayersManager.PlayerMe is not { Statistics.TotalMatches: > 1 } || !CanOpenPopupRate())
            return false;

        UIManager.Instance.ShowDialog(UIDialogName.PopupRateGame);
        return true;
    }

    /// <summary>
    /// Not a mere question: on a changed version it also writes. A second call finds the version
    /// equal and resets nothing, so Offer and Shown can both call it.
    /// </summary>
    public static bool CanOpenPopupRate()
    {
        string version = World.Current.Get<Deployment>().buildVersion;

        // A new version deserves a new question, unless he has answered for good.
        if (Stored.GetText(PlayerPrefKeys.RateGame_Version) != version)
        {
            Stored.Set(PlayerPrefKeys.RateGame_Version, version);
            Stored.Set(PlayerPrefKeys.RateGame_CancelTime, 0);
            // A zero here makes the days since the last delay huge, so the seven-day wait is over
            // at once. The marks for Rated and Declined stay.
            Stored.Set(PlayerPrefKeys.RateGame_NotRateDays, 0f);
        }

        int putOff = Stored.GetInt(PlayerPrefKeys.RateGame_CancelTime);
        float days = Today - Stored.GetFloat(PlayerPrefKeys.RateGame_NotRateDays);
        bool hasAnswered = Stored.GetInt(PlayerPrefKeys.RateGame_Rated) != 0 || Stored.GetInt(PlayerPrefKeys.RateGame_Declined) == 1;
        // Put off on day 100, he is refused on day 103 (3 < 7) and may be asked again on day 107.
        bool isTooSoon = Stored.GetInt(PlayerPrefKeys.RateGame_Shown) == 1 && days < m_MaxNotRateDays;
        bool mayAsk = m_EnableRateGame && putOff <= m_MinCancelTime && !hasAnswered && !isTooSoon;

        World.Current.Log.Info($"May ask for stars: {mayAsk} (put off {putOff} times, answered: {hasAnswered}, too soon: {isTooSoon})");
        return mayAsk;
    }

    protected override void Init()
    {
        feedbackIpt.Hint = Terms.Translate("UI_FEEDBACK_HINT");
        feedbackIpt.Submitted = _ => OnSubmitFeedback();

        Add(askPopup = Panel(
            "UI_RATE_US", "emote_hello", "UI_RATE_ASK",
            DialogFrame.Pair(Answer("Like", "UI_RATE_LIKE", Theme.Confirm, OnOpenRatePopup),
                Answer("Dislike", "UI_RATE_DISLIKE", Theme.Quiet, OnOpenReportPopup))));
        Add(ratePopup = Panel(
            "UI_RATE_THANKS", "emote_clap", "UI_RATE_US_DESC",
            new Label(new string(Signs.Star, 5)) { Style = Theme.Title, HasMarkup = true, At = Anchor.Center },
            Answer("Rate", "UI_RATE_NOW", Theme.Primary, OnUserRate),
            DialogFrame.Pair(Answer("Later", "UI_RATE_LATER", Theme.Secondary, OnLater),
                Answer("Decline", "UI_RATE_NO", Theme.Quiet, OnUserDecline))));
        Add(feedbackPopup = Panel(
            "UI_FEEDBACK_TITLE", "emote_think", "UI_FEEDBACK_TEXT",
            feedbackIpt,
            DialogFrame.Pair(Answer("Send", "UI_FEEDBACK_SEND", Theme.Confirm, OnSubmitFeedback),
                Answer("Cancel", "UI_CANCEL", Theme.Quiet, OnCancelFeedback))));
    }

    protected override void Shown()
    {
        // Show(null) hides the three panels, and the test on askPopup below then closes the
        // dialog, so opening it out of turn asks nothing.
        Show(CanOpenPopupRate() ? askPopup : null);
        Keep(PlayerPrefKeys.RateGame_Shown, 1);
        feedbackIpt.Text = "";

        if (!askPopup.Visible)
            CloseAfterThisFrame();
    }

    private static void Keep(string key, int value)
    {
        Stored.Set(key, value);
        Stored.Save();
    }

    /// <summary>
    /// Starts the wait anew and counts one more delay. The day is set first, so that the save
    /// inside Keep comes after both values.
    /// </summary>
    private static void OnUserRemind()
    {
        Stored.Set(PlayerPrefKeys.RateGame_NotRateDays, Today);
        Keep(PlayerPrefKeys.RateGame_CancelTime, Stored.GetInt(PlayerPrefKeys.RateGame_CancelTime) + 1);
        QMAnalytic.RateGameInteraction("Remind");
    }

    private DialogFrame Panel(string title, string emote, string text, params ReadOnlySpan<Element> answers) => new(
        Terms.Translate(title),
        [new Showpiece(emote, size: 280), DialogFrame.Sentence(Terms.Translate(text)), .. answers])
    {
        Width = 900,
        Closed = CloseDialog,
        Asks = true,
    };

    private TextButton Answer(string name, string term, Color color, Action chosen) =>
        new(Terms.Translate(term), color) { Name = name, Width = Length.Fill, Pressed = chosen };

    private void Show(DialogFrame? panel)
    {
        foreach (var child in Children)
            child.Visible = child == panel;
    }

    private void OnOpenRatePopup() => Show(ratePopup);

    private void OnOpenReportPopup()
    {
        // Opening the feedback panel counts as a delay already, so sending or cancelling
        // afterwards adds none.
        Show(feedbackPopup);
        OnUserRemind();
    }

    private void OnUserRate()
    {
        // Stored before the store page opens, so the answer holds even if he does not come back to
        // the game. Whether he gave stars is not checked.
        Keep(PlayerPrefKeys.RateGame_Rated, 1);
        QMAnalytic.RateGameInteraction("Rate");
        Device.Current.OpenStorePage();
        CloseDialog();
    }

    // There is no panel behind this one, so an open dialog would be an empty shade.
    private void OnLater()
    {
        OnUserRemind();
        CloseDialog();
    }

    private void OnUserDecline()
    {
        Keep(PlayerPrefKeys.RateGame_Declined, 1);
        QMAnalytic.RateGameInteraction("Decline");
        CloseDialog();
    }

    private void OnCancelFeedback() => CloseDialog();

    private void OnSubmitFeedback()
    {
        // Blank text keeps the panel open for another try. The button and the field's own
        // Submitted both lead here.
        if (string.IsNullOrWhiteSpace(feedbackIpt.Text))
        {
            UIManager.Instance.AddFloatingText(Terms.Translate("UI_PLEASE_INPUT_SUMMARY"));
            return;
        }

        LogEvent.Write("user_feedback", new()
        {
            ["summary"] = feedbackIpt.Text,
            ["Platform.Version"] = $"{Device.Current.Kind}.{World.Current.Get<Deployment>().buildVersion}",
        });
        UIManager.Instance.AddFloatingText(Terms.Translate("UI_FEEDBACK_THANKS"), FloatingType.OK);
        CloseDialog();
    }
}
