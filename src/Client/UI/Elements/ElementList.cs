/*
 * Keeps the ordered children of one element in step with their parent links. A child enters
 * through Insert, which first takes it out of its former parent's list, and leaves through Remove;
 * both call Attach before the owner lays out again. A child already here only changes its place,
 * through Move, without Attach.
 */
using System.Collections;

namespace Quellmark.Client.UI.Elements;

/// <summary>The children of an element, from the lowest to the uppermost.</summary>
public sealed class ElementList : IReadOnlyList<Element>
{
    private readonly Element owner;
    private readonly List<Element> all = [];

    internal ElementList(Element owner) => this.owner = owner;

    public int Count => all.Count;

    public Element this[int index] => all[index];

    /// <summary>Puts an element on top; it leaves the parent that it had.</summary>
    public void Add(Element child) => Insert(all.Count, child);

    public void Insert(int index, Element child)
    {
        if (child.IsDestroyed)
            throw new InvalidOperationException($"{child} is destroyed and cannot be shown again.");

        if (child.Parent == owner)
        {
            Move(child, index);
            return;
        }

        child.Parent?.Children.Remove(child);
        all.Insert(index, child);
        child.Attach(owner);
        owner.Relayout();
    }

    public bool Remove(Element child)
    {
        if (!all.Remove(child))
            return false;

        child.Attach(null);
        owner.Relayout();
        return true;
    }

    /// <summary>Destroys them all.</summary>
    public void Clear()
    {
        // Backwards, so that a child leaving the list as it is destroyed shifts none still to
        // come.
        for (int i = all.Count - 1; i >= 0; i--)
            all[i].Destroy();
    }

    public int IndexOf(Element child) => all.IndexOf(child);

    public List<Element>.Enumerator GetEnumerator() => all.GetEnumerator();

    IEnumerator<Element> IEnumerable<Element>.GetEnumerator() => all.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => all.GetEnumerator();

    internal void Move(Element child, int index)
    {
        all.Remove(child);
        // The removal has shortened the list: with three children, Add of the first passes 3, two
        // remain, and the clamp gives 2, the top.
        all.Insert(Math.Clamp(index, 0, all.Count), child);
        owner.Relayout();
    }
}
