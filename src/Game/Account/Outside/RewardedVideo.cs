using Quellmark.Engine;

namespace Quellmark.Game.Account;

public enum ShowResult { Failed, Skipped, Finished }

/// <summary>Something to watch for a reward. The reward itself is the game server's to give.</summary>
public class RewardedVideo
{
    public static RewardedVideo Current => World.Current.Get<RewardedVideo>();

    /// <summary>Hears the new value of <see cref="IsAvailable"/>.</summary>
    public event Action<bool>? AvailabilityChanged;

    /// <summary>False while one is being shown, too.</summary>
    public bool IsAvailable
    {
        get;
        protected set
        {
            if (field == value)
                return;

            field = value;
            AvailabilityChanged?.Invoke(value);
        }
    }

    public virtual void SetUserId(string id)
    {
    }

    /// <summary>Shows one. Only <paramref name="owner"/> hears how it has ended, exactly once.</summary>
    public virtual void Show(Action<ShowResult> owner) => owner(ShowResult.Failed);
}
