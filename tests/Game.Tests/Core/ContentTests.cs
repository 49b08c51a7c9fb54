/*
 * Runs the checker on the content folder beside the test program, first as it is and then with one
 * table altered. The altered table is handed to the world as a replacement and the folder stays
 * the base, so a test has to supply only the table it breaks.
 */
using Quellmark.ContentCheck;
using Quellmark.Engine;

namespace Quellmark.Game.Tests.Core;

public class ContentTests
{
    private static readonly ITextSource content = new TextFolder(Path.Combine(AppContext.BaseDirectory, "content"));

    [Fact]
    public void The_content_has_no_faults() => Assert.Empty(FindFaults());

    [Theory]
    [InlineData("Configs/ClientOnly/ConfigExp", "\n5\t", "\n55\t", "ConfigExp:0: level \"5\": has no row, so a king")]
    [InlineData("Configs/ClientOnly/ConfigUnitInfoData", "\tWarrior\tBeast\t", "\tWarrior\tBaest\t", "ConfigUnitInfoData:2: pieces \"Baest\": names no ERace")]
    [InlineData("Configs/ClientOnly/ConfigUnitInfoData", "\tpieces\tlevel\t", "\tlevel\tpieces\t", "ConfigUnitInfoData:1: header")]
    [InlineData("Configs/Share/ConfigChestShop", "\tCH_GOLDEN\t", "\tCH_GOLD\t", "ConfigChestShop:3: catalogId \"CH_GOLD\": is no type of chest")]
    [InlineData("Configs/Share/ConfigKing", ";0 0 7\t", "\t", "ConfigKing:2: buffCooldown \"2\": are not 3 groups")]
    public void A_fault_is_found_at_its_place(string table, string good, string bad, string expected)
    {
        string text = content.Read(table)!;
        Assert.Contains(good, text);

        // Holds the altered table alone. The expected texts begin with table and line, so a fault
        // that is found in the wrong place fails too.
        var faults = FindFaults(new MemoryTexts { [table] = text.Replace(good, bad) });

        Assert.Contains(faults, fault => fault.Contains(expected));
    }

    /// <summary>
    /// Without replacements the content is checked as it stands. The world must be entered before
    /// the checker runs, which finds it without being passed one.
    /// </summary>
    private static string[] FindFaults(ITextSource? replacements = null)
    {
        using var _ = new World(new WorldOptions { Content = content, Replacements = replacements }).Enter();
        return [.. Checker.FindFaults().Select(fault => fault.ToString())];
    }
}
