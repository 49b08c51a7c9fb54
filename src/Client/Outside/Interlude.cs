/*
 * Plays a short Performance in a layer above the rest of the interface and reports how it ended.
 * Show clears IsAvailable, which admits one showing at a time, and adds a Playhouse. That counts
 * the seconds and ends when they are over or when the player skips. Its callback then sets
 * IsAvailable again and passes the result to the owner.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;

namespace Quellmark.Client.Outside;

/// <summary>What a desktop shows in place of a rewarded video: three seconds of the toy theatre.</summary>
public sealed class Interlude : RewardedVideo
{
    /// <summary>
    /// Performance closes its curtain by this too, but its acts and the bow at 2.1 seconds have
    /// fixed times, so a much shorter value would cut them off.
    /// </summary>
    public const float Seconds = 3;

    private readonly World world;
    /// <summary>
    /// Passed on before it is raised, and reduced by the number of acts: with three acts, showings
    /// 0, 1, 2, 3 play acts 0, 1, 2, 0.
    /// </summary>
    private int showings;

    public Interlude(World world) => (this.world, IsAvailable) = (world, true);

    public override void Show(Action<ShowResult> owner)
    {
        if (!IsAvailable)
        {
            owner(ShowResult.Failed);
            return;
        }

        IsAvailable = false;

        // Over the loading overlay too: its owner may already be waiting for the game server.
        UIManager.Instance.Root.Add(new Playhouse(world, showings++, result =>
        {
            // Comes before the owner's call, so that the owner can ask for another showing from
            // within it.
            IsAvailable = true;
            owner(result);
        }));
    }

    private sealed class Playhouse : Layer
    {
        private readonly Action<ShowResult> ended;
        private readonly Performance performance;
        private float played;

        public Playhouse(World world, int number, Action<ShowResult> ended) : base(nameof(Interlude))
        {
            this.ended = ended;
            performance = new Performance(world, number) { Width = Length.Fill, Height = 760 };
            Box = new BoxStyle { Color = Theme.Night.Fade(0.9f) };

            var skip = new TextButton(world.Terms.Translate("UI_SKIP"), Theme.Quiet, Signs.Faster)
            {
                Name = "SkipInterlude", At = Anchor.Center, Pressed = () => End(ShowResult.Skipped), Habits = { new ActionBackUI() },
            };

            Add(new DialogFrame(
                world.Terms.Translate(performance.Title),
                performance,
                new Bar(() => played / Seconds, Theme.Primary),
                new Label(world.Terms.Translate("UI_INTERLUDE_STAY")) { Style = Theme.Text, At = Anchor.Center },
                skip)
            {
                Width = 1020,
            });
        }

        protected override void Update(float seconds)
        {
            performance.PlayUntil(played += seconds);

            if (played >= Seconds)
                End(ShowResult.Finished);
        }

        private void End(ShowResult result)
        {
            // Skipping and running out of time both lead here; only the first counts, so the owner
            // hears one result.
            if (IsDestroyed)
                return;

            Destroy();
            ended(result);
        }
    }
}
