using System.Globalization;
using Quellmark.Game.Core;

namespace Quellmark.Game.Resources.Sounds;

/// <summary>How the pieces babble: their vowels, the throat of each race, and what there is to say.</summary>
public sealed class Voices
{
    private readonly List<Vowel> vowels = [];
    private readonly Dictionary<string, Throat> races = [];
    private readonly List<VoiceLine> lines = [];

    internal Voices(IEnumerable<SoundLine> source, List<ContentFault> faults)
    {
        foreach (var line in source)
            line.Try(faults, "the pieces stay silent", Read);
    }

    public SoundClass Class { get; private set; } = SoundClass.None;

    public IReadOnlyList<Vowel> Vowels => vowels;

    /// <summary>By the name of the race; a piece of several races has the voice of the first.</summary>
    public IReadOnlyDictionary<string, Throat> Races => races;

    /// <summary>What is said under a name like "Chess_12_Dialog", and the 12 in it.</summary>
    public (VoiceLine Line, int Id)? Find(string name)
    {
        foreach (var line in lines)
        {
            string[] ends = line.Name.Split("{0}");

            if (name.Length > ends[0].Length + ends[1].Length
                && name.StartsWith(ends[0], StringComparison.OrdinalIgnoreCase)
                && name.EndsWith(ends[1], StringComparison.OrdinalIgnoreCase)
                && int.TryParse(name.AsSpan(ends[0].Length..^ends[1].Length), NumberStyles.None, CultureInfo.InvariantCulture, out int id))
            {
                return (line, id);
            }
        }

        return null;
    }

    private void Read(SoundLine line)
    {
        switch (line.Words)
        {
            case ["class", ..]:
                Class = SoundNotation.ReadClass(line) ?? throw new FormatException("a class has a name and a loudness");
                break;

            case ["vowel", [_], var low, var high]:
                vowels.Add(new(SoundNotation.ReadNumber(low), SoundNotation.ReadNumber(high)));
                break;

            case ["race", var race, var instrument, var pitch]:
                races[race] = new(instrument, SoundNotation.ReadNumber(pitch));
                break;

            case ["line", var name, var shortest, var longest, .. var melody] when name.Split("{0}").Length == 2:
                lines.Add(new(name, SoundNotation.ReadSeconds(shortest), SoundNotation.ReadSeconds(longest),
                    Array.ConvertAll(melody, SoundNotation.ReadNumber)));
                break;

            default:
                throw new FormatException($"\"{line.Text}\" is neither a vowel, a race nor a line");
        }
    }
}

/// <summary>The middles, in Hz, of the two bands through which a vowel is heard.</summary>
public sealed record Vowel(float Low, float High);

public sealed record Throat(string Instrument, float Pitch);

/// <summary>One syllable for each value of the melody, which counts semitones from the pitch of the voice.</summary>
public sealed record VoiceLine(string Name, float ShortestSyllable, float LongestSyllable, IReadOnlyList<float> Melody);
