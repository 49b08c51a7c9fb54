using System.Numerics;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// A text. It gets smaller rather than leave its room. Unless <see cref="HasMarkup"/> is set it shows every letter as
/// it is, as texts of other players must be shown.
/// </summary>
public class Label : Element
{
    private readonly TextBlock block = new();
    private Vector2? placedIn;

    public Label()
    {
    }

    public Label(string text) => Text = text;

    /// <summary>Asks for its text in every frame.</summary>
    public Label(AskWords ask) => Ask = ask;

    public AskWords? Ask { get; set; }

    public string Text { get; set => SetText(ref field, value); } = "";

    public TextStyle Style { get; set => SetText(ref field, value); } = new();

    /// <summary>In place of the style's colour; costs no new layout.</summary>
    public Color? Color { get; set; }

    /// <summary>Set for our own texts only: tags colour their letters, and pictograms may stand among them.</summary>
    public bool HasMarkup { get; set => SetText(ref field, value); }

    /// <summary>Goes on in another line where the width ends or the text says so. Otherwise a plain text has only one.</summary>
    public bool Wraps { get; set => SetText(ref field, value); }

    /// <summary>Where lines stand that are shorter than the label: 0 left, 0.5 in the middle, 1 right.</summary>
    public float TextAlign { get; set; }

    /// <summary>It ends in an ellipsis, because even its smallest letters had no room.</summary>
    public bool IsCut => block.IsCut;

    /// <summary>Of its letters, as they fit the room.</summary>
    public float LetterSize => block.Size;

    /// <summary>What the letters take of the label, which may be much larger.</summary>
    public Rect Words
    {
        get
        {
            var free = Size - Padding.Size - block.Extent;
            return new Rect(Padding.From + free * new Vector2(TextAlign, 0.5f), block.Extent);
        }
    }

    protected override void Update(float seconds)
    {
        if (Ask is not null)
            Text = Ask().Take(Text);
    }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        PlaceText(room - Padding.Size);
        return block.Extent + Padding.Size;
    }

    protected override void ArrangeContent()
    {
        var room = Size - Padding.Size;

        if (placedIn != room && (block.Extent.X > room.X + 0.1f || block.Extent.Y > room.Y + 0.1f || block.Size < Style.Size))
            PlaceText(room);
    }

    protected override void Draw(Painter painter)
    {
        if (Text.Length > 0 && Canvas is not null)
            painter.Text(new Rect(Padding.From, Size - Padding.Size), block, Style, TextAlign, Color);
    }

    private void PlaceText(Vector2 room)
    {
        if (placedIn == room || Canvas is null)
            return;

        block.Place(Canvas.Fonts, Text, Style, HasMarkup, room, Wraps);
        placedIn = room;

        if (Wraps && TextAlign == 0.5f)
            block.Balance();
    }

    private void SetText<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        placedIn = null;
        SetLayout(ref field, value);
    }
}
