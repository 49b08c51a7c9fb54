/*
 * Shows level and experience of whichever seat is on the stage, asking for them through delegates,
 * so a change of seat needs no notice. Update compares the level with the one it saw last, and a
 * rise kicks a spring that drives the scale.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>The level of the king whose board is shown, and his way to the next.</summary>
public sealed class LevelPill : Column
{
    private readonly MainGameUI screen;
    private Spring swell = new(1);
    private int level;

    public LevelPill(MainGameUI screen)
    {
        this.screen = screen;
        // Starting from the present level keeps the first Update from swelling for levels gained
        // earlier.
        level = Seat.playerLevel;
        Name = "Level";
        Box = Theme.Pill with { Border = 5, BorderColor = Theme.Edge, Shadow = 12 };
        Padding = new Edges(32, 6, 32, 14);
        Gap = 2;

        Add(new Row
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Align = Anchor.Left,
            Children =
            {
                new Label(() => $"{Terms.Translate("UI_HUD_LEVEL")} {Seat.playerLevel}") { Style = Theme.Strong, Width = Length.Fill },
                new Label(() => $"{Seat.playerExp} / {Seat.ExpNeeded}") { Style = Theme.Small with { Size = 32 }, VisibleWhen = () => !IsTop },
                new Label(() => Terms.Translate("UI_HUD_TOP_LEVEL")) { Style = Theme.Small, VisibleWhen = () => IsTop },
            },
        });
        // 6 of 20 fills 0.3 of the bar; at the top level it is full and nothing is divided.
        Add(new Bar(() => IsTop ? 1 : (float)Seat.playerExp / Seat.ExpNeeded, Theme.Calm) { Height = 22 });
    }

    private QMGameManager Seat => screen.ShownSeat;

    private bool IsTop => Seat.playerLevel >= Seat.maxLevelKing;

    protected override void Update(float seconds)
    {
        if (Seat.playerLevel > level)
            swell.Kick(4);

        // Taken over when it falls too: after 7 and then 5, a rise to 6 swells again.
        level = Seat.playerLevel;
        swell.Step(1, seconds, stiffness: 300);
        Scale = new(swell.Value);
    }
}
