using System.Diagnostics;
using Quellmark.Client;
using Quellmark.Client.Audio;
using Quellmark.Client.Graphics;
using Quellmark.Client.Resources;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>How loud fights of sixteen are beside the music, and how long it takes to get a match's figurines ready.</summary>
internal static class SoundBench
{
    public static void Run()
    {
        var ear = new Ear();
        using var _ = ear.World.Enter();
        var sounds = ear.World.Sounds;

        foreach (string song in new[] { "Music_LoadingScreen", "Music_Battle" })
        {
            AudioCassette.Instance.ChangeMusicFade(song, fadeTime: 0);

            while (AudioCassette.Instance.Playing != song)
                ear.Hear(0.1f);

            Report(song, () => ear.Hear(20));
        }

        MixerLevel.ToggleMusic(false);
        sounds.UIBus.IsMuted = true;
        KBusAudio[] plain = [sounds.AttackBus, sounds.AttackHitBus], skills = [sounds.SkillCast, sounds.SkillFlying, sounds.SkillHit];
        KBusAudio[] all = [.. plain, .. skills, sounds.DeathBus, sounds.CriticalBus, sounds.InGame];

        foreach (var (what, heard) in new[] { ("fights", all), ("plain blows", plain), ("skills", skills), ("deaths", [sounds.DeathBus]) })
        {
            Array.ForEach(all, bus => bus.IsMuted = !heard.Contains(bus));
            Report(what, HearFights);
        }

        Report("result", () =>
        {
            sounds.UIBus.IsMuted = false;
            sounds.Play2D("SFX_DefendSucceed");
            ear.Hear(0.5f);
        });

        void HearFights()
        {
            for (int i = Measure.Size(10); i > 0; i--)
                ear.HearAFight(seconds: 15);
        }

        void Report(string what, Action hear)
        {
            ear.Hear(2);
            ear.Forget();
            hear();
            Measure.Report($"{what}, mean", ear.Mean, "dB");
            Measure.Report($"{what}, loudest", ear.Loudest, "dB");
            Measure.Report($"{what}, above -30 dB", 100 * ear.ShareAbove(-30), "% of the time");
        }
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
}
