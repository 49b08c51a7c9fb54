using System.Collections;

namespace Quellmark.Client.UI.Elements;

/// <summary>Something that any element can be given to do: <c>new Image("icon_gem", 64) { Habits = { new RotateSin() } }</c>.</summary>
public abstract class Habit
{
    public Element Element { get; internal set; } = null!;

    /// <summary>The element is on a canvas for the first time; <see cref="OnShown"/> follows.</summary>
    protected internal virtual void Started()
    {
    }

    protected internal virtual void OnShown()
    {
    }

    protected internal virtual void OnHidden()
    {
    }

    /// <summary>Once a frame, while the element is shown.</summary>
    protected internal virtual void Update(float seconds)
    {
    }
}

/// <summary>The habits of one element.</summary>
public sealed class HabitList(Element owner) : IEnumerable<Habit>
{
    private readonly List<Habit> all = [];
    private int started;

    public T Add<T>(T habit) where T : Habit
    {
        habit.Element = owner;
        all.Add(habit);

        if (owner.IsShown)
            Show(all.Count - 1);

        return habit;
    }

    public IEnumerator<Habit> GetEnumerator() => all.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal void Update(float seconds)
    {
        for (int i = 0; i < all.Count; i++)
            all[i].Update(seconds);
    }

    internal void FollowShown()
    {
        for (int i = 0; i < all.Count; i++)
        {
            if (owner.IsShown)
                Show(i);
            else
                all[i].OnHidden();
        }
    }

    private void Show(int index)
    {
        if (index == started)
            all[started++].Started();

        all[index].OnShown();
    }
}
