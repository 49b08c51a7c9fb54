using Quellmark.Engine;

namespace Quellmark.Game.Account;

/// <summary>Collects what players do.</summary>
public class Analytics
{
    public static Analytics Current => World.Current.Get<Analytics>();

    /// <summary>Gets the service going, mending what it lacks, and tells within a frame whether it works.</summary>
    public virtual void Start(Action<bool> started) => started(false);

    public virtual void SetUserId(string id)
    {
    }

    public virtual void SetUserProperty(string name, string value)
    {
    }

    public virtual void LogEvent(string name, IReadOnlyList<(string Key, object Value)> parameters)
    {
    }
}

/// <summary>Lets the back end reach a player whose game is closed.</summary>
public class PushMessages
{
    public static PushMessages Current => World.Current.Get<PushMessages>();

    public virtual bool IsAvailable => false;

    /// <summary>Empty until the service has given one, which may be at any time.</summary>
    public virtual string Token => "";
}

/// <summary>Finds out which advertisement has brought a player.</summary>
public class Attribution
{
    public static Attribution Current => World.Current.Get<Attribution>();

    public virtual void Start(string appId)
    {
    }

    public virtual void Track(string name, IReadOnlyDictionary<string, string> values)
    {
    }
}
