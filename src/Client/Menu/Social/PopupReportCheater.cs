/*
 * Lets the player report somebody, with one of the ReportCheater reasons and a comment. Init
 * builds the form and one toggle for each reason; Shown resets it and names the reported player
 * from the ReportFormat in Parameter. Submit copies that record with the chosen reason and the
 * comment, sends it as a player event and closes the dialog at once. The answer comes back through
 * Arrived or Lost, which speak through floating texts, and Arrived blocks further reports for a
 * while.
 */
using System.Text.Json.Nodes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>The names go to the back end as they are spelled here.</summary>
public enum ReportCheater { CHEATING, COMMNUNICATION_ABUSE }

/// <summary>Reports another player, with a reason and a few words. It is opened with a <see cref="ReportFormat"/>.</summary>
public sealed class PopupReportCheater : UIDialog
{
    private const float TimeToReport = 5;
    private const int LongestComment = 300;

    private readonly Label HeaderReport = DialogFrame.Sentence("");
    private readonly TextField UserComments = new() { Name = "Comment", LongestText = LongestComment };
    private readonly KToggleGroup ToggleGroup = new();
    private readonly List<KToggle> ListChoosenReport = [];

    /// <summary>Not for some seconds after a report has arrived.</summary>
    public bool CanReport { get; private set; } = true;

    /// <summary>
    /// The toggle's place in the list is the enum's value: the second toggle has index 1, which is
    /// COMMNUNICATION_ABUSE. This holds while the values run from 0 without gaps and Option adds
    /// the toggles in that order. Shown switches the first one on, so that one is chosen.
    /// </summary>
    private ReportCheater currentChoose => (ReportCheater)ListChoosenReport.IndexOf(ToggleGroup.Chosen!);

    public void Submit()
    {
        // A blocked report, or a Parameter of another type, closes the dialog without sending
        // anything. The copy leaves the record in Parameter as it was.
        if (CanReport && Parameter is ReportFormat report)
            (report with { Id = $"{currentChoose}", Comment = UserComments.Text }).SendReport(Arrived, Lost);

        CloseDialog();
    }

    protected override void Init()
    {
        UserComments.Hint = Terms.Translate("UI_REPORT_HINT");
        HeaderReport.Name = "Header";

        Add(new DialogFrame(
            Terms.Translate("UI_REPORT_TITLE"),
            [
                new Showpiece("emote_think", size: 220),
                HeaderReport,
                .. Enum.GetNames<ReportCheater>().Select(Option),
                UserComments,
                new TextButton(Terms.Translate("UI_REPORT_SEND"), Theme.Danger, Signs.Flag)
                {
                    Name = "Submit", At = Anchor.Center, Width = 500, Enabled = () => CanReport, Pressed = Submit, IsMain = true,
                },
            ])
        {
            Closed = CloseDialog, Asks = true,
        });
    }

    protected override void Shown()
    {
        var report = Parameter as ReportFormat;
        // Takes the given nickname, then the name of a known player with that id, then the id
        // itself. Without a report the name is null.
        string? name = report is null or { NickName.Length: > 0 }
            ? report?.NickName
            : VNPlayersManager.Instance.otherPlayers.GetValueOrDefault(report.PlayfabIdReportee)?.Nickname ?? report.PlayfabIdReportee;

        HeaderReport.Text = Terms.Translate("UI_REPORT_SELECT_PLAYER_REPORT", Markup.Plain(name, OutsideLabel.LongestName));
        UserComments.Text = "";
        // Needs the toggles that Init has made. Each opening thus starts with CHEATING and an
        // empty comment, whatever was chosen before.
        ListChoosenReport[0].IsOn = true;
    }

    /// <summary>
    /// The enum name also forms the keys of both texts, UI_REPORT_CHEATING and
    /// UI_REPORT_DES_CHEATING, so a renamed reason needs new texts too. A press anywhere on the row
    /// switches its toggle on.
    /// </summary>
    private ListRow Option(string reason)
    {
        var toggle = new KToggle { Width = 64, Height = 64, Box = Theme.Well with { Radius = 32 }, Group = ToggleGroup };
        var caption = ListRow.Caption(
            new Label(Terms.Translate($"UI_REPORT_{reason}")), new Label(Terms.Translate($"UI_REPORT_DES_{reason}")) { Wraps = true });
        var row = new ListRow(toggle, caption) { Name = reason, Pressed = () => toggle.IsOn = true };

        toggle.Add(new Pictogram(Signs.Done) { Style = Theme.Heading, Color = Theme.Gold, VisibleWhen = () => toggle.IsOn });
        toggle.Changed = isOn => row.IsMarked = isOn;
        // Must run once for each reason, in enum order, as currentChoose counts on the index.
        ListChoosenReport.Add(toggle);
        return row;
    }

    /// <summary>
    /// CanReport is left alone here, so the player may try again at once.
    /// </summary>
    private void Lost(BackEndError error)
    {
        World.Current.Log.Warning($"A report was not sent: {error}");
        UIManager.Instance.AddFloatingText(Terms.Translate("UI_REPORT_LOST"));
    }

    private void Arrived()
    {
        UIManager.Instance.AddFloatingText(Terms.Translate("UI_REPORT_THANKS"), FloatingType.OK);
        CanReport = false;
        // Submit closes the dialog without waiting for the answer, so the five seconds run on the
        // dialog manager. CanReport belongs to this dialog object and outlasts a closing, which is
        // why a quick reopening finds the button disabled.
        UIManager.Instance.uiDialogManager.StartRoutine(Wait.Seconds(TimeToReport).Then(() => CanReport = true));
    }

    /// <param name="ExtraData">What it is about: a line of chat, or a board in words.</param>
    /// <param name="NickName">Of the one who is reported; without it the dialog looks for his name itself.</param>
    public sealed record ReportFormat(
        string PlayfabIdReporter, string PlayfabIdReportee, string ExtraData,
        string Id = nameof(ReportCheater.CHEATING), string Comment = "Cheated", string NickName = "")
    {
        /// <summary>Writes it into the reporter's history, as an event that is named after the reason.</summary>
        public void SendReport(Action arrived, Action<BackEndError> lost) => BackEnd.Instance.Call(
            BackEndCalls.WritePlayerEvent, new(Id, Body()), _ => arrived(), lost);

        /// <summary>
        /// The keys come from the parameter names, so renaming a parameter changes what is sent.
        /// Reason and comment are written twice, at the top and inside Content, where ExtraData is
        /// null.
        /// </summary>
        private JsonObject Body() => new()
        {
            [nameof(ExtraData)] = ExtraData,
            ["Content"] = new JsonObject { [nameof(Id)] = Id, [nameof(Comment)] = Comment, [nameof(ExtraData)] = null },
            [nameof(PlayfabIdReporter)] = PlayfabIdReporter,
            [nameof(PlayfabIdReportee)] = PlayfabIdReportee,
            [nameof(NickName)] = NickName,
            [nameof(Id)] = Id,
            [nameof(Comment)] = Comment,
        };
    }
}
