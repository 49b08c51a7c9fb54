/*
 * Renders sounds from their recipes and measures the samples for loudness, length, pitch, variety
 * and a clean end. Most tests read the program's own SoundBook, while the one for pitch writes two
 * small recipes to have known frequencies. The last one goes through ClipLibrary, which must
 * deliver even if it cannot store anything.
 */
using Quellmark.Client.Audio;
using Quellmark.Client.Audio.Synthesis;
using Quellmark.Engine;
using Quellmark.Game.Resources.Sounds;

namespace Quellmark.Client.Tests.Audio;

public sealed class SynthesizerTests
{
    private readonly SoundBook book = new(TextFolder.ProgramContent.Read);
    private readonly Synthesizer synthesizer;

    public SynthesizerTests() => synthesizer = new Synthesizer(book, _ => "Elf");

    [Fact]
    public void Every_clip_and_voice_can_be_heard_and_ends_in_silence()
    {
        // Voices are not among the keys of Clips, so a few names are added by hand. They have to
        // be spelled as the synthesizer takes them.
        foreach (string name in book.Clips.Keys.Concat(["Chess_1_Dialog", "Chess_62_Vicotry", "King_3_Defeat"]))
        {
            float[] samples = synthesizer.Render(name)!;
            float loudest = samples.Max(Math.Abs);

            float heard = Loudness.Of(samples).Greatest;
            // A name without a clip of its own is measured against the class of the voices.
            float wanted = book.Clips.TryGetValue(name, out var clip) ? clip.Class.Loudness : book.Voices.Class.Loudness;

            // A short click reaches its class only with peaks that would crack.
            Assert.True(loudest < 0.72f && (loudest > 0.7f || Math.Abs(heard - wanted) < 0.5f), $"{name}: {heard} LUFS");
            // Allows more than a fiftieth of a second and less than eight seconds.
            Assert.True(samples.Length is > Mixer.Rate / 50 and < Mixer.Rate * 8, $"{name} has {samples.Length} samples");
            Assert.True(Math.Abs(samples[^1]) < 0.05f, $"{name} ends with a crack");
        }

        // An unknown name gives null and no exception.
        Assert.Null(synthesizer.Render("SFX_Nobody"));
    }

    [Fact]
    public void A_note_has_the_pitch_that_its_recipe_says()
    {
        // One steady note and one that glides down an octave, so both a fixed pitch and a moving
        // one are measured.
        var texts = new MemoryTexts { ["Sounds/Clips"] = "tuned  sin A4 500ms hold\nfalling  sin 880>440 1s hold\n" };
        var small = new Synthesizer(new SoundBook(texts.Read), _ => "None");

        // In half a second one crossing more or less changes the result by 2 Hz, so the tolerance
        // of 4 allows for two.
        Assert.Equal(440, PitchOf(small.Render("tuned")!), 4.0);
        // Measures only the start and the end of the glide. The pitch moves even within these
        // slices, hence the wider tolerance.
        Assert.Equal(880, PitchOf(small.Render("falling")![..2000]), 25.0);
        Assert.Equal(440, PitchOf(small.Render("falling")![^4000..]), 25.0);
    }

    [Fact]
    public void A_sound_that_comes_often_has_takes_that_differ()
    {
        foreach (string name in new[] { "sfx_button_click", "SFX_Reroll" })
        {
            // Renders as many takes as the class of the clip says. They count as different if
            // their samples at index 1000 differ, so each take must be longer than that.
            var takes = Enumerable.Range(0, book.Clips[name].Class.Takes).Select(take => synthesizer.Render(name, take)!).ToList();
            Assert.True(takes.Count > 2 && takes.DistinctBy(samples => samples[1000]).Count() == takes.Count, name);
        }
    }

    [Fact]
    public void A_song_closes_without_a_gap()
    {
        float[] song = synthesizer.Render("Music_LoadingScreen")!;

        Assert.InRange(song.Length / (float)Mixer.Rate, 20, 60);
        // The song starts again after its last sample, and a jump between the two would be heard
        // as a click.
        Assert.True(Math.Abs(song[0] - song[^1]) < 0.1f);
    }

    [Fact]
    public void Without_a_place_to_keep_them_sounds_are_made_anew()
    {
        // The path is that of an existing file, so no folder can be made or used there.
        string notAFolder = Path.GetTempFileName();

        try
        {
            var clips = new ClipLibrary(book, [], _ => "Elf", notAFolder);
            Assert.NotNull(clips.Find("SFX_Piece_Down"));
        }
        finally
        {
            File.Delete(notAFolder);
        }
    }

    /// <summary>
    /// Counts the places where the wave rises through zero, one for each period of a plain tone.
    /// With 220 of them in half a second the pitch is 440 Hz. A wave with several rises in a period
    /// would read too high.
    /// </summary>
    private static float PitchOf(float[] samples)
    {
        int crossings = 0;

        for (int i = 1; i < samples.Length; i++)
            crossings += samples[i - 1] < 0 && samples[i] >= 0 ? 1 : 0;

        return crossings * (float)Mixer.Rate / samples.Length;
    }
}
