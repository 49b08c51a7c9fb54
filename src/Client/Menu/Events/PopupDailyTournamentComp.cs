/*
 * Draws one step of a tournament run and explains its reward in a tooltip. It keeps no progress of
 * its own: the box, the check mark and the swaying crown are worked out from the shared
 * TournamentRun and the step's index, so a win shows without any call to this class.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>One step of a run's way: the crowns for one win. It is ticked off when they are won, and sways when it is the next.</summary>
public sealed class PopupDailyTournamentComp : UITooltipComponent
{
    public const float Side = 150;

    private static readonly BoxStyle far = Theme.Pressable(Theme.Quiet) with { BorderColor = Theme.Edge, Shine = 0 };
    private static readonly BoxStyle next = Theme.Pressable(Theme.Secondary) with { BorderColor = Theme.Gold, Border = 7 };
    private static readonly BoxStyle won = Theme.Pressable(Theme.Confirm);

    private readonly TournamentRun run;
    private readonly int index;
    private readonly Image img_reward_icon = new("ico_crown", 124) { At = Anchor.Top, Offset = new(0, -8) };

    /// <summary>
    /// The tooltip comes from a static method over the parameters, because a base call cannot use
    /// the instance, whose fields are not yet set.
    /// </summary>
    public PopupDailyTournamentComp(TournamentRun run, int index) : base(() => Reward(run, index))
    {
        (this.run, this.index) = (run, index);
        (Name, Width, Height) = ($"Step{index}", Side, Side);

        // A step without crowns is logged but still built; only its number is hidden.
        if (Crowns < 1)
            RXDebug.LogError("Daily Tournament missing reward");

        img_reward_icon.Habits.Add(new RotateSin(-8, 8, rate: 3) { While = () => IsNext });
        Add(img_reward_icon);
        Add(new Label($"×{Crowns}") { Style = Theme.Number with { Size = 42 }, At = Anchor.Bottom, Margin = 8, Visible = Crowns > 0 });
        Add(new Pictogram(Signs.Done)
        {
            Name = "Checked", Style = Theme.Strong with { Size = 54, Outline = 4 }, Color = Theme.Good, At = Anchor.TopRight,
            Offset = new(14, -16), VisibleWhen = () => state == State.COLLECTED,
        });
    }

    public enum State { LOCK, COLLECTED }

    public State state => run.IsCollected(index) ? State.COLLECTED : State.LOCK;

    /// <summary>
    /// Steps count from 0, so after 2 wins the steps 0 and 1 lie behind and index 2 is next. Once
    /// every step is won, none matches.
    /// </summary>
    private bool IsNext => index == run.model.winCount;

    /// <summary>
    /// The index must lie within CrowRewards, or the constructor throws.
    /// </summary>
    private int Crowns => run.config.CrowRewards[index];

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        // Collected is asked first, so a won step keeps its look whatever IsNext says.
        Box = state == State.COLLECTED ? won : IsNext ? next : far;
    }

    private static Tooltip Reward(TournamentRun run, int index)
    {
        var terms = World.Current.Terms;

        // Shown to people the steps count from 1: index 0 reads as step 1.
        return new(terms.Translate("UI_TOUR_STEP", index + 1), $"{terms.Translate("UI_CROWN")} ×{run.config.CrowRewards[index]}")
        {
            sizeX = 380, icons = ["ico_crown"],
        };
    }
}
