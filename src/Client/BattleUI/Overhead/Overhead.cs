using System.Numerics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Everything that floats over the pieces: their bars, and the words of a fight. It lies below the rest of the interface.
/// </summary>
public sealed class Overhead : Element
{
    private readonly Stage stage;

    public Overhead(Stage stage)
    {
        this.stage = stage;
        Width = Height = Length.Fill;
        IgnoresPointer = true;
    }

    /// <summary>Gives a piece its bar, which shows itself whenever the piece fights. A piece that has one keeps it.</summary>
    public void Follow(BaseCharacter piece)
    {
        // Below the words; and the boards of bots are nowhere to be seen.
        if (piece is not { GameManager.IsBot: true } && !Children.OfType<HPBarController>().Any(bar => bar.characterOwner == piece))
            Children.Insert(0, new HPBarController(piece));
    }

    /// <summary>Lets a text rise from its place, clear of those that began there just before.</summary>
    public void Say(FloatingText text)
    {
        text.KeepOff(Children.OfType<FloatingText>());
        Add(text);
    }

    /// <summary>Where a place of the scene is in here; none when it is behind the player.</summary>
    internal Vector2? PlaceOf(Vector3 world) => Canvas?.PointOf(world, stage.Camera);
}
