/*
 * Checks how a SoundBook turns written lines into clips and songs. The first two tests feed it a
 * short text through Read and compare the notes that come out; the last reads the game's own
 * sounds and pins the length of its songs, so a changed song shows up here.
 */
using Quellmark.Engine;
using Quellmark.Game.Resources.Sounds;

namespace Quellmark.Game.Tests.Content;

public class SoundTests
{
    [Fact]
    public void Strokes_say_what_is_played_when_and_how()
    {
        var sounds = Read("Sounds/Clips", """
            # a remark
            Chime    bell C5 E5 . A4>220:1.5s 200ms swell step=70ms count=7
                     noise 700..1400 40ms at=80ms volume=1>0.3
            Ding  =  Chime
            broken   bell C5 200 loudness=3
            """);

        // Clips are found whatever the case of their name. The dot becomes a note without pitch,
        // A4>220 slides from 440 to 220, and its own 1.5 s wins over the 200 ms of the stroke.
        var chime = sounds.Clips["CHIME"].Strokes[0];
        Assert.Equal(("bell", Envelope.Swell, 0.2f, 7), (chime.Instrument, chime.Envelope, chime.Seconds, chime.Count));
        Assert.Equal([1, 1, 0, 1], chime.Notes.Select(note => note.Pitches.Count));
        Assert.Equal([440, 220], chime.Notes[3].Pitches[0].Way);
        Assert.Equal(523.25f, chime.Notes[0].Pitches[0].Way[0], 0.01f);
        Assert.Equal(1.5f, chime.Notes[3].Seconds);

        var noise = sounds.Clips["Ding"].Strokes[1];
        Assert.True(noise.Notes[0].Pitches[0].IsRandom);
        Assert.Equal((0.08f, new Change(1, 0.3f)), (noise.Start, noise.Volume));

        var fault = Assert.Single(sounds.Faults);
        Assert.Equal(("Sounds/Clips", 5, "broken"), (fault.File, fault.Line, fault.Place));
        Assert.Contains("loudness", fault.Value);
    }

    [Fact]
    public void A_song_is_written_out_with_its_chords_and_its_swing()
    {
        var sounds = Read("Sounds/Music", """
            song Stroll tempo=60 beats=2 swing=0.6 parts=AA
            part A
            chords  Am C | G7
            flute   A4 - B4 . octave=5 | x
            bass    1 5 octave=2
            """);

        var song = sounds.Songs["Stroll"];
        Assert.Empty(sounds.Faults);
        // At tempo 60 a beat lasts one second: two bars of two beats, played twice for AA, make 8
        // s.
        Assert.Equal(8, song.Seconds);

        // Four steps share the two beats, and the dash holds A4 for a whole beat. B4 fills the
        // first half of the next, which swing makes 0.6 s instead of 0.5.
        var flute = song.Notes.Where(note => note.Instrument == "flute").Take(3).ToArray();
        Assert.Equal([(0, 1, 440), (1, 0.6f, 493.88f), (2, 2, 0)],
            flute.Select(note => (note.Start, Round(note.Seconds), Round(note.Pitch ?? 0))));

        // The second half of the first bar has its own chord: C, whose fifth is G.
        Assert.Equal([110, 98, 98, 146.83f],
            song.Notes.Where(note => note.Instrument == "bass").Take(4).Select(note => Round(note.Pitch!.Value)));

        static float Round(float value) => MathF.Round(value, 2);
    }

    [Fact]
    public void The_songs_of_the_game_close_in_time()
    {
        var sounds = new SoundBook(TextFolder.ProgramContent.Read);

        Assert.Equal([34, 74, 131], sounds.Songs.Values.Select(song => (int)MathF.Round(song.Seconds)));
        Assert.Equal(12, sounds.Voices.Find("chess_12_dialog")!.Value.Id);
        Assert.False(sounds.Has("Chess_twelve_Dialog"));
    }

    /// <summary>
    /// Answers for the one path and gives null for the others, so the book holds nothing but the
    /// given text.
    /// </summary>
    private static SoundBook Read(string path, string text) => new(asked => asked == path ? text : null);
}
