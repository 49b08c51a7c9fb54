using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources.Sounds;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Audio;

/// <summary>
/// What effects, voices and music share: the clips and the mixer. Until somebody <see cref="Listen"/>s, no sample is made and
/// nothing plays.
/// </summary>
public sealed class AudioManager : Singleton<AudioManager>
{
    public const string UseMusic = "use_music", UseSfx = "use_sfx";

    // Of its own: what is heard must not change what is drawn in the game.
    private readonly GameRandom random = new(11);
    private ClipLibrary? clips;
    private (AudioSource Source, float StepsBack)? fanfare;

    public AudioManager()
    {
        Music = new KBusAudio("MusicVolume", Mixer.Master);
        Effects = new KBusAudio("SFXMasterVolume", Mixer.Master);
    }

    /// <summary>A short sound or a voice was asked for by this name, heard or not.</summary>
    public event Action<string>? Asked;

    public Mixer Mixer { get; } = new();

    public KBusAudio Music { get; }

    /// <summary>All that is no music.</summary>
    public KBusAudio Effects { get; }

    /// <summary>None when nobody listens or knows the name, and while a song is still being made.</summary>
    public Clip? this[string name] => clips?.Find(name);

    /// <summary>Reads the recipes of the world's content; from now on things are heard.</summary>
    /// <param name="cacheFolder">Keeps the finished clips for the next time.</param>
    public void Listen(World world, string? cacheFolder)
    {
        var units = QMConfigManager.Tables.configUnitData;
        var recipes = world.Resources.List("Sounds").Select(path => world.Resources.Read(path) ?? "");

        clips = new ClipLibrary(new SoundBook(world.Resources.Read), recipes, RaceOf, cacheFolder);

        // Kings are not in the table of pieces; they speak like people.
        string RaceOf(int id) =>
            (units.GetConfigById(id) is { } unit ? unit.Pieces.SplitFlagEnumToList().FirstOrDefault() : ERace.Human).ToString();
    }

    /// <summary>How loud music may be: it steps back while a fanfare is heard.</summary>
    public float RoomForMusic =>
        fanfare is { Source: { IsPlaying: true, Group.IsHeard: true }, StepsBack: var decibels } ? MathF.Pow(10, -decibels / 20) : 1;

    /// <summary>There is a clip of this name, or will be in a moment.</summary>
    public bool WillHave(string name) => clips?.Knows(name) == true;

    /// <summary>Makes all clips and songs beside the game, so that none has to be made in the middle of a fight.</summary>
    public void Prepare() => clips?.Prepare();

    /// <summary>Silences what the player has switched off.</summary>
    public void GetCachingSetting()
    {
        MixerLevel.ToggleMusic(World.Current.Preferences.GetInt(UseMusic, 1) == 1);
        MixerLevel.ToggleSFX(World.Current.Preferences.GetInt(UseSfx, 1) == 1);
    }

    /// <summary>Plays a clip once. None when nobody knows it or its bus is full.</summary>
    internal AudioSource? Play(string name, KBusAudio bus, Vector3? position = null, float delay = 0)
    {
        Asked?.Invoke(name);

        var kind = clips?.ClassOf(name) ?? SoundClass.None;

        if (clips?.Find(name, random.Range(0, kind.Takes)) is not { } clip)
            return null;

        var source = Mixer.NewSource(bus);
        (source.Clip, source.Position) = (clip, position);

        foreach (var settings in bus.Settings)
            settings.Setting(source, random);

        if (!source.Play(delay))
            return null;

        if (kind.MusicStepsBack > 0)
            fanfare = (source, kind.MusicStepsBack);

        return source;
    }
}

/// <summary>The switches of the settings. What is off goes on unheard, and comes back as loud as it was.</summary>
public static class MixerLevel
{
    public static void ToggleMusic(bool isOn) => AudioManager.Instance.Music.IsMuted = !isOn;

    public static void ToggleSFX(bool isOn) => AudioManager.Instance.Effects.IsMuted = !isOn;
}
