using System.Diagnostics.CodeAnalysis;

namespace Quellmark.Engine;

/// <summary>A thing that can be destroyed while others still hold on to it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

public static class Existence
{
    /// <summary>The one test for existence: false for null and for what was destroyed, however long the memory stays.</summary>
    public static bool Exists([NotNullWhen(true)] this IMortal? thing) => thing is { IsDestroyed: false };
}
