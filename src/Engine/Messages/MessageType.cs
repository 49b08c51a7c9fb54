using System.Runtime.CompilerServices;

namespace Quellmark.Engine;

/// <summary>
/// The name of a message, and the type of what it carries: sender and listener share it, so the compiler holds them to the same data.
/// The name alone tells messages apart, so no two types may have the same.
/// </summary>
/// <param name="name">Left out, it is the name of the field that holds the type.</param>
public sealed class MessageType<T>([CallerMemberName] string name = "")
{
    public static implicit operator string(MessageType<T> type) => type.ToString();

    public override string ToString() => name;
}

/// <summary>What a message carries that only says that something has happened. There is no value of it.</summary>
public sealed class NoData
{
    private NoData()
    {
    }
}
