/*
 * Stacks the lower part of a title screen in one layer: the shade first, then the caller's
 * element, the version text and the account button. The caller supplies two delegates, one that
 * decides whether the button shows and one that runs when it is pressed, so no account state is
 * kept here.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Client.Start;

/// <summary>What both first scenes have below the box: a shade to read on, the version, and the way to another account.</summary>
internal sealed class TitleFoot : Layer
{
    public TitleFoot(World world, Element content, Func<bool> offersAccounts, Action otherAccount) : base(nameof(TitleFoot))
    {
        string version = world.Get<Deployment>().buildVersion + PlatformUtils.GetBundleVersionCode();

        // Added first so that the rest is drawn over it, and it does not block the pointer
        // although it covers 720 units.
        Add(new Element
        {
            Width = Length.Fill,
            Height = 720,
            At = Anchor.Bottom,
            Box = new BoxStyle { Color = Theme.Night.Fade(0), LowerColor = Theme.Night.Fade(0.92f) },
            BlocksPointer = false,
        });

        (content.Width, content.At, content.Margin) = (880, Anchor.Bottom, new Edges(0, 0, 0, 190));
        // Width, anchor and margin have just been overwritten, so values set by the caller are
        // lost.
        Add(content);

        Add(new Label($"{world.Terms.Translate("UI_VERSION")} {version}")
        {
            Name = "Version", Style = Theme.Small, At = Anchor.BottomLeft, Margin = new Edges(44, 0, 0, 54),
        });

        Add(new ThemeButton(Theme.Quiet, radius: 38)
        {
            Name = "OtherAccount",
            Height = 76,
            At = Anchor.BottomRight,
            Margin = new Edges(0, 0, 36, 34),
            VisibleWhen = offersAccounts,
            Pressed = otherAccount,
            Children = { new Label(world.Terms.Translate("UI_OTHER_ACCOUNT")) { Style = Theme.Small with { Color = Theme.Cream } } },
        });
    }
}
