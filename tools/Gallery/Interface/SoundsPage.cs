/*
 * Builds a list of buttons from the names in the sound book and from a few chosen voices. Voices
 * and clips go through Play, which keeps the clip in a field; the title and the bars read that
 * field through delegates. Songs go to the cassette instead, so they leave the title and the bars
 * as they were.
 */
using Quellmark.Client.Audio;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Resources.Sounds;

namespace Quellmark.Gallery;

/// <summary>Every clip, song and voice under a button of its own, with the shape of what was played last.</summary>
public sealed class SoundsPage : Page
{
    private const int Columns = 3;
    /// <summary>
    /// Both the number of bars and the number of stretches into which LoudnessAt cuts a clip.
    /// </summary>
    private const int Bars = 120;

    // Some of each; every piece and king has them.
    private static readonly string[] voices =
        ["Chess_1_Dialog", "Chess_9_Upgrade", "Chess_10_Vicotry", "Chess_36_Dialog", "King_1_Victory", "King_1_Defeat"];

    private Clip? last;

    public SoundsPage(Browser browser, World world) : base(world)
    {
        var book = new SoundBook(world.Resources.Read);

        var list = new Column { Width = Length.Fill, Padding = 36, Gap = 24 };
        list.Add(Section("Music", book.Songs.Keys, name => AudioCassette.Instance.ChangeMusicFade(name, fadeTime: 0.5f)));
        list.Add(Section("Voices", voices, Play));
        // Clips of pieces are left out here; the section above has some voices instead.
        list.Add(Section("Clips", book.Clips.Keys.Where(name => !IsOfPiece(name)), Play));

        Stack(new GalleryBar(browser, () => "Sounds", () => last?.Name ?? "Press one to hear it"), Shape(), Scrolling(list));
    }

    private void Play(string name)
    {
        last = AudioManager.Instance[name];
        World.Sounds.Play2D(name);
    }

    private Element Shape()
    {
        var row = new Row { Width = Length.Fill, Height = 200, Box = Theme.Well, Padding = 20, Gap = 2, Align = Anchor.Center };

        for (int i = 0; i < Bars; i++)
        {
            // A copy for this turn: the delegates would otherwise share the loop's variable and
            // ask for bar 120, past the end.
            int bar = i;
            row.Add(new Bar(() => LoudnessAt(bar), Theme.Good) { Width = Length.Fill, Height = 160 });
        }

        return row;
    }

    private float LoudnessAt(int bar)
    {
        if (last is not { Samples: var samples })
            return 0;

        // Multiplying before dividing spreads the starts over the whole clip. Of 48,000 samples,
        // bar 60 covers 400 from 24,000 on. A clip shorter than the row still gives one sample a
        // bar: of 50, bar 119 reads number 49.
        var part = samples.AsSpan(samples.Length * bar / Bars, Math.Max(1, samples.Length / Bars));
        float loudest = 0;

        foreach (float sample in part)
            loudest = Math.Max(loudest, MathF.Abs(sample));

        // The peak, not the average: -0.8 and 0.3 give 0.8.
        return loudest;
    }

    private static bool IsOfPiece(string clip) => clip.StartsWith("SFX_Chess_", StringComparison.OrdinalIgnoreCase);

    private static Column Section(string title, IEnumerable<string> names, Action<string> play)
    {
        var grid = new VNUIGrid { Width = Length.Fill, Columns = Columns, Gap = 16 };

        foreach (string name in names)
            grid.Add(new TextButton(name, Theme.Secondary) { Width = Length.Fill, Height = 84, Pressed = () => play(name) });

        return new Column { Width = Length.Fill, Gap = 16, Children = { new Label(title) { Style = Theme.Heading }, grid } };
    }
}
