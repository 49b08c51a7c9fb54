namespace Quellmark.Client.Audio;

/// <summary>Sounds of one kind: they share a volume and a limit of how many may be heard at once.</summary>
public sealed class AudioGroup(string name, AudioGroup? parent = null, int limit = int.MaxValue)
{
    public string Name => name;

    /// <summary>More sounds than this are refused.</summary>
    public int Limit { get; set; } = limit;

    public float Volume { get; set; } = 1;

    public bool IsMuted { get; set; }

    /// <summary>The group's volume, with those of the groups that it belongs to.</summary>
    public float Heard => IsMuted ? 0 : Volume * (parent?.Heard ?? 1);
}
