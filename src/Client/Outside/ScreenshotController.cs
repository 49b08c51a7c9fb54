using Quellmark.Client.UI;
using Quellmark.Engine;

namespace Quellmark.Client.Outside;

/// <summary>A picture that is wanted: its file, and how many times the window's size it has.</summary>
public readonly record struct Screenshot(string File, int SizeFactor);

/// <summary>For developers: the keys 1 to 9 ask for a picture of so many times the window's size, and 0 for ten times.</summary>
public sealed class ScreenshotController : IInputTarget
{
    private readonly World world;
    private double sceneLoadedAt;

    public ScreenshotController(World world)
    {
        this.world = world;
        world.Input.Add(this);
        world.Scenes.Loaded += _ => sceneLoadedAt = world.Clock.Time;
    }

    /// <summary>A window takes them out as it saves them.</summary>
    public Queue<Screenshot> Wanted { get; } = [];

    public bool Handle(in InputEvent input)
    {
        // In a text field a digit is a digit.
        if (input is not { Kind: InputKind.KeyDown, Code: >= '0' and <= '9' } || world.Display.Canvas.Focus is not null)
            return false;

        int factor = input.Code == '0' ? 10 : input.Code - '0';
        Wanted.Enqueue(new($"ScreenshotSize{factor}-{world.Clock.Time - sceneLoadedAt:0.###}.png", factor));
        return false;
    }
}
