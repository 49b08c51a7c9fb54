using System.Buffers.Binary;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>The newest few of every kind of thing that honest programs have said. A rare kind is picked as often as a common one.</summary>
internal sealed class Recording<T>
{
    private const int KeptOfEach = 12;

    private readonly OrderedDictionary<object, List<T>> kinds = [];

    public void Add(object kind, T sample)
    {
        kinds.TryAdd(kind, []);
        kinds[kind].Add(sample);

        if (kinds[kind].Count > KeptOfEach)
            kinds[kind].RemoveAt(0);
    }

    public T Pick(GameRandom random) => random.Pick(kinds.GetAt(random.Range(0, kinds.Count)).Value);
}

/// <summary>How a frame of either link begins: with its kind and, unless it is chat, the id of its message or request.</summary>
internal readonly record struct FrameHead(short Kind, int Id)
{
    public const int Length = sizeof(short) + sizeof(int);

    public bool IsChat => Kind is MessageHeader.OnPublicMessage or MessageHeader.OnPrivateMessage;

    /// <summary>All zero for a frame that is too short.</summary>
    public static FrameHead Of(ReadOnlySpan<byte> frame)
    {
        if (frame.Length < Length)
            return default;

        var head = new FrameHead(BinaryPrimitives.ReadInt16LittleEndian(frame), BinaryPrimitives.ReadInt32LittleEndian(frame[2..]));
        return head.IsChat ? head with { Id = 0 } : head;
    }
}
