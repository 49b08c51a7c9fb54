using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.UI;

/// <summary>
/// Keeps a feature from the player until his account has the level that the table names, and says which that is. A button stays in
/// sight, grey; anything else makes way for a lock. It opens by itself while the player looks.
/// </summary>
public sealed class FeatureUnlockComponent : Element
{
    private readonly string featureType;

    /// <summary>Takes the content's place in the layout, so give the content its size first.</summary>
    public FeatureUnlockComponent(string featureType, Element content)
    {
        this.featureType = featureType;
        (Width, Height, Align) = (content.Width, content.Height, Anchor.Center);
        Add(content);

        if (content is Control button)
        {
            var isEnabled = button.Enabled;
            button.Enabled = () => IsUnlocked(featureType) && isEnabled?.Invoke() != false;
            Add(Tag());
        }
        else
        {
            content.Visible = IsUnlocked(featureType);
            content.VisibleWhen = () => IsUnlocked(featureType);
            Add(Lock());
        }
    }

    public static bool IsUnlocked(string feature) => (VNPlayersManager.PlayerMe?.Statistics.Level ?? 1) >= LevelOf(feature);

    /// <summary>The words that say from which level.</summary>
    public static Label UnlockAt(string feature, TextStyle style) =>
        new(() => $"{World.Current.Terms.Translate("UI_UNLOCK_AT_LEVEL")} {LevelOf(feature)}") { Name = "UnlockAt", Style = style };

    private static int LevelOf(string feature) => QMConfigManager.Tables.configFeatureUnlock.LevelOf(feature);

    private Row Tag() => WhileLocked(new Row
    {
        Box = Theme.Pill,
        Padding = new Edges(22, 8),
        Gap = 10,
        Align = Anchor.Center,
        At = Anchor.Bottom,
        Offset = new(0, 28),
        IgnoresPointer = true,
        Children = { new Pictogram(Signs.Locked) { Style = Theme.Small, Color = Theme.Gold }, UnlockAt(featureType, Theme.Small) },
    });

    private Column Lock() => WhileLocked(new Column
    {
        Width = Length.Fill,
        Height = Length.Fill,
        Box = Theme.Section,
        Padding = 48,
        Gap = Theme.Gap,
        Align = Anchor.Center,
        Children = { new Pictogram(Signs.Locked) { Style = Theme.Title with { Size = 110 } }, UnlockAt(featureType, Theme.Strong) },
    });

    private T WhileLocked<T>(T sign) where T : Element
    {
        (sign.Name, sign.Visible, sign.VisibleWhen) = ("Lock", !IsUnlocked(featureType), () => !IsUnlocked(featureType));
        return sign;
    }
}
