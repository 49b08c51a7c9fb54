namespace Quellmark.Game;

/// <summary>The two lanes of the ticker: a panel that slides down, and a line that runs across the screen.</summary>
public enum NotificationType { Alerts, System }

/// <summary>A line that the ticker repeats: <see cref="quantity"/> times, the first time after one <see cref="delay"/>.</summary>
public sealed class NotifyTextBundle
{
    public float quantity;
    public float showed;
    public float delay;
    public float eslapsedTime;
    public string text = "";
    public NotificationType type;
}
