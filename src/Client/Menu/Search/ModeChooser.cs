/*
 * Offers two large buttons, both built by Mode, and hands each press straight to the action that
 * the caller gave. The one for friends sits inside a FeatureUnlockComponent, the one for strangers
 * does not.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>What the play button asks: against seven strangers, or with friends.</summary>
public sealed class ModeChooser : Sheet
{
    public ModeChooser(Action match, Action party) : base("ChooseType")
    {
        Hold(new DialogFrame(
            Terms.Translate("UI_MODE_TITLE"),
            Mode("Match", "UI_MODE_MATCH", "UI_MODE_MATCH_TEXT", Theme.Primary, match, "SirPip"),
            new FeatureUnlockComponent(
                "PlayWithFriend", Mode("Party", "UI_MODE_PARTY", "UI_MODE_PARTY_TEXT", Theme.Calm, party, "Fernby", "Potlid"))
            {
                Margin = new Edges(0, 0, 0, 12),
            }));
    }

    /// <summary>
    /// The cast stands from left to right in the order given, and any number of names will do; the
    /// title and the text are translated here, so callers pass keys.
    /// </summary>
    private ThemeButton Mode(string name, string title, string text, Color color, Action chosen, params ReadOnlySpan<string> cast)
    {
        var figures = new Element { Width = 300, Height = Length.Fill, Align = Anchor.Center };

        for (int i = 0; i < cast.Length; i++)
        {
            // A lone figure is drawn larger, as it shares its space with no other.
            float size = cast.Length == 1 ? 320 : 260;
            // Centres the group: one figure gets an offset of 0, two get -65 and 65. The division
            // must stay in floating point, or two would stand at 0 and 130.
            figures.Add(new Picture(new Portrait(cast[i], Star: 2))
            {
                Width = size, Height = size, Offset = new((i - (cast.Length - 1) / 2f) * 130, -8),
            });
        }

        var words = new Column
        {
            Width = Length.Fill,
            Gap = 10,
            Children =
            {
                new Label(Terms.Translate(title)) { Style = Theme.On(color, Theme.Heading with { Size = 76, Outline = 4 }) },
                new Label(Terms.Translate(text)) { Style = Theme.On(color, Theme.Strong with { Size = 38 }), Wraps = true },
            },
        };

        return new ThemeButton(color, radius: 48)
        {
            Name = name,
            Width = Length.Fill,
            Height = 310,
            Pressed = chosen,
            Children =
            {
                new Row { Width = Length.Fill, Height = Length.Fill, Gap = 20, Align = Anchor.Left, Children = { figures, words } },
            },
        };
    }
}
