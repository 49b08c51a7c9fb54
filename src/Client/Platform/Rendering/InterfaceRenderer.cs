using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Raylib_cs;

namespace Quellmark.Client.Platform;

/// <summary>Draws canvases, with one shader and one call for each picture texture in use.</summary>
internal sealed unsafe class InterfaceRenderer : IDisposable
{
    // As many as 16-bit indices reach; a run has fewer.
    private const int QuadsAtOnce = 16384;

    private readonly Painter painter;

    // One for each kind of quad: on a computer without a graphics card, every line that a shader need not run counts.
    private readonly ShaderProgram[] shaders =
        [.. Enum.GetValues<QuadKind>().Select(kind => new ShaderProgram(InterfaceShader.Vertex, InterfaceShader.Fragment(kind)))];

    private readonly Texture glyphs = new(GlyphAtlas.Side, GlyphAtlas.Side, PixelFormat.UncompressedGrayscale);
    private readonly uint arrays, corners, indices;

    public InterfaceRenderer(Painter painter)
    {
        this.painter = painter;
        arrays = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(arrays);
        corners = Rlgl.LoadVertexBuffer(null, 4 * QuadsAtOnce * sizeof(Corner), true);

        // Place, local and half, texture, shape, pixel, fill, edge.
        CornerFormat.Describe(
            (2, Numbers.Floats), (4, Numbers.Floats), (2, Numbers.Floats), (4, Numbers.Floats), (1, Numbers.Floats), (4, Numbers.Shares),
            (4, Numbers.Shares));
        indices = LoadIndices();
        Rlgl.DisableVertexArray();
    }

    /// <summary>How many calls the last frame took.</summary>
    public int Calls { get; private set; }

    public void Draw(Canvas canvas, PictureTarget? onto = null)
    {
        canvas.Render(painter);
        onto?.Enter();

        if (painter.Glyphs.TakeChange(out int firstRow, out var rows))
            glyphs.Update(firstRow, rows.Length / GlyphAtlas.Side, rows);

        Calls = 0;
        Begin();

        var runs = painter.Runs;

        while (!runs.IsEmpty)
        {
            int loaded = Load(runs);
            int first = 0;

            foreach (var run in runs[..loaded])
            {
                Use(run, painter.Canvas);
                Rlgl.DrawVertexArrayElements(6 * first, 6 * run.Quads, null);
                first += run.Quads;
                Calls++;
            }

            runs = runs[loaded..];
        }

        End();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(arrays);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(indices);
        glyphs.Dispose();

        foreach (var shader in shaders)
            shader.Dispose();
    }

    private static uint LoadIndices()
    {
        var all = new ushort[6 * QuadsAtOnce];

        for (int i = 0; i < QuadsAtOnce; i++)
        {
            ushort corner = (ushort)(4 * i);
            ReadOnlySpan<ushort> quad =
            [
                corner, (ushort)(corner + 3), (ushort)(corner + 2), corner, (ushort)(corner + 2), (ushort)(corner + 1),
            ];
            quad.CopyTo(all.AsSpan(6 * i));
        }

        fixed (ushort* start = all)
            return Rlgl.LoadVertexBufferElement(start, all.Length * sizeof(ushort), false);
    }

    /// <summary>Everything is on its way before the first call, so that no call waits for another; gives how many runs had room.</summary>
    private int Load(ReadOnlySpan<Run> runs)
    {
        int quads = 0;

        for (int i = 0; i < runs.Length; i++)
        {
            if (quads + runs[i].Quads > QuadsAtOnce)
                return i;

            fixed (Corner* start = runs[i].Corners)
                Rlgl.UpdateVertexBuffer(corners, start, 4 * runs[i].Quads * sizeof(Corner), 4 * quads * sizeof(Corner));

            quads += runs[i].Quads;
        }

        return runs.Length;
    }

    private void Begin()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableVertexArray(arrays);
    }

    private void Use(Run run, Vector2 canvas)
    {
        var shader = shaders[(int)run.Kind];
        shader.Use();
        shader.Set("canvas", canvas);
        Rlgl.EnableTexture(run.Kind == QuadKind.Picture ? run.Texture : glyphs.Id);
    }

    private static void End()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }
}
