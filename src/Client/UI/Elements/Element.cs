using System.Numerics;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// A rectangle of the interface and everything in it. By itself it lays its children on top of each other, each at
/// its <see cref="At"/>; rows, columns and grids arrange them otherwise.
/// <para>
/// Sizes, margins and children decide the layout, which is only computed again where one of them has changed.
/// <see cref="Offset"/>, <see cref="Scale"/>, <see cref="Rotation"/> and <see cref="Alpha"/> move and fade what is
/// there without touching it: they are what animations use.
/// </para>
/// </summary>
public partial class Element : IMortal
{
    private bool isVisible = true;

    public Element() => Children = new ElementList(this);

    /// <summary>By which tests and the game find it.</summary>
    public string Name { get; set; } = "";

    public Element? Parent { get; private set; }

    /// <summary>Later ones are drawn over earlier ones.</summary>
    public ElementList Children { get; }

    /// <summary>The canvas at the top, while the element is part of one.</summary>
    public Canvas? Canvas => this as Canvas ?? Parent?.Canvas;

    /// <summary>The game's words in the player's language. Asked for in every frame, they follow when he chooses another.</summary>
    protected Terms Terms => World.Terms;

    public bool IsDestroyed { get; private set; }

    public Length Width { get; set => SetLayout(ref field, value); }

    public Length Height { get; set => SetLayout(ref field, value); }

    /// <summary>Room kept free around the element.</summary>
    public Edges Margin { get; set => SetLayout(ref field, value); }

    /// <summary>Room kept free between the edge and the children.</summary>
    public Edges Padding { get; set => SetLayout(ref field, value); }

    /// <summary>Where the element stands when there is more room than it takes; without one its parent decides.</summary>
    public Anchor? At { get; set => SetLayout(ref field, value); }

    /// <summary>Where the children stand that say nothing themselves.</summary>
    public Anchor Align { get; set => SetLayout(ref field, value); }

    /// <summary>An invisible element takes no room, gets no time and no input.</summary>
    public bool Visible
    {
        get => isVisible;
        set
        {
            if (isVisible == value)
                return;

            isVisible = value;
            Parent?.Relayout();
            UpdateShown();
        }
    }

    /// <summary>Asked in every frame for <see cref="Visible"/>.</summary>
    public Func<bool>? VisibleWhen { get; set; }

    /// <summary>The panel behind the children, if there is one.</summary>
    public BoxStyle? Box { get; set; }

    /// <summary>Keeps the pointer from what lies behind. Unless something is said here, a panel does and nothing else.</summary>
    public bool? BlocksPointer { get; set; }

    /// <summary>Lets the pointer pass as if the element and everything in it were not there.</summary>
    public bool IgnoresPointer { get; set; }

    /// <summary>Shows nothing beyond its own rectangle but the shadow of its <see cref="Box"/>.</summary>
    public bool Clips { get; set; }

    public Vector2 Offset { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>In degrees, clockwise.</summary>
    public float Rotation { get; set; }

    /// <summary>The point that stays in place when the element turns or grows.</summary>
    public Anchor Pivot { get; set; } = Anchor.Center;

    /// <summary>Fades the element with everything in it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Where the layout has put it within its parent.</summary>
    public Rect Bounds => bounds;

    public Vector2 Size => bounds.Size;

    /// <summary>Part of a canvas, and visible with all its parents.</summary>
    public bool IsShown { get; private set; }

    /// <summary>The place among its siblings; setting it keeps the order of the others.</summary>
    public int Depth
    {
        get => Parent?.Children.IndexOf(this) ?? 0;
        set => Parent?.Children.Move(this, value);
    }

    /// <summary>A second scale, with which controls answer to a finger; the first belongs to whoever animates them.</summary>
    internal float Give { get; private protected set; } = 1;

    /// <summary>1 takes all colour out of the element and what is in it: the look of what a player does not own.</summary>
    public float Grey { get; set; }

    /// <summary>Something lies over all of it, so it need not be drawn. It lives on, and keeps its place.</summary>
    internal bool IsCovered { get; set; }

    // An element is mostly built, and given something to do, before it has a canvas.
    private World World => Canvas?.World ?? World.Current;

    private bool IsMoved => Scale != Vector2.One || Rotation != 0 || Give != 1;

    /// <summary>The way from here to the parent's own space.</summary>
    private Matrix3x2 ToParent
    {
        get
        {
            var place = bounds.From + Offset;

            if (!IsMoved)
                return Matrix3x2.CreateTranslation(place);

            var pivot = Pivot.Of(Size);
            return Matrix3x2.CreateTranslation(-pivot) * Matrix3x2.CreateScale(Scale * Give)
                * Matrix3x2.CreateRotation(Rotation * MathF.PI / 180) * Matrix3x2.CreateTranslation(pivot + place);
        }
    }

    /// <summary>Takes the element out of the tree for good, with everything in it.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;

        IsDestroyed = true;
        Parent?.Children.Remove(this);

        for (int i = Children.Count - 1; i >= 0; i--)
            Children[i].Destroy();

        EndLife();
    }

    public void Add(Element child) => Children.Add(child);

    /// <summary>The first element of that name in here, or null.</summary>
    public Element? Find(string name) => Find<Element>(name);

    public T? Find<T>(string name) where T : Element
    {
        foreach (var child in Children)
        {
            if ((child is T wanted && child.Name == name ? wanted : child.Find<T>(name)) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>This element, if it is of that kind, or else the nearest such one that it lies in.</summary>
    public T? Nearest<T>() where T : Element => this as T ?? Parent?.Nearest<T>();

    public Vector2 ToCanvas(Vector2 point)
    {
        for (var element = this; element.Parent is not null; element = element.Parent)
            point = Vector2.Transform(point, element.ToParent);

        return point;
    }

    public Vector2 FromCanvas(Vector2 point)
    {
        if (Parent is null)
            return point;

        point = Parent.FromCanvas(point);
        return Matrix3x2.Invert(ToParent, out var back) ? Vector2.Transform(point, back) : new Vector2(float.NaN);
    }

    /// <summary>
    /// Starts a movement on real time, which goes on while the game stands still: it gets the eased progress from
    /// 0 to 1. It ends with the element.
    /// </summary>
    public Tween Animate(float seconds, Action<float> apply) => World.Tweens.Run(this, seconds, apply).OnRealTime();

    public override string ToString() => Name.Length > 0 ? $"{GetType().Name} {Name}" : GetType().Name;

    /// <summary>Once a frame, while it is shown. What is asked for instead of told belongs here.</summary>
    protected virtual void Update(float seconds)
    {
    }

    /// <summary>What the element itself shows, in its own space and below its children.</summary>
    protected virtual void Draw(Painter painter)
    {
    }

    /// <summary>What the element shows over its children.</summary>
    protected virtual void DrawAbove(Painter painter)
    {
    }

    /// <summary>The element and its parents have become visible on a canvas, or no longer are.</summary>
    protected virtual void OnShown()
    {
    }

    protected virtual void OnHidden()
    {
    }

    internal void Step(float seconds, Log log)
    {
        try
        {
            if (VisibleWhen is not null)
                Visible = VisibleWhen();

            if (!Visible)
                return;

            Update(seconds);
            habits?.Update(seconds);
        }
        catch (Exception failure)
        {
            log.Failure(this, failure);
        }

        // By index: what happens in a frame may add and remove elements.
        for (int i = 0; i < Children.Count; i++)
            Children[i].Step(seconds, log);
    }

    internal void Paint(Painter painter)
    {
        if (!Visible || Alpha <= 0 || IsCovered)
            return;

        var before = painter.Enter(ToParent, Alpha, Grey);
        var own = new Rect(Vector2.Zero, Size);

        if (Box is not null)
            painter.Box(own, Box);

        if (Clips)
            painter.Clip(own);

        Draw(painter);

        foreach (var child in Children)
        {
            if (!Clips || painter.IsVisible(new Rect(child.bounds.From + child.Offset, child.Size)))
                child.Paint(painter);
        }

        DrawAbove(painter);
        painter.Leave(before);
    }

    internal void Attach(Element? parent)
    {
        Parent = parent;
        UpdateShown();
    }

    private protected void UpdateShown()
    {
        bool isShown = Visible && (Parent?.IsShown ?? this is Canvas);

        if (isShown == IsShown)
            return;

        IsShown = isShown;

        if (isShown)
            OnShown();
        else
            OnHidden();

        FollowShown();

        for (int i = 0; i < Children.Count; i++)
            Children[i].UpdateShown();
    }
}
