using System.Diagnostics;
using Quellmark.Client;
using Quellmark.Client.Audio;
using Quellmark.Client.Audio.Synthesis;
using Quellmark.Client.Graphics;
using Quellmark.Client.Resources;
using Quellmark.Engine;
using Quellmark.Game.Resources.Sounds;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>How loud each class of sounds is, and a match beside them; and how long it takes to get a match's figurines ready.</summary>
internal static class SoundBench
{
    /// <summary>LUFS by which a signal may rise above the median of a round, and a sound fall below its class.</summary>
    private const float MostAboveRound = 8, MostBelowClass = 6;

    /// <summary>Of a mix: by how many LU its music lies below the effects, its peak in dB, and its longest silence in seconds.</summary>
    private const float LeastBelowEffects = 3, HighestPeak = -1, LongestGap = 0.5f;

    /// <summary>LUFS below which nobody hears anything beside a room.</summary>
    private const float Still = -50;

    public static void Run()
    {
        var book = new SoundBook(TextFolder.ProgramContent.Read);
        var synthesizer = new Synthesizer(book, id => book.Voices.Races.Keys.ElementAt(id % book.Voices.Races.Count));
        var voices = Enumerable.Range(1, 60).Select(id => (Name: $"Chess_{id}_Dialog", book.Voices.Class));
        var clips = book.Clips.Values.Distinct().Select(clip => (clip.Name, clip.Class)).Concat(voices)
            .Select(sound => (sound.Name, sound.Class, Loudness: Loudness.Of(synthesizer.Render(sound.Name)).Greatest))
            .ToLookup(sound => sound.Class);
        List<string> faults = [];

        foreach (var kind in clips)
        {
            Measure.Report($"{kind.Key.Name}, loudest", kind.Max(clip => clip.Loudness), "LUFS");
            Measure.Report($"{kind.Key.Name}, softest", kind.Min(clip => clip.Loudness), "LUFS");
            faults.AddRange(from clip in kind
                            where clip.Loudness < kind.Key.Loudness - MostBelowClass
                            select $"{clip.Name} is at {clip.Loudness:F1}, its class at {kind.Key.Loudness}");
        }

        foreach (var song in book.Songs.Values)
        {
            var seconds = Loudness.Of(synthesizer.Render(song.Name)).Heard.Chunk(72);
            Console.WriteLine($"{song.Name}, every 7.2 seconds: {string.Join("  ", seconds.Select(part => $"{part.Average():F0}"))} LUFS");
        }

        float median = HearRounds(Measure.Size(2));
        faults.AddRange(from clip in clips.SelectMany(kind => kind)
                        where clip.Loudness > median + MostAboveRound
                        select $"{clip.Name} is at {clip.Loudness:F1}, a round at {median:F1}");

        HearAVictory(faults);
        Measure.ReportFaults(faults);
    }

    public static void RunPreloading()
    {
        using var _ = new Ear().World.Enter();

        double[] times = [.. ScheduleLoader.MeshesOfAMatch(QualitySettings.For(QualityLevel.High)).Distinct().Select(model =>
        {
            var watch = Stopwatch.StartNew();
            GC.KeepAlive(model.Mesh);
            return watch.Elapsed.TotalMilliseconds;
        })];

        Measure.Report("meshes", times.Length, "");
        Measure.Report("all of them", times.Sum(), "ms");
        Measure.Report("the slowest", times.Max(), "ms");
        Measure.Report("memory", GC.GetTotalMemory(forceFullCollection: true) / 1e6, "MB");
    }

    /// <summary>The median of whole rounds with their music, as a player hears them who buys and places.</summary>
    private static float HearRounds(int count)
    {
        using var evening = new Evening(seed: 1);
        var ada = evening.JoinMatch("Ada");
        evening.StageLateRound(ada, round: 8, level: 6);
        var ear = new Ear(ada.World);

        while (ear.Audio["Music_Battle"] is null)
            Thread.Sleep(100);

        new Careful(ada).PlayMatch(lastRound: 8);
        ear.Loudness.Forget();
        new Careful(ada).PlayMatch(lastRound: 8 + count);

        Measure.Report("rounds, median", ear.Loudness.Median, "LUFS");
        Measure.Report("rounds, loudest", ear.Loudness.Greatest, "LUFS");
        return ear.Loudness.Median;
    }

    /// <summary>A late fight to its end and the fanfare of a won match, as a player hears them.</summary>
    private static void HearAVictory(List<string> faults)
    {
        var all = Hear(_ => { });
        var music = Hear(audio => audio.Effects.IsMuted = true);
        var effects = Hear(audio => audio.Music.IsMuted = true);

        Judge("music beside the effects of a fight", music.Loudness.Median - effects.Loudness.Median, "LU", -LeastBelowEffects);
        Judge("a fight and its victory, peak", 20 * MathF.Log10(all.Peak), "dB", HighestPeak);
        Judge("a fight and its victory, longest silence", LongestSilence(all.Loudness), "s", LongestGap);

        void Judge(string what, float figure, string unit, float most)
        {
            Measure.Report(what, figure, unit);

            if (figure > most)
                faults.Add($"{what}: {figure:F1} {unit} should be at most {most:0.#}");
        }
    }

    private static Ear Hear(Action<AudioManager> mute)
    {
        using var evening = new Evening(seed: 1);
        var ada = evening.JoinMatch("Ada");
        evening.StageLateRound(ada, round: 8, level: 6);
        var ear = new Ear(ada.World);
        mute(ear.Audio);

        while (ear.Audio["Music_Battle"] is null)
            Thread.Sleep(100);

        ada.WaitForPhase(GamePhase.BATTLE);
        ear.Loudness.Forget();
        ada.WaitForPhase(GamePhase.PREPARE);
        evening.Finish(ada, place: 1);
        ada.Wait(4);
        return ear;
    }

    private static float LongestSilence(Loudness loudness)
    {
        int longest = 0, present = 0;

        foreach (float heard in loudness.Heard)
            longest = Math.Max(longest, present = heard < Still ? present + 1 : 0);

        return longest / 10f;
    }
}
