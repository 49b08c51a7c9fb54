namespace Quellmark.Engine;

/// <summary>
/// Actions that run every frame, in the order in which they were added. A pass runs over the list as it
/// stood when the pass began, whatever the actions do to it; an action that was added twice runs twice.
/// </summary>
public sealed class ActionList(Log log)
{
    private readonly List<Action> actions = [];
    private Action[] pass = [];
    private int passLength;
    private bool changed;

    public int Count => actions.Count;

    public void Add(Action action)
    {
        actions.Add(action);
        changed = true;
    }

    /// <summary>Takes away the last equal entry; an action that is not there is no fault.</summary>
    public void Remove(Action action)
    {
        int index = actions.LastIndexOf(action);

        if (index < 0)
            return;

        actions.RemoveAt(index);
        changed = true;
    }

    public void Clear()
    {
        actions.Clear();
        changed = true;
    }

    internal void Run()
    {
        if (changed)
            TakeSnapshot();

        for (int i = 0; i < passLength; i++)
        {
            try
            {
                pass[i]();
            }
            catch (Exception failure)
            {
                log.Failure(pass[i].Target, failure);
            }
        }
    }

    private void TakeSnapshot()
    {
        if (pass.Length < actions.Count)
            pass = new Action[Math.Max(16, actions.Count * 2)];
        else
            Array.Clear(pass, actions.Count, Math.Max(0, passLength - actions.Count)); // let go of what was removed

        actions.CopyTo(pass);
        passLength = actions.Count;
        changed = false;
    }
}
