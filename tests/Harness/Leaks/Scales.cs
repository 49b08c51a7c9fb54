using Quellmark.Engine;

namespace Quellmark.Harness;

/// <summary>
/// Weighs busy programs several times over, and tells a leak from honest growth. Armies grow and pools fill, but by fits and starts and in
/// hundreds of classes; a leak adds to the same few classes all the time.
/// </summary>
public sealed class Scales
{
    // In bytes. Honest growth reaches less than half of either.
    private const long MostGrowth = 2_000_000, MostSteadyGrowth = 100_000;

    /// <summary>The most bytes by which a program has grown from the first weighing to the last.</summary>
    public long Growth { get; private set; }

    /// <summary>The most bytes by which one class of a program has grown from every weighing to the next.</summary>
    public long SteadyGrowth { get; private set; }

    public List<string> Swellings { get; } = [];

    /// <summary>Weighs them now, again after each stretch of work, and judges them then.</summary>
    public void Watch(IEnumerable<World> programs, params Action[] stretches)
    {
        var weighings = programs.ToDictionary(world => world, world => new List<Census> { new(world) });

        foreach (var stretch in stretches)
        {
            stretch();

            foreach (var (world, series) in weighings)
                series.Add(new Census(world));
        }

        foreach (var (world, series) in weighings)
            Judge(world, series);
    }

    private void Judge(World world, List<Census> series)
    {
        long growth = series[^1].Bytes - series[0].Bytes;
        var steadiest = series[^1].Kinds.Keys.MaxBy(LeastStep)!;
        long step = LeastStep(steadiest);
        (Growth, SteadyGrowth) = (Math.Max(Growth, growth), Math.Max(SteadyGrowth, step));

        if (step > MostSteadyGrowth)
            Swellings.Add($"{world} keeps swelling, by {step:N0} bytes and more at a time: {series[^1].Ways[steadiest]}");
        else if (growth > MostGrowth)
            Swellings.Add($"{world} has swollen by {growth:N0} bytes");

        // Only where the things become more: a buffer may well double twice on its way to the size of the fullest frame.
        long LeastStep(Type kind)
        {
            var sizes = series.ConvertAll(census => census.Kinds.GetValueOrDefault(kind));
            return sizes.Zip(sizes.Skip(1), (before, now) => now.Count > before.Count ? now.Bytes - before.Bytes : 0).Min();
        }
    }
}
