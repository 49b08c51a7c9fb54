using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>
/// The one list of the menu. It scrolls, and it has a look for each thing that can be the matter: it is still loading (so it
/// begins), there is nothing in it, or it could not be fetched. It fills the room that it gets.
/// </summary>
public sealed class ListView<T> : Element
{
    // Rows that are out of sight at first need no entrance.
    private const int RowsDealt = 12;
    private const float RoomForLastWord = 600;

    private readonly Func<T, Element> makeRow;
    private readonly string nothingHere, guide;
    private Element? head, lastWord;
    private readonly Element notice = new() { Width = Length.Fill, Height = Length.Fill, Align = Anchor.Center };

    /// <param name="nothingHere">One kind sentence for the empty list.</param>
    /// <param name="guide">The figurine who says it.</param>
    public ListView(Func<T, Element> makeRow, string nothingHere, string guide = ListNotice.UsualGuide)
    {
        (this.makeRow, this.nothingHere, this.guide) = (makeRow, nothingHere, guide);
        (Name, Width, Height) = ("List", Length.Fill, Length.Fill);

        // The padding leaves room for shadows and badges.
        Add(Scroll = new ShadedScroll
        {
            Width = Length.Fill, Height = Length.Fill, Padding = new Edges(10, 18, 10, 28), Children = { Rows },
        });
        Add(notice);
        ShowLoading();
    }

    /// <summary>Set its columns for tiles: <c>Rows = { Columns = 3 }</c>.</summary>
    public VNUIGrid Rows { get; } = new() { Name = "Rows", Width = Length.Fill, Gap = 20 };

    public ScrollArea Scroll { get; }

    /// <summary>Holds what stands above the rows, in a wide window: there it need not scroll with them.</summary>
    public Element? HeadBeside
    {
        get;
        init
        {
            field = value;
            Habits.Add(new WideForm(_ => PlaceHead()));
        }
    }

    /// <summary>What the guide says below a few rows that leave most of the room empty.</summary>
    public string LastWord
    {
        init
        {
            var end = ListNotice.End(value, guide);

            (end.At, end.Visible) = (Anchor.Center, false);
            end.VisibleWhen = () => notice.Children.Count == 0 && Size.Y > 0 && Size.Y - Rows.Size.Y > RoomForLastWord;
            Children.Insert(0, lastWord = end);
        }
    }

    public bool IsLoading => notice.Children is [{ Name: "StillLoading" }];

    public void ShowLoading() => Say(ListNotice.Loading());

    public void ShowFailed(Action tryAgain) => Say(ListNotice.Failed(() =>
    {
        ShowLoading();
        tryAgain();
    }));

    /// <summary>In place of what it showed. A list that had rows stays where it was scrolled to.</summary>
    /// <param name="head">Stands above the rows and scrolls with them.</param>
    public void Show(IEnumerable<T> items, Element? head = null)
    {
        bool isFirst = Rows.Children.Count == 0;
        Say(null);
        this.head = head;
        PlaceHead();

        foreach (var (index, item) in items.Index())
        {
            var row = makeRow(item);
            Rows.Add(row);

            if (isFirst && IsShown && index < RowsDealt)
                row.PopIn(delay: index * 0.03f);
        }

        if (Rows.Children.Count == 0 && head is null)
            Say(ListNotice.Empty(nothingHere, guide));
    }

    /// <summary>One more row at the end.</summary>
    public void Append(T item)
    {
        var row = makeRow(item);
        notice.Children.Clear();
        Rows.Add(row);

        if (IsShown)
            row.PopIn();
    }

    // In the middle of what the rows have left.
    protected override void Update(float seconds) => lastWord?.Offset = new Vector2(0, Rows.Size.Y / 2);

    private void PlaceHead()
    {
        if (head is not null)
            (HeadBeside is { } beside && Canvas!.IsWide ? beside : Rows).Children.Insert(0, head);
    }

    private void Say(ListNotice? what)
    {
        head?.Destroy();
        head = null;
        Rows.Children.Clear();
        notice.Children.Clear();

        if (what is null)
            return;

        notice.Add(what);
        Scroll.Position = Vector2.Zero;
    }
}
