using Quellmark.Client;
using Quellmark.Client.Audio;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Harness;

/// <summary>Listens to a client in place of a sound device, and measures how loud it is.</summary>
public sealed class Ear
{
    private const int FramesASecond = 30;

    private readonly float[] stereo = new float[2 * Mixer.Rate / FramesASecond];

    /// <param name="world">A client, which somebody else steps thirty times a second.</param>
    public Ear(World world)
    {
        World = world;

        using var _ = World.Enter();
        Audio.Listen(World, cacheFolder: null);
        World.Stepped += Listen;
    }

    public Ear(ulong seed = 1) : this(Furnished(seed)) => Audio.Mixer.Listener = Arena.Middle;

    public World World { get; }

    public AudioManager Audio => World.Get<AudioManager>();

    /// <summary>Of all that it has heard.</summary>
    public Loudness Loudness { get; } = new();

    /// <summary>The highest sample of all that it has heard; 1 is as loud as a device can.</summary>
    public float Peak { get; private set; }

    public void Hear(float seconds)
    {
        for (int frame = 0; frame < seconds * FramesASecond; frame++)
            World.Step(1f / FramesASecond);
    }

    /// <summary>Eight against eight, to the end or for so long.</summary>
    public void HearAFight(float seconds)
    {
        using var _ = World.Enter();
        var fight = new Fight(World, Army.Draw(World.Random, 8), Army.Draw(World.Random, 8), seat => seat.Role = SeatRole.Own);

        while (fight.Result == BattleResult.NONE && fight.Seconds < seconds)
            Hear(0.5f);

        fight.End();
    }

    private static World Furnished(ulong seed)
    {
        var world = new World(new WorldOptions { Content = TextFolder.ProgramContent, Seed = seed });
        ClientProgram.Furnish(world);
        return world;
    }

    private void Listen()
    {
        Audio.Mixer.Mix(stereo);

        for (int i = 0; i < stereo.Length; i += 2)
        {
            Loudness.Hear(stereo[i], stereo[i + 1]);
            Peak = Math.Max(Peak, Math.Max(Math.Abs(stereo[i]), Math.Abs(stereo[i + 1])));
        }
    }
}
