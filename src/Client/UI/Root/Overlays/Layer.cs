using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>As large as its parent, and nothing but a place for others.</summary>
public class Layer : Element
{
    public Layer(string name)
    {
        Name = name;
        Width = Height = Length.Fill;
    }

    /// <summary>The nearest place at which something of this size keeps clear of a layer's edges.</summary>
    public static Vector2 Within(Element layer, Vector2 place, Vector2 size)
    {
        var air = new Vector2(30);
        return Vector2.Max(air, Vector2.Min(place, layer.Size - size - air));
    }
}
