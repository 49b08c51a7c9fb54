/*
 * Turns the lines of the music text into songs made of timed notes. Read goes through the lines
 * once and gathers a head and its parts in local variables that its inner functions share; Finish
 * hands them to Write when the next song begins or the lines end. Write walks the parts in the
 * order the head gives, bar by bar, and Pitches turns each written step into Hz by the chord of
 * that moment.
 */
using Quellmark.Game.Core;

namespace Quellmark.Game.Resources.Sounds;

/// <summary>A tune that begins again after its last second.</summary>
/// <param name="Loudness">In LUFS: half of the time it is louder.</param>
public sealed record Song(string Name, float Loudness, float Seconds, IReadOnlyList<SongNote> Notes);

/// <summary>A note on its place in the song. Without a pitch the instrument plays its own.</summary>
public readonly record struct SongNote(string Instrument, float Start, float Seconds, float? Pitch, float Volume);

/// <summary>
/// Writes out songs note by note. The notation is explained at the top of the content's Sounds/Music.txt; it knows chords, swing and
/// repeated bars, so that whoever plays a song does not have to.
/// </summary>
internal static class SongReader
{
    /// <summary>
    /// Chords has one entry for each bar and so decides how many bars the part lasts. Late is in
    /// seconds.
    /// </summary>
    private sealed record Part(float Late, List<string[]> Chords, List<Track> Tracks);

    private sealed record Track(string Instrument, List<string[]> Bars, int Octave, float Volume);

    /// <summary>
    /// Swing is the share of a beat at which its second half begins, so 0.5 is even. Each character
    /// of Order names one part.
    /// </summary>
    private sealed record Head(string Name, float Loudness, float Tempo, int Beats, float Swing, string Order);

    public static List<Song> Read(IEnumerable<SoundLine> lines, List<ContentFault> faults)
    {
        List<Song> songs = [];
        Dictionary<string, Part> parts = [];
        Head? head = null;
        Part? part = null;
        SoundLine? last = null;

        foreach (var line in lines)
        {
            last = line;
            line.Try(faults, "the tune has a hole", Use);
        }

        // No further song follows to close the last one, so the last line does it after its own
        // use. Without lines there is no song.
        last?.Try(faults, "the tune has a hole", _ => Finish());
        return songs;

        void Use(SoundLine line)
        {
            // Settings may stand anywhere in a line. They are taken out first, so that the
            // patterns below can go by the place of the other words.
            var settings = line.Words.Where(word => word.Contains('='))
                .Select(word => word.Split('=')).ToDictionary(word => word[0], word => word[1]);
            string[] words = [.. line.Words.Where(word => !word.Contains('='))];

            switch (words)
            {
                case ["song", var name]:
                    Finish();
                    head = new(
                        name, Number("loudness", SoundClass.None.Loudness), Number("tempo", 100), (int)Number("beats", 4),
                        Number("swing", 0.5f), settings.GetValueOrDefault("parts") ?? "A");
                    break;

                case ["part", var letter]:
                    // The new part gets copies of its model's lists, so lines added to it leave
                    // the model as it is. A model must stand earlier in the same song, because
                    // Finish clears the parts.
                    var model = settings.TryGetValue("like", out string? like) ? PartOf(like) : new(0, [], []);
                    parts[letter] = part = new(
                        settings.TryGetValue("late", out string? late) ? SoundNotation.ReadSeconds(late) : model.Late,
                        [.. model.Chords], [.. model.Tracks]);
                    break;

                case ["chords", ..]:
                    Current().Chords.AddRange(Bars(words));
                    break;

                default:
                    Current().Tracks.Add(new(words[0], Bars(words), (int)Number("octave", 4), Number("volume", 1)));
                    break;
            }

            float Number(string name, float usual) => settings.TryGetValue(name, out string? text) ? SoundNotation.ReadNumber(text) : usual;
        }

        Part PartOf(string letter) => parts.GetValueOrDefault(letter) ?? throw new FormatException($"there is no part {letter} yet");

        Part Current() => part ?? throw new FormatException("the notes stand before the first part");

        void Finish()
        {
            if (head is not null)
                songs.Add(Write(head, parts));

            parts.Clear();
            part = null;
        }
    }

    /// <summary>
    /// "chords Am | F G" becomes two bars, [Am] and [F, G]. There is at least one bar even without
    /// a "|", so Write can divide by their number.
    /// </summary>
    private static List<string[]> Bars(string[] words) =>
        [.. string.Join(' ', words[1..]).Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))];

    private static Song Write(Head head, Dictionary<string, Part> parts)
    {
        float beat = 60 / head.Tempo;
        float start = 0;
        List<SongNote> notes = [];

        foreach (char letter in head.Order)
        {
            var part = parts.GetValueOrDefault($"{letter}") ?? throw new FormatException($"{head.Name} has no part {letter}");

            // The start runs on through all parts and ends as the length of the song. A track with
            // fewer bars than the part has chords begins again: two bars under four are played
            // twice.
            for (int bar = 0; bar < part.Chords.Count; bar++, start += head.Beats * beat)
            {
                foreach (var track in part.Tracks)
                    Play(track, track.Bars[bar % track.Bars.Count], part.Chords[bar], start, part.Late);
            }
        }

        return new(head.Name, head.Loudness, start, notes);

        void Play(Track track, string[] bar, string[] chords, float barStart, float late)
        {
            for (int i = 0; i < bar.Length; i++)
            {
                if (bar[i] is "." or "-")
                    continue;

                int end = i + 1;

                // Each "-" lengthens the note before it by one place, at most to the end of the
                // bar.
                while (end < bar.Length && bar[end] == "-")
                    end++;

                float begin = TimeOf(i);
                // The chords share the bar evenly: with two chords over eight places, places 0 to
                // 3 take the first and 4 to 7 the second.
                string chord = chords[i * chords.Length / bar.Length];

                foreach (float? pitch in Pitches(bar[i], chord, track.Octave))
                    notes.Add(new(track.Instrument, barStart + begin, TimeOf(end) - begin, pitch, track.Volume));
            }

            // The second half of a beat comes later when it swings, and the last beat when the box is being wound up.
            float TimeOf(int place)
            {
                float beats = (float)place * head.Beats / bar.Length;
                float whole = MathF.Floor(beats);
                float rest = beats - whole;
                // Each half of the beat is stretched or squeezed by itself, so whole beats stay in
                // place. With a swing of 0.6, 0.25 becomes 0.3, 0.5 becomes 0.6 and 0.75 becomes
                // 0.8.
                float swung = rest < 0.5f ? rest * 2 * head.Swing : head.Swing + (rest - 0.5f) * 2 * (1 - head.Swing);

                // The end of the bar counts as the beat after the last, so it is not late and the
                // next bar begins on time.
                return (whole + swung) * beat + (whole == head.Beats - 1 ? late : 0);
            }
        }
    }

    private static IEnumerable<float?> Pitches(string text, string chord, int octave)
    {
        if (text == "x")
            return [null];

        // A capital letter is a note of its own, such as C5, which heeds neither the chord nor the
        // octave of the track.
        if (char.IsUpper(text[0]))
            return [SoundNotation.ReadNote(text).Pitches[0].Way[0]];

        // The steps of a chord in semitones above its root: "Am7" is minor with a seventh.
        bool isMinor = chord.Contains('m');
        // The root takes two characters when a sharp or flat follows the letter: "F#m" in octave 4
        // is read as F#4.
        int rootLength = chord.Length > 1 && chord[1] is '#' or 'b' ? 2 : 1;
        float root = SoundNotation.ReadNote(chord[..rootLength] + octave).Pitches[0].Way[0];
        int third = isMinor ? 3 : 4;

        // A chord with a seventh leaves out its fifth and so stays at three notes: "c" on Am7
        // gives 0, 3 and 10.
        int[] steps = text switch
        {
            "c" => chord.EndsWith('7') ? [0, third, 10] : [0, third, 7],
            "1" => [0],
            "3" => [third],
            "5" => [7],
            "7" => [10],
            "8" => [12],
            _ => throw new FormatException($"\"{text}\" is no note"),
        };

        return steps.Select(step => (float?)(root * MathF.Pow(2, step / 12f)));
    }
}
