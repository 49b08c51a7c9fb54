using System.Numerics;
using Quellmark.Game.Core;

namespace Quellmark.Client.Audio;

/// <summary>Lets pieces and kings speak.</summary>
public sealed class VoiceManager : Singleton<VoiceManager>
{
    private readonly AudioManager audio = AudioManager.Instance;

    public VoiceManager()
    {
        VoiceBus = new KBusAudio(nameof(VoiceBus), audio.Effects, limit: 3);
        Casstte = new AudioMiniCasstte(audio, new KBusAudio(nameof(Casstte), audio.Effects));
    }

    public KBusAudio VoiceBus { get; }

    public AudioMiniCasstte Casstte { get; }

    /// <summary>The greeting of a bought piece. However fast the player buys, only one of them speaks at a time.</summary>
    public void PlayBuyChessAction(string fileName)
    {
        Casstte.AddMusicToQueue(fileName);
        Casstte.StartCasstte();
    }

    /// <summary>A voice from a place of the table. None when too many speak already.</summary>
    public AudioSource? PlayVoice(string fileName, Vector3 position) => audio.Play(fileName, VoiceBus, position);
}

/// <summary>Speaks lines one after the other, and draws breath before each.</summary>
public sealed class AudioMiniCasstte(AudioManager audio, KBusAudio bus)
{
    private const string LeadIn = "voice_leadin";

    private readonly Queue<string> m_MusicQueue = [];
    private AudioSource? sounding;
    private bool isLeadingIn;

    public void AddMusicToQueue(string line) => m_MusicQueue.Enqueue(line);

    /// <summary>Cuts off who is speaking; the oldest line that waits comes next.</summary>
    public void StartCasstte()
    {
        sounding?.FadeOut(0.03f);
        (sounding, isLeadingIn) = (audio.Play(LeadIn, bus), true);
    }

    internal void Update()
    {
        if (sounding is { IsPlaying: true } || m_MusicQueue.Count == 0)
            return;

        if (isLeadingIn)
            (sounding, isLeadingIn) = (audio.Play(m_MusicQueue.Dequeue(), bus), false);
        else
            StartCasstte();
    }
}
