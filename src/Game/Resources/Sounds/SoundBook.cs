using Quellmark.Game.Core;

namespace Quellmark.Game.Resources.Sounds;

/// <summary>
/// The recipes of everything that can be heard, as the content gives them: whoever makes the sounds needs nothing else. Names are
/// found in small and capital letters alike.
/// </summary>
public sealed class SoundBook
{
    private readonly Dictionary<string, Sound> instruments = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Sound> clips = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Song> songs = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<ContentFault> faults = [];

    public SoundBook(Func<string, string?> textAt)
    {
        ReadSounds("Sounds/Instruments", textAt, instruments);
        ReadSounds("Sounds/Clips", textAt, clips);
        ReadSounds("Sounds/Attacks", textAt, clips);
        Voices = new(SoundLine.Read("Sounds/Voices", textAt), faults);

        foreach (var song in SongReader.Read(SoundLine.Read("Sounds/Music", textAt), faults))
            songs[song.Name] = song;
    }

    /// <summary>Lines that could not be read, for the content check.</summary>
    public IReadOnlyList<ContentFault> Faults => faults;

    /// <summary>What the strokes of clips, the voices and the songs play on.</summary>
    public IReadOnlyDictionary<string, Sound> Instruments => instruments;

    public IReadOnlyDictionary<string, Sound> Clips => clips;

    public IReadOnlyDictionary<string, Song> Songs => songs;

    public Voices Voices { get; }

    public static bool IsWave(string instrument) => instrument is "sin" or "tri" or "sqr" or "saw" or "noise";

    /// <summary>Whether there is a clip, a song or a voice of that name.</summary>
    public bool Has(string name) => clips.ContainsKey(name) || songs.ContainsKey(name) || Voices.Find(name) is not null;

    // A name begins a sound, and indented lines below it are further strokes. "a = b" gives the sound b another name, and
    // "class a -20" begins the sounds of a class.
    private void ReadSounds(string path, Func<string, string?> textAt, Dictionary<string, Sound> sounds)
    {
        string name = "";
        var kind = SoundClass.None;

        foreach (var line in SoundLine.Read(path, textAt))
        {
            line.Try(faults, "nobody will hear it", line =>
            {
                if (line.Words is [var other, "=", var known])
                {
                    sounds[other] = sounds.GetValueOrDefault(known) ?? throw new FormatException($"there is no sound \"{known}\"");
                    return;
                }

                if (SoundNotation.ReadClass(line) is { } next)
                {
                    kind = next;
                    return;
                }

                name = line.IsIndented ? name : line.Words[0];
                var stroke = SoundNotation.ReadStroke(line.IsIndented ? line.Words : line.Words.AsSpan(1));
                sounds[name] = new(name,
                    line.IsIndented && sounds.TryGetValue(name, out var sound) ? [.. sound.Strokes, stroke] : [stroke], kind);
            });
        }
    }
}
