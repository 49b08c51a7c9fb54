/*
 * Tries the scripted Player, the Inspection and the Monkey on small scenes whose obstacles and
 * flaws are known beforehand. Each test hands its elements to Before, which puts them into the
 * scene layer and returns the player who then acts on them. Buttons from NewButton write their
 * name into pressed, so that list tells what was really hit and in which order. The test framework
 * builds a new instance for each case, so the evening and the list start fresh, and Dispose ends
 * the evening.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Harness;

namespace Quellmark.Client.Tests;

/// <summary>Other tests believe the scripted player and the tour's checks; so neither may get away with what a person could not.</summary>
public sealed class PlayerTests : IDisposable
{
    private static readonly BoxStyle panel = new() { Color = Color.White };

    private readonly Evening evening = new(seed: 1);
    private readonly List<string> pressed = [];

    public void Dispose() => evening.Dispose();

    [Fact]
    public void The_inspector_is_dragged_off_what_it_hides()
    {
        var player = Before();
        player.Key(Keys.F1);
        player.Wait(0.1);
        var handle = player.PointOf("InspectorHandle");

        player.Drag(handle, handle + new Vector2(200, -500));

        // The drag goes 500 up, so the old height minus the new one is positive. Up to 100 may be
        // lost on the way, and the 0.1 leaves room for rounding.
        Assert.InRange(handle.Y - player.PointOf("InspectorHandle").Y, 400, 500.1);
    }

    [Fact]
    public void He_scrolls_to_what_he_wants_and_types_over_what_was_there()
    {
        var rows = new Column();
        var field = new TextInput { Name = "Field", Text = "old", Width = 400, Height = 100, At = Anchor.Bottom };

        for (int i = 0; i < 60; i++)
            rows.Add(NewButton($"Row{i}"));

        var player = Before(new ScrollArea { Name = "List", Width = 400, Height = 500, Children = { rows } }, field);
        // Sixty rows of 100 stand in a window of 500, so Row57 lies far below and Row1 is out of
        // sight again afterwards: he has to scroll both ways.
        player.Press("List/Row57");
        player.Press("Row1");
        player.Type("Field", "new");

        Assert.Equal(["Row57", "Row1"], pressed);
        Assert.Equal("new", field.Text);
    }

    [Theory]
    [InlineData("Covered", "Curtain is in the way")]
    [InlineData("Off", "it is switched off")]
    [InlineData("Away", "it is out of sight")]
    [InlineData("Unknown", "there is none")]
    public void He_says_why_he_cannot_press(string name, string reason)
    {
        var (off, away) = (NewButton("Off"), NewButton("Away"));
        (off.Enabled, off.At, away.Offset) = (() => false, Anchor.Bottom, new(-500, 0));
        var player = Before(NewButton("Covered"), off, away, new Element { Name = "Curtain", Width = 400, Height = 400, Box = panel });

        Assert.Contains(reason, Assert.Throws<StuckException>(() => player.Press(name)).Message);
        Assert.Empty(pressed);
    }

    [Fact]
    public void An_inspection_finds_each_kind_of_flaw_and_nothing_else()
    {
        var player = Before(
            NewButton("Lower"),
            NewButton("Upper"),
            new Column
            {
                At = Anchor.Center,
                Children =
                {
                    NewButton("Fine"),
                    new Label("Far too many words for so small a place") { Width = 90 },
                    new Element { Name = "Plate", Box = panel, Children = { new Label("Slipped") { Offset = new(80, 0) } } },
                    new Picture(new Portrait("Nobody")) { Width = 50, Height = 50 },
                    new Image(() => "no_such_sprite", 50) { Name = "Icon" },
                },
            });
        // Asking for the term is enough to have it reported; no element shows it.
        player.World.Terms.Translate("NO_SUCH_TERM");

        // Collection demands exactly these flaws in this order, so a complaint about Fine would
        // fail the test as well.
        Assert.Collection(
            Inspection.Of(player.World),
            flaw => Assert.Contains("is cut off", flaw),
            flaw => Assert.Contains("\"Slipped\" reaches out of SceneLayer/Plate", flaw),
            flaw => Assert.Contains("NO_SUCH_TERM", flaw),
            flaw => Assert.Contains("Nobody", flaw),
            flaw => Assert.Contains("Icon asks for a sprite", flaw),
            flaw => Assert.Contains("Upper lies on SceneLayer/Lower", flaw));
    }

    [Fact]
    public void A_monkey_finds_the_buttons()
    {
        new Monkey(Before(NewButton("Only")), seed: 4).Play(seconds: 10);

        // Without this a monkey that hits nothing would pass, as it causes no errors either.
        Assert.NotEmpty(pressed);
        Assert.Empty(evening.Errors);
    }

    private Button NewButton(string name) => new() { Name = name, Width = 300, Height = 100, Pressed = () => pressed.Add(name) };

    /// <summary>
    /// Elements are added in the order given and later ones lie over earlier ones: that is how
    /// Curtain covers Covered and Upper lies on Lower.
    /// </summary>
    private Player Before(params Element[] elements) => evening.Peek(world => Array.ForEach(elements, world.Display.SceneLayer.Add));
}
