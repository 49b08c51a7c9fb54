using Quellmark.Client.BattleUI;
using Quellmark.Client.Graphics.Interface;

namespace Quellmark.Client.Tests.UI;

public sealed class UnitBarTests
{
    [Fact]
    public void A_bar_is_drawn_before_its_first_frame_and_after_its_unit_has_gone()
    {
        var screen = new TestScreen();
        var painter = new Painter(screen.Canvas.Fonts);

        // A fight may begin after the interface has had its time in this frame.
        screen.Canvas.Add(new UnitBar(() => default));
        screen.Canvas.Render(painter);
        screen.Step();
        screen.Canvas.Render(painter);

        Assert.NotEmpty(painter.Runs.ToArray());
    }
}
