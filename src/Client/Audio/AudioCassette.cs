using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Audio;

/// <summary>
/// Plays the music: one theme in three moods, which follow the scenes. A change fades the old song out and then the new one in, and
/// changes wait for each other. For a fanfare the music steps back.
/// </summary>
public sealed class AudioCassette : Singleton<AudioCassette>
{
    private const string Title = "Music_LoadingScreen", Menu = "Music_MainMenu", Battle = "Music_Battle";
    private const float SecondsToStepBack = 0.25f, SecondsToReturn = 1.5f;

    private readonly AudioManager audio = AudioManager.Instance;
    private readonly Queue<(string Song, float FadeTime)> queueMusic = [];
    private readonly AudioSource music;

    public AudioCassette()
    {
        music = audio.Mixer.NewSource(audio.Music);
        (music.IsLooping, music.Volume) = (true, 0);
    }

    /// <summary>The song that was asked for last, heard or not.</summary>
    public string? Song { get; private set; }

    /// <summary>The song that plays, however softly.</summary>
    public string? Playing { get; private set; }

    /// <summary>A song that is playing goes on; one that is still being made begins when it is there.</summary>
    public void ChangeMusicFade(string song, float fadeTime)
    {
        if (song == Song)
            return;

        // Somebody who begins to listen later wants to hear the last one only.
        if (Playing is null)
            queueMusic.Clear();

        queueMusic.Enqueue((Song = song, fadeTime));
    }

    /// <summary>A match has been found: its music begins before its scene does.</summary>
    public void ChangeBattle() => ChangeMusicFade(Battle, fadeTime: 1);

    internal void FollowScene(string scene)
    {
        var (song, fadeTime) = scene switch
        {
            SceneName.Startup => (Title, 0),
            SceneName.Main_Menu => (Menu, 2),
            SceneName.Battle => (Battle, 2),
            SceneName.Tutorial => (Battle, 1),
            _ => (null, 0),
        };

        if (song is not null)
            ChangeMusicFade(song, fadeTime);
    }

    /// <param name="seconds">Of real time.</param>
    internal void Update(float seconds)
    {
        ChangeSong(seconds);
        MakeRoom(seconds);
    }

    private void ChangeSong(float seconds)
    {
        if (!queueMusic.TryPeek(out var current))
            return;

        float step = current.FadeTime > 0 ? seconds / current.FadeTime : 1;

        if (Playing == current.Song)
        {
            if ((music.Volume = Math.Min(1, music.Volume + step)) == 1)
                queueMusic.Dequeue();
        }
        else if (audio[current.Song] is { } clip)
        {
            if ((music.Volume = Math.Max(0, music.Volume - step)) > 0)
                return;

            music.Stop();
            (Playing, music.Clip) = (current.Song, clip);
            music.Play();
        }
        else if (Playing is not null && !audio.WillHave(current.Song))
        {
            queueMusic.Dequeue();
        }
    }

    private void MakeRoom(float seconds)
    {
        var bus = audio.Music;
        bus.Volume = Math.Clamp(audio.RoomForMusic, bus.Volume - seconds / SecondsToStepBack, bus.Volume + seconds / SecondsToReturn);
    }
}
