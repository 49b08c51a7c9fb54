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

    public AudioDevice(Mixer mixer)
    {
        IsReady = OpenQuietly();

        if (!IsReady)
            return;

        heard = mixer;
        stream = LoadAudioStream(Mixer.Rate, 32, 2);
        SetAudioStreamCallback(stream, &Fill);
        PlayAudioStream(stream);
    }

    public bool IsReady { get; }

    public void Dispose()
    {
        if (!IsReady)
            return;

        StopAudioStream(stream);
        heard = null;
        UnloadAudioStream(stream);
        CloseAudioDevice();
    }

    /// <summary>Looking for a device that is not there makes raylib complain, and ALSA once for every name that it tries.</summary>
    private static bool OpenQuietly()
    {
        // The library stays loaded, so raylib gets this very one. Where it is missing there is nobody to complain.
        delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int> complainTo = null;

        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint found))
        {
            complainTo = (delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)found;
            complainTo(&Ignore);
        }

        SetTraceLogLevel(TraceLogLevel.Error);
        InitAudioDevice();
        SetTraceLogLevel(Window.LogLevel);

        // What goes wrong with a device later is worth hearing of.
        if (complainTo is not null)
            complainTo(null);

        return IsAudioDeviceReady();
    }

    // It is handed a text and its values; in C the caller takes those away again, so they need not be named.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore()
    {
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
