/*
 * Turns single words of the sound notation into strokes, classes, notes, times and numbers.
 * ReadStroke sorts the words of a line and passes each to the reader for its kind; notes go on
 * through ReadPitch to ReadHertz. What cannot be read ends in a FormatException, which
 * SoundLine.Try turns into a fault of that line. The methods keep no state between calls.
 */
using System.Globalization;

namespace Quellmark.Game.Resources.Sounds;

/// <summary>Reads the notation of sounds, which is explained at the top of the content's Sounds/Clips.txt.</summary>
internal static class SoundNotation
{
    public static Stroke ReadStroke(ReadOnlySpan<string> words)
    {
        if (words.IsEmpty)
            throw new FormatException("a sound says no instrument");

        List<Note> notes = [];
        // The stroke holds this very list, and the copies made by "with" share it, so notes added
        // later are in the final stroke too.
        var stroke = new Stroke { Instrument = words[0], Notes = notes };

        foreach (string word in words[1..])
        {
            // The order of the tests matters: a length such as 90ms has to be caught before
            // ReadNote, which would refuse it. "C5:90ms" also ends in "s", but "C5:90" is no
            // number, so it goes on to ReadNote.
            if (word.Split('=') is [var name, var value])
                stroke = Set(stroke, name, value);
            else if (char.IsLetter(word[0]) && Enum.TryParse(word, ignoreCase: true, out Envelope envelope))
                stroke = stroke with { Envelope = envelope };
            else if (TryReadSeconds(word, out float seconds))
                stroke = stroke with { Seconds = seconds };
            else
                notes.Add(ReadNote(word));
        }

        // Without a count above zero each note is played once.
        return stroke.Count > 0 ? stroke : stroke with { Count = notes.Count };
    }

    /// <summary>"class skills -20" with its settings; null for any other line.</summary>
    public static SoundClass? ReadClass(SoundLine line)
    {
        if (line.Words is not ["class", var name, var loudness, .. var settings])
            return null;

        var kind = new SoundClass(name, ReadNumber(loudness));

        foreach (string setting in settings)
        {
            kind = setting.Split('=') switch
            {
                ["takes", var takes] => kind with { Takes = Math.Max(1, (int)ReadNumber(takes)) },
                ["detune", var detune] => kind with { Detune = ReadNumber(detune) },
                ["music", var decibels] => kind with { MusicStepsBack = ReadNumber(decibels) },
                _ => throw new FormatException($"a class of sounds knows no setting \"{setting}\""),
            };
        }

        return kind;
    }

    /// <summary>440, A4, C#5, 900>700, 700..1400, x2, C5+E5 or a rest, with a length of its own behind a colon.</summary>
    public static Note ReadNote(string word)
    {
        string[] parts = word.Split(':');
        float? seconds = parts.Length == 1 ? null : ReadSeconds(parts[1]);

        // A rest has an empty list of pitches but may have a length, as in ".:90ms". The pitches
        // of "C5+E5:90ms" share one length.
        return new(parts[0] == "." ? [] : [.. parts[0].Split('+').Select(ReadPitch)], seconds);
    }

    public static float ReadSeconds(string text) =>
        TryReadSeconds(text, out float seconds) ? seconds : throw new FormatException($"\"{text}\" is no time like 90ms or 1.2s");

    /// <summary>
    /// The invariant culture keeps the point as the decimal sign on every system. Exponents, spaces
    /// and separators of thousands are refused.
    /// </summary>
    public static float ReadNumber(string text) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint | NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out float value)
            ? value
            : throw new FormatException($"\"{text}\" is no number");

    private static Pitch ReadPitch(string text)
    {
        // "x2" is a factor of 2 and not a pitch in Hz, so it does not pass through ReadHertz.
        if (text[0] == 'x')
            return new([ReadNumber(text[1..])], IsRelative: true);

        return text.Contains("..")
            ? new([.. text.Split("..").Select(ReadHertz)], IsRandom: true)
            : new([.. text.Split('>').Select(ReadHertz)]);
    }

    // A4 is 440 Hz, and twelve equal steps make an octave.
    private static float ReadHertz(string text)
    {
        // The place of a letter in this text is its distance from C in semitones: C is 0, E 4, F 5
        // and B 11. Empty text gets -1 and fails in ReadNumber.
        int step = text.Length == 0 ? -1 : "C D EF G A B".IndexOf(text[0]);

        if (step < 0 || text[0] == ' ')
            return ReadNumber(text);

        int sign = text.Length > 2 && text[1] is '#' or 'b' ? 1 : 0;
        int semitones = step + (sign == 0 ? 0 : text[1] == '#' ? 1 : -1) + 12 * (int)ReadNumber(text[(1 + sign)..]);

        // A4 is 9 + 12 * 4 = 57 and so gives 440. C#5 is 0 + 1 + 60 = 61, four semitones higher,
        // about 554 Hz.
        return 440 * MathF.Pow(2, (semitones - 57) / 12f);
    }

    private static bool TryReadSeconds(string text, out float seconds)
    {
        bool isThousandths = text.EndsWith("ms", StringComparison.Ordinal);
        // Cuts off the unit, "ms" or "s"; the lower bound of zero keeps empty text from asking for
        // a negative length.
        var number = text.AsSpan(0, Math.Max(0, text.Length - (isThousandths ? 2 : 1)));

        // No sign is allowed here, so a time cannot be negative.
        if (!text.EndsWith('s') || !float.TryParse(number, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out seconds))
        {
            seconds = 0;
            return false;
        }

        seconds /= isThousandths ? 1000 : 1;
        return true;
    }

    private static Stroke Set(Stroke stroke, string name, string value) => name switch
    {
        "at" => stroke with { Start = ReadSeconds(value) },
        "step" => stroke with { Step = ReadChange(value, ReadSeconds) },
        "count" => stroke with { Count = (int)ReadNumber(value) },
        "volume" => stroke with { Volume = ReadChange(value, ReadNumber) },
        "low" => stroke with { LowPass = ReadNumber(value) },
        "high" => stroke with { HighPass = ReadNumber(value) },
        "vibrato" => stroke with { Vibrato = ReadNumber(value) },
        "after" => stroke with { VibratoAfter = ReadSeconds(value) },
        "flutter" => stroke with { Flutter = ReadNumber(value) },
        "breaks" => stroke with { Breaks = ReadNumber(value) },
        "width" => stroke with { Width = ReadNumber(value) },
        "echo" => stroke with { Echo = ReadSeconds(value) },
        _ => throw new FormatException($"a sound knows no setting \"{name}\""),
    };

    /// <summary>
    /// "1&gt;0.2" leads from 1 to 0.2, while a single value is both first and last and so stays
    /// even. Of more than two, those between are not read.
    /// </summary>
    private static Change ReadChange(string text, Func<string, float> read)
    {
        string[] values = text.Split('>');
        return new(read(values[0]), read(values[^1]));
    }
}
