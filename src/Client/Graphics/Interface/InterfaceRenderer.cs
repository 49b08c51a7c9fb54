using System.Numerics;
using Quellmark.Client.UI.Elements;
using Raylib_cs;

namespace Quellmark.Client.Graphics.Interface;

/// <summary>Draws canvases, with one shader and one call for each picture texture in use.</summary>
public sealed unsafe class InterfaceRenderer : IDisposable
{
    private const int FloatType = 0x1406, ByteType = 0x1401;

    // As many as 16-bit indices reach.
    private const int QuadsAtOnce = 16384;

    private readonly Painter painter;
    private readonly Shader shader;
    private readonly int canvasPlace, glyphsPlace, picturePlace;
    private readonly uint arrays, corners, indices;
    private readonly Texture2D glyphTexture;

    public InterfaceRenderer(Fonts fonts)
    {
        Fonts = fonts;
        painter = new Painter(fonts);
        shader = Raylib.LoadShaderFromMemory(InterfaceShader.Vertex, InterfaceShader.Fragment);
        canvasPlace = Raylib.GetShaderLocation(shader, "canvas");
        glyphsPlace = Raylib.GetShaderLocation(shader, "glyphs");
        picturePlace = Raylib.GetShaderLocation(shader, "picture");

        arrays = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(arrays);
        corners = Rlgl.LoadVertexBuffer(null, 4 * QuadsAtOnce * sizeof(Corner), true);
        Describe();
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

    public Fonts Fonts { get; }

    /// <summary>How many calls the last frame took.</summary>
    public int Calls { get; private set; }

    public void Draw(Canvas canvas)
    {
        canvas.Render(painter);

        if (painter.Glyphs.TakeChange(out int firstRow, out var rows))
        {
            fixed (byte* pixels = rows)
                Raylib.UpdateTextureRec(glyphTexture, new Rectangle(0, firstRow, GlyphAtlas.Side, rows.Length / GlyphAtlas.Side), pixels);
        }

        Calls = 0;
        Begin(painter.Canvas);
        int quad = 0, loaded = 0;

        foreach (var run in painter.Runs)
        {
            BindPicture(run.Texture);

            for (int end = quad + run.Quads; quad < end;)
            {
                if (quad == loaded)
                    loaded += Load(painter.Corners[(4 * loaded)..]);

                int next = Math.Min(end, loaded);
                Rlgl.DrawVertexArrayElements(6 * (quad % QuadsAtOnce), 6 * (next - quad), null);
                quad = next;
                Calls++;
            }
        }

        End();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(arrays);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(indices);
        Raylib.UnloadTexture(glyphTexture);
        Raylib.UnloadShader(shader);
    }

    private static void Describe()
    {
        int offset = 0;
        uint place = 0;

        void Next(int numbers, int type, int size)
        {
            Rlgl.SetVertexAttribute(place, numbers, type, type == ByteType, sizeof(Corner), offset);
            Rlgl.EnableVertexAttribute(place++);
            offset += size;
        }

        Next(2, FloatType, 8); // Place
        Next(4, FloatType, 16); // Local, Half
        Next(4, FloatType, 16); // Texture, Kind, Pixel
        Next(4, FloatType, 16); // Shape
        Next(4, ByteType, 4); // Fill
        Next(4, ByteType, 4); // Edge
    }

    private static uint LoadIndices()
    {
        var all = new ushort[6 * QuadsAtOnce];

        for (int i = 0; i < QuadsAtOnce; i++)
        {
            ushort corner = (ushort)(4 * i);
            ReadOnlySpan<ushort> quad = [corner, (ushort)(corner + 3), (ushort)(corner + 2), corner, (ushort)(corner + 2), (ushort)(corner + 1)];
            quad.CopyTo(all.AsSpan(6 * i));
        }

        fixed (ushort* start = all)
            return Rlgl.LoadVertexBufferElement(start, all.Length * sizeof(ushort), false);
    }

    private int Load(ReadOnlySpan<Corner> waiting)
    {
        int quads = Math.Min(waiting.Length / 4, QuadsAtOnce);

        fixed (Corner* start = waiting)
            Rlgl.UpdateVertexBuffer(corners, start, 4 * quads * sizeof(Corner), 0);

        return quads;
    }

    private void Begin(Vector2 canvas)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableShader(shader.Id);
        Rlgl.SetUniform(canvasPlace, &canvas, (int)ShaderUniformDataType.Vec2, 1);

        int unit = 0;
        Rlgl.SetUniform(glyphsPlace, &unit, (int)ShaderUniformDataType.Int, 1);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(glyphTexture.Id);

        unit = 1;
        Rlgl.SetUniform(picturePlace, &unit, (int)ShaderUniformDataType.Int, 1);
        Rlgl.EnableVertexArray(arrays);
    }

    private void BindPicture(uint texture)
    {
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(texture == 0 ? glyphTexture.Id : texture);
    }

    private static void End()
    {
        Rlgl.DisableVertexArray();
        Rlgl.ActiveTextureSlot(1);
        Rlgl.DisableTexture();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }
}
