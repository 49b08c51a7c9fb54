/*
 * Draws a number on a round coin whose border and letters scale with the size given, and lets the
 * pointer through.
 */
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>An account's level on its blue coin.</summary>
public sealed class LevelBadge : Element
{
    public LevelBadge(Func<int> level, float size)
    {
        (Name, Width, Height, Align, BlocksPointer) = ("Level", size, size, Anchor.Center, false);
        // The outline stays at 3 until size passes 187.5, since 0.016 of 100 is only 1.6.
        Box = Theme.Filling(Theme.Calm) with { Radius = size, Border = size * 0.055f, BorderColor = Theme.Gold, Shadow = 6 };
        Add(new Label(() => $"{level()}")
        {
            Style = Theme.On(Theme.Calm, Theme.Number with { Size = size * 0.53f, Outline = Math.Max(3, size * 0.016f) }),
        });
    }
}
