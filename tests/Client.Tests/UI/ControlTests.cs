/*
 * Drives buttons, toggles, text inputs and animations through a TestScreen, which arranges them,
 * feeds them pointer and key input and lets time pass. Canvas.Press finds an element by name and
 * puts the pointer down and up without a frame in between; Down, Move and Up are given singly
 * where the time or the way between them matters. Callbacks write into local variables, from which
 * each test reads what happened.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Tests.UI;

public sealed class ControlTests
{
    [Fact]
    public void A_button_is_pressed_by_name_only_when_a_player_could_do_it()
    {
        int pressed = 0;
        bool canPay = false;
        // Given to the screen after the column, so it lies over the button as soon as it is
        // visible.
        var curtain = new Element { Width = Length.Fill, Height = Length.Fill, BlocksPointer = true, Visible = false };
        var screen = new TestScreen(
            new Column
            {
                Padding = 50,
                Children = { new Button { Name = "Buy", Width = 200, Height = 90, Enabled = () => canPay, Pressed = () => pressed++ } },
            }, curtain);

        // A button that is switched off is still hit, so Press does not throw; the click just has
        // no effect.
        screen.Canvas.Press("Buy");
        Assert.Equal(0, pressed);

        canPay = true;
        screen.Canvas.Press("Buy");
        Assert.Equal(1, pressed);

        curtain.Visible = true;
        // The first throws because the curtain is hit in place of the button, the second because
        // no element has that name.
        Assert.Throws<InvalidOperationException>(() => screen.Canvas.Press("Buy"));
        Assert.Throws<InvalidOperationException>(() => screen.Canvas.Press("Sell"));
    }

    [Fact]
    public void A_finger_that_rests_on_the_edge_of_a_button_presses_it_although_it_sinks()
    {
        int pressed = 0;
        var button = new Button { Width = 200, Height = 90, Pressed = () => pressed++ };
        var screen = new TestScreen(button);

        // Two units from the left and the lower edge: a button that tested the finger against its
        // sunken shape would lose it here.
        screen.Down(2, 88);

        for (int frame = 0; frame < 20; frame++)
        {
            screen.Wait(0.02f);
            Assert.True(button.IsDown);
        }

        screen.Up();
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void A_finger_that_leaves_the_button_does_not_press_it()
    {
        int pressed = 0;
        var button = new Button { Width = 200, Height = 90, Pressed = () => pressed++ };
        var screen = new TestScreen(button);

        screen.Down(100, 45);
        Assert.True(button.IsDown);
        screen.Move(0, 200);
        Assert.False(button.IsDown);
        screen.Up();
        Assert.Equal(0, pressed);

        screen.Down(100, 45);
        screen.Move(0, 200);
        // Move takes a distance, not a place: 45 + 200 = 245 is below the button, and 245 - 190 =
        // 55 is on it again, so lifting the finger there counts.
        screen.Move(0, -190);
        screen.Up();
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void In_a_group_the_one_that_goes_off_reports_first()
    {
        var heard = new List<string>();
        var group = new KToggleGroup();
        KToggle Tab(string name, bool isOn = false)
        {
            var toggle = new KToggle { Name = name, Width = 100, Height = 50 };
            // Set before the toggle has its group and its listener, so the starting state leaves
            // nothing in heard.
            toggle.Set(isOn, reports: false);
            toggle.Group = group;
            toggle.Changed = now => heard.Add($"{name} {now}");
            return toggle;
        }

        var screen = new TestScreen(new Row { Children = { Tab("Shop", isOn: true), Tab("Kings"), Tab("Chests") } });

        screen.Canvas.Press("Kings");
        Assert.Equal(["Shop False", "Kings True"], heard);

        // The last one stays on.
        screen.Canvas.Press("Kings");
        Assert.Equal("Kings", group.Chosen?.Name);

        // Set silently, only the others tell.
        heard.Clear();
        // Silence holds for Chests alone. Kings is switched off by the group and still reports it.
        screen.Canvas.Find<KToggle>("Chests")!.Set(true, reports: false);
        Assert.Equal(["Kings False"], heard);

        group.AllowsNone = true;
        // Chests is on already. With AllowsNone a second press switches it off, where Kings above
        // had to stay on.
        screen.Canvas.Press("Chests");
        Assert.Null(group.Chosen);
    }

    [Fact]
    public void Text_is_written_selected_cut_and_pasted()
    {
        string submitted = "";
        var input = new TextInput { Name = "Name", Width = 400, LongestText = 12, Submitted = text => submitted = text };
        var screen = new TestScreen(input);

        screen.Type("deaf"); // nobody listens yet
        screen.Canvas.Press("Name");
        screen.Type("Mirabel");
        screen.Key(Keys.Backspace);
        Assert.Equal("Mirabe", input.Text);

        // The caret stands at the end, so this selects everything and the cut below moves "Mirabe"
        // to the clipboard.
        screen.Key(Keys.Home, with: Keys.LeftShift);
        screen.Key(Keys.X, with: Keys.LeftControl);
        Assert.Equal("", input.Text);

        screen.Key(Keys.V, with: Keys.LeftControl);
        screen.Key(Keys.V, with: Keys.LeftControl);
        // Two times six letters have reached LongestText, so the exclamation mark is dropped.
        screen.Type("!");
        Assert.Equal("MirabeMirabe", input.Text);

        // The text is a single word, so the jump by a word ends at its start and Delete takes the
        // M.
        screen.Key(Keys.Left, with: Keys.LeftControl);
        screen.Key(Keys.Delete);
        Assert.Equal("irabeMirabe", input.Text);

        // What is pasted cannot break the line, and a letter of two parts is not cut in half.
        screen.Key(Keys.A, with: Keys.LeftControl);
        screen.Canvas.Clipboard.Text = "a\r\nb\t\0" + string.Concat(Enumerable.Repeat("😀", 5));
        screen.Key(Keys.V, with: Keys.LeftControl);
        // The line break becomes one space, the tab another, and the zero character vanishes. That
        // makes 4 of 12 characters; each face takes two, so four of the five fit.
        Assert.Equal("a b " + string.Concat(Enumerable.Repeat("😀", 4)), input.Text);
        screen.Key(Keys.Backspace);
        Assert.Equal("a b " + string.Concat(Enumerable.Repeat("😀", 3)), input.Text);

        // A whole line is copied with its end.
        screen.Key(Keys.A, with: Keys.LeftControl);
        screen.Canvas.Clipboard.Text = "Ada\r\n";
        screen.Key(Keys.V, with: Keys.LeftControl);
        // A line break at the end is dropped and not turned into a space as in the middle.
        Assert.Equal("Ada", input.Text);

        screen.Key(Keys.Enter);
        Assert.Equal(input.Text, submitted);
    }

    [Fact]
    public void The_back_key_first_ends_typing_and_then_goes_back()
    {
        int back = 0;
        var screen = new TestScreen(new TextInput { Name = "Chat", Width = 400 });
        screen.Canvas.Back += () => back++;
        screen.Canvas.Press("Chat");
        screen.Type("Hello");

        // However long he holds it.
        screen.World.Input.Post(new(InputKind.KeyDown, Code: Keys.Escape));
        // The key posted above was not released, so this is a second stroke of a key still held.
        // It may not count as going back; only the next one, after a release, does.
        screen.Key(Keys.Escape);
        Assert.Equal(0, back);
        Assert.Null(screen.Canvas.Focus);

        screen.Key(Keys.Escape);
        Assert.Equal(1, back);
    }

    [Fact]
    public void Movements_of_the_interface_go_on_while_the_game_stands_still()
    {
        var panel = new Element { Width = 100, Height = 100, Alpha = 0 };
        var screen = new TestScreen(panel);
        screen.World.Clock.TimeScale = 0;

        panel.Animate(0.2f, t => panel.Alpha = t);
        // Longer than the movement's 0.2 s. Were it driven by the halted game clock, Alpha would
        // still be 0.
        screen.Wait(0.3f);

        Assert.Equal(1, panel.Alpha);
    }
}
