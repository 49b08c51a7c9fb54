/*
 * Checks that CompiledAhead leaves nothing of this assembly's code to be compiled when it first
 * runs. The sum below passes through an iterator, a lambda and generic types over a tuple, and the
 * runtime's count of compiled methods must not rise meanwhile.
 */
using System.Runtime;
using System.Runtime.InteropServices;
using Quellmark.Client.Resources;

namespace Quellmark.Client.Tests;

public class CompiledAheadTests
{
    [Fact]
    public async Task Code_that_was_compiled_ahead_runs_at_once()
    {
        await CompiledAhead.Begin(typeof(CompiledAheadTests).Assembly);

        // The count is kept for each thread. Both readings come after the await with nothing
        // asynchronous between them, so they belong to the same thread.
        long before = JitInfo.GetCompiledMethodCount(currentThread: true);
        int sum = SumOfWeighedPlaces();
        long after = JitInfo.GetCompiledMethodCount(currentThread: true);

        // The sum is 2 + 4 + 6 = 12 with each weight 1, which shows that the code really ran.
        Assert.Equal((12, 0), (sum, after - before));
    }

    // An iterator is only called by its interface, and what is generic is compiled for each kind of value.
    private static int SumOfWeighedPlaces()
    {
        var weighed = new Queue<(int Place, short Weight)>();
        int sum = 0;

        foreach (var entry in PlacesAndWeights().Where(static entry => entry.Weight > 0))
            weighed.Enqueue(entry);

        while (weighed.TryDequeue(out var entry))
            sum += entry.Place * entry.Weight;

        return sum;
    }

    private static IEnumerable<(int Place, short Weight)> PlacesAndWeights()
    {
        for (short i = 1; i < 4; i++)
            yield return (2 * i, 1);
    }

    /// <summary>Whatever comes after it is compiled nevertheless.</summary>
    private static class OtherSystem
    {
        [DllImport("a-library-that-no-machine-has")]
        public static extern void Call();
    }
}
