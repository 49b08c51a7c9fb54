using Quellmark.Harness;

namespace Quellmark.Simulations;

/// <summary>A few of the evenings that the benchmark plays by the hundred.</summary>
public sealed class EveningTests
{
    [Fact]
    public void An_evening_ends_well_and_its_seed_repeats_it_line_by_line()
    {
        var (first, second) = (new EveningTrial(seed: 2).Run(), new EveningTrial(seed: 2).Run());

        Assert.Empty(first.Faults);
        Assert.Equal(first.Log, second.Log);
    }
}
