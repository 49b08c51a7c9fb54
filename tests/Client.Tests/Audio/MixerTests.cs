/*
 * Plays clips of a constant level through a Mixer and reads the result from the mixed samples and
 * from each source's time. All sources belong to one group, whose limit of two is what the first
 * test fills up. Time passes only as Mix asks for samples, so delays and ends of clips are exact.
 */
using Quellmark.Client.Audio;

namespace Quellmark.Client.Tests.Audio;

public sealed class MixerTests
{
    private readonly Mixer mixer = new();
    private readonly KBusAudio group;

    public MixerTests() => group = new KBusAudio("Effects", mixer.Master, limit: 2);

    [Fact]
    public void A_full_group_refuses_and_has_room_again_when_a_clip_has_ended()
    {
        Assert.True(NewSource(seconds: 0.1f).Play());
        Assert.True(NewSource(seconds: 0.5f).Play());
        Assert.False(NewSource(seconds: 0.1f).Play());

        // The clip of 0.1 seconds is over and the one of 0.5 still runs, so exactly one place is
        // free.
        Mix(0.2f);
        Assert.True(NewSource(seconds: 0.1f).Play());
        Assert.Equal(2, mixer.Playing);
    }

    [Fact]
    public void Delay_pitch_loop_and_pause_move_the_place_in_the_clip()
    {
        var source = NewSource(seconds: 1);
        source.Pitch = 2;
        source.IsLooping = true;
        source.Play(delay: 0.5f);

        // The delay fills this stretch with silence. The next 0.25 seconds at pitch 2 then reach
        // 0.5 in the clip.
        Assert.Equal(0, Mix(0.5f).Left);
        Mix(0.25f);
        Assert.Equal(0.5, source.Time, 3);

        source.Pause();
        Mix(1);
        source.Resume();
        // Half a second at pitch 2 covers a whole clip, so the loop comes back to 0.5; the paused
        // second must add nothing.
        Mix(0.5f);
        Assert.Equal(0.5, source.Time, 3); // once around
    }

    [Fact]
    public void What_lies_to_the_left_is_louder_there_and_softer_from_afar()
    {
        // Long enough not to end during the three measurements.
        var source = NewSource(seconds: 60);
        source.Position = new(-10, 0, 0);
        source.Play();
        var near = Mix(0.1f);
        source.Position = new(-50, 0, 0);
        var far = Mix(0.1f);
        group.IsMuted = true;

        Assert.True(near.Left > near.Right);
        Assert.True(far.Left < near.Left);
        Assert.Equal((0, 0), Mix(0.1f));
    }

    private AudioSource NewSource(float seconds)
    {
        // With the same value in each sample, a change in the output can only come from gain,
        // place or silence.
        float[] samples = new float[(int)(seconds * Mixer.Rate)];
        samples.AsSpan().Fill(0.2f);
        var source = mixer.NewSource(group);
        source.Clip = new Clip("even", samples);
        return source;
    }

    /// <summary>
    /// Left and right samples alternate, hence two for each step of time. The last pair shows the
    /// state at the end of the stretch.
    /// </summary>
    private (float Left, float Right) Mix(float seconds)
    {
        float[] stereo = new float[(int)(seconds * Mixer.Rate) * 2];
        mixer.Mix(stereo);
        return (stereo[^2], stereo[^1]);
    }
}
