/*
 * Ties one canvas to the client's renderer: Update hands each step to the canvas, and Draw paints
 * the scene before the canvas, so that the interface lies on top.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Raylib_cs;

namespace Quellmark.Client.Graphics.Interface;

/// <summary>A page that shows elements, over a scene or alone.</summary>
public abstract class InterfacePage : Page
{
    private readonly InterfaceRenderer renderer;

    protected InterfacePage(GameClient client, World world) : base(world)
    {
        renderer = client.Interface;
        Canvas = new Canvas(world, renderer.Fonts) { Clipboard = new WindowClipboard() };
    }

    protected Canvas Canvas { get; }

    /// <summary>
    /// An override must call this one, or the canvas is no longer updated.
    /// </summary>
    public override void Update(float seconds) => Canvas.Update();

    /// <summary>
    /// Sealed to keep that order; pages add their own drawing through DrawScene.
    /// </summary>
    public sealed override void Draw(Vector2 size)
    {
        DrawScene(size);
        renderer.Draw(Canvas);
    }

    /// <summary>What lies behind the interface.</summary>
    protected virtual void DrawScene(Vector2 size)
    {
    }

    private sealed class WindowClipboard : IClipboard
    {
        public string Text
        {
            get => Raylib.GetClipboardText_();
            set => Raylib.SetClipboardText(value);
        }
    }
}
