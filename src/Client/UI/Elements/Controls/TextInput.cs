using System.Globalization;
using System.Numerics;
using System.Text;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

/// <summary>One line of text that the player writes. The letters move along when they are more than fit.</summary>
public class TextInput : Element
{
    private static readonly BoxStyle selected = new() { Color = new(0x7A, 0xB8, 0xFF, 110), Radius = 6 };

    private readonly TextBlock block = new(), hint = new();
    private string text = "";
    private int caret, anchor;
    private float scroll, sinceMove;
    private bool isStale = true;

    public TextInput()
    {
        BlocksPointer = true;
        Clips = true;
        Height = 96;
        Padding = new Edges(28, 0);
    }

    public TextStyle Style { get; set; } = new();

    /// <summary>Shown, fainter, while there is no text.</summary>
    public string Hint { get; set; } = "";

    public int LongestText { get; set; } = 100;

    /// <summary>Shows dots in place of the letters and lets nobody copy them.</summary>
    public bool IsSecret { get; set; }

    /// <summary>The player is done: enter was pressed.</summary>
    public Action<string>? Submitted { get; set; }

    public bool HasFocus => Canvas?.Focus == this;

    public string Text
    {
        get => text;
        set
        {
            if (text == value)
                return;

            text = value;
            caret = anchor = text.Length;
            isStale = true;
        }
    }

    /// <summary>The selected part; its end is where the caret stands when it was selected forwards.</summary>
    public Range Selection => Math.Min(caret, anchor)..Math.Max(caret, anchor);

    private bool HasSelection => caret != anchor;

    private Rect Inside => new(Padding.From, Size - Padding.Size);

    public void SelectAll() => (anchor, caret) = (0, text.Length);

    protected override Vector2 MeasureContent(Vector2 room) =>
        new Vector2(float.IsFinite(room.X) ? room.X : 400, Style.Size) + Padding.Size;

    protected override void ArrangeContent() => isStale = true;

    protected internal override void OnFocus(bool hasFocus)
    {
        sinceMove = 0;

        // Whoever gives the focus may have selected what is to be written over.
        if (!hasFocus)
            anchor = caret;
    }

    protected internal override bool OnPress(Touch touch)
    {
        touch.Hold();
        Canvas!.SetFocus(this);
        PointAt(touch, selects: Canvas.IsShiftDown);
        return true;
    }

    protected internal override void OnDrag(Touch touch) => PointAt(touch, selects: true);

    protected internal override bool OnKey(in InputEvent input)
    {
        if (input.Kind == InputKind.Letter)
        {
            Write(new Rune(input.Code).ToString());
            return true;
        }

        if (input.Kind != InputKind.KeyDown)
            return true;

        bool selects = Canvas!.IsShiftDown, isWord = Canvas.IsControlDown;

        switch (input.Code)
        {
            case Keys.Left:
                MoveTo(HasSelection && !selects ? Selection.Start.Value : Before(caret, isWord), selects);
                break;
            case Keys.Right:
                MoveTo(HasSelection && !selects ? Selection.End.Value : After(caret, isWord), selects);
                break;
            case Keys.Home:
                MoveTo(0, selects);
                break;
            case Keys.End:
                MoveTo(text.Length, selects);
                break;
            case Keys.Backspace:
                Erase(Before(caret, isWord));
                break;
            case Keys.Delete:
                Erase(After(caret, isWord));
                break;
            case Keys.Enter or Keys.KeypadEnter when Submitted is not null:
                Submitted(text);
                break;
            case Keys.Escape:
                // Where nothing is written, there is nothing to end but what the field belongs to.
                Canvas.SetFocus(null);
                return text.Length > 0;
            case Keys.Enter or Keys.KeypadEnter or Keys.Tab or Keys.PageUp or Keys.PageDown:
                return false;
            case Keys.A when isWord:
                SelectAll();
                break;
            case Keys.C or Keys.X when isWord && HasSelection && !IsSecret:
                Canvas.Clipboard.Text = text[Selection];

                if (input.Code == Keys.X)
                    Write("");

                break;
            case Keys.V when isWord:
                Write(Canvas.Clipboard.Text);
                break;
        }

        return true;
    }

    protected override void Update(float seconds)
    {
        sinceMove += seconds;

        if (isStale && Canvas is not null)
        {
            string shown = IsSecret ? new string('•', text.Length) : text;
            block.Place(Canvas.Fonts, shown, Style, hasMarkup: false, new Vector2(float.PositiveInfinity), wraps: false);
            hint.Place(Canvas.Fonts, Hint, Style, hasMarkup: false, Inside.Size, wraps: false);
            isStale = false;
        }

        // The caret is always in sight, and no room stays empty behind the text.
        float room = Inside.Width, place = PlaceOf(caret);
        scroll = Math.Min(Math.Max(scroll, place - room + 4), place);
        scroll = Math.Max(0, Math.Min(scroll, PlaceOf(text.Length) - room + 4));
    }

    protected override void Draw(Painter painter)
    {
        var inside = Inside;
        float line = Style.Size, top = inside.Center.Y - line / 2;

        // Letters that have moved on end before the edge; the caret and an outline need a little room.
        painter.Clip(inside.Grow(8));

        if (HasFocus && HasSelection)
        {
            float from = PlaceOf(Selection.Start.Value), to = PlaceOf(Selection.End.Value);
            painter.Box(new Rect(inside.X + from - scroll, top, to - from, line), selected);
        }

        if (text.Length > 0)
            painter.Text(new Rect(inside.X - scroll, inside.Y, block.Extent.X, inside.Height), block, Style, align: 0);
        else
            painter.Text(inside, hint, Style, align: 0, Style.Color.Fade(0.4f));

        if (HasFocus && sinceMove % 1.1f < 0.6f)
            painter.Box(new Rect(inside.X + PlaceOf(caret) - scroll - 2, top, 4, line), new BoxStyle { Color = Style.Color, Radius = 2 });
    }

    /// <summary>In place of the selection. Where a line ends or a tab stands there is a blank, but none for the end of a copied line.</summary>
    private void Write(string added)
    {
        var clean = new StringBuilder();

        foreach (var rune in added.TrimEnd('\r', '\n').ReplaceLineEndings(" ").Replace('\t', ' ').EnumerateRunes())
        {
            if (!Rune.IsControl(rune))
                clean.Append(rune);
        }

        var (start, end) = (Selection.Start.Value, Selection.End.Value);
        int room = LongestText - (text.Length - (end - start));

        // A letter that takes two places in the text is never cut in half.
        if (clean.Length > room)
            clean.Length = room > 0 && char.IsHighSurrogate(clean[room - 1]) ? room - 1 : Math.Max(0, room);

        if (clean.Length == 0 && start == end)
            return;

        text = string.Concat(text.AsSpan(0, start), clean.ToString(), text.AsSpan(end));
        caret = anchor = start + clean.Length;
        (isStale, sinceMove) = (true, 0);
    }

    private void Erase(int to)
    {
        if (!HasSelection)
            anchor = to;

        Write("");
    }

    /// <summary>Nobody can aim at letters that he does not see: a secret is taken as a whole, and what is typed takes its place.</summary>
    private void PointAt(Touch touch, bool selects)
    {
        if (IsSecret)
            SelectAll();
        else
            MoveTo(IndexAt(touch.Position), selects);
    }

    private void MoveTo(int index, bool selects)
    {
        caret = index;
        anchor = selects ? anchor : caret;
        sinceMove = 0;
    }

    /// <summary>The start of the letter before, accents included, or of the word.</summary>
    private int Before(int index, bool isWord)
    {
        if (isWord)
        {
            while (index > 0 && text[index - 1] == ' ')
                index--;

            return index == 0 ? 0 : text.LastIndexOf(' ', index - 1) + 1;
        }

        int before = 0;

        for (int next = 0; next < index; next += StringInfo.GetNextTextElementLength(text, next))
            before = next;

        return before;
    }

    private int After(int index, bool isWord)
    {
        if (!isWord)
            return index + (index < text.Length ? StringInfo.GetNextTextElementLength(text, index) : 0);

        while (index < text.Length && text[index] != ' ')
            index++;

        while (index < text.Length && text[index] == ' ')
            index++;

        return index;
    }

    private float PlaceOf(int index)
    {
        float end = 0;

        foreach (ref readonly var letter in block.Letters)
        {
            if (letter.Index >= index)
                return letter.Place.X * block.Size;

            end = (letter.Place.X + letter.Width) * block.Size;
        }

        return end;
    }

    private int IndexAt(Vector2 onCanvas)
    {
        float x = (FromCanvas(onCanvas).X - Inside.X + scroll) / Math.Max(1, block.Size);

        foreach (ref readonly var letter in block.Letters)
        {
            if (x < letter.Place.X + letter.Width / 2)
                return letter.Index;
        }

        return text.Length;
    }
}
