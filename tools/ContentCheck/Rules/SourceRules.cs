/*
 * Compares the built content with what a Builder makes of the sources now; both rules share one
 * Builder, which is kept in the current World.
 */
using Quellmark.ContentBuilder;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What is built from the content's sources.</summary>
public static class SourceRules
{
    public static IEnumerable<ContentFault> EverySourceCanBeRead() => Builder.Faults;

    /// <summary>
    /// ChangeExtension with null cuts the extension off, so "a.txt" is read as "a". Faults in the
    /// sources silence this rule, since EverySourceCanBeRead already tells of them.
    /// </summary>
    public static IEnumerable<ContentFault> NothingIsOlderThanItsSources() =>
        from file in Builder.Files
        let path = Path.ChangeExtension(file.Path, null)
        where Builder.Faults.Count == 0 && World.Current.Resources.Read(path) != file.Text
        select new ContentFault(path, 0, "file", "", "is not what the sources say: run tools/ContentBuilder");

    private static Builder Builder => World.Current.Find<Builder>() ?? World.Current.Set(new Builder(new WorldContent()));
}
