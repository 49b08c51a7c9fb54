using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Quellmark.Engine;
using Quellmark.Client.Audio.Synthesis;
using Quellmark.Game.Resources.Sounds;

namespace Quellmark.Client.Audio;

/// <summary>
/// Every clip by its name, in small and capital letters alike. A clip is made when it is first asked for and kept on
/// disk as 16-bit samples; recipes that have changed begin a new folder. Songs take a while, so they are made beside
/// the game and are there a moment later.
/// </summary>
public sealed class ClipLibrary
{
    /// <summary>Counts the ways of making sounds; another number makes all of them anew.</summary>
    private const int Making = 3;

    private readonly SoundBook book;
    private readonly Synthesizer synthesizer;
    private readonly string? folder;
    private readonly ConcurrentDictionary<string, Clip?> clips = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> inTheMaking = new(StringComparer.OrdinalIgnoreCase);
    private Task? preparing;

    /// <param name="recipes">All texts of the book; they name the folder of the clips.</param>
    public ClipLibrary(SoundBook book, IEnumerable<string> recipes, Func<int, string> raceOf, string? cacheFolder)
    {
        this.book = book;
        synthesizer = new Synthesizer(book, raceOf);

        if (cacheFolder is null)
            return;

        byte[] print = SHA256.HashData(Encoding.UTF8.GetBytes(string.Concat(recipes) + Making));
        folder = Path.Combine(cacheFolder, Convert.ToHexString(print, 0, 8));
        ForgetOtherFolders(cacheFolder);
    }

    /// <summary>The clip of a name; none when nobody has written its recipe, or while a song is still being made.</summary>
    public Clip? Find(string name, int take = 0)
    {
        string key = KeyOf(name, take);

        if (clips.TryGetValue(key, out var clip))
            return clip;

        // Names may come from a replay, and a clip's name becomes that of a file.
        if (!Knows(name))
            return null;

        if (!book.Songs.ContainsKey(name))
            return clips[key] = Make(name, take);

        if (inTheMaking.Add(name))
            Task.Run(() => clips[name] = Make(name));

        return null;
    }

    public bool Knows(string name) => book.Has(name);

    public SoundClass ClassOf(string name) => book.Clips.TryGetValue(name, out var clip) ? clip.Class : SoundClass.None;

    /// <summary>Makes every clip and song beside the game. Voices wait for their moment: there are many, and few are heard.</summary>
    public void Prepare()
    {
        preparing ??= Task.Run(() =>
        {
            foreach (var (name, clip) in book.Clips)
            {
                for (int take = 0; take < clip.Class.Takes; take++)
                    Find(name, take);
            }
        });

        foreach (string song in book.Songs.Keys)
            Find(song);
    }

    private static string KeyOf(string name, int take) => take == 0 ? name : $"{name}.{take}";

    private Clip? Make(string name, int take = 0)
    {
        if (folder is null)
            return synthesizer.Render(name, take) is { } made ? new Clip(name, made) : null;

        string file = Path.Combine(folder, KeyOf(name, take).ToLowerInvariant());
        float[]? samples = null;

        if (TryDisk(() => samples = File.Exists(file) ? FromDisk(File.ReadAllBytes(file)) : null) && samples is not null)
            return new Clip(name, samples);

        samples = synthesizer.Render(name, take);

        if (samples is null)
            return null;

        TryDisk(() =>
        {
            Directory.CreateDirectory(folder);
            string next = $"{file}.{Environment.ProcessId}";
            File.WriteAllBytes(next, ToDisk(samples));
            File.Move(next, file, overwrite: true);
        });

        return new Clip(name, samples);
    }

    private void ForgetOtherFolders(string cacheFolder) => TryDisk(() =>
    {
        if (!Directory.Exists(cacheFolder))
            return;

        foreach (string other in Directory.GetDirectories(cacheFolder))
        {
            if (Path.GetFileName(other) != Path.GetFileName(folder))
                Directory.Delete(other, recursive: true);
        }
    });

    /// <summary>The disk only saves time: where it is full, forbidden or shared with another client, sounds are made anew.</summary>
    private static bool TryDisk(Action use)
    {
        try
        {
            use();
            return true;
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            return false;
        }
    }

    private static byte[] ToDisk(float[] samples) =>
        MemoryMarshal.AsBytes(Array.ConvertAll(samples, sample => (short)(sample * short.MaxValue)).AsSpan()).ToArray();

    private static float[] FromDisk(byte[] bytes) =>
        Array.ConvertAll(MemoryMarshal.Cast<byte, short>(bytes).ToArray(), sample => sample / (float)short.MaxValue);
}
