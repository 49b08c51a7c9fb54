/*
 * Shows the current phase by asking a function for a PhaseView in each Update. The constructor
 * takes a first view, builds the name, bar and disc, and then paints them. Update compares the new
 * view with the one kept in shown, which decides when the disc beats and when the colours are
 * painted again. The bar's share comes straight from the function, while the countdown and the
 * colours read shown.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>What the phase is called, in its colour, and how long it lasts.</summary>
/// <param name="IsPressing">Its last seconds matter to the player.</param>
public readonly record struct PhaseView(string Name, Color Color, int SecondsLeft, float ShareLeft, bool IsPressing = true);

/// <summary>The middle of the upper edge: the phase, its time as a bar, and the seconds in a disc that beats when few are left.</summary>
public sealed class PhaseBanner : Element
{
    public const int LastSeconds = 5;

    private readonly Func<PhaseView> phase;
    private readonly Label name, seconds;
    private readonly Bar bar;
    private readonly Element disc;
    private Spring beat = new(1);
    private PhaseView shown;

    public PhaseBanner(Func<PhaseView> phase)
    {
        this.phase = phase;
        // Read before anything is built, because the bar and Paint take their colour from it.
        shown = phase();
        Width = 430;
        Height = 124;
        Padding = new Edges(34, 16, 120, 20);

        name = new Label { Style = Theme.Heading with { Size = 54 }, Width = Length.Fill, Height = Length.Fill, TextAlign = 0.5f };
        bar = new Bar(() => phase().ShareLeft, shown.Color) { Height = 22 };
        seconds = new Label(() => $"{shown.SecondsLeft:00}")
        {
            Name = "Countdown", VisibleWhen = () => shown.SecondsLeft > 0, Style = Theme.Heading with { Size = 60 },
        };
        disc = new Element
        {
            Width = 132,
            Height = 132,
            At = Anchor.Right,
            Offset = new(124, -2),
            Align = Anchor.Center,
            Children = { seconds, new Pictogram(Signs.Slow) { Style = Theme.Strong, VisibleWhen = () => !seconds.Visible } },
        };

        Add(new Column { Width = Length.Fill, Height = Length.Fill, Gap = 6, Children = { name, bar } });
        Add(disc);
        Paint();
    }

    protected override void Update(float seconds)
    {
        var now = phase();
        // Holds from 5 down to 1 second. Zero is left out, so the step from 1 to 0 gives no beat.
        bool isUrgent = now is { IsPressing: true, SecondsLeft: > 0 and <= LastSeconds };

        // This and the next comparison must come before shown is overwritten. Going from 6 to 5
        // kicks once; later frames that still read 5 do not.
        if (now.SecondsLeft != shown.SecondsLeft && isUrgent)
            beat.Kick(7);

        bool hasChanged = now.Name != shown.Name || now.Color != shown.Color;
        shown = now;

        if (hasChanged)
        {
            // Paint reads shown, so it has to run after the new view is stored.
            Paint();
            name.PopIn();
        }

        name.Text = now.Name;
        this.seconds.Color = isUrgent ? Theme.Bad.Lighter(0.3f) : null;
        beat.Step(1, seconds);
        disc.Scale = new(beat.Value);
    }

    private void Paint()
    {
        name.Color = shown.Color;
        bar.Color = shown.Color;
        Box = Theme.Panel with { Radius = 42, BorderColor = shown.Color.Darker(0.1f), Border = 5 };
        disc.Box = Theme.Pressable(shown.Color.Darker(0.45f), 100) with { BorderColor = shown.Color, Border = 7 };
    }
}
