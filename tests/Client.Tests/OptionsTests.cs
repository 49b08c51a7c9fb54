/*
 * Splits each faulty command line at its spaces, hands the parts to Options.TryRead and expects
 * false, with a message that starts with the offending option or value.
 */
using Quellmark.Client.Platform;

namespace Quellmark.Client.Tests;

public class OptionsTests
{
    [Theory]
    [InlineData("--colour red", "There is no option --colour.")]
    [InlineData("--seed", "--seed lacks its value.")]
    [InlineData("--size 720", "Cannot read --size 720.")]
    [InlineData("--quality best", "Cannot read --quality best.")]
    public void A_wrong_option_is_told_what_is_wrong(string line, string problem)
    {
        Assert.False(Options.TryRead(line.Split(' '), out _, out string? told));
        Assert.StartsWith(problem, told);
    }
}
