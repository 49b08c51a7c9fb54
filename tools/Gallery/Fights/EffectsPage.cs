/*
 * Plays effects on a grid of standing pieces, up to 28 to a page, each with a countdown in
 * nextPlay. Update lets Play start what is due, and Show changes the page and resets countdowns,
 * particles and labels together. A single effect fills the whole grid instead: Show runs it
 * through in one go and stops the clock, so that every place holds a later moment of it.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Gallery;

/// <summary>
/// Effects around a piece, again and again; left and right leaf through them, and the first one follows the pointer's
/// presses. "effects/fx_heal,fx_fire" shows some of them, "effects/2" the second page; one alone is shown
/// as a film strip.
/// </summary>
public sealed class EffectsPage : Page
{
    private const int Columns = 4, Rows = 7;
    private const float Across = 4.6f, Down = 6.6f;

    private static readonly Camera camera = new(new Vector3(0, 60, -70), new Vector3(0, 0, 1)) { FlatHeight = 36, Near = 10, Far = 180 };

    private readonly string[][] pages;
    private readonly bool isAlone;
    private readonly Model ground = new(Shape.Box(0x8F8A6A, 300, 0.2, 300).At(0, -0.1, 0));
    private readonly Element labels = new();
    /// <summary>
    /// Seconds until each place plays again. Its length is the number of effects on the page, which
    /// drawing and labels go by too.
    /// </summary>
    private float[] nextPlay = [];
    private int page;

    public EffectsPage(Browser browser, World world) : base(world)
    {
        bool isNumber = int.TryParse(browser.Subject, out int number);
        IReadOnlyList<string> names = browser.Subject.Length == 0 || isNumber ? EffectBook.Names : browser.Subject.Split(',');
        isAlone = names.Count == 1;
        // A single name is repeated 28 times, which makes exactly one full page.
        pages = [.. (isAlone ? Enumerable.Repeat(names[0], Columns * Rows) : names).Chunk(Columns * Rows)];
        (Stage.Camera, Stage.Light) = (camera, Light.Studio);
        Layer.Add(labels);
        Layer.Add(new GalleryBar(browser, () => "Effects", () => $"Page {page + 1} of {pages.Length}", isAlone ? null : Leaf));
        // Text that is no number parses as 0 and ends up on the first page; a number past the end
        // leads to the last.
        Show(Math.Clamp(number, 1, pages.Length) - 1);
    }

    public override bool Handle(in InputEvent input)
    {
        if (input.Kind != InputKind.PointerDown)
            return false;

        World.Display.Sparks.Play(pages[page][0], Canvas.Pointer, unit: Canvas.Size.Y / 14);
        return true;
    }

    public override void Leaf(int way)
    {
        if (!isAlone)
            Show(page + way);
    }

    public override void Update(float seconds)
    {
        // The strip was played to its end in Show and must stay as it is.
        if (!isAlone)
            Play(seconds);
    }

    private void Play(float seconds)
    {
        for (int i = 0; i < nextPlay.Length; i++)
        {
            // A name that isn't in the book is passed over; its piece and label still appear.
            if ((nextPlay[i] -= seconds) > 0 || !EffectBook.TryFind(pages[page][i], out var effect))
                continue;

            // What covers a whole board is shown as a model of itself.
            bool isVast = effect.Emitters.Any(emitter => emitter.Radius.To > 6);
            Stage.Particles.Play(effect, Place(i), isVast ? 0.15f : 1);
            // An aura is started once per page, as infinity never counts down to zero. Others
            // repeat 0.3 seconds after their end.
            nextPlay[i] = effect.IsAura ? float.PositiveInfinity : effect.Seconds + 0.3f;
        }
    }

    protected override void AddTo(Drawing drawing)
    {
        drawing.ShadowBox = (new(-12, 0, -20), new(12, 3, 20));
        drawing.AddGround(ground, Matrix4x4.Identity);
        var piece = FigurineModel.Find("SirPip", 1)!;
        Span<Matrix4x4> joints = stackalloc Matrix4x4[Skeleton.JointCount];

        for (int i = 0; i < nextPlay.Length; i++)
        {
            // All joints get the same matrix, so the piece stands stiffly in its model's pose. The
            // order counts: scaled and turned about its own origin first, then moved to its place.
            joints.Fill(Matrix4x4.CreateScale(1.7f) * Matrix4x4.CreateRotationY(MathF.PI) * Matrix4x4.CreateTranslation(Place(i)));
            drawing.Add(piece.At(drawing.Settings.Pieces), joints, new Look(), piece.Caster);
        }
    }

    /// <summary>
    /// Centres the grid on the origin, row by row from the far left: 0 gives (-6.9, 0, 19.8), 27
    /// gives (6.9, 0, -19.8).
    /// </summary>
    private static Vector3 Place(int i) => new((i % Columns - (Columns - 1) / 2f) * Across, 0, ((Rows - 1) / 2f - i / Columns) * Down);

    private void Show(int next)
    {
        // Adding the length wraps a step back from the first page: -1 of 3 pages becomes 2.
        page = (next + pages.Length) % pages.Length;
        // In a strip of 2.8 seconds, place 0 waits 2.8, place 14 waits 1.4 and place 27 only 0.1,
        // so later places are further along at the end. Otherwise starts are staggered by up to
        // 0.68 seconds.
        nextPlay = [.. pages[page].Select((name, i) => isAlone && EffectBook.TryFind(name, out var effect)
            ? effect.Seconds * (1 - (float)i / (Columns * Rows))
            : i % 5 * 0.17f)];
        Stage.Particles.Clear();
        labels.Children.Clear();

        for (int i = 0; i < nextPlay.Length; i++)
            labels.Add(new NameTag(pages[page][i], camera, Place(i) - Vector3.UnitZ * 1.6f));

        // The strip's first picture begins last, so that all of them are at their moment when it ends.
        if (isAlone && EffectBook.TryFind(pages[page][0], out var film))
        {
            // Goes through the whole effect in steps of a sixtieth of a second before anything is
            // drawn.
            for (float time = 0; time < film.Seconds; time += 1 / 60f)
            {
                Play(1 / 60f);
                Stage.Update(1 / 60f);
            }

            World.Clock.TimeScale = 0;
        }
    }
}
