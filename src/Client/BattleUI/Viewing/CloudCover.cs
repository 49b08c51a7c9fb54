/*
 * Covers the table with rows of round puffs, in a left and a right half that slide together and
 * apart. The owner only sets IsClosed; Update then moves the closed share towards 1 or 0, and Draw
 * turns it into the shift of both halves. A change midway therefore turns the clouds round from
 * where they are.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.BattleUI;

/// <summary>Two banks of cotton wool that close over the table from both sides, and part again.</summary>
public sealed class CloudCover : Element
{
    private const float Puff = 300;

    private static readonly BoxStyle wool = new()
    {
        Color = Theme.Faint.Lighter(0.55f), LowerColor = Theme.Faint.Darker(0.1f), Radius = 2 * Puff, Softness = 10,
    };

    private readonly float secondsToClose;
    private float closed;

    public CloudCover(float secondsToClose)
    {
        this.secondsToClose = secondsToClose;
        (Name, Width, Height) = (nameof(CloudCover), Length.Fill, Length.Fill);
        VisibleWhen = () => IsClosed || closed > 0;
    }

    public bool IsClosed { get; set; }

    protected override void Update(float seconds)
    {
        // Parting runs at 0.7 of the closing speed: with 0.25 seconds to close, it takes about
        // 0.36.
        closed = Math.Clamp(closed + (IsClosed ? seconds : -0.7f * seconds) / secondsToClose, 0, 1);
        BlocksPointer = IsClosed;
    }

    protected override void Draw(Painter painter)
    {
        // Fully open, each half is shifted by half the width and 450 more, which takes even the
        // innermost puffs, at most 555 wide, out of view.
        float gap = (1 - Ease.OutQuad(closed)) * (Size.X / 2 + 1.5f * Puff);
        int columns = (int)(Size.X / 2 / Puff) + 2;

        // From the top down, so that each row lies in front of the one behind.
        for (int row = 0; row * Puff * 0.6f < Size.Y + Puff; row++)
        {
            for (int i = -columns; i < columns; i++)
            {
                // The sine depends on row and column alone, so a puff keeps its size and offset
                // from frame to frame.
                float uneven = MathF.Sin(row * 2.4f + i * 5.1f), size = Puff * (1.6f + 0.25f * uneven);
                var middle = new Vector2(i + 0.25f + row % 2 * 0.5f, row * 0.6f + 0.15f * uneven) * Puff;
                middle.X += Size.X / 2 + (i < 0 ? -gap : gap);
                painter.Box(new Rect(middle - new Vector2(size / 2), new Vector2(size)), wool);
            }
        }
    }
}
