/*
 * Builds two layers, one with the goal of a battle and one with the merging of pieces, from
 * portraits, a figurine and translated sentences. Both pass through Note, which adds the dimmed
 * background, the title and the only button. They start hidden, and a press on the button merely
 * raises an event: whoever holds the layer has to show and hide it.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>The two panels that explain with figurines instead of words.</summary>
internal static class Notes
{
    private const string Example = "SirPip", FirstKing = "Aldwin";

    public static Layer BattleGoal() => Note("BattleGoal", "Tutorial/TUT_GOAL_TITLE", "Tutorial/TUT_GOAL_BUTTON",
        EnumTutorialEvent.PlayerClickToButtonNext,
        new Element
        {
            Width = Length.Fill, Height = 520, Align = Anchor.Bottom,
            Children =
            {
                Fallen("Tinwald", side: -1),
                Fallen("Marzipanna", side: 1),
                new Picture(Cheering(FirstKing)) { Width = 430, Height = 430 },
            },
        },
        Sentence("Tutorial/TUT_GOAL"));

    /// <summary>
    /// The two rows show one star becoming two, and two stars becoming three.
    /// </summary>
    public static Layer UpgradeNote() => Note("UpgradeNote", "Tutorial/TUT_MERGE_TITLE", "Tutorial/TUT_MERGE_BUTTON",
        EnumTutorialEvent.OnClosePopupUpgradeNote, Merge(star: 1), Merge(star: 2), Sentence("Tutorial/TUT_MERGE"));

    private static Layer Note(string name, string title, string answer, EnumTutorialEvent answered, params Element[] content)
    {
        // Read while the note is being built, so there must be a current world by then. The texts
        // themselves are handed on as functions and looked up when asked for.
        var terms = World.Current.Terms;
        var button = new TextButton(() => terms.Translate(answer), Theme.Confirm)
        {
            Name = "GoOn", Width = 520, At = Anchor.Center, IsMain = true, Pressed = () => TutorialEntity.RaiseEvent(answered),
        };

        return new Layer(name)
        {
            Visible = false, Box = Theme.Dim,
            Children = { new DialogFrame("", [.. content, button]) { Title = { Ask = () => terms.Translate(title) } } },
        };
    }

    private static Label Sentence(string term) => new(() => World.Current.Terms.Translate(term))
    {
        Style = TutorialLook.Speech, HasMarkup = true, Wraps = true, TextAlign = 0.5f, Width = Length.Fill,
    };

    private static LiveFigurine Cheering(string name)
    {
        var figurine = new LiveFigurine(name);
        figurine.Animator.SetTrigger("StartVictory");
        return figurine;
    }

    /// <summary>
    /// The side is -1 or 1 and mirrors the picture: -1 turns it by -78 degrees and moves it 280 to
    /// the left, 1 does the opposite.
    /// </summary>
    private static Picture Fallen(string king, int side) =>
        new(new Portrait(king)) { Width = 290, Height = 290, Rotation = side * 78, Offset = new(side * 280, 30) };

    /// <summary>
    /// Three equal pieces, an arrow, and one larger piece with a star more.
    /// </summary>
    private static Row Merge(int star) => new()
    {
        Width = Length.Fill, Box = Theme.Section, Padding = new Edges(16, 18), Align = Anchor.Center,
        Children =
        {
            Piece(star, 160), Piece(star, 160), Piece(star, 160),
            new Pictogram(Signs.Next) { Style = Theme.Strong with { Size = 72 }, Color = Theme.Gold, Margin = new Edges(14, 0) },
            Piece(star + 1, 230),
        },
    };

    /// <summary>
    /// The stars below repeat the number given to the portrait, and grow with it: a fifth of the
    /// size, so 32 for 160 and 46 for 230.
    /// </summary>
    private static Column Piece(int star, float size)
    {
        var stars = new Row();

        for (int i = 0; i < star; i++)
            stars.Add(new Pictogram(Signs.Star) { Style = Theme.Strong with { Size = size / 5 }, Color = Theme.Gold });

        return new Column
        {
            Align = Anchor.Center, Children = { new Picture(new Portrait(Example, star)) { Width = size, Height = size }, stars },
        };
    }
}
