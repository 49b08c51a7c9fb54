using System.Numerics;
using Quellmark.Client;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;

namespace Quellmark.Harness;

/// <summary>What a machine can see to be wrong with a screen.</summary>
public static class Inspection
{
    // In units of the canvas: letters have air around them, and neighbours may rub shoulders.
    private const float Leeway = 8;

    // The theme's smallest are 28 high. A long word may give way a little before it leaves its card.
    private const float SmallestLetters = 25.5f;

    /// <summary>One sentence for each flaw in what a client shows at this moment.</summary>
    public static List<string> Of(World client)
    {
        using var _ = client.Enter();
        var seen = Sight.Within(client.Display.Canvas).Where(element => !Sight.Uncut(element).IsEmpty).ToList();

        return
        [
            .. seen.OfType<Label>().Where(label => label.Text.Length > 0).Select(FlawOf).OfType<string>(),
            .. seen.OfType<Label>().Where(IsTooSmall).Select(label => $"\"{label.Text}\" is too small in {Sight.PathOf(label)}."),
            .. seen.Where(HangsOut).Select(element => $"{Sight.PathOf(element)} has no room in {Sight.PathOf(element.Parent!)}."),
            .. client.Terms.Unknown.Select(term => $"The term {term} has no text."),
            .. seen.OfType<Picture>().Where(picture => picture.Source is { IsMissing: true })
                .Select(picture => $"{Sight.PathOf(picture)} lacks its picture {picture.Source}."),
            .. seen.OfType<Image>().Where(image => image.Sprite == UISprite.Placeholder)
                .Select(image => $"{Sight.PathOf(image)} asks for a sprite that does not exist."),
            .. EmptySides(seen),
            .. HiddenWords(seen),
            .. Overlaps([.. seen.OfType<Control>().Where(control => !control.IgnoresPointer && IsInFront(control))]),
        ];
    }

    private static string? FlawOf(Label label)
    {
        // What others have written has no length that a screen could promise to hold.
        if (label.IsCut)
            return label is OutsideLabel ? null : $"\"{label.Text}\" is cut off in {Sight.PathOf(label)}.";

        // A list or a ticker shows a part of its texts on purpose.
        var box = Sight.Upwards(label.Parent).First(above => above.Box is not null || above.Clips || above is Canvas);
        var (text, room) = (Display.RectOf(label), Display.RectOf(box).Grow(Leeway));

        return box.Clips || room.Contains(text.From) && room.Contains(text.To)
            ? null
            : $"\"{label.Text}\" reaches out of {(box is Canvas ? "the window" : Sight.PathOf(box))}.";
    }

    /// <summary>
    /// A panel lies over a part of somebody's words, or over all of them while the rest of their own panel stands out. One that takes
    /// another's place hides all of it, and a panel may lay its own buttons over its words. News go before they can be uncovered again, so
    /// nothing takes their place.
    /// </summary>
    private static IEnumerable<string> HiddenWords(List<Element> seen)
    {
        var solid = seen.Index().Where(entry => IsSolid(entry.Item))
            .Select(entry => (entry.Index, entry.Item, Rect: Sight.Uncut(entry.Item))).ToList();

        // What stands before one of these has been called up, and goes with the next press.
        var curtains = seen.Index().Where(entry => IsVeil(entry.Item) && (entry.Item.Box is not null || entry.Item is Control))
            .Select(entry => entry.Index).ToList();

        foreach (var (i, element) in seen.Index())
        {
            if (element is not Label { Text.Length: > 0 } label
                || Sight.Upwards(label.Parent).FirstOrDefault(above => above.Box is not null) is not { } panel)
                continue;

            // From back to front, so that those who may lie over a text come after it.
            int curtain = curtains.Find(index => index > i);
            var words = Sight.RectOf(label, label.Words).Common(Sight.Uncut(label)).Grow(-Leeway);
            var covers = solid.FindAll(above => above.Index > i && (curtain == 0 || above.Index < curtain)
                && above.Rect.Touches(words) && PageOf(above.Item) == PageOf(label));

            if (!words.IsEmpty && covers.Count > 0 && !covers.Exists(above => TakesPlace(above.Item, above.Rect)))
                yield return $"{Sight.PathOf(covers[0].Item)} lies on \"{label.Text}\" in {Sight.PathOf(label)}.";

            bool TakesPlace(Element above, Rect rect) => !IsNews(label) && (
                Holds(rect, Sight.Uncut(panel)) || Holds(rect, words) && Sight.Upwards(above).Contains(panel));
        }
    }

    private static bool IsNews(Element element) => Sight.Upwards(element).Any(above => above is NewsDesk or QuickNotifyManager);

    private static bool Holds(Rect outer, Rect inner) =>
        outer.Grow(2 * Leeway).Contains(inner.From) && outer.Grow(2 * Leeway).Contains(inner.To);

    /// <summary>What can hide words, and stays. What moves or is in the player's hand is over something else in a moment.</summary>
    private static bool IsSolid(Element element) => element.Box is { Softness: 0, Color.A: > 150 } && Sight.Upwards(element).All(
        above => above.Alpha > 0.5f && above is not DraggedPieceFollower && above.Canvas?.World.Tweens.IsMoving(above) != true);

    /// <summary>Dialogs, tooltips and the rest that hangs over the scene may cover what lies behind, but not themselves.</summary>
    private static Element? PageOf(Element element) =>
        Sight.Upwards(element).FirstOrDefault(
            above => above is UIDialog || above.Parent == UIManager.Instance.Root || above.Parent is Canvas);

    /// <summary>A page of the menu uses the window that it has.</summary>
    private static IEnumerable<string> EmptySides(List<Element> seen)
    {
        const float MostEmpty = 1 / 3f;

        if (MainMenuUI.Instance is not { scrollController: { IsShown: true, Alpha: >= 1 } } menu || !menu.Canvas!.IsWide
            || UIManager.Instance.isAnyDialogShown)
            yield break;

        var page = menu.scrollController.tabs[menu.scrollController.currentTabIndex];
        float end = 0, filled = 0, width = page.Canvas!.Size.X;

        var things = seen.Where(element => element is Label or Picture or Diorama or Control && Sight.Upwards(element).Contains(page));

        foreach (var place in things.Select(Sight.Uncut).OrderBy(place => place.X))
        {
            filled += Math.Max(0, place.Right - Math.Max(end, place.X));
            end = Math.Max(end, place.Right);
        }

        if (filled < width * (1 - MostEmpty))
            yield return $"{page.Name} leaves {1 - filled / width:P0} of the width empty.";
    }

    /// <summary>
    /// The number on a badge belongs to its picture, what others have written is as long as they like, words that float over the board
    /// come and go by growing and shrinking, and so do cards.
    /// </summary>
    private static bool IsTooSmall(Label label) => label is not OutsideLabel && label.Parent is not RankingIcon
        && label.Text.Any(char.IsLetter) && label.LetterSize * ScaleOf(label) < SmallestLetters
        && Sight.Upwards(label).Any(above => above.Box is not null)
        && !Sight.Upwards(label).Any(above => above.Canvas?.World.Tweens.IsMoving(above) == true);

    private static float ScaleOf(Element element) => Vector2.Distance(element.ToCanvas(Vector2.Zero), element.ToCanvas(Vector2.UnitY));

    /// <summary>The layout has put it beyond the edge of its page. What stands out on purpose has an offset or a margin.</summary>
    private static bool HangsOut(Element element)
    {
        if (element.Parent is not { Clips: false, Box: not null } parent || IsVeil(parent))
            return false;

        var (margin, bounds) = (element.Margin, element.Bounds);
        var taken = Rect.Between(bounds.From - margin.From, bounds.To + new Vector2(margin.Right, margin.Bottom));
        var room = new Rect(Vector2.Zero, parent.Size).Grow(Leeway);
        return !(room.Contains(taken.From) && room.Contains(taken.To));
    }

    /// <summary>Nothing lies over it but, perhaps, another control. One as large as the window is a veil, and no rival.</summary>
    private static bool IsInFront(Control control) => !IsVeil(control)
        && Sight.Upwards(control.Canvas!.Hit(Sight.Uncut(control).Center)).Any(above => above is Control && !IsVeil(above));

    private static bool IsVeil(Element element) => element.Size == element.Canvas!.Size;

    /// <summary>Controls on different panels may cover each other: that is what a dialog is for.</summary>
    private static IEnumerable<string> Overlaps(List<Control> controls) =>
        from panel in controls.GroupBy(control => Sight.Upwards(control.Parent).FirstOrDefault(IsPanel))
        from lower in panel.Index()
        from upper in panel.Skip(lower.Index + 1)
        where !Sight.Uncut(lower.Item).Common(Sight.Uncut(upper)).Grow(-Leeway).IsEmpty
        select $"{Sight.PathOf(upper)} lies on {Sight.PathOf(lower.Item)}.";

    private static bool IsPanel(Element element) => element is UIDialog || (element.BlocksPointer ?? element.Box is not null);
}
