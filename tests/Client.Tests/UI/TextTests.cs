/*
 * Checks the layout of labels, the set of signs allowed in names, and how markup is treated. A
 * label has its size after it has been put on a TestScreen, whose constructor runs a first frame,
 * so screens are often built here just for that and thrown away.
 */
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Game.Core;
using static System.Globalization.UnicodeCategory;

namespace Quellmark.Client.Tests.UI;

public sealed class TextTests
{
    private const string LongName = "Bartholomew the Unreasonably Long-Winded of Upper Teacup";

    [Fact]
    public void A_text_shrinks_wraps_or_is_cut_but_never_leaves_its_room()
    {
        foreach (float width in new[] { 90f, 200, 400, 900 })
        {
            foreach (bool wraps in new[] { false, true })
            {
                var label = new Label(LongName) { Style = new TextStyle { Size = 40 }, Wraps = wraps };
                _ = new TestScreen(new Element { Width = width, Height = 100, Children = { label } });

                // The lower bound of 1 keeps a label that vanishes from passing as one that fits;
                // 0.1 allows for float errors.
                Assert.InRange(label.Size.X, 1, width + 0.1f);
                Assert.InRange(label.Size.Y, 1, 100.1f);
            }
        }
    }

    [Fact]
    public void A_name_may_have_every_sign_that_can_be_drawn_and_no_other()
    {
        foreach (var font in new[] { Fonts.Shipped[Typeface.Text], Fonts.Shipped[Typeface.Title] })
        {
            // A sign counts as drawn if it has a glyph other than 0 with an outline, which leaves
            // out blanks, and isn't a combining mark, a private or format sign or one from U+FFF0
            // up. Both typefaces must give exactly the set that Alphabet.Has accepts, so a changed
            // font can fail this test.
            var drawn = Enumerable.Range(0, char.MaxValue).Select(code => (char)code).Where(sign =>
                font.Glyph(sign) is > 0 and var glyph && font.Outline(glyph).Count > 0
                && char.GetUnicodeCategory(sign) is not (NonSpacingMark or EnclosingMark or PrivateUse or Format) && sign < '\uFFF0');

            Assert.Equal(drawn, Enumerable.Range(0, char.MaxValue).Select(code => (char)code).Where(Alphabet.Has));
        }
    }

    [Fact]
    public void A_text_breaks_at_blanks_and_within_a_word_only_when_it_must()
    {
        var style = new TextStyle { Size = 40 };
        var label = new Label("one two three\nfour") { Style = style, Wraps = true };
        _ = new TestScreen(new Element { Width = 160, Children = { label } });
        // The lines are \"one two\", \"three\" and, after the line feed, \"four\", each as high as
        // the text size.
        Assert.Equal(3 * 40, label.Size.Y);

        foreach (string unit in (string[])["%", "s", "s."])
        {
            var measure = new Label($"For 30 {unit}") { Style = style, Wraps = true };
            _ = new TestScreen(new Element { Width = 110, Children = { measure } });
            // The width is that of the widest line. If the break came between the number and its
            // unit, \"For 30\" would stand together and be too wide for this bound.
            Assert.True(measure.Words.Width < 90, $"{measure.Text} breaks before its unit.");
        }

        // Without Wraps a line feed starts no new line, so a name can't pose as two lines.
        var name = new Label("Mirabel\nAdmin") { Style = style };
        _ = new TestScreen(name);
        Assert.Equal(40, name.Size.Y);

        var word = new Label(new string('w', 30)) { Style = style, Wraps = true };
        _ = new TestScreen(new Element { Width = 160, Children = { word } });
        // There is no blank to break at. Four to ten lines for 30 letters mean between 3 and 7.5
        // letters a line.
        Assert.InRange(word.Size.Y, 4 * 40, 10 * 40);
    }

    [Fact]
    public void Tags_colour_our_texts_and_are_plain_letters_in_those_of_players()
    {
        string name = "<color=red>Admin</color>";
        float Width(string text, bool hasMarkup)
        {
            var label = new Label(text) { HasMarkup = hasMarkup, Style = new TextStyle { Size = 30 } };
            _ = new TestScreen(label);
            return label.Size.X;
        }

        // As markup the tags take no room. As plain text all 24 letters are drawn instead of 5,
        // and Markup.Plain keeps them visible even in a label that reads markup.
        Assert.Equal(Width("Admin", false), Width(name, true), 0.1f);
        Assert.True(Width(name, false) > 3 * Width("Admin", false));
        Assert.Equal(Width(name, false), Width(Markup.Plain(name), true), 0.1f);
        Assert.Equal("Admin", Markup.Strip(name));
    }

    [Fact]
    public void Neighbours_that_fit_together_stand_closer()
    {
        float Width(string text)
        {
            var label = new Label(text);
            _ = new TestScreen(label);
            return label.Size.X;
        }

        // Kerning must save more than one unit; a label that just added up the widths of its
        // letters would fail.
        Assert.True(Width("AV") < Width("A") + Width("V") - 1);
    }
}
