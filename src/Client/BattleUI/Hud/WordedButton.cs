/*
 * Builds both arrangements of sign and word once, as a row and as a column, and lets the button's
 * present width choose between them at 250. The word is asked for anew through a closure, while
 * the sign is copied into both pictograms at every update, so a subclass may change either at any
 * time.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>A small button of the tray. Its words stand beside its sign where it is wide, and below it where it is not.</summary>
internal class WordedButton : ThemeButton
{
    private const float WidthOfLine = 250;

    public WordedButton(char sign, string term, Color color) : base(color)
    {
        (Sign, Term, Padding) = (sign, term, new Edges(10, 0));
        Add(Form(new Row { Gap = 14, VisibleWhen = () => Size.X >= WidthOfLine }, signSize: 54, wordSize: 40));
        Add(Form(new Column { Gap = 2, VisibleWhen = () => Size.X < WidthOfLine }, signSize: 46, wordSize: 30));
    }

    protected char Sign { get; set; }

    protected string Term { get; set; }

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        // The cast holds only while every child comes from Form, which adds the pictogram first.
        foreach (var form in Children)
            ((Pictogram)form.Children[0]).Sign = Sign;
    }

    private Line Form(Line line, float signSize, float wordSize)
    {
        (line.Align, line.Visible) = (Anchor.Center, false);
        line.Add(new Pictogram(Sign) { Style = Theme.On(Color, Theme.Strong with { Size = signSize }) });
        line.Add(new Label(() => Terms.Translate(Term)) { Style = Theme.On(Color, Theme.Strong with { Size = wordSize }) });
        return line;
    }
}
