/*
 * One row with a gift's picture, golden name and text, worked out once for the star given to the
 * constructor, so another star needs a new row; the elements of atEnd follow after the caption.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>What one gift of a king does at a star.</summary>
public sealed class KingGift : ListRow
{
    public KingGift(Royalty king, int gift, int star, params ReadOnlySpan<Element> atEnd)
        : base(new Image(Explanations.GiftPicture(king.Record, gift), 104))
    {
        var text = new Label(Explanations.GiftText(king.Record, gift, star)) { Width = Length.Fill, Wraps = true };
        Line.Add(Caption(new Label(Explanations.GiftName(king.Record, gift)) { Color = Theme.Gold }, text));
        text.Style = Theme.Text;

        foreach (var thing in atEnd)
            Line.Add(thing);
    }
}
