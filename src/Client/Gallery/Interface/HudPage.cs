using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Gallery;

/// <summary>
/// The battle interface alone; "gallery/battle" shows it over a board. "gallery/hud/Mirabel" presses what has that name.
/// </summary>
public sealed class HudPage : InterfacePage
{
    private readonly MadeUpMatch match = new((_, _) => null);

    public HudPage(GameClient client, World world) : base(client, world)
    {
        Canvas.Add(new Backdrop(new BoxStyle { Color = 0x6E9A5E, LowerColor = 0x8A6A48 }));
        Canvas.Add(match.Hud);

        if (client.Subject.Length > 0)
            Canvas.Press(client.Subject);
    }

    public override void Update(float seconds)
    {
        match.Update(seconds);
        base.Update(seconds);
    }
}
