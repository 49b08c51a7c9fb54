using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Quellmark.Engine;
using Quellmark.Engine.Net;

namespace Quellmark.Harness;

/// <summary>
/// Roughly the bytes that one program holds on to. The collector knows only those of the whole process, in which many programs run side
/// by side; this follows the references from one world, and gives the same number every time.
/// </summary>
public static class Weight
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const int Word = 8;

    private static readonly ConcurrentDictionary<Type, (int Size, FieldInfo[] References)> shapes = [];

    public static long Of(World world)
    {
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance) { world };
        Stack<object> open = new([world]);
        long bytes = 0;

        while (open.TryPop(out object? thing))
        {
            if (thing is Array array)
            {
                var element = array.GetType().GetElementType()!;
                bytes += array.LongLength * SizeOf(element);

                if (CanRefer(element))
                {
                    foreach (object? entry in array)
                        Follow(entry);
                }

                continue;
            }

            var (size, references) = shapes.GetOrAdd(thing.GetType(), ShapeOf);
            bytes += thing is string text ? size + 2 * text.Length : size;

            foreach (var field in references)
                Follow(field.GetValue(thing));
        }

        return bytes;

        void Follow(object? thing)
        {
            bool isOutside = thing is null or World or Transport or Peer or IWebLink or MemberInfo or Assembly
                || thing.GetType().Assembly == typeof(Weight).Assembly;

            if (!isOutside && (thing is ValueType || seen.Add(thing!)))
                open.Push(thing!);
        }
    }

    private static (int, FieldInfo[]) ShapeOf(Type type)
    {
        List<FieldInfo> fields = [];

        for (var level = type; level is not null; level = level.BaseType)
            fields.AddRange(level.GetFields(Own));

        // A value has been counted with whatever it lies in.
        int size = type.IsValueType ? 0 : 2 * Word + fields.Sum(field => SizeOf(field.FieldType));
        return (size, [.. fields.Where(field => CanRefer(field.FieldType))]);
    }

    private static int SizeOf(Type type) => type.IsValueType ? RuntimeHelpers.SizeOf(type.TypeHandle) : Word;

    private static bool CanRefer(Type type) => type.IsValueType
        ? !type.IsPrimitive && type.GetFields(Own).Any(field => CanRefer(field.FieldType))
        : !type.IsPointer && !type.IsFunctionPointer;
}
