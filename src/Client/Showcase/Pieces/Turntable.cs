/*
 * Shows one piece at its three stars on a podium and turns the wanted star to the front. Buttons,
 * taps and swipes change only step, and a finger on its way changes only dragged. Update feeds the
 * sum of both to the spring, and Stand derives each position, size and tint from the spring's
 * value alone. Star comes from step, so the star row names the new star while the table is still
 * turning.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Showcase;

/// <summary>A piece with one, two and three stars on a round table, which arrows and swipes turn. The one in front is meant.</summary>
public sealed class Turntable : Element
{
    private const int Stars = 3;
    private const float distanceToSwipe = 100, LongestTap = 20;
    private const float TableScale = 1.75f, TableHeight = 0.265f, UnitsPerStep = 520;

    private static readonly string[] animState = ["Attack", "Victory"];

    private readonly FigurineView table;
    private readonly FigurineView[] models;

    // In thirds of a turn; they count on past the last model, so that the table never winds back.
    private int step;
    /// <summary>
    /// The part of a step that the finger holds the table away from step, from -1 to 1, and 0 once
    /// it is lifted or lost.
    /// </summary>
    private float dragged;
    private Spring turned;

    public Turntable(World world, UnitInfoData piece, Color light)
    {
        (Name, Width, Height, BlocksPointer) = ("Turntable", Length.Fill, 700, true);

        // With room above for long weapons and high jumps.
        var stage = new Diorama(world) { Width = Length.Fill, Height = Length.Fill, Margin = new Edges(0, -170, 0, 40) };
        stage.Stage.Camera = new Camera(new Vector3(0, 3.2f, -8), new Vector3(0, 1.22f, -0.3f), 26);
        stage.Stage.ShadowBox = _ => (new(-2, 0, -2), new(2, 2.8f, 2));
        table = stage.AddPodium(Vector3.Zero, TableScale);
        models = [.. Enumerable.Range(1, Stars).Select(star => stage.Stand(SpriteBook.ModelOf(piece.name), Vector3.Zero, star: star))];
        Add(new Sunburst(light, 820) { Offset = new(0, -40) });
        Add(stage);
        Add(new SignButton(Signs.Back, Theme.Secondary, 96) { Name = "Prev", At = Anchor.Left, Pressed = OnPrevModelClick });
        Add(new SignButton(Signs.Next, Theme.Secondary, 96) { Name = "Next", At = Anchor.Right, Pressed = OnNextModelClick });
        Add(new StarRow(() => Star, 68, outOf: Stars) { At = Anchor.Bottom, Box = Theme.Pill, Padding = new Edges(28, 10), Gap = 8 });
        Stand();
    }

    /// <summary>
    /// The remainder keeps the sign of step, so 3 is added before the second one: step -1 gives -1,
    /// then 2, and so star 3.
    /// </summary>
    public int Star => (step % Stars + Stars) % Stars + 1;

    private FigurineView Front => models[Star - 1];

    public void OnNextModelClick() => step++;

    public void OnPrevModelClick() => step--;

    public void OnModelClick() => Front.Animator.PlayOnce(animState[Canvas!.World.Random.Range(0, animState.Length)]);

    protected internal override bool OnPress(Touch touch)
    {
        touch.Hold();
        return true;
    }

    /// <summary>
    /// The sign is turned round, so that a drag to the left leads to the next model: 260 units to
    /// the left give 0.5, half a step.
    /// </summary>
    protected internal override void OnDrag(Touch touch) => dragged = Math.Clamp(-touch.Way.X / UnitsPerStep, -1, 1);

    protected internal override void OnRelease(Touch touch)
    {
        // Between the two limits neither branch runs, and the spring takes the table back to step.
        // A longer swipe moves it by one step, however long it was.
        dragged = 0;

        if (touch.Way.Length() <= LongestTap)
            OnModelClick();
        else if (touch.Way.Length() > distanceToSwipe)
            step += touch.Way.X < 0 ? 1 : -1;
    }

    protected internal override void OnLost(Touch touch) => dragged = 0;

    protected override void Update(float seconds)
    {
        turned.Step(step + dragged, seconds, stiffness: 260, damping: 0.75f);
        Stand();
    }

    /// <summary>Whoever comes to the front grows and steps out of the shade.</summary>
    private void Stand()
    {
        table.Transform.Rotation = Transform.Turn(turned.Value * 360 / Stars);

        for (int i = 0; i < Stars; i++)
        {
            // Model i is in front when the spring's value is i, give or take whole rounds. At
            // value 0, model 1 is a third of a turn away, with side about 0.87 and front -0.5.
            var (side, front) = MathF.SinCos((i - turned.Value) * MathF.Tau / Stars);
            // Maps front from -0.5 to 1 onto 0 to 1. At rest the two models behind are at -0.5 and
            // so get 0; the clamp holds those that pass further back.
            float near = Math.Clamp((front + 0.5f) / 1.5f, 0, 1);
            models[i].Transform.Position = new Vector3(side * 1.25f, TableHeight, -front * 0.8f);
            models[i].Transform.Scale = new Vector3(models[i].ScaleFor(float.Lerp(1.1f, 1.85f, near)));
            models[i].Transform.Rotation = Transform.Turn(180 + 16 * near + 20 * side);
            models[i].Look = new Look { Tint = new Vector4(0.16f, 0.12f, 0.3f, 0.4f * (1 - near)) };
        }
    }
}
