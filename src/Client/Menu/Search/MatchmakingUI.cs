/*
 * Covers the menu while a search runs and follows it to the match. The constructor opens the
 * search and builds seats, heading and panel, whose texts are delegates on the search; Open begins
 * it, and the layer is visible while it is searching. Update repaints the seats from the search's
 * count and, once a match is starting, makes the table cheer. The button and the back action both
 * cancel through OnClickedCancel.
 */
using System.Numerics;
using Quellmark.Client.Resources;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>
/// The wait for a match, in place of the whole menu: eight seats that fill, the time, something to read, and the way back.
/// </summary>
public sealed class MatchmakingUI : Layer
{
    private static readonly BoxStyle free = Theme.Well with { Radius = 100 };
    private static readonly BoxStyle taken = Theme.Filling(Theme.Confirm) with { Border = 4, BorderColor = Theme.Cream };

    private readonly HomeTable table;
    private readonly MatchSearch search = MatchSearch.Open();
    private readonly Row seats = new() { Name = "Seats", Gap = 14, Margin = new Edges(0, 12, 0, 0) };
    private readonly Element heading, panel;
    /// <summary>
    /// Seconds added up by Update; it only moves the wave.
    /// </summary>
    private float time;
    /// <summary>
    /// Update goes on running while the match starts, so this keeps the cheer and the heading's
    /// second pop to a single time.
    /// </summary>
    private bool hasCheered;

    public MatchmakingUI(HomeTable table, PlayerMeModel me) : base("Matchmaking")
    {
        this.table = table;
        (Visible, BlocksPointer) = (false, true);
        VisibleWhen = () => search.IsSearching;
        Habits.Add(new ActionBackUI(OnClickedCancel));
        Habits.Add(new IphoneXHelperUI());

        // Update walks the same number of seats and fades the first child of each, so the king has
        // to stay first in its seat.
        for (int i = 0; i < GameConst.Seats; i++)
        {
            var king = new Pictogram(Signs.King) { Style = Theme.On(Theme.Confirm, Theme.Strong with { Size = 54 }) };
            seats.Add(new Element { Width = 96, Height = 96, Align = Anchor.Center, Children = { king } });
        }

        // Added after the king and so the second child: Update's fading does not touch the
        // player's portrait.
        seats.Children[0].Add(new AvatarFrame(112) { Of = () => (me.AvatarIdEquipped, me.AvatarFrameEquipped, false), Margin = -8 });

        Add(heading = new Label(() => Terms.Translate(search.startingMatch ? "UI_MATCH_FOUND" : "UI_SEARCHING"))
        {
            Style = Theme.Title with { Size = 110, Outline = 6 }, At = Anchor.Top, Margin = new Edges(40, 190, 40, 0),
        });

        // In a wide window the king reaches that high.
        Habits.Add(new WideForm(isWide => heading.Offset = new(isWide ? -820 : 0, 0)));

        Add(panel = new Column
        {
            Width = 980,
            At = Anchor.Bottom,
            Margin = new Edges(0, 0, 0, 70),
            Box = Theme.Panel with { Radius = 56, Border = 6, BorderColor = Theme.BrightEdge },
            Padding = 40,
            Gap = 24,
            Align = Anchor.Center,
            Children =
            {
                seats,
                new Label(() => search.startingMatch ? Terms.Translate("UI_SEATS_TAKEN") : search.EstimateText)
                {
                    Name = "Estimate", Style = Theme.Number,
                },
                new Row
                {
                    Width = Length.Fill,
                    Height = Length.AtLeast(140),
                    Box = Theme.Section,
                    Padding = new Edges(30, 16),
                    Gap = 24,
                    Align = Anchor.Left,
                    Children =
                    {
                        new Pictogram(Signs.Idea) { Style = Theme.Title with { Size = 60, Outline = 3, Drop = 2 } },
                        new Label(() => search.Tip)
                        {
                            Name = "Tip", Width = Length.Fill, Style = Theme.Text, HasMarkup = true, Wraps = true,
                        },
                    },
                },
                new TextButton(Terms.Translate("UI_CANCEL"), Theme.Danger)
                {
                    Name = "Cancel", Width = MainButton.Wide, Enabled = () => search.CanCancel, Pressed = OnClickedCancel,
                },
            },
        });
    }

    public void Open() => search.Begin();

    /// <summary>
    /// The back action comes here without passing the button's Enabled, so CanCancel has to be
    /// asked again.
    /// </summary>
    public void OnClickedCancel()
    {
        if (search.CanCancel)
            search.Cancel();
    }

    protected override void OnShown()
    {
        heading.PopIn();
        panel.SlideIn(new(0, 700));
        ScheduleLoader.Instance.PreLoadAllCharacter();
    }

    protected override void Update(float seconds)
    {
        time += seconds;
        // The player's own seat is taken from the start, even while the count is still 0; a count
        // of 3 fills three seats. A starting match fills them all, whatever the count says.
        int there = search.startingMatch ? GameConst.Seats : Math.Max(search.currCountUser, 1);

        // Each seat trails the one before by 0.6 radians, about 0.17 seconds at this speed.
        // Negative sines are cut to 0, and the fourth power narrows the crest: a sine of 0.5 gives
        // a wave of only 0.06. At the crest a free seat moves by 18 and its king reaches an alpha
        // of 0.65; at rest the king has 0.15.
        for (int i = 0; i < GameConst.Seats; i++)
        {
            // A wave runs through the seats that are still free.
            float wave = i < there ? 0 : MathF.Pow(Math.Max(0, MathF.Sin(time * 3.5f - i * 0.6f)), 4);
            var seat = seats.Children[i];
            (seat.Box, seat.Offset) = (i < there ? taken : free, new Vector2(0, -18 * wave));
            seat.Children[0].Alpha = i < there ? 1 : 0.15f + 0.5f * wave;
        }

        // Everything below happens in the first update that sees the match starting.
        if (!search.startingMatch || hasCheered)
            return;

        hasCheered = true;
        heading.PopIn();
        table.Company.Cheer();
    }
}
