using System.Numerics;
using System.Runtime.InteropServices;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Shaders;
using Quellmark.Game.Wire;
using Raylib_cs;

namespace Quellmark.Client.Graphics;

/// <summary>
/// Draws solid things in the light of an arena. In every frame, whatever wants to be seen is added first; then
/// <see cref="Draw"/> casts the shadows, draws everything and forgets it.
/// </summary>
public sealed class Renderer : IDisposable
{
    /// <summary>The most joints that one model has.</summary>
    public const int JointCount = 12;

    // As many as the shader's list of matrices holds.
    private const int PlacesAtOnce = 24;

    private readonly OpenGl? gl = OpenGl.Load();
    private readonly List<Item> items = [];
    private readonly List<Vector4> rows = [];
    private readonly ShaderProgram shadowShader = new(Lit.ShadowVertex, Lit.ShadowFragment);
    private readonly Dictionary<Lighting, ShaderProgram> shaders = [];
    private readonly Task<byte[]> sprites = Task.Run(SpriteSheet.Draw); // there when the first particles fly
    private readonly AutoQuality auto;
    private ShadowMap shadows = null!;
    private SmoothTarget? smooth;
    private SmoothTarget? smoothPicture;
    private ParticleRenderer? particleRenderer;
    private QualityLevel? quality;

    public Renderer() => auto = new AutoQuality(gl?.Renderer ?? "");

    /// <summary>As the player has chosen it; what is in force is in <see cref="Settings"/>.</summary>
    public QualityLevel Quality
    {
        get => quality!.Value;
        set
        {
            if (quality == value)
                return;

            quality = value;
            Load(value == QualityLevel.Auto ? auto.Level : value);
        }
    }

    public QualitySettings Settings { get; private set; } = null!;

    /// <summary>The corners of the part of the world in which shadows fall. Hug it: a loose one swallows them.</summary>
    public (Vector3 Low, Vector3 High) ShadowBox { get; set; } = (new(-8, 0, -8), new(8, 3, 8));

    /// <summary>Takes the length of every frame, for those who let the program choose the quality.</summary>
    public void Watch(float frameSeconds)
    {
        if (quality == QualityLevel.Auto && auto.Watch(frameSeconds))
            Load(auto.Level);
    }

    /// <summary>Adds something large that shadows fall on: a table, a board, a stage.</summary>
    public void AddGround(Model model, in Matrix4x4 place, Model? caster = null)
    {
        items.Add(new Item(model, caster, rows.Count, 1, new Look(), IsGround: true));
        AddRows(place);
    }

    public void Add(Model model, in Matrix4x4 place, in Look look, Model? caster = null)
    {
        items.Add(new Item(model, caster, rows.Count, 1, look, IsGround: false));
        AddRows(place);
    }

    /// <summary>Adds a model with a place for each joint.</summary>
    public void Add(Model model, ReadOnlySpan<Matrix4x4> joints, in Look look, Model? caster = null)
    {
        items.Add(new Item(model, caster, rows.Count, joints.Length, look, IsGround: false));
        AddRows(joints);
    }

    /// <summary>Adds the same model at many places; they cost as few calls as one figurine. It has to be all of a piece.</summary>
    public void AddMany(Model model, ReadOnlySpan<Matrix4x4> places, in Look look, Model? caster = null)
    {
        for (int done = 0; done < places.Length; done += PlacesAtOnce)
        {
            var some = places.Slice(done, Math.Min(PlacesAtOnce, places.Length - done));
            items.Add(new Item(model, caster, rows.Count, some.Length, look, IsGround: false, Times: some.Length));
            AddRows(some);
        }
    }

    /// <summary>Draws everything that was added into the window, and particles over it.</summary>
    public void Draw(Camera camera, Light light, Vector2 size, Particles? particles = null)
    {
        Begin(light, smooth, target: 0, size, new Vector4(light.Backdrop, 1));
        DrawItems(Settings.IsLitByPixel ? Lighting.Pixels : Lighting.CornersAndShadows, isGround: true);
        DrawItems(Settings.IsLitByPixel ? Lighting.Pixels : Lighting.Corners, isGround: false);

        if (particles is { Count: > 0 })
        {
            var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, camera.Target - camera.Position));
            var up = Vector3.Normalize(Vector3.Cross(camera.Target - camera.Position, right));
            ParticleRenderer.Draw(particles, camera.Projection(size), right, up, Vector3.Normalize(camera.Position - camera.Target));
        }

        smooth?.End(target: 0, corner: default);
        End();

        void DrawItems(Lighting lighting, bool isGround) => this.DrawItems(lighting, isGround, camera, light, size);
    }

    /// <summary>
    /// Draws what was added into a part of a picture, as finely as can be whatever the quality level. Where nothing is,
    /// the picture gets the background.
    /// </summary>
    public void DrawPicture(Camera camera, Light light, uint target, Vector2 corner, Vector2 size, Vector4 background)
    {
        Begin(light, smoothPicture, target, size, background);
        DrawItems(Lighting.Pixels, isGround: false, camera, light, size);
        smoothPicture?.End(target, corner);
        End();
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, (int)Window.Size.X, (int)Window.Size.Y);
    }

    /// <summary>Draws particles over the interface. Their places are pixels, counted from the lower left corner.</summary>
    public void DrawFlat(Particles particles, Vector2 size)
    {
        if (particles.Count == 0)
            return;

        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();

        // What lies on the floor of a scene is seen here from the side, a little from above.
        var camera = new Matrix4x4(2 / size.X, 0, 0, 0, 0, 2 / size.Y, 0, 0, 0, 0.8f / size.Y, 0, 0, -1, -1, 0, 1);
        ParticleRenderer.Draw(particles, camera, Vector3.UnitX, Vector3.UnitY, near: Vector3.Zero);
        Rlgl.DisableShader();
    }

    public void Dispose()
    {
        Unload();
        shadowShader.Dispose();
        particleRenderer?.Dispose();
    }

    private ParticleRenderer ParticleRenderer => particleRenderer ??= new ParticleRenderer(sprites.GetAwaiter().GetResult());

    private void Load(QualityLevel level)
    {
        Unload();
        Settings = QualitySettings.For(level);
        shadows = new ShadowMap(Settings.ShadowSize);
        smooth = gl is not null && Settings.Samples > 1 ? new SmoothTarget(gl, Settings.Samples) : null;
        smoothPicture = gl is not null ? new SmoothTarget(gl, samples: 4) : null;
    }

    private void Unload()
    {
        smooth?.Dispose();
        smoothPicture?.Dispose();
        shadows?.Dispose();

        foreach (var shader in shaders.Values)
            shader.Dispose();

        shaders.Clear();
    }

    /// <summary>Casts the shadows, then makes the target ready to be drawn on.</summary>
    private void Begin(Light light, SmoothTarget? through, uint target, Vector2 size, Vector4 background)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        CastShadows(light);

        if (through is not null)
            through.Begin(size);
        else
            Rlgl.EnableFramebuffer(target);

        Rlgl.Viewport(0, 0, (int)size.X, (int)size.Y);
        var bytes = background * 255;
        Rlgl.ClearColor((byte)bytes.X, (byte)bytes.Y, (byte)bytes.Z, (byte)bytes.W);
        Rlgl.ClearScreenBuffers();
    }

    private void End()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        items.Clear();
        rows.Clear();
    }

    private void DrawItems(Lighting lighting, bool isGround, in Camera camera, Light light, Vector2 size)
    {
        if (!shaders.TryGetValue(lighting, out var shader))
            shaders[lighting] = shader = new ShaderProgram(Lit.Vertex(lighting), Lit.Fragment(lighting, Settings.ShadowReach));

        shader.Use();
        shader.Set("camera", camera.Projection(size));
        shader.Set("sunCamera", shadows.Camera);
        shader.Set("eye", camera.Position);
        shader.Set("toSun", -light.Direction);
        shader.Set("sun", light.Sun);
        shader.Set("sky", light.Sky);
        shader.Set("bounce", light.Bounce);
        shader.Set("lamp", light.Lamp);
        shader.Set("lampColor", light.LampColor);
        shader.Set("lampReach", light.LampReach);
        shader.Set("haze", new Vector4(light.Backdrop, light.HazeFrom));
        shader.Set("texel", new Vector3(1.2f / shadows.Size, 0.0015f, shadows.Texel * 1.8f));
        shader.SetTexture("shadows", shadows.Texture, slot: 1);

        // Ghosts come last: they show what is behind them.
        foreach (bool isGhost in (ReadOnlySpan<bool>)[false, true])
        {
            foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
            {
                if (item.IsGround == isGround && item.Look.Opacity < 1 == isGhost)
                    DrawItem(shader, item, isGhost);
            }
        }
    }

    private void AddRows(ReadOnlySpan<Matrix4x4> places)
    {
        foreach (ref readonly var place in places)
            AddRows(place);
    }

    private void AddRows(in Matrix4x4 place)
    {
        rows.Add(new Vector4(place.M11, place.M21, place.M31, place.M41));
        rows.Add(new Vector4(place.M12, place.M22, place.M32, place.M42));
        rows.Add(new Vector4(place.M13, place.M23, place.M33, place.M43));
    }

    private ReadOnlySpan<Vector4> RowsOf(in Item item) => CollectionsMarshal.AsSpan(rows).Slice(item.FirstRow, item.Joints * 3);

    private void CastShadows(Light light)
    {
        shadows.Begin(ShadowBox, light.Direction);
        shadowShader.Use();
        shadowShader.Set("camera", shadows.Camera);

        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Caster is null || item.Look.Opacity < 1)
                continue;

            shadowShader.Set("joints", RowsOf(item));
            item.Caster.Draw(item.Times);
        }

        shadows.End();
    }

    private void DrawItem(ShaderProgram shader, in Item item, bool isGhost)
    {
        shader.Set("joints", RowsOf(item));
        shader.Set("tint", item.Look.Tint);
        shader.Set("change", new Vector2(item.Look.Stone, item.Look.Opacity));

        // Of a ghost only the surface shows, not the solids within: first its depth alone, then its colours.
        if (isGhost)
        {
            Rlgl.ColorMask(false, false, false, false);
            item.Model.Draw(item.Times);
            Rlgl.ColorMask(true, true, true, true);
        }

        item.Model.Draw(item.Times);
    }

    private readonly record struct Item(Model Model, Model? Caster, int FirstRow, int Joints, Look Look, bool IsGround, int Times = 1);
}
