/*
 * Shows one sentence in a bubble and reports which areas its words refer to. ShowDialog translates
 * and styles the text, makes the bubble visible and may schedule its end. The data it remembers
 * feeds Topics, which the highlighter reads at each layout to keep hands and speaker off those
 * areas.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>A bubble with one sentence in it, and a tip towards whoever says it.</summary>
public sealed class TutorialUIDialogComp : Element
{
    private const float OutlinePerWidth = 6;

    private static readonly BoxStyle tip = new() { Color = Theme.Gold, Radius = 6 };

    /// <summary>
    /// Stays set after the bubble is hidden, which is why Topics asks for Visible as well.
    /// </summary>
    private TutorialUIDialogData? said;

    private readonly Label txp_dialog = new() { Name = "Words", HasMarkup = true, Wraps = true, Width = Length.Fill };

    /// <param name="footer">Stands below the words.</param>
    public TutorialUIDialogComp(Element? footer = null)
    {
        var box = new Column
        {
            Width = Length.Fill, Height = Length.AtLeast(140), Box = TutorialLook.Bubble, Padding = new Edges(40, 28), Gap = 10,
            Align = Anchor.Left, Children = { txp_dialog },
        };

        if (footer is not null)
            box.Add(footer);

        (Name, Visible, IgnoresPointer, Width, Pivot) = ("Bubble", false, true, Length.Fill, Anchor.Left);
        Add(new Element { Box = tip, Width = 44, Height = 44, At = Anchor.Left, Rotation = 45, Offset = new(-19, 0) });
        Add(box);
    }

    /// <summary>What its words speak of, where that is at this moment, and the tooltip that somebody reads meanwhile.</summary>
    public List<Rect> Topics =>
    [
        .. TutorialEntity.AreasOf(Visible && said is not null ? said.about : []),
        .. UIManager.Instance.tooltipPopup is { Visible: true } tooltips && tooltips.Find("Tooltip") is { } open
            ? [new Rect(open.Offset, open.Size)]
            : (Rect[])[],
    ];

    /// <summary>
    /// Null data or empty content hides the bubble, so a caller need not tell the cases apart.
    /// </summary>
    public void ShowDialog(TutorialUIDialogData? data)
    {
        if (string.IsNullOrEmpty(data?.content))
        {
            HideDialog();
            return;
        }

        // The content may be the key of a term or the words themselves; what is no known key is
        // shown as it stands.
        string words = Terms.Has(data.content) ? Terms.Translate(data.content) : data.content;

        // Must come before the assignment below, which would make both tests fail. The same words
        // shown again do not pop, unless Clear has emptied them meanwhile.
        if (!Visible || txp_dialog.Text != words)
            this.PopIn();

        (Visible, said, txp_dialog.Text, txp_dialog.Style) = (true, data, words, StyleOf(data));

        // It goes then, whatever it says by that time.
        if (data.showDuration > 0)
            Canvas!.World.Routines.Start(Wait.Seconds(data.showDuration).Then(HideDialog), Canvas);
    }

    public void HideDialog()
    {
        Clear();
        Visible = false;
    }

    /// <summary>
    /// Leaves the bubble visible, unlike HideDialog.
    /// </summary>
    public void Clear() => txp_dialog.Text = "";

    /// <summary>
    /// Missing values fall back: a size of 0 gives that of the shared style, an unreadable colour
    /// gives white letters or a black outline. An outline width of 0.5 becomes 3.
    /// </summary>
    private static TextStyle StyleOf(TutorialUIDialogData data) => TutorialLook.Speech with
    {
        Face = TutorialEvents.Parse<FontStyle>(data.fontStyle).HasFlag(FontStyle.Bold) ? Typeface.Title : Typeface.Text,
        Size = data.fontSize > 0 ? data.fontSize : TutorialLook.Speech.Size,
        Color = Color.TryRead(data.color, out var color) ? color : Color.White,
        OutlineColor = Color.TryRead(data.colorOutline, out var outline) ? outline : Color.Black,
        Outline = data.outlineWidth * OutlinePerWidth,
    };

    // Our letters have no slant.
    [Flags]
    private enum FontStyle { Normal, Bold, Italic, BoldAndItalic }
}
