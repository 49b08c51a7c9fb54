using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Tests.UI;

internal static class Finger
{
    /// <summary>Presses the element of that name without letting a frame pass. Throws when a player could not do it either.</summary>
    public static void Press(this Canvas canvas, string name)
    {
        canvas.Arrange(canvas.Bounds);

        var element = canvas.Find(name) ?? throw new InvalidOperationException($"There is no element {name}.");
        var place = element.ToCanvas(element.Size / 2);

        if (canvas.Hit(place) is var hit && !element.Holds(hit))
            throw new InvalidOperationException($"{element} cannot be pressed: {hit?.ToString() ?? "nothing"} is there.");

        canvas.Handle(new InputEvent(InputKind.PointerDown, place * canvas.PixelsPerUnit));
        canvas.Handle(new InputEvent(InputKind.PointerUp, place * canvas.PixelsPerUnit));
    }
}
