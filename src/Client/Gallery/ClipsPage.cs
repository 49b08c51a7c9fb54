/*
 * Draws a grid with a row for each entry of the state table and nine moments of its clip from left
 * to right. Draw poses the piece anew for each cell, collects the cells in the sheet and draws
 * them together at the end.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Gallery;

/// <summary>The clips of one piece as film strips, a row for each state. "gallery/clips/SirPip" names the piece.</summary>
public sealed class ClipsPage(GameClient client, World world) : Page(world)
{
    private static readonly (string State, bool IsCritical)[] rows =
    [
        ("Idle", false), ("Move", false), ("Attack", false), ("Attack", true), ("Cast", false),
        ("Perform", false), ("ChannelingPerform", false), ("Stun", false), ("Victory", false), ("Dead", false),
    ];

    private readonly FigurineSheet sheet = new(client);
    private readonly string name = client.Subject.Length > 0 ? client.Subject : FigurineBook.Names[0];

    public override void Draw(Vector2 size)
    {
        const int Columns = 9;
        var style = client.Models.Find(name, 1)?.Recipe.Style ?? default;

        for (int row = 0; row < rows.Length; row++)
        {
            var (clip, over) = Clips.For(rows[row].State, style, rows[row].IsCritical);

            for (int column = 0; column < Columns; column++)
            {
                // The moments run from 0 to 0.999, with 0.4995 in the middle column, so the clip's
                // end at 1 is not reached.
                float at = column / (Columns - 1f) * 0.999f;
                // Each cell starts from an empty pose, as the clip and then the optional second
                // one are both put into it.
                var pose = new JointPose[Renderer.JointCount];
                clip.AddTo(pose, at);
                over?.AddTo(pose, at);
                sheet.Add(name, 1, new Vector2((column + 0.5f) / Columns, (row + 0.85f) / rows.Length) * size, size.Y / rows.Length * 0.62f, yaw: 40, pose);
            }
        }

        sheet.Draw(size);
    }
}
