using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>
/// Points at one thing: a frame around it and a bubble beside it. One that forces darkens everything else and lets no press through
/// there. All of it follows the target, wherever that goes and whatever becomes of the window.
/// </summary>
public class TutorialUIHighlighter : Layer
{
    private const float Margins = 10, Radius = 36, SpeakerWidth = 900, FigurineSize = 220, SecondsToDarken = 0.2f;

    private static readonly BoxStyle frame = new() { Color = Theme.Gold.Fade(0), Radius = Radius, Border = 8, BorderColor = Theme.Gold };

    private readonly Element rect_highlighter, btn_highlight, speaker;
    private readonly Element[] raycastBlockers;
    private readonly TutorialUIDialogComp comp_dialog = new();
    private TutorialObjectComp? target;
    private float darkness;

    public TutorialUIHighlighter(EnumTutorialHighlighter id) : base($"Highlighter{id}")
    {
        (Id, Visible) = (id, false);
        raycastBlockers = [.. Enumerable.Range(0, 4).Select(_ => new Element { Name = "Blocker", BlocksPointer = true })];
        rect_highlighter = new Element { Name = "TutorialFrame", Box = id.HasBorder ? frame : null, IgnoresPointer = true };
        btn_highlight = new Element
        {
            BlocksPointer = true, Children = { new Anywhere(EnumTutorialEvent.PlayerClickToHighlight) { Name = "Highlight" } },
        };

        speaker = new Row
        {
            Name = "Speaker", Width = SpeakerWidth, At = Anchor.TopLeft, Align = Anchor.Left, Gap = 8, IgnoresPointer = true,
            VisibleWhen = () => comp_dialog.Visible,
            Children = { new Picture(new LiveFigurine(TutorialLook.Helper)) { Width = FigurineSize, Height = FigurineSize }, comp_dialog },
        };

        foreach (var part in (Element[])[.. raycastBlockers, rect_highlighter, btn_highlight, speaker])
            Add(part);
    }

    public EnumTutorialHighlighter Id { get; }

    /// <summary>Set by <see cref="Show"/> alone; one that was only told to highlight is visible without it.</summary>
    public bool isShowing { get; private set; }

    /// <summary>The part of the canvas that it leaves open; none while it frames nothing.</summary>
    public Rect? Hole => Visible ? target?.Area : null;

    /// <summary>What stays bright.</summary>
    protected virtual Rect? Lit => Hole?.Grow(Margins);

    public void Show(bool useHighlightButton)
    {
        Open();
        (isShowing, btn_highlight.VisibleWhen) = (true, () => useHighlightButton && Hole is not null);
        comp_dialog.Clear();
    }

    public void Highlight(TutorialObjectComp? thing, TutorialUIDialogData? dialogData)
    {
        Open();
        target = thing ?? target;
        comp_dialog.ShowDialog(dialogData);
        speaker.Visible = comp_dialog.Visible;

        if (thing is not null)
            PlayAnimShow();

        Follow();
    }

    public void Hide()
    {
        (isShowing, target) = (false, null);
        PlayAnimHide();
    }

    /// <summary>What the words speak of besides the target.</summary>
    protected List<Rect> Topics => comp_dialog.Topics;

    /// <returns>All that it covers with this, which the speaker keeps clear of. He would like to stand above the first.</returns>
    protected virtual IEnumerable<Rect> SetRectHighlight(Rect framed)
    {
        rect_highlighter.PutAt(framed);
        return [framed];
    }

    protected virtual void PlayAnimShow() =>
        rect_highlighter.Animate(0.3f, t => rect_highlighter.Scale = new(1.5f - 0.5f * t)).Ease(Ease.OutBack);

    protected virtual void PlayAnimHide() => Visible = false;

    /// <summary>The parts that mark the target go together when that is out of sight.</summary>
    protected void AddToFrame(Element part)
    {
        part.IgnoresPointer = true;
        part.VisibleWhen = () => Hole is not null;
        Add(part);
    }

    protected override void Update(float seconds)
    {
        darkness = Math.Min(1, darkness + seconds / SecondsToDarken);
        Follow();
    }

    // One box whose edge is wider than the window, and whose inside is the hole.
    protected override void Draw(Painter painter)
    {
        if (!Id.Forces || Lit is not { } lit)
            return;

        float edge = Math.Max(Size.X, Size.Y);
        var shade = TutorialLook.Shade.Fade(darkness);

        painter.Box(lit.Grow(edge), new BoxStyle { Color = shade.Fade(0), Radius = edge + Radius, Border = edge, BorderColor = shade });
    }

    private void Open()
    {
        if (!Visible)
            (Visible, darkness, btn_highlight.VisibleWhen) = (true, 0, () => false);
    }

    private void Follow()
    {
        var window = Canvas!.Size;
        var hole = Hole ?? new Rect(window / 2, Vector2.Zero);
        var taken = Hole is null ? [hole] : SetRectHighlight(hole.Grow(Margins)).ToList();

        rect_highlighter.Visible = Hole is not null;
        btn_highlight.PutAt(hole);
        raycastBlockers[0].PutAt(Rect.Between(Vector2.Zero, new(window.X, Math.Max(0, hole.Y))));
        raycastBlockers[1].PutAt(new Rect(0, hole.Bottom, window.X, window.Y));
        raycastBlockers[2].PutAt(Rect.Between(Vector2.Zero, new(Math.Max(0, hole.X), window.Y)));
        raycastBlockers[3].PutAt(new Rect(hole.Right, 0, window.X, window.Y));

        foreach (var blocker in raycastBlockers)
            blocker.Visible = Id.Forces && Hole is not null;

        var size = new Vector2(SpeakerWidth, Math.Max(FigurineSize, speaker.Size.Y));
        var above = new Vector2(taken[0].Center.X - size.X / 2, taken[0].Y - Room.Air - size.Y);

        speaker.Offset = Room.Near(new Rect(above, size), window, [.. taken, .. Topics]).From;
    }
}
