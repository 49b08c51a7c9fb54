using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>With its upper arrow a tooltip hangs below its target, with the lower one it stands on it.</summary>
public enum ShowDirection { Upper, Lower }

/// <summary>What a tooltip says. These are our own texts and may have markup; what is empty is left out.</summary>
public sealed record Tooltip(string title, string text)
{
    public float sizeX { get; init; } = 600;

    /// <summary>Where there is no room on that side, it takes the other.</summary>
    public ShowDirection direction { get; init; }

    /// <summary>A place of the canvas that it covers, without an arrow, where all around its target has to stay in sight.</summary>
    public Rect? Over { get; init; }

    public string iconTitle { get; init; } = "";

    /// <summary>Names of sprites.</summary>
    public IReadOnlyList<string> icons { get; init; } = [];

    /// <summary>All who belong to what it tells of, by face and name. Those that are not there yet are grey.</summary>
    public IReadOnlyList<Member> Members { get; init; } = [];

    public string bottomContent { get; init; } = "";

    public sealed record Member(string Sprite, string Name, bool IsThere);
}

/// <summary>
/// The one tooltip. It stays within the screen, and its arrow keeps pointing at the target. A touch anywhere closes it; beside tooltip
/// and target it does its own work as well, so that no purchase and no drag is lost while the clock runs.
/// </summary>
public sealed class UITooltipPopup : Layer
{
    private const float ShowHideTime = 0.2f, Largest = 1.1f;
    private const float Arrow = 26, Air = 20, WidthOfMember = 240;

    private static readonly BoxStyle ground = Theme.Note(Theme.Gold) with { Color = 0x2C2450, LowerColor = 0x1B1532, Radius = 32 };

    private readonly Element closeBtn = new Layer("TooltipShields"), overBody, overTarget;

    // Also while it pops up or away: the second half of a double click must not buy what lies under it.
    private readonly Element underBody = new() { BlocksPointer = true };
    private readonly Body content = new() { Name = "Tooltip", Box = ground, BlocksPointer = false, Padding = 30, Gap = 14 };
    private Rect target;
    private readonly ActionBackUI back;
    private Element? about;
    private Rect? over;
    private ShowDirection direction;
    private bool isLeaving, isPassing;

    public UITooltipPopup() : base("Tooltips")
    {
        Visible = false;
        back = new ActionBackUI(HidePopup);
        closeBtn.Add(overTarget = Shield("TooltipTarget"));
        closeBtn.Add(overBody = Shield("CloseTooltip"));
        Add(underBody);
        Add(closeBtn);
        Add(content);
    }

    /// <param name="isPassing">It is there for the pointer that rests on its target, takes no press and no key, and goes with it.</param>
    public void ShowPopup(Tooltip tooltip, Element at, bool isPassing = false) => ShowPopup(tooltip, Display.RectOf(at), at, isPassing);

    /// <param name="at">On the canvas; <see cref="Canvas.PointOf"/> gives it for a place of the scene.</param>
    public void ShowPopup(Tooltip tooltip, Vector2 at) => ShowPopup(tooltip, new Rect(at, Vector2.Zero));

    /// <summary>Somebody has pressed something in this element, and reads what that is.</summary>
    public bool TellsOf(Element element) => !isPassing && element.Holds(about);

    public void HidePopup()
    {
        if (!Visible || isLeaving)
            return;

        isLeaving = true;
        back.Leave();
        Pop(from: 1, to: 0, () => Visible = false);
    }

    protected override void OnShown() => Canvas!.Touched += OnTouched;

    protected override void OnHidden()
    {
        Canvas!.Touched -= OnTouched;
        back.Leave();
        about = null;
    }

    protected override void Update(float seconds)
    {
        // It does not stay behind when what it explains goes, alone or with its panel, or is covered by something else.
        if (about is not null && (!about.IsShown || !Display.RectOf(about).Touches(target) || isPassing && !about.Holds(Canvas!.Hovered)))
            HidePopup();

        var body = new Rect(content.Offset, content.Size);
        underBody.PutAt(body);
        overBody.PutAt(body);
        overTarget.PutAt(target);
    }

    protected override void ArrangeContent()
    {
        base.ArrangeContent();

        var size = content.Size;

        if (over is { } place)
        {
            content.Offset = place.From with { Y = Math.Min(place.Y, Size.Y - Air - size.Y) };
            var origin = (target.Center - content.Offset) / size;
            content.Pivot = new Anchor(origin.X, origin.Y);
            return;
        }

        float below = target.Bottom + Arrow, above = target.Y - Arrow - size.Y;
        bool hangs = direction == ShowDirection.Upper ? below + size.Y <= Size.Y - Air || above < Air : above < Air;
        float left = Math.Max(Air, Math.Min(target.Center.X - size.X / 2, Size.X - Air - size.X));
        float tip = Math.Max(56, Math.Min(target.Center.X - left, size.X - 56));

        content.Offset = new Vector2(left, hangs ? below : above);
        content.Pivot = new Anchor(tip / size.X, hangs ? 0 : 1);
    }

    private Element Shield(string name) => new()
    {
        BlocksPointer = true,
        Children = { new UIAnimatedButton { Name = name, Width = Length.Fill, Height = Length.Fill, Pressed = HidePopup } },
    };

    private void OnTouched(Touch touch)
    {
        if (isPassing || closeBtn.Visible && !closeBtn.Holds(touch.Owner))
            HidePopup();
    }

    private void ShowPopup(Tooltip tooltip, Rect at, Element? element = null, bool isPassing = false)
    {
        (about, this.isPassing, IgnoresPointer) = (element, isPassing, isPassing);
        (target, direction, isLeaving, Visible) = (at, tooltip.direction, false, true);

        // From its first moment: the key must not reach the screen behind while the tooltip is still popping up.
        if (!isPassing)
            back.Join();

        float width = (over = tooltip.Over)?.Width ?? tooltip.sizeX;
        (content.Width, content.Height, content.HasArrow) = (width, Length.AtLeast(over?.Height ?? 0), over is null);
        content.Children.Clear();

        Say(tooltip.title, Theme.Strong with { Size = 44, Face = Typeface.Title, Color = Theme.Gold });
        Say(tooltip.text, Theme.Text with { Color = Theme.Cream });

        if (tooltip.icons.Count > 0)
        {
            Say(tooltip.iconTitle, Theme.Small);
            content.Add(Grid((int)((width - 48) / 108), tooltip.icons.Select(Framed)));
        }

        if (tooltip.Members.Count > 0)
            content.Add(Grid((int)((width - 48) / WidthOfMember), tooltip.Members.Select(Introduced)));

        Say(tooltip.bottomContent, Theme.Small with { Size = 30, Color = Theme.Mana });
        Pop(from: 0, to: 1, () => closeBtn.Visible = true);
    }

    private static VNUIGrid Grid(int columns, IEnumerable<Element> all)
    {
        var grid = new VNUIGrid { Columns = columns, Gap = 12, Width = Length.Fill };

        foreach (var one in all)
            grid.Add(one);

        return grid;
    }

    private static Element Framed(string icon) =>
        new() { Box = Theme.Section, BlocksPointer = false, Children = { new Image(icon, 96) } };

    private static Row Introduced(Tooltip.Member member) => new()
    {
        Name = member.IsThere ? "There" : "Missing",
        Width = Length.Fill,
        Gap = 10,
        Align = Anchor.Left,
        Children =
        {
            new Image(member.Sprite, 52) { Grey = member.IsThere ? 0 : 1, Alpha = member.IsThere ? 1 : 0.6f },
            new Label(member.Name) { Style = Theme.Small with { Size = 28 }, Color = member.IsThere ? Theme.Gold : Theme.Faint },
        },
    };

    private void Say(string text, TextStyle style)
    {
        if (text.Length > 0)
            content.Add(new Label(text) { Style = style, Width = Length.Fill, Wraps = true, HasMarkup = true });
    }

    private void Pop(float from, float to, Action done)
    {
        content.StopMoving();
        closeBtn.Visible = false;
        content.Scale = new Vector2(from);
        content.Animate(ShowHideTime, t =>
            content.Scale = new Vector2(t < 0.5f ? float.Lerp(from, Largest, 2 * t) : float.Lerp(Largest, to, 2 * t - 1)))
            .Ease(Ease.Linear).OnComplete(done);
    }

    /// <summary>Grows out of its arrow, so the arrow is where its pivot is.</summary>
    private sealed class Body : Column
    {
        public bool HasArrow { get; set; }

        protected override void Draw(Painter painter)
        {
            if (!HasArrow)
                return;

            var foot = Pivot.Of(Size);
            bool isUp = Pivot.Y == 0;
            var face = new BoxStyle { Color = isUp ? ground.Color : ground.LowerColor!.Value, Radius = 4 };
            float side = Arrow * 1.3f;
            foot.Y += isUp ? ground.Border / 2 : -ground.Border / 2;

            // A square on its corner with the panel's edge, whose inner half is painted over.
            var before = painter.Enter(Matrix3x2.CreateRotation(MathF.PI / 4) * Matrix3x2.CreateTranslation(foot), 1, 0);
            painter.Box(new Rect(-side / 2, -side / 2, side, side), face with { Color = ground.BorderColor });
            float shift = isUp ? ground.Border : -ground.Border;
            painter.Box(new Rect(-side / 2 + shift, -side / 2 + shift, side, side), face);
            painter.Leave(before);
        }
    }
}

/// <summary>A button that explains: itself, or what is put into it.</summary>
public class UITooltipComponent : Button
{
    /// <param name="title">A term, or empty.</param>
    /// <param name="localizeKey">The term of the text.</param>
    public UITooltipComponent(string title, string localizeKey, ShowDirection direction = ShowDirection.Upper) : this(() => new Tooltip(
        title.Length > 0 ? World.Current.Terms.Translate(title) : "", World.Current.Terms.Translate(localizeKey)) { direction = direction })
    {
    }

    public UITooltipComponent(Func<Tooltip> tooltip)
    {
        Tooltip = tooltip;
        Habits.Add(new ExplainsAtRest(() => UIManager.Instance.tooltipPopup.ShowPopup(Tooltip(), this, isPassing: true)));
    }

    /// <summary>Asked when the button is pressed, and when the pointer rests on it.</summary>
    public Func<Tooltip> Tooltip { get; set; }

    protected override void OnActivate()
    {
        UIManager.Instance.tooltipPopup.ShowPopup(Tooltip(), this);
        base.OnActivate();
    }
}
