using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI.Pictures;

/// <summary>
/// A figurine that moves within the interface, also while the game stands still behind it. It is drawn anew for every frame
/// in which it is seen, so a screen should have few of them; for the others there is <see cref="Portrait"/>.
/// </summary>
public sealed class LiveFigurine(string name, int star = 1) : IPicture, IMotif
{
    /// <summary>How far above its place it may leap, as a share of that place's height.</summary>
    internal const float Headroom = 0.3f;

    private readonly FigurineModel? model = FigurineModel.Find(name, star);

    public Animator Animator => field ??= new(model?.Recipe);

    /// <summary>In degrees; 0 looks at the player.</summary>
    public float Yaw { get; set; } = Photo.UsualYaw;

    public bool IsMissing => model is null;

    public void Update(float seconds) => Animator.Update(seconds);

    public PicturePart Take(IStudio studio, Vector2 pixels) => IsMissing
        ? default
        : studio.Film(this, MathF.Min(pixels.X, pixels.Y) * new Vector2(1, 1 + Headroom)) with { Headroom = Headroom };

    public void AddTo(Drawing drawing) => Photo.Take(drawing, model!, Animator.Pose, Yaw, Framing.Whole, Headroom);

    public override string ToString() => name;
}
