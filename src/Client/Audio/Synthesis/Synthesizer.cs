using Quellmark.Game.Resources.Sounds;

namespace Quellmark.Client.Audio.Synthesis;

/// <summary>
/// Plays the recipes of the sound book into samples. The same take of a name always gives the same samples: whatever a recipe
/// leaves to chance is drawn from both.
/// </summary>
/// <param name="raceOf">The race of a unit, which decides its voice.</param>
public sealed class Synthesizer(SoundBook book, Func<int, string> raceOf)
{
    /// <summary>A note that nobody gave a length.</summary>
    private const float UsualSeconds = 0.15f;

    /// <summary>3 dB below the loudest possible, so that two sounds at once do not clip at once.</summary>
    private const float Peak = 0.708f;

    private static readonly float[] unchanged = [1];

    /// <summary>The samples of a clip, a voice or a song; none for a name that is not in the book.</summary>
    /// <param name="take">Which version of a clip; the first is exactly in tune.</param>
    public float[]? Render(string name, int take = 0)
    {
        var random = new Random(NumberOf(name) + take);

        if (book.Songs.TryGetValue(name, out var song))
            return Level(RenderSong(song, random), song.Loudness, heard => heard.Median);

        if (book.Clips.TryGetValue(name, out var clip))
        {
            float tuning = take == 0 ? 1 : 1 + clip.Class.Detune * (2 * random.NextSingle() - 1);
            return Level(RenderSound(clip, unchanged, null, random, tuning), clip.Class.Loudness, heard => heard.Greatest);
        }

        return book.Voices.Find(name) is var (line, id)
            ? Level(RenderVoice(line, id), book.Voices.Class.Loudness, heard => heard.Greatest)
            : null;
    }

    private float[] RenderSong(Song song, Random random)
    {
        float[] samples = new float[SamplesOf(song.Seconds)];
        var played = new Dictionary<(string, float?, float), float[]>();

        foreach (var note in song.Notes)
        {
            // A tune repeats its notes; each of them is rendered once.
            var key = (note.Instrument, note.Pitch, note.Seconds);

            if (!played.TryGetValue(key, out float[]? sound))
                played[key] = sound = RenderInstrument(note.Instrument, [note.Pitch ?? 1], note.Seconds, random);

            // What rings beyond the end is heard at the beginning, so that the loop closes without a gap.
            int start = SamplesOf(note.Start);

            for (int i = 0; i < sound.Length; i++)
                samples[(start + i) % samples.Length] += sound[i] * note.Volume;
        }

        return samples;
    }

    /// <summary>All strokes of a sound, played on a pitch that may slide.</summary>
    /// <param name="tuning">Multiplies the pitches that the sound itself names.</param>
    private float[] RenderSound(Sound sound, float[] way, float? seconds, Random random, float tuning = 1)
    {
        var samples = new Samples();

        foreach (var stroke in sound.Strokes)
        {
            float time = stroke.Start;

            for (int i = 0; i < stroke.Count; i++)
            {
                float progress = stroke.Count > 1 ? i / (stroke.Count - 1f) : 0;
                var note = stroke.Notes[i % stroke.Notes.Count];
                float length = note.Seconds ?? stroke.Seconds ?? seconds ?? UsualSeconds;

                foreach (var pitch in note.Pitches)
                    samples.Add(RenderNote(stroke, WayOf(pitch, way, tuning, random), length, random), time, At(stroke.Volume, progress));

                time += stroke.Step is { } step ? At(step, progress) : length;
            }
        }

        return samples.ToArray();
    }

    private float[] RenderNote(Stroke stroke, float[] way, float seconds, Random random)
    {
        float[] samples;

        if (SoundBook.IsWave(stroke.Instrument))
        {
            samples = new float[SamplesOf(seconds)];
            new Tone(stroke.Instrument, way, stroke.Width, stroke.Vibrato, stroke.VibratoAfter).Render(samples, random);
            Shape.Apply(stroke.Envelope, samples);
        }
        else
        {
            samples = RenderInstrument(stroke.Instrument, way, seconds, random);

            // An instrument fades by itself; only another way of playing it is said here.
            if (stroke.Envelope != Envelope.Pluck)
                Shape.Apply(stroke.Envelope, samples);
        }

        Shape.Filter(samples, stroke.LowPass, stroke.HighPass);
        Shape.Tremble(samples, stroke.Flutter);
        Shape.Tear(samples, stroke.Breaks, random);
        return stroke.Echo > 0 ? Shape.Echo(samples, SamplesOf(stroke.Echo)) : samples;
    }

    private float[] RenderInstrument(string instrument, float[] way, float seconds, Random random)
    {
        if (book.Instruments.TryGetValue(instrument, out var sound))
            return RenderSound(sound, way, seconds, random);

        float[] samples = new float[SamplesOf(seconds)];
        new Tone(instrument, way).Render(samples, random);
        Shape.Apply(Envelope.Hold, samples);
        return samples;
    }

    /// <summary>A syllable is the wave of the race, sung through the two bands of a vowel, with a puff of breath in front.</summary>
    private float[] RenderVoice(VoiceLine line, int id)
    {
        const int HighestShift = 3;
        const float Breath = 0.015f, Breathed = 0.08f;

        var throat = book.Voices.Races.GetValueOrDefault(raceOf(id)) ?? book.Voices.Races["None"];
        var vowels = book.Voices.Vowels;
        var random = new Random(id);
        float shift = random.NextSingle() * 2 * HighestShift - HighestShift;
        var samples = new Samples();
        float time = 0;

        foreach (float semitones in line.Melody)
        {
            float seconds = line.ShortestSyllable + (line.LongestSyllable - line.ShortestSyllable) * random.NextSingle();
            float pitch = throat.Pitch * MathF.Pow(2, (semitones + shift) / 12);
            float[] wave = RenderInstrument(throat.Instrument, [pitch, pitch * 1.04f, pitch * 0.97f], seconds, random);
            var vowel = vowels[random.Next(vowels.Count)];

            // A vowel that lies between the waves of a deep voice would be swallowed.
            Shape.Sing(wave, vowel);
            Shape.Apply(Envelope.Soft, wave);
            samples.Add(Level(wave, book.Voices.Class.Loudness, heard => heard.Greatest), time, 1);

            float[] breath = new float[SamplesOf(Breath)];
            new Tone("noise", [vowel.High * 1.5f]).Render(breath, random);
            Shape.Apply(Envelope.Pluck, breath);
            samples.Add(breath, time, Breathed);

            time += seconds * 0.95f;
        }

        return samples.ToArray();
    }

    private static float[] WayOf(Pitch pitch, float[] played, float tuning, Random random)
    {
        if (pitch.IsRelative)
            return Array.ConvertAll(played, value => value * pitch.Way[0]);

        if (pitch.IsRandom)
            return [tuning * (pitch.Way[0] + (pitch.Way[^1] - pitch.Way[0]) * random.NextSingle())];

        return [.. pitch.Way.Select(value => value * tuning)];
    }

    private static float At(Change change, float progress) => change.First + (change.Last - change.First) * progress;

    private static int SamplesOf(float seconds) => Math.Max(1, (int)(seconds * Mixer.Rate));

    /// <summary>Ears hear loudness, not peaks: a click and a fanfare with the same peak are 20 dB apart.</summary>
    private static float[] Level(float[] samples, float loudness, Func<Loudness, float> measure)
    {
        float highest = 1e-6f;

        foreach (float sample in samples)
            highest = Math.Max(highest, MathF.Abs(sample));

        float volume = Math.Min(Peak / highest, MathF.Pow(10, (loudness - measure(Loudness.Of(samples))) / 20));

        for (int i = 0; i < samples.Length; i++)
            samples[i] *= volume;

        return samples;
    }

    // The framework's own hash of a text differs from run to run.
    private static int NumberOf(string name)
    {
        uint number = 2166136261;

        foreach (char letter in name)
            number = (number ^ char.ToLowerInvariant(letter)) * 16777619;

        return (int)number;
    }

    /// <summary>Samples that grow with what is added to them.</summary>
    private sealed class Samples
    {
        private float[] samples = new float[Mixer.Rate / 4];
        private int length;

        public void Add(float[] sound, float seconds, float volume)
        {
            int start = (int)(seconds * Mixer.Rate);
            length = Math.Max(length, start + sound.Length);

            if (samples.Length < length)
                Array.Resize(ref samples, Math.Max(length, samples.Length * 2));

            for (int i = 0; i < sound.Length; i++)
                samples[start + i] += sound[i] * volume;
        }

        public float[] ToArray() => samples[..length];
    }
}
