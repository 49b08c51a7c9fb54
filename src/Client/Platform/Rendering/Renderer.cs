using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Game.Wire;
using Raylib_cs;
using Model = Quellmark.Client.Graphics.Model;

namespace Quellmark.Client.Platform;

/// <summary>Draws solid things in the light of an arena: first their shadows, then themselves, then the particles.</summary>
internal sealed class Renderer : IDisposable
{
    // About a minute: a piece that leaves the board often comes back.
    private const int FramesToKeepMeshes = 3600;

    private readonly OpenGl? gl = OpenGl.Load();
    private readonly Drawing drawing = new();
    private readonly Shelf<Model, MeshBuffers> meshes = new(FramesToKeepMeshes);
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

    public CardStock Stock => gl?.TakeStock() ?? default;

    /// <summary>Once for every frame that is drawn. Its length counts for those who let the program choose the quality.</summary>
    public void Watch(float frameSeconds)
    {
        if (quality == QualityLevel.Auto && auto.Watch(frameSeconds))
            Load(auto.Level);
    }

    /// <summary>After every frame, drawn or not.</summary>
    public void EndFrame() => meshes.EndFrame();

    /// <summary>Draws into the whole window.</summary>
    public void Draw(IMotif motif)
    {
        drawing.Take(motif, Window.Size, Settings);
        Render(picture: null, Settings.IsLitByPixel, smooth);
    }

    /// <summary>Draws into a part of a picture, lit and smoothed as finely as can be whatever the quality level.</summary>
    public void DrawPicture(IMotif motif, PictureTarget target, Vector2 corner, Vector2 size)
    {
        drawing.Take(motif, size, Settings);
        Render(target, isLitByPixel: true, smoothPicture, corner);
    }

    /// <summary>Copies a square part of a picture to another place of it, half as large; false where the driver cannot.</summary>
    public bool TryHalve(PictureTarget target, Vector2 corner, int side, Vector2 to)
    {
        if (gl is null)
            return false;

        Rlgl.BindFramebuffer(OpenGl.ReadFramebuffer, target.Buffer);
        Rlgl.BindFramebuffer(OpenGl.DrawFramebuffer, target.Buffer);
        gl.Halve(corner, side, to);
        PictureTarget.Leave();
        return true;
    }

    /// <summary>Fills a picture that is too large for several samples to a pixel: they would take too long, or too much room.</summary>
    public void DrawLargePicture(IMotif motif, PictureTarget target, bool isLitByPixel)
    {
        drawing.Take(motif, target.Size, Settings);
        Render(target, isLitByPixel, through: null);
    }

    /// <summary>Draws particles over the interface. On a canvas of this size they count upwards from its upper left corner.</summary>
    public void DrawFlat(Particles particles, Vector2 size)
    {
        if (particles.Count == 0)
            return;

        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();

        // What lies on the floor of a scene is seen here from the side, a little from above.
        var camera = new Matrix4x4(2 / size.X, 0, 0, 0, 0, 2 / size.Y, 0, 0, 0, 0.8f / size.Y, 0, 0, -1, 1, 0, 1);
        ParticleRenderer.Draw(particles, camera, Vector3.UnitX, Vector3.UnitY, near: Vector3.Zero);
        Rlgl.DisableShader();
    }

    public void Dispose()
    {
        Unload();
        meshes.Dispose();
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

    /// <summary>Puts what the drawing holds into a picture, or without one into the window.</summary>
    private void Render(PictureTarget? picture, bool isLitByPixel, SmoothTarget? through, Vector2 corner = default)
    {
        var (ground, things) = isLitByPixel ? (Lighting.Pixels, Lighting.Pixels) : (Lighting.CornersAndShadows, Lighting.Corners);

        if (through is null)
            picture?.AddDepths();

        uint target = picture?.Buffer ?? 0;
        Begin(through, target, through is null ? corner : default);
        DrawItems(ground, isGround: true);
        DrawItems(things, isGround: false);
        DrawParticles();
        through?.End(target, corner);
        End();
    }

    /// <summary>Casts the shadows, then makes the target ready to be drawn on.</summary>
    private void Begin(SmoothTarget? through, uint target, Vector2 corner)
    {
        var size = drawing.Size;
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        CastShadows();

        if (through is not null)
            through.Begin(size);
        else
            Rlgl.EnableFramebuffer(target);

        Rlgl.Viewport((int)corner.X, (int)corner.Y, (int)size.X, (int)size.Y);
        var bytes = drawing.Background * 255;
        Rlgl.ClearColor((byte)bytes.X, (byte)bytes.Y, (byte)bytes.Z, (byte)bytes.W);

        // Stills share a sheet; the first may clear it all.
        if (corner != default)
        {
            Rlgl.EnableScissorTest();
            Rlgl.Scissor((int)corner.X, (int)corner.Y, (int)size.X, (int)size.Y);
        }

        Rlgl.ClearScreenBuffers();
        Rlgl.DisableScissorTest();
    }

    private static void End()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        PictureTarget.Leave();
    }

    private void DrawItems(Lighting lighting, bool isGround)
    {
        var (camera, light) = (drawing.Camera, drawing.Light);

        if (!shaders.TryGetValue(lighting, out var shader))
            shaders[lighting] = shader = new ShaderProgram(Lit.Vertex(lighting), Lit.Fragment(lighting, Settings.ShadowReach));

        shader.Use();
        shader.Set("camera", camera.Projection(drawing.Size));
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
            foreach (ref readonly var item in drawing.Items)
            {
                if (item.IsGround == isGround && item.Look.Opacity < 1 == isGhost)
                    DrawItem(shader, item, isGhost);
            }
        }
    }

    private void DrawParticles()
    {
        if (drawing.Particles is not { Count: > 0 } particles)
            return;

        var camera = drawing.Camera;
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, camera.Target - camera.Position));
        var up = Vector3.Normalize(Vector3.Cross(camera.Target - camera.Position, right));
        ParticleRenderer.Draw(particles, camera.Projection(drawing.Size), right, up, Vector3.Normalize(camera.Position - camera.Target));
    }

    private void CastShadows()
    {
        shadows.Begin(drawing.ShadowBox, drawing.Light.Direction);
        shadowShader.Use();
        shadowShader.Set("camera", shadows.Camera);

        foreach (ref readonly var item in drawing.Items)
        {
            if (item.Caster is null || item.Look.Opacity < 1)
                continue;

            shadowShader.Set("joints", drawing.RowsOf(item));
            BuffersOf(item.Caster).Draw(item.Times);
        }

        shadows.End();
    }

    private void DrawItem(ShaderProgram shader, in Drawing.Item item, bool isGhost)
    {
        shader.Set("joints", drawing.RowsOf(item));
        shader.Set("tint", item.Look.Tint);
        shader.Set("livery", item.Look.Livery);
        shader.Set("change", new Vector2(item.Look.Stone, item.Look.Opacity));

        // Of a ghost only the surface shows, not the solids within: first its depth alone, then its colours.
        if (isGhost)
        {
            Rlgl.ColorMask(false, false, false, false);
            BuffersOf(item.Model).Draw(item.Times);
            Rlgl.ColorMask(true, true, true, true);
        }

        BuffersOf(item.Model).Draw(item.Times);
    }

    private MeshBuffers BuffersOf(Model model) => meshes.Find(model) ?? meshes.Put(model, new MeshBuffers(model.Mesh));
}
