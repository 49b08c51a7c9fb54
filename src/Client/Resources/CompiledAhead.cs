using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quellmark.Engine;
using Quellmark.Game;

namespace Quellmark.Client.Resources;

/// <summary>
/// Has the runtime compile code beside the game. It would do so when a screen is opened for the first time, and that screen's first frame
/// would wait for it.
/// </summary>
public static class CompiledAhead
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>All of the client's own code.</summary>
    public static Task Begin() => Begin(typeof(CompiledAhead).Assembly, typeof(Prompts).Assembly, typeof(World).Assembly);

    public static Task Begin(params Assembly[] programs) => Task.Factory.StartNew(() => Compile(programs), TaskCreationOptions.LongRunning);

    private static void Compile(Assembly[] programs)
    {
        // A delegate has no code of its own, and what the system calls is compiled when it gets its address.
        var methods =
            from program in programs
            from type in program.GetTypes()
            where !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate))
            from method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own))
            where !method.IsAbstract && !method.ContainsGenericParameters
                && !method.IsDefined(typeof(UnmanagedCallersOnlyAttribute))
            select method;

        foreach (var method in methods)
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
