using Quellmark.Client.BattleUI;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>
/// The battle interface alone; "battle" shows it over a board. "hud/Mirabel" presses what has that name.
/// </summary>
public sealed class HudPage : Page
{
    private readonly MadeUpMatch match = new((_, _) => null);

    public HudPage(Browser browser, World world) : base(world)
    {
        Layer.Add(new Backdrop(new BoxStyle { Color = 0x6E9A5E, LowerColor = 0x8A6A48 }));
        Layer.Add(match.Hud);

        if (browser.Subject.Length > 0)
            Canvas.Press(browser.Subject);
    }

    public override void Update(float seconds)
    {
        match.Update(seconds);
    }
}
