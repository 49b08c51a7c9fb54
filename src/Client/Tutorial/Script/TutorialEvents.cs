using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

public delegate void TutorialEventHandler(EnumTutorialEvent eveType, object?[] args);

/// <summary>What tutorials, steps and tasks all do with the list of events, and with the names in their script.</summary>
internal static class TutorialEvents
{
    public static EnumTutorialEvent Parse(string? name) => Parse<EnumTutorialEvent>(name);

    /// <summary>A name that is none is logged, and counts as the first member.</summary>
    public static T Parse<T>(string? name) where T : struct, Enum
    {
        if (Enum.TryParse(name, out T member))
            return member;

        World.Current.Log.Error($"Cannot parse to enum {name}");
        return default;
    }

    public static void Raise(string[]? names)
    {
        foreach (string name in names ?? [])
            TutorialEntity.RaiseEvent(name);
    }

    public static void Subscribe(TutorialEventHandler handler) => TutorialEntity.Instance?.PlayController.TriggerEvent += handler;

    public static void Unsubscribe(TutorialEventHandler handler) => TutorialEntity.Instance?.PlayController.TriggerEvent -= handler;

    /// <summary>Lets a step or a task wait for its event. One that waits for None begins within the call.</summary>
    public static void Queue(TutorialEventHandler handler, string? startEvent, params object?[] args)
    {
        Subscribe(handler);

        if (Parse(startEvent) == EnumTutorialEvent.None)
            TutorialEntity.RaiseEvent(EnumTutorialEvent.None, args);
    }
}
