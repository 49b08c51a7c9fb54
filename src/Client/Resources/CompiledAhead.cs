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
        var methods = programs.SelectMany(static program => program.GetTypes()).SelectMany(MethodsOf).Where(HasCode).ToList();
        methods.ForEach(Prepare);

        // What is generic is compiled for each kind of value that it is used with, also what comes with the runtime.
        var known = new HashSet<MethodBase>();
        var callers = new Queue<MethodBase>(methods);

        while (callers.TryDequeue(out var caller))
        {
            foreach (var method in CalledMethods.Of(caller).SelectMany(WithItsKin))
            {
                if (HasCode(method) && IsCompiledAnew(method) && known.Add(method))
                {
                    Prepare(method);
                    callers.Enqueue(method);
                }
            }
        }

        bool IsCompiledAnew(MethodBase method) => TypesOf(method) is { Length: > 0 } types
            && (types.Any(static type => type.IsValueType) || programs.Contains(method.Module.Assembly));
    }

    /// <summary>Whoever makes a hidden helper, an iterator for instance, calls it by an interface that does not tell its methods.</summary>
    private static IEnumerable<MethodBase> WithItsKin(MethodBase called) =>
        called is ConstructorInfo { DeclaringType: { IsNestedPrivate: true, IsGenericType: true } helper } ? MethodsOf(helper) : [called];

    private static IEnumerable<MethodBase> MethodsOf(Type type) => type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own));

    // A delegate has no code of its own, and what the system calls is compiled when it gets its address. Other systems' libraries are
    // missing here: asked for one of their functions, the runtime would throw.
    private static bool HasCode(MethodBase method) => !method.IsAbstract && !method.ContainsGenericParameters
        && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)
        && method.DeclaringType is { IsArray: false, ContainsGenericParameters: false } type && !type.IsSubclassOf(typeof(Delegate))
        && !method.IsDefined(typeof(UnmanagedCallersOnlyAttribute));

    private static Type[] TypesOf(MethodBase method) =>
        [.. method.DeclaringType!.GetGenericArguments(), .. method.IsGenericMethod ? method.GetGenericArguments() : []];

    private static void Prepare(MethodBase method)
    {
        // Without an address, one that is called only by an interface would not be compiled.
        method.MethodHandle.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. TypesOf(method).Select(static type => type.TypeHandle)]);
    }
}
