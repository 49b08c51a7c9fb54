using Quellmark.Client.Platform;
using Quellmark.Client.UI;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>Shows one page after the other in a window. Each gets a new world, so that none has to tidy up.</summary>
public sealed class Browser : IInputTarget, IDisposable
{
    private readonly Desktop desktop;
    private readonly Stack<string> visited = [];
    private string address;
    private string? next;
    private Page? page;

    public Browser(Desktop desktop, string address)
    {
        (this.desktop, this.address) = (desktop, address);
        Visitor = new Visitor(desktop, NewWorld()) { Step = Step };
        Show();
    }

    public Visitor Visitor { get; }

    /// <summary>What stood behind the page's name when it was opened: "SirPip" in "cast/SirPip".</summary>
    public string Subject => address.Split('/', 2).ElementAtOrDefault(1) ?? "";

    public bool CanGoBack => visited.Count > 0;

    /// <summary>Replaces the open page before the next frame. <see cref="GoBack"/> returns to it.</summary>
    public void Open(string name)
    {
        visited.Push(address);
        next = name;
    }

    /// <summary>Opens the page again from which this one was opened; false when it was the first.</summary>
    public bool GoBack() => visited.TryPop(out next);

    public bool Handle(in InputEvent input)
    {
        if (input is not { Kind: InputKind.KeyDown, Code: Keys.Left or Keys.Right })
            return page?.Handle(input) == true;

        page?.Leaf(input.Code == Keys.Right ? 1 : -1);
        return true;
    }

    public void Dispose() => Visitor.Dispose();

    private World NewWorld()
    {
        var world = desktop.NewWorld();
        ClientProgram.Furnish(world);
        world.Display.Behind = this;
        world.Display.Canvas.Back += Leave;
        return world;
    }

    private void Leave()
    {
        if (!GoBack())
            Visitor.World.Quit();
    }

    private void Show()
    {
        using var _ = Visitor.World.Enter();
        page = PageList.Find(address)?.Make(this, Visitor.World) ?? new GalleryPage(this, Visitor.World);
    }

    private void Step(float seconds)
    {
        if (next is not null)
        {
            (address, next) = (next, null);
            Visitor.Visit(NewWorld());
            Show();
        }

        Visitor.World.Step(seconds);
    }
}
