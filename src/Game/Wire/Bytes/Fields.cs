namespace Quellmark.Game.Wire;

/// <summary>
/// Goes through the plain values of a message, one after the other: takes them from a reader, or puts them into a writer. So one list is
/// enough for both ends.
/// </summary>
public readonly struct Fields
{
    private readonly ByteReader? reader;
    private readonly ByteWriter? writer;

    public Fields(ByteReader reader) => this.reader = reader;

    public Fields(ByteWriter writer) => this.writer = writer;

    public void Next(ref int value)
    {
        if (reader is not null)
            value = reader.GetInt();

        writer?.Put(value);
    }

    public void Next(ref string value)
    {
        if (reader is not null)
            value = reader.GetString();

        writer?.Put(value);
    }
}
