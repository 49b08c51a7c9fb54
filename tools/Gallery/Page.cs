using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>Something to look at, in a client's world of its own. A new page is one line in <see cref="PageList"/>.</summary>
public abstract class Page
{
    protected Page(World world)
    {
        World = world;
        new SceneObject(world, GetType().Name).Add(new Usher(this));
    }

    protected World World { get; }

    protected Stage Stage => World.Display.Stage;

    protected Canvas Canvas => World.Display.Canvas;

    protected Element Layer => World.Display.SceneLayer;

    /// <summary>Gets what no element wanted.</summary>
    public virtual bool Handle(in InputEvent input) => false;

    /// <summary>The arrow keys: -1 asks for what comes before, 1 for what comes after.</summary>
    public virtual void Leaf(int way)
    {
    }

    /// <summary>Once a frame, with real time.</summary>
    public virtual void Update(float seconds)
    {
    }

    /// <summary>What the page draws by itself, besides what stands on the stage.</summary>
    protected virtual void AddTo(Drawing drawing)
    {
    }

    /// <summary>Lays out a page without a scene: things below each other, on the theme's ground.</summary>
    protected void Stack(params ReadOnlySpan<Element> things)
    {
        var column = new Column { Width = Canvas.PortraitWidth, Height = Length.Fill, At = Anchor.Top };

        foreach (var thing in things)
            column.Add(thing);

        Layer.Add(new Backdrop(Theme.Ground));
        Layer.Add(column);
    }

    protected static ScrollArea Scrolling(Element content) => new() { Width = Length.Fill, Height = Length.Fill, Children = { content } };

    /// <summary>One of a row of buttons that change what the page shows.</summary>
    protected static TextButton Control(AskWords text, Color color, char sign, Action pressed) =>
        new(text, color, sign) { Width = Length.Fill, Height = 110, Pressed = pressed };

    private sealed class Usher(Page page) : View, IUpdate
    {
        public void Update() => page.Update(World.Clock.RealDeltaTime);

        public override void AddTo(Drawing drawing) => page.AddTo(drawing);
    }
}
