using System.Numerics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Everything that floats over the pieces: their bars, and the words of a fight. It lies below the rest of the interface.
/// </summary>
public sealed class Overhead : Element
{
    private readonly Stage stage;
    private readonly List<(PieceWatch Watch, UnitBar Bar)> bars = [];

    public Overhead(Stage stage)
    {
        this.stage = stage;
        Width = Height = Length.Fill;
    }

    /// <summary>Gives a piece its bar. A piece that has one keeps it.</summary>
    public void Follow(BaseController piece)
    {
        if (bars.Exists(bar => bar.Watch.Piece == piece))
            return;

        var watch = new PieceWatch(piece);
        var bar = new UnitBar(watch.Look) { Alpha = 0 }; // until it has its place
        bars.Add((watch, bar));
        Add(bar);
    }

    /// <summary>Lets a text rise from its place, clear of those that began there just before.</summary>
    public void Say(FloatingText text)
    {
        text.KeepOff(Children.OfType<FloatingText>());
        Add(text);
    }

    /// <summary>Where a place of the scene is in here; none when it is behind the player.</summary>
    internal Vector2? PlaceOf(Vector3 world) => Canvas?.PointOf(world, stage.Camera);

    protected override void Update(float seconds)
    {
        foreach (var (watch, bar) in bars)
        {
            if (!watch.Piece.Exists())
                bar.Destroy();
            else if (watch.IsSeen && PlaceOf(watch.Head) is { } place)
                bar.StandAt(place);

            bar.Alpha = watch.Piece.Exists() && watch.IsSeen ? 1 : 0;
        }

        bars.RemoveAll(static bar => !bar.Bar.Exists());
    }
}
