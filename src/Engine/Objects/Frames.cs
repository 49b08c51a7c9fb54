namespace Quellmark.Engine;

/// <summary>Gives every active component its start and its frames, in the order in which the components started.</summary>
internal sealed class Frames(Log log)
{
    private readonly List<Component> waiting = [];
    private readonly List<IUpdate> updates = [];
    private readonly List<ILateUpdate> lateUpdates = [];

    /// <summary>A component has become active. Only the first time matters: later it has its place already.</summary>
    public void Join(Component component)
    {
        if (!component.WasStarted)
            waiting.Add(component);
    }

    public void Update()
    {
        StartWaiting();

        foreach (var component in updates)
        {
            if (!((Component)component).IsActive)
                continue;

            try
            {
                component.Update();
            }
            catch (Exception failure)
            {
                log.Failure(component, failure);
            }
        }
    }

    public void LateUpdate()
    {
        foreach (var component in lateUpdates)
        {
            if (!((Component)component).IsActive)
                continue;

            try
            {
                component.LateUpdate();
            }
            catch (Exception failure)
            {
                log.Failure(component, failure);
            }
        }
    }

    public void EndFrame()
    {
        updates.RemoveAll(static component => ((Component)component).IsDestroyed);
        lateUpdates.RemoveAll(static component => ((Component)component).IsDestroyed);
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

            if (component is IUpdate update)
                updates.Add(update);

            if (component is ILateUpdate lateUpdate)
                lateUpdates.Add(lateUpdate);
        }

        waiting.Clear();
    }
}
