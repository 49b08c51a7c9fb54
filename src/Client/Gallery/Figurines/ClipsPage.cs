/*
 * Lays out a figurine's clips as a grid of still poses, one row for each state and nine moments
 * from left to right. Each frame asks an Animator only for its state names, then reads the clips
 * directly, so no animation is running.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Gallery;

/// <summary>The clips of one piece as film strips, a row for each state. "gallery/clips/SirPip" names the piece.</summary>
public sealed class ClipsPage(GameClient client, World world) : Page(client, world)
{
    private readonly FigurineSheet sheet = new(client);
    private readonly string name = client.Subject.Length > 0 ? client.Subject : FigurineBook.Names[0];

    public override void Draw(Vector2 size)
    {
        const int Columns = 9;
        // Without a model the figurine is null: the state names of ordinary pieces are used, with
        // no critical row. A found piece has 11 states and thus 12 rows.
        var figurine = Client.Models.Find(name, 1)?.Recipe;
        (string State, bool IsCritical)[] rows = [.. new Animator(figurine).States.Select(state => (state, false)),
            .. figurine?.Rank == Rank.Piece ? [("Attack", true)] : Array.Empty<(string, bool)>()];

        for (int row = 0; row < rows.Length; row++)
        {
            var (clip, over) = Clips.For(rows[row].State, figurine, rows[row].IsCritical);

            for (int column = 0; column < Columns; column++)
            {
                // The last column stops at 0.999, since a loop at exactly 1 would wrap round to
                // its first pose.
                float at = column / (Columns - 1f) * 0.999f;
                // AddTo adds to what is there, so each figure starts from an empty pose.
                var pose = new JointPose[Renderer.JointCount];
                clip.AddTo(pose, at);
                over?.AddTo(pose, at);
                sheet.Add(name, 1, new Vector2((column + 0.5f) / Columns, (row + 0.85f) / rows.Length) * size,
                    size.Y / rows.Length * 0.62f / (float)(figurine?.Size ?? 1), yaw: 40, pose);
            }
        }

        sheet.Draw(size);
    }
}
