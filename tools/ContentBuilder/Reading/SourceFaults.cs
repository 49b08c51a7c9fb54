using Quellmark.Game.Core;

namespace Quellmark.ContentBuilder;

/// <summary>Something in the sources that cannot become a record or a row.</summary>
public sealed class SourceFault(ContentFault fault) : Exception(fault.ToString())
{
    public ContentFault Fault => fault;
}

/// <summary>Collects what is wrong, so that one run finds every fault.</summary>
public sealed class SourceFaults
{
    private readonly List<ContentFault> list = [];
    private readonly HashSet<(string Kind, string Id)> ids = [];

    public IReadOnlyList<ContentFault> List => list;

    /// <summary>Takes an id for the thing in this line; nothing else of its kind may have it.</summary>
    public void Claim(string kind, string id, SourceLine line)
    {
        if (!ids.Add((kind, id)))
            throw line.Fault(kind, id, "is there already, so this one is left out");
    }

    /// <summary>Makes something of each thing; those that cannot be made are left out and noted.</summary>
    public List<TResult> Each<T, TResult>(IEnumerable<T> things, Func<T, TResult> make)
    {
        List<TResult> made = [];

        foreach (var thing in things)
        {
            try
            {
                made.Add(make(thing));
            }
            catch (SourceFault fault)
            {
                list.Add(fault.Fault);
            }
        }

        return made;
    }
}
