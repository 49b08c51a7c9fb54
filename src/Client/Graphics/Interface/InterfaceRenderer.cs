/*
 * Draws a canvas as quads through one shared vertex buffer. The constructor sets up shaders,
 * buffers and the glyph texture; after that, each Draw lets the canvas fill the painter, uploads
 * changed glyph rows, and then loads and draws the painter's runs in batches. Begin and End frame
 * these calls, and Use picks shader and texture for each run. All of it needs the thread and
 * window that own the graphics context.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Raylib_cs;

namespace Quellmark.Client.Graphics.Interface;

/// <summary>Draws canvases, with one shader and one call for each picture texture in use.</summary>
public sealed unsafe class InterfaceRenderer : IDisposable
{
    /// <summary>
    /// OpenGL's codes for floats and unsigned bytes.
    /// </summary>
    private const int FloatType = 0x1406, ByteType = 0x1401;

    // As many as 16-bit indices reach; a run has fewer.
    private const int QuadsAtOnce = 16384;

    private readonly Painter painter;

    // One for each kind of quad: on a computer without a graphics card, every line that a shader need not run counts.
    private readonly Shader[] shaders = new Shader[3];
    private readonly int[] canvasPlaces = new int[3];
    private readonly uint arrays, corners, indices;
    private readonly Texture2D glyphTexture;

    public InterfaceRenderer(Painter painter)
    {
        this.painter = painter;
        for (int kind = 0; kind < shaders.Length; kind++)
        {
            shaders[kind] = Raylib.LoadShaderFromMemory(InterfaceShader.Vertex, InterfaceShader.Fragment((QuadKind)kind));
            canvasPlaces[kind] = Raylib.GetShaderLocation(shaders[kind], "canvas");
        }

        arrays = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(arrays);
        // Only reserves room, four corners for each quad; Load fills it anew for every batch.
        corners = Rlgl.LoadVertexBuffer(null, 4 * QuadsAtOnce * sizeof(Corner), true);
        Describe();
        // The vertex array remembers the index buffer bound while it is enabled, so this has to
        // happen before it is disabled.
        indices = LoadIndices();
        Rlgl.DisableVertexArray();

        glyphTexture = new Texture2D
        {
            Id = Rlgl.LoadTexture(null, GlyphAtlas.Side, GlyphAtlas.Side, PixelFormat.UncompressedGrayscale, 1),
            Width = GlyphAtlas.Side,
            Height = GlyphAtlas.Side,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedGrayscale,
        };
        Raylib.SetTextureFilter(glyphTexture, TextureFilter.Bilinear);
    }

    public Fonts Fonts => painter.Fonts;

    /// <summary>How many calls the last frame took.</summary>
    public int Calls { get; private set; }

    public void Draw(Canvas canvas)
    {
        // Has to come first: the glyph changes, runs and canvas size read below are those the
        // painter holds after it.
        canvas.Render(painter);

        if (painter.Glyphs.TakeChange(out int firstRow, out var rows))
        {
            fixed (byte* pixels = rows)
                Raylib.UpdateTextureRec(glyphTexture, new Rectangle(0, firstRow, GlyphAtlas.Side, rows.Length / GlyphAtlas.Side), pixels);
        }

        Calls = 0;
        Begin();

        var runs = painter.Runs;

        while (!runs.IsEmpty)
        {
            // Each round must take at least one run, or the loop would not end. That holds as long
            // as no run has more than QuadsAtOnce quads.
            int loaded = Load(runs);
            int first = 0;

            foreach (var run in runs[..loaded])
            {
                Use(run, painter.Canvas);
                // Six indices for each quad: after a run of 10 quads, a run of 5 draws 30 indices
                // from index 60 on.
                Rlgl.DrawVertexArrayElements(6 * first, 6 * run.Quads, null);
                first += run.Quads;
                Calls++;
            }

            runs = runs[loaded..];
        }

        End();
    }

    /// <summary>
    /// The painter came from outside and is left alone.
    /// </summary>
    public void Dispose()
    {
        Rlgl.UnloadVertexArray(arrays);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(indices);
        Raylib.UnloadTexture(glyphTexture);

        foreach (var shader in shaders)
            Raylib.UnloadShader(shader);
    }

    /// <summary>
    /// Sizes and order must follow the fields of Corner, because each offset is the sum of the
    /// sizes before it. Needs the vertex array and the corner buffer to be bound.
    /// </summary>
    private static void Describe()
    {
        int offset = 0;
        uint place = 0;

        void Next(int numbers, int type, int size)
        {
            // Bytes are normalised, so 255 arrives in the shader as 1; floats arrive as they are.
            Rlgl.SetVertexAttribute(place, numbers, type, type == ByteType, sizeof(Corner), offset);
            Rlgl.EnableVertexAttribute(place++);
            offset += size;
        }

        Next(2, FloatType, 8); // Place
        Next(4, FloatType, 16); // Local, Half
        Next(2, FloatType, 8); // Texture
        Next(4, FloatType, 16); // Shape
        Next(1, FloatType, 4); // Pixel
        Next(4, ByteType, 4); // Fill
        Next(4, ByteType, 4); // Edge
    }

    private static uint LoadIndices()
    {
        var all = new ushort[6 * QuadsAtOnce];

        for (int i = 0; i < QuadsAtOnce; i++)
        {
            // The last quad's corners end at 4 * 16383 + 3 = 65535, the largest ushort.
            ushort corner = (ushort)(4 * i);
            // Two triangles that share the diagonal from corner 0 to corner 2: the first quad
            // gives 0, 3, 2 and 0, 2, 1.
            ReadOnlySpan<ushort> quad = [corner, (ushort)(corner + 3), (ushort)(corner + 2), corner, (ushort)(corner + 2), (ushort)(corner + 1)];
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
            // A run is never split: with 16000 quads loaded, a run of 500 waits for the next
            // batch, which overwrites the buffer from its start.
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
        // Sends what Raylib has gathered so far, so that the scene is drawn before the settings
        // change and lies beneath the interface.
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
        int kind = (int)run.Kind;
        // The uniform below goes to the shader in use, so this comes first.
        Rlgl.EnableShader(shaders[kind].Id);
        Rlgl.SetUniform(canvasPlaces[kind], &canvas, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.EnableTexture(run.Kind == QuadKind.Picture ? run.Texture : glyphTexture.Id);
    }

    private static void End()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }
}
