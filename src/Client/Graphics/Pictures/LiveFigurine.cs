using System.Numerics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Graphics.Pictures;

/// <summary>
/// A figurine that moves within the interface. It is drawn anew for every frame in which it is seen, so a screen should
/// have few of them; for the others there are <see cref="Portraits"/>.
/// </summary>
public sealed class LiveFigurine(Renderer renderer, FigurineModel model, Clock clock) : IPicture, IDisposable
{
    private const int LargestSide = 1024;

    private PictureTarget? target;
    private int side;
    private double drawnAt = clock.RealTime;

    public Animator Animator { get; } = new(model.Recipe);

    /// <summary>In degrees; 0 looks at the player.</summary>
    public float Yaw { get; set; } = 22;

    public PicturePart Take(Vector2 pixels)
    {
        int wanted = Math.Clamp((int)MathF.Ceiling(MathF.Min(pixels.X, pixels.Y)), 16, LargestSide);

        if (target is null || side != wanted)
        {
            target?.Dispose();
            target = new PictureTarget(wanted, wanted);
            side = wanted;
        }

        // It moves on while the game stands still behind an open dialog.
        Animator.Update((float)(clock.RealTime - drawnAt));
        drawnAt = clock.RealTime;

        Photo.Take(renderer, model, Animator.Pose, Yaw, Framing.Whole, target.Buffer, default, side);
        return target.Part(default, new Vector2(side));
    }

    /// <summary>Gives its texture back; should it be seen again, it takes a new one.</summary>
    public void Dispose()
    {
        target?.Dispose();
        target = null;
    }
}
