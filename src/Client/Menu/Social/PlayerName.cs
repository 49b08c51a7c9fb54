/*
 * Makes the labels for other players' names and clans, so that lists share one look; a VIP's name
 * runs from light to deep gold, others stay plain white.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>Another player's name in a list, golden when he is a VIP.</summary>
public static class PlayerName
{
    public static OutsideLabel Of(string? name, bool isVip, float size, int longest = OutsideLabel.LongestName) => new(name, longest)
    {
        Name = "PlayerName",
        Style = Theme.Strong with
        {
            Size = size, Color = isVip ? Theme.GoldLight : Color.White, LowerColor = isVip ? Theme.GoldDeep : null,
        },
    };

    /// <summary>
    /// Null and empty both hide the label.
    /// </summary>
    public static OutsideLabel ClanOf(string? clan) =>
        new(clan) { Name = "Clan", Style = Theme.Small, Visible = !string.IsNullOrEmpty(clan) };
}
