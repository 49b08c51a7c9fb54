namespace Quellmark.Client.UI.Elements;

/// <summary>Where copied text waits; the client gives the window system's.</summary>
public interface IClipboard
{
    string Text { get; set; }
}
