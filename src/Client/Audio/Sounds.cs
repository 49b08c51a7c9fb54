using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources.Sounds;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Audio;

/// <summary>
/// Everything that the client lets people hear: short sounds, voices, and one piece of music that fades into the next. Until
/// somebody <see cref="Listen"/>s, no sample is made and nothing plays.
/// </summary>
public sealed class Sounds
{
    private readonly List<(AudioSource Source, float Change)> fading = [];
    private ClipLibrary? clips;
    private AudioSource? music;
    private (string Song, float Fade)? wanted;

    public Sounds()
    {
        Mixer = new Mixer();
        Music = new AudioGroup("Music", Mixer.Master) { Volume = 0.55f };
        Effects = new AudioGroup("Effects", Mixer.Master);
        Interface = new AudioGroup("Interface", Effects, limit: 8);

        // Plain hits are the murmur of a fight: few and quiet, so that skills, deaths and the result stand out.
        Attacks = new AudioGroup("Attacks", Effects, limit: 4) { Volume = 0.33f };
        Voices = new AudioGroup("Voices", Effects, limit: 4) { Volume = 0.7f };
    }

    /// <summary>Reads the recipes of a world's content and keeps the finished clips in a folder.</summary>
    public void Listen(World world, string cacheFolder)
    {
        var units = QMConfigManager.Tables.configUnitData;
        var recipes = world.Resources.List("Sounds").Select(path => world.Resources.Read(path) ?? "");

        clips = new ClipLibrary(new SoundBook(world.Resources.Read), recipes, RaceOf, cacheFolder);

        // Kings are not in the table of pieces; they speak like people.
        string RaceOf(int id) =>
            (units.GetConfigById(id) is { } unit ? unit.Pieces.SplitFlagEnumToList().FirstOrDefault() : ERace.Human).ToString();
    }

    public Mixer Mixer { get; }

    public AudioGroup Music { get; }

    /// <summary>All that is no music.</summary>
    public AudioGroup Effects { get; }

    public AudioGroup Interface { get; }

    public AudioGroup Attacks { get; }

    public AudioGroup Voices { get; }

    /// <summary>The music that was asked for last, heard or not.</summary>
    public string? Song { get; private set; }

    /// <summary>A short sound was asked for by this name, heard or not.</summary>
    public event Action<string>? Asked;

    public Clip? Find(string name) => clips?.Find(name);

    /// <summary>Plays a clip once. None when nobody knows it or its group is full.</summary>
    public AudioSource? Play(string name, AudioGroup? group = null, Vector3? position = null, float volume = 1, float delay = 0)
    {
        Asked?.Invoke(name);
        var source = Mixer.NewSource(group ?? Effects);
        (source.Clip, source.Position, source.Volume) = (Find(name), position, volume);
        return source.Play(delay) ? source : null;
    }

    /// <summary>
    /// Lets the present music fade out while the next one fades in. A song that is still being made begins when it is there.
    /// </summary>
    public void PlayMusic(string song, float fadeSeconds = 1) => (Song, wanted) = (song, (song, fadeSeconds));

    public void StopMusic(float fadeSeconds = 1)
    {
        (Song, wanted) = (null, null);
        Fade(music, -1, fadeSeconds);
        music = null;
    }

    /// <summary>Moves the fades on; called once a frame with real time.</summary>
    public void Update(float seconds)
    {
        StartWantedMusic();

        for (int i = fading.Count - 1; i >= 0; i--)
        {
            var (source, change) = fading[i];
            source.Volume = Math.Clamp(source.Volume + change * seconds, 0, 1);

            if (source.Volume is > 0 and < 1)
                continue;

            fading.RemoveAt(i);

            if (source.Volume == 0)
                source.Stop();
        }
    }

    private void StartWantedMusic()
    {
        if (wanted is not var (song, fadeSeconds) || Find(song) is not { } clip)
            return;

        wanted = null;

        if (music?.Clip == clip)
            return;

        Fade(music, -1, fadeSeconds);
        music = Mixer.NewSource(Music);
        (music.Clip, music.IsLooping, music.Volume) = (clip, true, 0.001f);
        music.Play();
        Fade(music, 1, fadeSeconds);
    }

    private void Fade(AudioSource? source, int direction, float seconds)
    {
        if (source is null)
            return;

        fading.RemoveAll(fade => fade.Source == source);
        fading.Add((source, direction / Math.Max(seconds, 0.01f)));
    }
}
