using Quellmark.Harness;

namespace Quellmark.Simulations;

public sealed class HostileTests
{
    [Fact]
    public void Forgeries_reach_the_handlers_of_all_programs_and_the_honest_finish_their_match()
    {
        var siege = new Siege(seed: 1).Run(forgeries: 20_000);

        Assert.Empty(siege.Faults);
        Assert.All(siege.Fronts, front => Assert.True(front.Reached > 0.7 * front.Sent, $"{front.Name}: {front.Reached} of {front.Sent}"));
    }
}
