using System.Numerics;
using System.Runtime.InteropServices;
using Quellmark.Client.Graphics.Effects;
using Raylib_cs;

namespace Quellmark.Client.Platform;

/// <summary>Draws particles, all in one call: light and smoke differ only in how much of what is behind they let through.</summary>
internal sealed unsafe class ParticleRenderer(byte[] sheet) : IDisposable
{
    private const int One = 1, OneMinusSourceAlpha = 0x0303, Add = 0x8006;

    // Pure light would turn white on a bright board; so it hides a part of what is behind, and keeps its colour.
    private const float Lightness = 0.55f;

    private const float Nearer = 0.8f;

    private const string VertexCode = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 texture;
        layout(location = 2) in vec4 color;
        layout(location = 3) in float light;
        uniform mat4 camera;
        out vec2 at;
        out vec4 tint;
        out float cover;

        void main()
        {
            at = texture;
            tint = color;
            cover = 1.0 - light;
            gl_Position = vec4(position, 1.0) * camera;
        }
        """;

    private const string FragmentCode = """
        #version 330
        in vec2 at;
        in vec4 tint;
        in float cover;
        uniform sampler2D sprites;
        out vec4 result;

        void main()
        {
            vec4 sprite = texture(sprites, at);
            float shade = sprite.r * 2.0;
            vec3 color = tint.rgb * min(shade, 1.0) + max(shade - 1.0, 0.0);
            float alpha = sprite.a * tint.a;
            result = vec4(color * alpha, alpha * cover);
        }
        """;

    private readonly ShaderProgram shader = new(VertexCode, FragmentCode);
    private readonly Texture sprites = new(SpriteSheet.Side, SpriteSheet.Side, PixelFormat.UncompressedGrayAlpha, sheet);
    private readonly List<Corner> corners = [];
    private readonly List<ushort> indices = [];
    private uint array, buffer, elements;
    private int room;

    /// <param name="right">One unit to the right in the picture.</param>
    /// <param name="up">One unit up in the picture.</param>
    /// <param name="near">One unit towards the player; what bursts out of a piece is seen in front of it.</param>
    public void Draw(Particles particles, in Matrix4x4 camera, Vector3 right, Vector3 up, Vector3 near)
    {
        corners.Clear();
        indices.Clear();

        foreach (ref readonly var particle in particles.All)
            AddQuad(particle, right, up, near);

        if (indices.Count == 0)
            return;

        // First the blending: changing it makes raylib draw what it has kept, and forget our shader.
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactors(One, OneMinusSourceAlpha, Add);
        Rlgl.SetBlendMode(BlendMode.Custom);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();

        Load();
        shader.Use();
        shader.Set("camera", camera);
        shader.SetTexture("sprites", sprites.Id, slot: 1);
        Rlgl.DrawVertexArrayElements(0, indices.Count, null);
        Rlgl.DisableVertexArray();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        Unload();
        sprites.Dispose();
        shader.Dispose();
    }

    private void AddQuad(in Particles.Particle particle, Vector3 right, Vector3 up, Vector3 near)
    {
        var emitter = particle.Emitter;
        float t = particle.Age / particle.Life;
        var (place, velocity) = particle.Now();
        float size = emitter.Size.At(t) * particle.Scale / 2;

        // Appears within a moment, and is gone softly.
        float opacity = emitter.Opacity * particle.Presence
            * (emitter.IsSteady ? 1 : Math.Clamp(t * 12, 0, 1) * Math.Clamp((1 - t) * 3, 0, 1));

        // What circles a piece also passes behind it.
        if (!emitter.IsFlat && emitter.Orbit == 0)
            place += near * (Nearer * particle.Scale);

        var (x, y) = emitter.IsFlat ? (Vector3.UnitX, Vector3.UnitZ) : (right, up);

        if (emitter.Stretch > 0)
        {
            // The flight as it looks in the picture; the sprite's right end goes first.
            var flight = new Vector2(Vector3.Dot(velocity, right), Vector3.Dot(velocity, up));
            flight = flight.LengthSquared() > 1e-6f ? Vector2.Normalize(flight) : Vector2.UnitX;
            (x, y) = ((right * flight.X + up * flight.Y) * emitter.Stretch, up * flight.X - right * flight.Y);
        }
        else
        {
            var (sin, cos) = MathF.SinCos(particle.Turn + float.DegreesToRadians(particle.Spin) * particle.Age);
            (x, y) = (x * cos + y * sin, y * cos - x * sin);
        }

        var color = Vector3.Lerp(Split(emitter.Color), Split(emitter.Fade ?? emitter.Color), t);
        uint packed = (uint)color.X | ((uint)color.Y << 8) | ((uint)color.Z << 16) | ((uint)(opacity * 255) << 24);
        var sheet = SpriteSheet.Corner(emitter.Sprite);
        const float Cell = 1f / SpriteSheet.Columns;
        int first = corners.Count;

        for (int corner = 0; corner < 4; corner++)
        {
            float across = corner is 0 or 3 ? -1 : 1, along = corner < 2 ? -1 : 1;
            corners.Add(new Corner(
                place + (x * across + y * along) * size, sheet + new Vector2((across + 1) / 2, (1 - along) / 2) * Cell, packed,
                emitter.IsLight ? Lightness : 0));
        }

        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3])
            indices.Add((ushort)(first + corner));
    }

    private static Vector3 Split(int rgb) => new((rgb >> 16) & 255, (rgb >> 8) & 255, rgb & 255);

    private void Load()
    {
        if (corners.Count > room)
        {
            Unload();
            room = Math.Max(1024, corners.Count * 2);
            array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(array);
            buffer = Rlgl.LoadVertexBuffer(null, room * sizeof(Corner), true);
            CornerFormat.Describe((3, Numbers.Floats), (2, Numbers.Floats), (4, Numbers.Shares), (1, Numbers.Floats));
            elements = Rlgl.LoadVertexBufferElement(null, room / 4 * 6 * sizeof(ushort), true);
        }

        // Indices belong to the array that is active; without this they would be given to the last model drawn.
        Rlgl.EnableVertexArray(array);

        fixed (Corner* first = CollectionsMarshal.AsSpan(corners))
            Rlgl.UpdateVertexBuffer(buffer, first, corners.Count * sizeof(Corner), 0);
        fixed (ushort* first = CollectionsMarshal.AsSpan(indices))
            Rlgl.UpdateVertexBufferElements(elements, first, indices.Count * sizeof(ushort), 0);
    }

    private void Unload()
    {
        if (room == 0)
            return;

        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
        Rlgl.UnloadVertexBuffer(elements);
        room = 0;
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Corner(Vector3 Position, Vector2 Texture, uint Color, float Light);
}
