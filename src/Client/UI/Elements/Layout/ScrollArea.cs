using System.Numerics;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// A window onto something larger, which can be dragged, thrown and turned with the wheel. One area may lie in
/// another: a drag goes to the innermost that can still move that way.
/// </summary>
public class ScrollArea : Element
{
    /// <summary>As far must a finger move before it scrolls instead of pressing.</summary>
    private const float DragStart = 14;

    private const float GlideHalfLife = 0.22f;
    private const float LongestRestBeforeThrow = 0.15f;
    private const float UnitsPerNotch = 140;

    // Of what is seen, a page turns this much: the rest shows where one was.
    private const float PageShare = 0.85f;

    // Between the beginning and what it is scrolled to.
    private const float Air = 16;

    private Vector2 position, content;
    private Vector2 velocity;
    private Vector2? goal;
    private Element? sought;
    private bool isDragged;
    private float barAlpha, sinceDrag;

    public ScrollArea()
    {
        Clips = true;
        BlocksPointer = true;
    }

    public bool IsHorizontal { get; set => SetLayout(ref field, value); }

    public bool IsVertical { get; set => SetLayout(ref field, value); } = true;

    /// <summary>Goes on for ever in both directions; whoever fills it moves its items along.</summary>
    public bool IsEndless { get; set; }

    /// <summary>How far the content has moved out to the left and above.</summary>
    public Vector2 Position
    {
        get => position;
        set
        {
            (goal, sought) = (null, null);
            velocity = Vector2.Zero;
            MoveTo(value);
        }
    }

    /// <summary>The greatest <see cref="Position"/>.</summary>
    public Vector2 Limit => Vector2.Max(Vector2.Zero, content - Size);

    /// <summary>Glides there.</summary>
    public void GoTo(Vector2 place)
    {
        velocity = Vector2.Zero;
        (goal, sought) = (IsEndless ? place : Vector2.Clamp(place, Vector2.Zero, Limit), null);
    }

    /// <summary>Glides until an element in here is at the beginning. There it stays while others come and go, unless one scrolls.</summary>
    public void StayAt(Element element)
    {
        velocity = Vector2.Zero;
        (goal, sought) = (null, element);
    }

    /// <summary>Glides until an element in here is in the middle, as far as that is possible.</summary>
    public void Show(Element element) => GoTo(position + FromCanvas(element.ToCanvas(element.Size / 2)) - Size / 2);

    protected override Vector2 MeasureContent(Vector2 room) => Vector2.Min(room, MeasureInside(room));

    protected override void ArrangeContent()
    {
        var room = new Rect(Padding.From - position, Vector2.Max(Size, MeasureInside(Size)) - Padding.Size);
        content = room.Size + Padding.Size;

        foreach (var child in Children)
        {
            if (child.Visible)
                Place(child, room, Align);
        }

        if (!isDragged && !IsEndless)
            MoveTo(Vector2.Clamp(position, Vector2.Zero, Limit));
    }

    protected override void Update(float seconds)
    {
        sinceDrag += seconds;
        barAlpha = isDragged || velocity.LengthSquared() > 400 || goal is not null ? 1 : Math.Max(0, barAlpha - 2 * seconds);

        if (isDragged || seconds <= 0)
            return;

        if (sought is { IsShown: true, Size.Y: > 0 })
        {
            var place = position + (FromCanvas(sought.ToCanvas(Vector2.Zero)) - new Vector2(Air)) * Axes;
            goal = Vector2.Clamp(place, Vector2.Zero, Limit);
        }

        if (goal is { } aim)
        {
            MoveTo(Approach(aim, 0.06f, seconds));

            if (Vector2.DistanceSquared(position, aim) < 0.25f)
            {
                MoveTo(aim);
                goal = null;
            }

            return;
        }

        if (velocity != Vector2.Zero)
        {
            MoveTo(position + velocity * seconds);
            velocity *= MathF.Pow(2, -seconds / GlideHalfLife);

            if (velocity.LengthSquared() < 100)
                velocity = Vector2.Zero;
        }

        var inside = IsEndless ? position : Vector2.Clamp(position, Vector2.Zero, Limit);

        if (position == inside)
            return;

        // Beyond the end it comes back by itself.
        velocity *= MathF.Pow(2, -seconds / 0.03f);
        MoveTo(Vector2.DistanceSquared(position, inside) < 0.25f ? inside : Approach(inside, 0.05f, seconds));
    }

    protected override void DrawAbove(Painter painter)
    {
        if (barAlpha <= 0 || IsEndless)
            return;

        var bar = new BoxStyle { Color = Color.White.Fade(0.35f * barAlpha), Radius = 4 };
        var share = Size / Vector2.Max(content, Vector2.One);

        if (IsVertical && Limit.Y > 0)
            painter.Box(new(Size.X - 12, Size.Y * position.Y / content.Y, 8, Size.Y * share.Y), bar);

        if (IsHorizontal && Limit.X > 0)
            painter.Box(new(Size.X * position.X / content.X, Size.Y - 12, Size.X * share.X, 8), bar);
    }

    /// <summary>A finger on something that still moves stops it and presses nothing.</summary>
    protected override bool TakesPointerFirst => velocity.LengthSquared() > 150 * 150;

    protected internal override bool OnPress(Touch touch)
    {
        velocity = Vector2.Zero;
        sought = null;
        return true;
    }

    protected internal override bool WantsDrag(Touch touch)
    {
        var way = touch.Way;
        bool isSideways = Math.Abs(way.X) > Math.Abs(way.Y);

        if (way.LengthSquared() < DragStart * DragStart || !(isSideways ? IsHorizontal : IsVertical))
            return false;

        // At its end an area leaves the drag to the one around it; the last one stretches.
        for (var outer = this; outer is not null; outer = outer.Parent?.Nearest<ScrollArea>())
        {
            if (outer.CanMove(way, isSideways))
                return outer == this;
        }

        return Limit != Vector2.Zero;
    }

    protected internal override void OnDrag(Touch touch)
    {
        if (!touch.IsHeld)
            return;

        (isDragged, goal, sought, sinceDrag) = (true, null, null, 0);
        var way = -touch.Movement * Axes;
        var beyond = Vector2.Abs(position - Vector2.Clamp(position, Vector2.Zero, Limit));

        if (!IsEndless)
            way *= new Vector2(beyond.X > 0 ? 0.4f : 1, beyond.Y > 0 ? 0.4f : 1);

        MoveTo(position + way);

        // What counts for a throw is how fast the finger was at the end.
        float seconds = Math.Max(Canvas?.World.Clock.RealDeltaTime ?? 0, 0.004f);
        velocity = Vector2.Lerp(velocity, way / seconds, 0.4f);
    }

    protected internal override void OnRelease(Touch touch)
    {
        isDragged = false;

        // A pointer that stands still is not heard from: its last movement may be long ago.
        if (sinceDrag > LongestRestBeforeThrow)
            velocity = Vector2.Zero;
    }

    protected internal override void OnLost(Touch touch) => OnRelease(touch);

    protected internal override bool OnWheel(Vector2 notches)
    {
        var way = IsVertical ? new Vector2(0, notches.Y) : new Vector2(notches.X == 0 ? notches.Y : notches.X, 0);

        if (way == Vector2.Zero || !CanMove(way, !IsVertical))
            return false;

        GoTo((goal ?? position) - way * UnitsPerNotch);
        return true;
    }

    /// <summary>For the keys that turn pages.</summary>
    internal bool Turn(int key)
    {
        GoTo(key switch
        {
            Keys.Home => Vector2.Zero,
            Keys.End => Limit,
            _ => (goal ?? position) + new Vector2(0, (key == Keys.PageUp ? -PageShare : PageShare) * Size.Y),
        });
        return true;
    }

    private Vector2 Axes => new(IsHorizontal ? 1 : 0, IsVertical ? 1 : 0);

    private bool CanMove(Vector2 way, bool isSideways)
    {
        if (IsEndless)
            return isSideways ? IsHorizontal : IsVertical;

        var (place, limit, direction) = isSideways
            ? (position.X, IsHorizontal ? Limit.X : 0, way.X)
            : (position.Y, IsVertical ? Limit.Y : 0, way.Y);
        return direction > 0 ? place > 0.5f : place < limit - 0.5f;
    }

    private Vector2 MeasureInside(Vector2 room) =>
        base.MeasureContent(new(IsHorizontal ? float.PositiveInfinity : room.X, IsVertical ? float.PositiveInfinity : room.Y));

    private Vector2 Approach(Vector2 aim, float halfLife, float seconds) =>
        new(Ease.Towards(position.X, aim.X, halfLife, seconds), Ease.Towards(position.Y, aim.Y, halfLife, seconds));

    private void MoveTo(Vector2 place)
    {
        if (place == position)
            return;

        foreach (var child in Children)
            Shift(child, position - place);

        position = place;
    }
}
