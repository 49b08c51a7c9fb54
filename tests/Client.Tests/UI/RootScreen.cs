using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Harness;

namespace Quellmark.Client.Tests.UI;

/// <summary>For tests of what lies over the screens: a client with empty scenes, whose world the test is in.</summary>
public abstract class RootScreen : IDisposable
{
    private readonly Simulation simulation = new(seed: 5);
    private readonly World.Entered entered;

    protected RootScreen()
    {
        World = simulation.Add("client", ClientProgram.Furnish);
        World.Scenes.Register(SceneName.Login, _ => Logins++);
        World.Scenes.Register(SceneName.Main_Menu, static _ => { });
        entered = World.Enter();
        Wait(0.1);
    }

    protected World World { get; }

    protected Canvas Canvas => World.Display.Canvas;

    protected static UIManager Root => UIManager.Instance;

    protected int Logins { get; private set; }

    protected IReadOnlyList<string> Errors => simulation.Errors;

    public void Dispose()
    {
        entered.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Wait(double seconds) => simulation.Run(seconds);

    protected T Show<T>(T element) where T : Element
    {
        World.Display.SceneLayer.Add(element);
        simulation.Step();
        return element;
    }

    /// <summary>When all that pops up has come to stand, and nobody takes it for the second half of a double click.</summary>
    protected void Press(string name)
    {
        Wait(0.6);
        Canvas.Press(name);
    }

    protected void MoveTo(Vector2 place) => Canvas.Handle(new InputEvent(InputKind.PointerMove, place * Canvas.PixelsPerUnit));

    protected void PressAt(Vector2 place)
    {
        Canvas.Handle(new InputEvent(InputKind.PointerDown, place * Canvas.PixelsPerUnit));
        Canvas.Handle(new InputEvent(InputKind.PointerUp, place * Canvas.PixelsPerUnit));
    }

    protected void Back() => Key(Keys.Escape);

    protected void Key(int key)
    {
        Canvas.Handle(new InputEvent(InputKind.KeyDown, Code: key));
        Canvas.Handle(new InputEvent(InputKind.KeyUp, Code: key));
    }
}
