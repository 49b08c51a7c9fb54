using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Raylib_cs;

namespace Quellmark.Client;

/// <summary>A page that shows elements, over a scene or alone. F1 shows what they are made of.</summary>
public abstract class InterfacePage(GameClient client, World world) : Page(client, world)
{
    private Inspector? inspector;

    protected Canvas Canvas { get; } = new(world, client.Interface.Fonts) { Clipboard = new WindowClipboard() };

    public override void Inspect()
    {
        if (inspector.Exists())
            inspector.Destroy();
        else
            Canvas.Add(inspector = new Inspector(World, () => Client.Times, () => Client.Interface.Calls));
    }

    public override void Update(float seconds) => Canvas.Update();

    public sealed override void Draw(Vector2 size)
    {
        DrawScene(size);
        Client.Interface.Draw(Canvas);
    }

    /// <summary>What lies behind the interface.</summary>
    protected virtual void DrawScene(Vector2 size)
    {
    }

    private sealed class WindowClipboard : IClipboard
    {
        public string Text
        {
            // None while a picture is there, or nothing.
            get => Raylib.GetClipboardText_() ?? "";
            set => Raylib.SetClipboardText(value);
        }
    }
}
