using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Game.Tests.Core;

public class TableTests
{
    [Fact]
    public void A_bad_line_costs_itself_and_says_what_is_wrong()
    {
        var text = TableText.FromLines("Exp", "level\tsum\tneed\n1\t0\t2\nx\t0\t4y\n\n3\t1,5\t8\n4\t9\n5\t10\t12\textra\n1\t0\t99\n");
        var table = new ConfigExp(text);

        Assert.Equal([1, 5, 1], table.Records.Select(row => row.level));
        Assert.Equal(2, table.GetConfigByLevel(1)?.expNeededToLevelUp);
        Assert.Null(table.GetConfigByLevel(3));
        Assert.Equal(
            [(3, "level", "x"), (3, "expNeededToLevelUp", "4y"), (5, "expAccumulated", "1,5"), (6, "cells", "2,3"), (8, "key", "1")],
            text.Faults.Select(fault => (fault.Line, fault.Place, fault.Value)));
    }
}
