using Quellmark.Client;
using Quellmark.Client.Audio;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Harness;

/// <summary>Listens to a client in place of a sound device, and notes how loud every frame is.</summary>
public sealed class Ear
{
    private const int FramesASecond = 30;

    private readonly float[] stereo = new float[2 * Mixer.Rate / FramesASecond];
    private readonly List<double> powers = [];

    public Ear(ulong seed = 1)
    {
        World = new World(new WorldOptions { Content = TextFolder.ProgramContent, Seed = seed });
        ClientProgram.Furnish(World);

        using var _ = World.Enter();
        Audio.Listen(World, cacheFolder: null);
        Audio.Mixer.Listener = Arena.Middle;
    }

    public World World { get; }

    public AudioManager Audio => World.Get<AudioManager>();

    /// <summary>Of all that it has heard, in decibels below the loudest possible.</summary>
    public double Mean => Decibels(powers.Average());

    /// <summary>The loudest frame, in the same measure.</summary>
    public double Loudest => Decibels(powers.Max());

    /// <summary>The share of the frames that are louder than this.</summary>
    public double ShareAbove(double decibels) => powers.Average(power => Decibels(power) > decibels ? 1 : 0);

    public void Forget() => powers.Clear();

    public void Hear(float seconds)
    {
        for (int frame = 0; frame < seconds * FramesASecond; frame++)
        {
            World.Step(1f / FramesASecond);
            Audio.Mixer.Mix(stereo);
            powers.Add(stereo.Average(sample => sample * sample));
        }
    }

    /// <summary>Eight against eight, to the end or for so long.</summary>
    public void HearAFight(float seconds)
    {
        using var _ = World.Enter();
        var fight = new Fight(World, Army.Draw(World.Random, 8), Army.Draw(World.Random, 8), seat => seat.IsClient = true);

        while (fight.Result == BattleResult.NONE && fight.Seconds < seconds)
            Hear(0.5f);

        fight.End();
    }

    private static double Decibels(double power) => 10 * Math.Log10(Math.Max(power, 1e-10));
}
