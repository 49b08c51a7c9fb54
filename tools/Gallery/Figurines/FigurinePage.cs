/*
 * Shows one figurine many times on a sheet laid out by hand, with the large one moved by an
 * animator. Show is the one place where the figurine changes: it replaces the animator, the
 * stature and the list of states together. Input changes only the yaw, the state or the index,
 * Update moves the animator on, and AddTo reads all of this to fill the sheet anew for each
 * drawing.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Gallery;

/// <summary>
/// One piece in motion, from all sides, with one, two and three stars, as stone, in colour, as a ghost, and small.
/// Left and right leaf through the cast, the wheel or a finger turns the piece, the space bar plays its next clip.
/// "figurines/SirPip" opens it there.
/// </summary>
public sealed class FigurinePage : Page
{
    private static readonly string[] cast = [.. FigurineBook.Names, .. FigurineBook.KingNames, .. FigurineBook.ThingNames];
    private static readonly string[] switches = ["IsMoving", "IsAttacking", "IsCastingSkill", "IsPerformingSkill", "IsStun", "IsDead"];

    private readonly FigurineSheet sheet = new();
    private int index;
    private float stature = 1;
    private string[] states = [];
    /// <summary>
    /// An index into states that outlives a change of figurine, so leafing stays at the same
    /// position in the list where it can.
    /// </summary>
    private int state;
    private float yaw = 25;
    /// <summary>
    /// Where the held pointer was last seen, in x; null while nothing is held, and then moves of
    /// the pointer are not handled.
    /// </summary>
    private float? grip;
    private Animator animator = new();

    public FigurinePage(Browser browser, World world) : base(world)
    {
        Layer.Add(new GalleryBar(browser, () => Name, () => animator.CurrentState, Leaf));
        Layer.Add(new SignButton(Signs.Play, Theme.Primary) { Name = "Clip", At = Anchor.BottomRight, Margin = 28, Pressed = PlayNext });
        Show(Math.Max(0, Array.IndexOf(cast, browser.Subject)));
    }

    private string Name => cast[index];

    public override bool Handle(in InputEvent input)
    {
        switch (input)
        {
            case { Kind: InputKind.Wheel }:
                yaw += input.Position.Y * 15;
                return true;
            case { Kind: InputKind.PointerDown }:
                grip = input.Position.X;
                return true;
            case { Kind: InputKind.PointerMove } when grip is { } from:
                // Half a degree for each pixel. The grip follows the pointer, so each move counts
                // only its own distance: from 100 to 120 turns by 10 degrees.
                yaw -= (input.Position.X - from) * 0.5f;
                grip = input.Position.X;
                return true;
            case { Kind: InputKind.PointerUp }:
                grip = null;
                return true;
            case { Kind: InputKind.KeyDown, Code: Keys.Space }:
                PlayNext();
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Adding the length keeps the remainder from going below zero: from 0, a step of -1 lands on
    /// the last of the cast.
    /// </summary>
    public override void Leaf(int way) => Show((index + way + cast.Length) % cast.Length);

    /// <summary>
    /// At 1.5 a clip without a loop has been over for half its length. The fade leads to the chosen
    /// state, even if the animator has moved to another.
    /// </summary>
    public override void Update(float seconds)
    {
        // A blow that has ended begins again, so that one can look at it.
        if (!animator.CurrentClip.IsLoop && animator.NormalizedTime > 1.5f)
            animator.CrossFade(states[state], 0.15f);

        animator.Update(seconds);
    }

    protected override void AddTo(Drawing drawing)
    {
        var size = drawing.Size;
        // The layout is written for 720 by 1280, with x counted from the middle and y from the
        // top. The smaller ratio lets it fit into a window of any shape.
        float unit = MathF.Min(size.X / 720, size.Y / 1280);
        // This one alone gets the animator's pose; the others pass none, and the sheet shows them
        // at rest.
        Add(0, 540, 380, pose: animator.Pose.ToArray());

        for (int star = 1; star <= 3; star++)
            Add((star - 2) * 230, 790, 165, star);

        Add(-260, 1020, 125, turn: 90);
        Add(-130, 1020, 125, turn: 180);
        Add(0, 1020, 125, look: new Look { Stone = 1 });
        Add(130, 1020, 125, look: new Look { Tint = new Vector4(0.25f, 0.5f, 1, 0.55f) });
        Add(260, 1020, 125, look: new Look { Opacity = 0.45f });

        // The small ones grow with the window up to 55 pixels: a unit of 0.5 gives 40, a unit of 1
        // the full 55. They pass no yaw, so they keep the sheet's own and do not turn with the
        // rest.
        for (int star = 1; star <= 3; star++)
            sheet.Add(Name, star, new Vector2(size.X / 2 + (star - 2) * 100 * unit, 1190 * unit), MathF.Min(55, 80 * unit) / stature);

        sheet.AddTo(drawing);

        // The sheet wants the height of a figurine of size 1, so dividing by the stature makes
        // large and small ones equally high here.
        void Add(float x, float y, float height, int star = 1, float turn = 0, JointPose[]? pose = null, Look? look = null) =>
            sheet.Add(Name, star, new Vector2(size.X / 2 + x * unit, y * unit), height * unit / stature, yaw + turn, pose, look);
    }

    private void PlayNext()
    {
        state = (state + 1) % states.Length;
        animator.CrossFade(states[state], 0.15f);
    }

    private void Show(int next)
    {
        index = next;
        FigurineBook.TryFind(Name, out var recipe);
        animator = new Animator(recipe);
        stature = (float)(recipe?.Size ?? 1);
        states = [.. animator.States];
        // The new figurine may have fewer states: index 6 among five becomes 1.
        state %= states.Length;

        // A new animator knows nothing of what the last one was told, so the switches are set
        // again for each figurine, before it plays.
        foreach (string name in switches)
            animator.SetBool(name, true);

        animator.Play(states[state]);
    }
}
