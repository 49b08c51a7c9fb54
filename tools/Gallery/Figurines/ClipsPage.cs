/*
 * Draws the states of one figurine's animator as rows of still poses. Show picks the figurine,
 * gathers the rows and rebuilds the labels together, so that the two match. AddTo only reads those
 * rows: it samples each clip at fixed moments, hands the poses to the sheet, and at the end lets
 * the sheet draw them and empty itself.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Gallery;

/// <summary>
/// The clips of one piece as film strips, a row for each state. Left and right leaf through the cast; "clips/SirPip"
/// begins with that piece.
/// </summary>
public sealed class ClipsPage : Page
{
    private const int Pictures = 9;

    private static readonly string[] cast = [.. FigurineBook.Names, .. FigurineBook.KingNames];

    private readonly FigurineSheet sheet = new();
    /// <summary>
    /// The margin keeps the bar's room free in canvas units, as AddTo does in pixels, so each label
    /// lies beside its strip.
    /// </summary>
    private readonly Column labels = new() { Width = Length.Fill, Height = Length.Fill, Margin = new Edges(20, GalleryBar.Room, 0, 0) };
    private (string State, bool IsCritical)[] rows = [];
    private int shown;

    public ClipsPage(Browser browser, World world) : base(world)
    {
        Layer.Add(labels);
        Layer.Add(new GalleryBar(browser, () => cast[shown], () => "Every clip from its beginning to its end", Leaf));
        Show(Math.Max(0, Array.IndexOf(cast, browser.Subject)));
    }

    private Figurine? Recipe => FigurineModel.Find(cast[shown], 1)?.Recipe;

    public override void Leaf(int way) => Show((shown + way + cast.Length) % cast.Length);

    protected override void AddTo(Drawing drawing)
    {
        var size = drawing.Size;
        float top = GalleryBar.Room * Canvas.PixelsPerUnit, height = (size.Y - top) / rows.Length;

        for (int row = 0; row < rows.Length; row++)
        {
            var (clip, over) = Clips.For(rows[row].State, Recipe, rows[row].IsCritical);

            for (int i = 0; i < Pictures; i++)
            {
                // Nine pictures have eight steps between them: the first is at 0, the fifth at
                // 0.4995, and the last at 0.999, just short of 1.
                float at = i / (Pictures - 1f) * 0.999f;
                // Each picture needs an array of its own, because the sheet holds on to it until
                // it draws; a shared one would show the last pose everywhere.
                var pose = new JointPose[Skeleton.JointCount];
                clip.AddTo(pose, at);
                over?.AddTo(pose, at);

                // Whoever falls needs room at the end of his row.
                var foot = new Vector2((i + 0.5f) * size.X / (Pictures + 0.5f), top + (row + 0.85f) * height);
                sheet.Add(cast[shown], 1, foot, height * 0.62f / (float)(Recipe?.Size ?? 1), yaw: 40, pose);
            }
        }

        sheet.AddTo(drawing);
    }

    private void Show(int next)
    {
        shown = next;
        // Recipe depends on shown, which must therefore be set first. Without a recipe the rank is
        // null, and the critical row is left out.
        rows = [.. new Animator(Recipe).States.Select(state => (state, false)),
            .. Recipe?.Rank == Rank.Piece ? [("Attack", true)] : Array.Empty<(string, bool)>()];
        labels.Children.Clear();

        foreach (var (state, isCritical) in rows)
            labels.Add(new Label(isCritical ? $"{state}, critical" : state) { Style = NameTag.Letters, Height = Length.Fill });
    }
}
