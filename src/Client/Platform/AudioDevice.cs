using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quellmark.Client.Audio;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client.Platform;

/// <summary>Lets a mixer be heard. On a machine without an audio device it stays silent, which is no error.</summary>
internal sealed unsafe class AudioDevice : IDisposable
{
    // The device calls a plain function from its own thread and brings nothing along that could tell which mixer is meant.
    private static Mixer? heard;

    private readonly AudioStream stream;
    private readonly bool isReady;

    public AudioDevice(Mixer mixer)
    {
        InitAudioDevice();
        isReady = IsAudioDeviceReady();

        if (!isReady)
            return;

        heard = mixer;
        stream = LoadAudioStream(Mixer.Rate, 32, 2);
        SetAudioStreamCallback(stream, &Fill);
        PlayAudioStream(stream);
    }

    public void Dispose()
    {
        if (!isReady)
            return;

        StopAudioStream(stream);
        heard = null;
        UnloadAudioStream(stream);
        CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        var stereo = new Span<float>(buffer, (int)frames * 2);

        if (heard is { } mixer)
            mixer.Mix(stereo);
        else
            stereo.Clear();
    }
}
