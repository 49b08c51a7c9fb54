using System.Diagnostics;
using System.Runtime.InteropServices;
using Quellmark.Engine;
using Quellmark.Game.Core;

// Thirty steps a second are enough for every rule; the players' own programs show the movement in between.
const double Step = 1 / 30.0;

var world = new World(new WorldOptions
{
    Name = "battle server",
    Seed = (ulong)Random.Shared.NextInt64(),
    Utc = DateTime.UtcNow,
    Content = TextFolder.ProgramContent,
});

world.Log.Written += (level, name, text) => Console.Error.WriteLine($"{world.Clock.Utc:HH:mm:ss} {level}: {text}");

// The signal arrives on another thread; the loop looks at the mark between two frames.
bool isToldToEnd = false;

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    Volatile.Write(ref isToldToEnd, true);
}

using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);

using (world.Enter())
    Console.WriteLine($"Quellmark battle server is ready, with {QMConfigManager.configUnitData.Records.Count} pieces in the box.");

var watch = Stopwatch.StartNew();
double stepped = 0;

while (!world.IsQuitting)
{
    double now = watch.Elapsed.TotalSeconds;
    world.Step((float)(now - stepped));
    stepped = now;

    if (Volatile.Read(ref isToldToEnd))
        world.Quit();

    double rest = now + Step - watch.Elapsed.TotalSeconds;

    if (rest > 0)
        Thread.Sleep(TimeSpan.FromSeconds(rest));
}

return 0;
