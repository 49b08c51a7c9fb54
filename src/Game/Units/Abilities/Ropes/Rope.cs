namespace Quellmark.Game.Units.Abilities;

/// <summary>A line from an object straight ahead. Whoever draws the scene draws it while it is shown.</summary>
public sealed class Rope
{
    public bool IsShown { get; internal set; }

    /// <summary>How far ahead it ends.</summary>
    public float Length { get; internal set; }
}
