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
}
