using System.Reflection;
using Quellmark.Game.Core;

namespace Quellmark.ContentCheck;

/// <summary>
/// Checks all of the content of the current world. A rule is a public static method of a class in Rules that returns
/// what it has found; writing it is all there is to do. Its name says what is true of good content.
/// </summary>
public static class Checker
{
    public static IReadOnlyList<Func<IEnumerable<ContentFault>>> Rules { get; } =
    [
        .. from type in typeof(Checker).Assembly.GetTypes()
           where type.Namespace == "Quellmark.ContentCheck.Rules"
           from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static)
           where method.ReturnType == typeof(IEnumerable<ContentFault>)
           select method.CreateDelegate<Func<IEnumerable<ContentFault>>>(),
    ];

    public static List<ContentFault> FindFaults() => [.. Rules.SelectMany(rule => rule()).Distinct().Order(byPlace)];

    private static readonly IComparer<ContentFault> byPlace =
        Comparer<ContentFault>.Create((one, other) => (one.File, one.Line).CompareTo((other.File, other.Line)));
}
