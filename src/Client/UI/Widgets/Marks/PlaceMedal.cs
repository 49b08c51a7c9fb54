/*
 * Draws a fixed place number on a medal whose colour, border and letter style all follow from the
 * metal that the place earns.
 */
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;

namespace Quellmark.Client.UI;

/// <summary>A place in a match, on a medal of its metal.</summary>
public sealed class PlaceMedal : Element
{
    public PlaceMedal(int place, float size)
    {
        var metal = MetalOf(place);
        (Name, Width, Height, Align, BlocksPointer) = ("Place", size, size, Anchor.Center, false);
        Box = Theme.Pressable(metal, size) with { Border = size * 0.06f, BorderColor = metal.Lighter(0.55f), Shine = 0, Shadow = 8 };
        Add(new Label($"{place}") { Style = Theme.On(metal, Theme.Number with { Size = size * 0.66f }) });
    }

    /// <summary>
    /// The arms are tried in order: 1 and 2 are taken before the upper bound is tested, and the
    /// bound itself still counts as bronze.
    /// </summary>
    public static Color MetalOf(int place) => place switch
    {
        1 => Theme.Gold,
        2 => Theme.Silver.Darker(0.2f),
        <= GameConst.PLAYER_RANK_WIN_DEFEATED => Theme.Bronze,
        _ => Theme.Edge,
    };
}
