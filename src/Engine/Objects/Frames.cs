namespace Quellmark.Engine;

/// <summary>Gives every active component its start and its frames, in the order in which the components started.</summary>
internal sealed class Frames(Log log)
{
    private readonly List<Component> waiting = [];
    private readonly List<Component> updates = [];
    private readonly List<Component> lateUpdates = [];

    /// <summary>A component has become active. Only the first time matters: later it has its place already.</summary>
    public void Join(Component component)
    {
        if (!component.WasStarted)
            waiting.Add(component);
    }

    public void Update()
    {
        StartWaiting();
        Run(updates, static component => ((IUpdate)component).Update());
    }

    public void LateUpdate() => Run(lateUpdates, static component => ((ILateUpdate)component).LateUpdate());

    public void EndFrame()
    {
        updates.RemoveAll(static component => component.IsDestroyed);
        lateUpdates.RemoveAll(static component => component.IsDestroyed);
    }

    private void Run(List<Component> components, Action<Component> step)
    {
        foreach (var component in components)
        {
            if (!component.IsActive)
                continue;

            try
            {
                step(component);
            }
            catch (Exception failure)
            {
                log.Failure(component, failure);
            }
        }
    }

    private void StartWaiting()
    {
        // By index: a component may be added while another one starts, and starts in the same frame.
        for (int i = 0; i < waiting.Count; i++)
        {
            var component = waiting[i];

            // One that was switched off again meanwhile joins anew when it comes back.
            if (!component.IsActive || component.WasStarted)
                continue;

            component.Start();

            if (component is IUpdate)
                updates.Add(component);

            if (component is ILateUpdate)
                lateUpdates.Add(component);
        }

        waiting.Clear();
    }
}
