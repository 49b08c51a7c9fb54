using System.Numerics;
using Quellmark.Game.Units.Abilities;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>Draws a rope ahead of its object. The model is the rope at a length of 1; what sags in it keeps its depth.</summary>
public sealed class RopeView(Rope rope, Model model) : View
{
    public override void AddTo(Drawing drawing)
    {
        if (rope.IsShown && rope.Length > 0)
            drawing.Add(model, Matrix4x4.CreateScale(1, 1, rope.Length) * Place, new Look());
    }
}
