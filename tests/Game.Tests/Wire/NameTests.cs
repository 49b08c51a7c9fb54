/*
 * Reads the public static fields of three tables by reflection and groups them by text, so that a
 * failure prints the texts that names share.
 */
using System.Reflection;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Wire;

public class NameTests
{
    [Theory]
    [InlineData(typeof(MessageType))]
    [InlineData(typeof(AttributeKey))]
    [InlineData(typeof(QM_POOL))]
    public void Two_names_never_share_a_text(Type table)
    {
        var texts = table.GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => field.GetValue(null)!.ToString());

        Assert.Empty(texts.GroupBy(text => text).Where(group => group.Count() > 1).Select(group => group.Key));
    }
}
