/*
 * Checks that Typing.Order merges the keys and the letters of one slow frame, which arrive as two
 * separate lists, into one sequence that a text field can follow. The result is posted to a
 * TestScreen's input and handled in a single step.
 */
using Quellmark.Client.Platform;
using Quellmark.Client.UI;
using Quellmark.Engine;

namespace Quellmark.Client.Tests.UI;

public sealed class TypingTests
{
    private const int Control = Keys.LeftControl, B = 'B', D = 'D';

    /// <summary>All of it within one frame, into a field that holds "old".</summary>
    [Theory]
    [InlineData(new int[] { Control, Keys.A, B }, "b", 0, "b")]
    [InlineData(new int[] { Keys.A, B }, "b", Control, "b")]
    [InlineData(new int[] { B, Control, Keys.A, D }, "bd", 0, "d")]
    [InlineData(new int[] { B, Keys.Backspace, D, Keys.Enter }, "bd", 0, "oldd!")]
    [InlineData(new int[] { Control, Keys.A, Control, Keys.X, D, B }, "db", 0, "db")]
    [InlineData(new int[] { D }, "dé", 0, "olddé")]
    [InlineData(new int[] { D, Control, Keys.A }, "dbd", 0, "bd")]
    public void No_letter_is_lost_however_slow_the_frame(int[] keys, string letters, int held, string text)
    {
        var field = new TextField { Text = "old", Submitted = _ => { } };
        var screen = new TestScreen(field);
        // The handler changes the field itself, so it can't be part of the field's own
        // initializer. The added mark shows that Enter came after the letters.
        field.Submitted = _ => field.Text += "!";
        screen.Canvas.SetFocus(field);

        // A key held since an earlier frame isn't in the list of keys, so its press is posted
        // first.
        if (held != 0)
            screen.World.Input.Post(new(InputKind.KeyDown, Code: held));

        // For B, Control, A, D with \"bd\", b gives \"oldb\", Control and A select it all, and d
        // replaces it: \"d\". Letters left without a key follow at the end, so D, Control, A with
        // \"dbd\" ends as \"bd\".
        foreach (var input in Typing.Order(keys, [.. letters.Select(letter => (int)letter)], held))
            screen.World.Input.Post(input);

        screen.Step();
        Assert.Equal(text, field.Text);
    }
}
