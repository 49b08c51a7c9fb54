/*
 * Stacks a walking figurine, a bar and a caption. Update eases walked towards the progress asked
 * for, and both bar and figurine use that one value, so they stay together.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;

namespace Quellmark.Client.Start;

/// <summary>A bar of progress, along which the smallest knight hops ahead of the gold.</summary>
internal sealed class Footpath : Column
{
    private const float WalkerSize = 190;

    private readonly LiveFigurine knight = new("SirPip") { Yaw = 55 };
    private readonly Picture walker;
    private readonly Func<float> progress;
    private float walked;

    public Footpath(Func<float> progress, AskWords caption)
    {
        this.progress = progress;
        Width = Length.Fill;

        Add(walker = new Picture(knight) { Width = WalkerSize, Height = WalkerSize, Margin = new Edges(0, 0, 0, -22) });
        Add(new Bar(() => walked, Theme.Primary) { Name = "Progress", Height = 40 });
        Add(new Label(caption) { Name = "Status", Style = Theme.Strong, At = Anchor.Center, Margin = new Edges(0, 22, 0, 0) });
    }

    protected override void OnShown()
    {
        knight.Animator.SetBool("IsMoving", true);
        knight.Animator.Play("Move");
        // Starts at the present progress, so that the bar does not run up from zero when it is
        // shown late.
        walked = progress();
    }

    protected override void Update(float seconds)
    {
        walked = Ease.Towards(walked, progress(), halfLife: 0.12f, seconds);
        // Half the figurine's width is taken off to centre it on the end of the gold: at 0.5 of
        // 1000 its left edge is at 405.
        walker.Offset = new Vector2(walked * Size.X - WalkerSize / 2, 0);
    }
}
