/*
 * Shows a joined tournament's run and lets the player fight on, pay to continue after a loss, or
 * end it. Each showing makes a new TournamentRun, which all labels and buttons read through
 * delegates, and Hidden closes it. The run starts battles and tells by Ended when the dialog
 * should go; AskToContinue is handed to it for the case that gems are needed. Update watches the
 * search and the end of the day.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>The player's run: the trophy, the way to it win by win, and the button for the next battle.</summary>
public sealed class PopupDailyTournament : UIDialog
{
    private readonly Duration untilMidnight =
        new(() => Utils.GetTimeSpanByTotalSeconds(GlobalTimer.timeServer, GlobalTimer.GetServerNextDay()));

    /// <summary>
    /// Both are set in Shown; nothing that reads them may run earlier.
    /// </summary>
    private TournamentRun run = null!;
    private DialogFrame frame = null!;

    private bool HasWins => run.model.winCount > 0;

    /// <summary>
    /// Covers the time from the search to the start of the match, so the battle button does not
    /// come back in between.
    /// </summary>
    private bool IsSearching => run.Search.IsSearching || run.Search.startingMatch;

    public void OnBattleClick() => run.Battle(AskToContinue);

    protected override void Shown()
    {
        Children.Clear();
        // The dialog must be opened with a Param; without one the cast or the access to config
        // throws.
        run = new TournamentRun(((Param)Parameter!).config);
        run.Ended += CloseDialog;

        var trophy = TournamentLook.Of(run.config).Show(540);
        trophy.At = Anchor.Center;

        Add(frame = new DialogFrame(
            ScriptLocalization.GetLocalizeWithName(run.config.name),
            trophy,
            new Label(() => Terms.Translate("UI_WIN_PER_TOTAL", run.model.winCount))
            {
                Name = "WinCount", Style = Theme.Title, At = Anchor.Center, Margin = new Edges(0, -24, 0, -12),
            },
            new Row
            {
                Gap = Theme.Gap,
                At = Anchor.Center,
                Children =
                {
                    new Chip(() => Terms.Translate("UI_TOUR_POINTS", run.model.point), Theme.Secondary, Signs.Star)
                    {
                        Name = "Points", Height = 66,
                    },
                    EndsIn(),
                },
            },
            TimeLine(),
            Note(),
            Buttons())
        {
            Width = 1020, Left = 1,
        });

        // The short wait lets the dialog appear before the trophy is celebrated.
        if (run.IsFinished)
            StartRoutine(Wait.Seconds(0.4f).Then(() => Celebrate(trophy)));
    }

    protected override void Hidden() => run.Close();

    protected override void OnEscapePress()
    {
        // Only a match that is already starting holds the dialog open against escape; a mere
        // search does not.
        if (!run.Search.startingMatch)
            CloseDialog();
    }

    protected override void Update(float seconds)
    {
        // Closed is null just while searching, so the two sides differ only when a search has
        // begun or ended, and the handler is set only then.
        if (IsSearching != (frame.Closed is null))
            frame.Closed = IsSearching ? null : CloseDialog;

        // Midnight has ended the run.
        if (!IsSearching && !QMTournament.IsActiveDailyTournament(run.model, run.config))
            CloseDialog();
    }

    private static void Celebrate(Element trophy)
    {
        trophy.Punch();
        World.Current.Sounds.Play2D("SFX_King_LevelUp");
        // The sparks start halfway across the trophy, at its full height in Y: for a size of 400
        // by 500 that is the point (200, 500).
        World.Current.Display.Sparks.Play("Victory", trophy.ToCanvas(trophy.Size with { X = trophy.Size.X / 2 }), unit: 150);
    }

    private void AskToContinue() => UIManager.Instance.ShowDialog(UIDialogName.PopupContinue, new PopupContinue.Param(
        Terms.Translate("UI_QUESTION_CONTINUE"),
        Terms.Translate("UI_CONTINUE_DAILY_TOURNAMENT"),
        run.requireGemToContinue,
        PopupContinue.ButtonType.CANCEL_CONFIRM, answer =>
        {
            // Cancel ends the run for good, while closing the question matches neither branch and
            // leaves the run as it is. The price is read again here, at the moment of the answer.
            if (answer == PopupContinue.ButtonType.CANCEL)
                run.Stop();
            else if (answer == PopupContinue.ButtonType.CONFIRM && Purse.Affords(PFConstants.GEM, run.requireGemToContinue))
                run.BuyContinue();
        })
    {
        btnCancelText = Terms.Translate("UI_END_TOURNAMENT"), btnConfirmText = Terms.Translate("UI_CONTINUE"), Showpiece = "emote_nervous",
        EndsIn = () => untilMidnight.Text,
    });

    private Chip EndsIn()
    {
        // A finished run has no deadline to show, so its text is empty.
        var chip = Chip.EndsIn(() => run.IsFinished ? "" : untilMidnight.Text);
        chip.Height = 66;
        return chip;
    }

    private ScrollArea TimeLine()
    {
        int count = run.config.CrowRewards.Count;
        var steps = new Row { Gap = 38 };
        // The bar is inset by half a step on each side and so runs from the middle of the first
        // step to that of the last, which makes count - 1 gaps. With 5 steps and 2 wins it is 2 /
        // 4, half full, and ends at step 2, the next to win. Max keeps a single step from dividing
        // by zero.
        var way = new Bar(() => run.model.winCount / Math.Max(count - 1f, 1), Theme.Confirm)
        {
            At = Anchor.Center, Margin = new Edges(PopupDailyTournamentComp.Side / 2, 0),
        };

        for (int i = 0; i < count; i++)
        {
            steps.Add(new PopupDailyTournamentComp(run, i));
            // The steps turn over one after another: the first after 0.15, the fourth after 0.33.
            // Children[i] is the step just added, as the row holds nothing else.
            steps.Children[i].FlipIn(delay: 0.15f + 0.06f * i);
        }

        return new ScrollArea
        {
            Name = "TimeLine", Width = Length.Fill, Margin = new Edges(-20, 0), Padding = new Edges(20, 24), IsHorizontal = true,
            IsVertical = false, Align = Anchor.Center, Children = { new Element { Children = { way, steps } } },
        };
    }

    /// <summary>
    /// Finished is asked first, then whether the last battle was lost. A loss with 2 wins gives
    /// UI_TOUR_LOST, one with none UI_TOUR_LOST_FIRST.
    /// </summary>
    private string NoteTerm() =>
        run.IsFinished ? "UI_TOUR_WON"
        : !run.model.isLosed ? "UI_TOUR_NEXT"
        : HasWins ? "UI_TOUR_LOST" : "UI_TOUR_LOST_FIRST";

    private BattleNote Note() => new(run.Search, () => IsSearching, NoteTerm) { Margin = new Edges(0, -20, 0, 0) };

    /// <summary>
    /// The three share one place and take turns by their conditions; Battle shows only when the run
    /// is neither finished nor searching.
    /// </summary>
    private Element Buttons() => new()
    {
        Width = Length.Fill,
        Height = BattleButton.Tall,
        Align = Anchor.Center,
        Children =
        {
            Battle(),
            new GiveUpButton(run.Search) { Pressed = run.Search.Cancel, VisibleWhen = () => IsSearching },
            new MainButton(Terms.Translate("UI_OK")) { Name = "Done", Pressed = CloseDialog, VisibleWhen = () => run.IsFinished },
        },
    };

    /// <summary>After a loss it says what the next battle costs.</summary>
    private BattleButton Battle()
    {
        var button = new BattleButton { Pressed = OnBattleClick, VisibleWhen = () => !run.IsFinished && !IsSearching };
        var words = button.Caption;

        words.VisibleWhen = () => !run.model.isLosed;
        // The price goes into the caption's own parent and shows on the opposite condition, so it
        // takes the place of the words after a loss.
        words.Parent!.Add(new PriceTag(PFConstants.GEM, () => run.requireGemToContinue, words.Style)
        {
            VisibleWhen = () => run.model.isLosed,
        });
        return button;
    }

    /// <summary>All else it reads from the player's account.</summary>
    public sealed record Param(ConfigDailyTournamentRecord config);
}
