/*
 * Checks how deployment settings are read from arguments and variables, how they are handed on,
 * and which sentence a wrong one gives. The server comes from the variable and port 4000 from the
 * option, which together make the account address.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Game.Tests.Core;

public sealed class DeploymentTests
{
    [Fact]
    public void Options_win_over_variables_and_a_started_program_gets_the_same_settings()
    {
        var variables = new Dictionary<string, string> { ["QUELLMARK_SERVER"] = "attic", ["QUELLMARK_WEB_PORT"] = "1234" };
        string[] arguments = ["--size", "9x9", "--ports", "4000", "-port 8001", "--listen", "0.0.0.0", "--battle-key", "other"];

        var read = DeploymentSettings.Read(arguments, variables.GetValueOrDefault, out var others);

        Assert.Equal("http://attic:4000/account", read.AccountAddress);
        Assert.Equal(["--size", "9x9", "-port 8001"], others);

        // Reads the settings back with no arguments at all, so a setting that AsEnvironment left
        // out would break the equality.
        var handedOn = DeploymentSettings.AsEnvironment(read).ToDictionary();
        Assert.Equal(read, DeploymentSettings.Read([], handedOn.GetValueOrDefault, out _));
    }

    /// <summary>
    /// Lines are split at blanks, so "--battle-key " yields an empty second argument, which counts
    /// as a missing value.
    /// </summary>
    [Theory]
    [InlineData("--web-port 70000", "Cannot read --web-port 70000.")]
    [InlineData("--battle-ports 9-8", "Cannot read --battle-ports 9-8.")]
    [InlineData("--server a/b", "Cannot read --server a/b.")]
    [InlineData("--listen", "--listen lacks its value.")]
    [InlineData("--listen ::1", "The game listens on addresses of IPv4 alone, and ::1 is none.")]
    [InlineData("--battle-key ", "--battle-key lacks its value.")]
    public void A_wrong_setting_is_named(string line, string sentence) =>
        Assert.Equal(sentence, Assert.Throws<CannotRunException>(() => DeploymentSettings.Read(line.Split(' '), _ => null, out _)).Message);
}
