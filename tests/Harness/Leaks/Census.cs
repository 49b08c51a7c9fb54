using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Quellmark.Client.Graphics;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Resources;

namespace Quellmark.Harness;

/// <summary>
/// What one program holds on to. The collector knows only the bytes of the whole process, in which many programs run side by side; this
/// follows the references from one world, and gives the same numbers every time. It keeps none of the things that it has counted.
/// </summary>
public sealed class Census
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const int Word = 8;

    private static readonly ConcurrentDictionary<Type, (int Size, FieldInfo[] References)> shapes = [];

    public Census(World world)
    {
        // Breadth first, so that the way to a thing is the shortest one.
        Dictionary<object, object?> holders = new(ReferenceEqualityComparer.Instance) { [world] = null };
        Dictionary<Type, object> farthest = [];
        Queue<object> open = new([world]);

        while (open.TryDequeue(out object? thing))
        {
            var (count, bytes) = Kinds.GetValueOrDefault(thing.GetType());
            Kinds[thing.GetType()] = (count + 1, bytes + Open(thing, thing));
            farthest[thing.GetType()] = thing;

            if (thing is IMortal { IsDestroyed: true } && !Holders(thing).Any(holder => holder is IMortal { IsDestroyed: true }))
                Ghosts.Add(WayTo(thing));
        }

        Ways = farthest.ToDictionary(kind => kind.Key, kind => WayTo(kind.Value));

        string WayTo(object thing) => string.Join(" < ", Holders(thing).Prepend(thing).Select(link => link.GetType().Name));

        // A value is counted with whatever it lies in.
        long Open(object thing, object holder)
        {
            if (thing is Array array)
            {
                var element = array.GetType().GetElementType()!;

                if (CanRefer(element))
                {
                    foreach (object? entry in array)
                        Follow(entry, holder);
                }

                return array.LongLength * SizeOf(element);
            }

            var (size, references) = shapes.GetOrAdd(thing.GetType(), ShapeOf);

            foreach (var field in references)
                Follow(field.GetValue(thing), holder);

            return thing is string text ? size + 2 * text.Length : size;
        }

        void Follow(object? thing, object holder)
        {
            if (thing is null || IsOutside(thing))
                return;

            if (thing is ValueType)
                Open(thing, holder);
            else if (holders.TryAdd(thing, holder))
                open.Enqueue(thing);
        }

        IEnumerable<object> Holders(object thing)
        {
            for (object? holder = holders[thing]; holder is not null; holder = holders[holder])
                yield return holder;
        }
    }

    /// <summary>How many things of each class there are, and roughly their bytes.</summary>
    public Dictionary<Type, (int Count, long Bytes)> Kinds { get; } = [];

    /// <summary>For one thing of each class, the chain of its holders.</summary>
    public Dictionary<Type, string> Ways { get; }

    /// <summary>What is destroyed and still held by the living, each with the chain of its holders.</summary>
    public List<string> Ghosts { get; } = [];

    public long Bytes => Kinds.Values.Sum(kind => kind.Bytes);

    public int CountOf(Func<Type, bool> counts) => Kinds.Where(kind => counts(kind.Key)).Sum(kind => kind.Value.Count);

    // Records and figurines are made when they are first needed, once for each that the content has, and all worlds share them.
    private static bool IsOutside(object thing) =>
        thing is World or Transport or Peer or IWebLink or MemberInfo or Assembly or Task or DataRecords or FigurineModel or Model
        || thing.GetType().Assembly == typeof(Census).Assembly;

    private static (int, FieldInfo[]) ShapeOf(Type type)
    {
        List<FieldInfo> fields = [];

        for (var level = type; level is not null; level = level.BaseType)
            fields.AddRange(level.GetFields(Own));

        int size = 2 * Word + fields.Sum(field => SizeOf(field.FieldType));
        return (size, [.. fields.Where(field => CanRefer(field.FieldType))]);
    }

    private static int SizeOf(Type type) => type.IsValueType ? RuntimeHelpers.SizeOf(type.TypeHandle) : Word;

    private static bool CanRefer(Type type) => type.IsValueType
        ? !type.IsPrimitive && type.GetFields(Own).Any(field => CanRefer(field.FieldType))
        : !type.IsPointer && !type.IsFunctionPointer;
}
