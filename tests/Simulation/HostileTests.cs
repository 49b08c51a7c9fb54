using Quellmark.Engine;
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

    [Theory]
    [InlineData(150_000, 150_000, true)]
    [InlineData(900_000, 0, false)]
    [InlineData(0, 3_000_000, true)]
    public void A_small_leak_is_told_from_a_large_thing_that_is_made_once(int first, int second, bool isFound)
    {
        var (world, scales) = (new World(), new Scales());
        var hoard = world.Get<List<byte[]>>();

        scales.Watch([world], () => hoard.Add(new byte[first]), () => hoard.Add(new byte[second]));
        Assert.Equal(isFound, scales.Swellings.Count > 0);
    }
}
