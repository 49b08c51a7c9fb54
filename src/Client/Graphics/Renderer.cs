using System.Numerics;
using System.Runtime.InteropServices;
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
    public const int JointCount = 11;

    private readonly List<Item> items = [];
    private readonly List<Vector4> rows = [];
    private readonly ShaderProgram shadowShader = new(Lit.ShadowVertex, Lit.ShadowFragment);
    private readonly OpenGl? gl = OpenGl.Load();
    private SmoothTarget? smooth;
    private ShaderProgram shader = null!;
    private ShadowMap shadows = null!;
    private QualityLevel quality = QualityLevel.Auto;

    public Renderer(QualityLevel quality) => Quality = quality;

    public QualityLevel Quality
    {
        get => quality;
        set
        {
            if (quality == value && shader is not null)
                return;

            quality = value;
            shader?.Dispose();
            shadows?.Dispose();
            smooth?.Dispose();

            int reach = value switch { QualityLevel.Low => 0, QualityLevel.Ultra => 2, _ => 1 };
            shader = new ShaderProgram(Lit.Vertex, $"#version 330\n#define REACH {reach}\n#define TAPS {(2 * reach + 1) * (2 * reach + 1)}\n{Lit.Fragment}");
            shadows = new ShadowMap(value switch { QualityLevel.Low => 1024, QualityLevel.Ultra => 4096, _ => 2048 });

            int samples = value switch { QualityLevel.Low => 0, QualityLevel.Medium => 2, QualityLevel.Ultra => 8, _ => 4 };
            smooth = gl is not null && samples > 0 ? new SmoothTarget(gl, samples) : null;
        }
    }

    /// <summary>The corners of the part of the world in which shadows fall. Hug it: a loose one swallows them.</summary>
    public (Vector3 Low, Vector3 High) ShadowBox { get; set; } = (new(-8, 0, -8), new(8, 3, 8));

    public void Add(Model model, in Matrix4x4 place, in Look look, Model? caster = null)
    {
        items.Add(new Item(model, caster, rows.Count, 1, look));
        AddRows(place);
    }

    /// <summary>Adds a model with a place for each joint.</summary>
    public void Add(Model model, ReadOnlySpan<Matrix4x4> joints, in Look look, Model? caster = null)
    {
        items.Add(new Item(model, caster, rows.Count, joints.Length, look));

        foreach (ref readonly var joint in joints)
            AddRows(joint);
    }

    /// <summary>Draws everything that was added into the window or the texture that is being drawn on.</summary>
    public void Draw(in Camera camera, Light light, Vector2 size)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();

        var sunCamera = shadows.Fit(ShadowBox, light.Direction);
        CastShadows(sunCamera);

        smooth?.Begin(size);
        Rlgl.Viewport(0, 0, (int)size.X, (int)size.Y);
        Rlgl.ClearColor((byte)(light.Backdrop.X * 255), (byte)(light.Backdrop.Y * 255), (byte)(light.Backdrop.Z * 255), 255);
        Rlgl.ClearScreenBuffers();
        shader.Use();
        shader.Set("camera", camera.Projection(size));
        shader.Set("sunCamera", sunCamera);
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

        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Look.Opacity >= 1)
                DrawItem(item);
        }

        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Look.Opacity < 1)
                DrawGhost(item);
        }

        smooth?.End(target: 0, corner: default);

        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        items.Clear();
        rows.Clear();
    }

    public void Dispose()
    {
        smooth?.Dispose();
        shader.Dispose();
        shadowShader.Dispose();
        shadows.Dispose();
    }

    private void AddRows(in Matrix4x4 place)
    {
        rows.Add(new Vector4(place.M11, place.M21, place.M31, place.M41));
        rows.Add(new Vector4(place.M12, place.M22, place.M32, place.M42));
        rows.Add(new Vector4(place.M13, place.M23, place.M33, place.M43));
    }

    private void CastShadows(in Matrix4x4 sunCamera)
    {
        shadows.Begin();
        shadowShader.Use();
        shadowShader.Set("camera", sunCamera);

        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Caster is null || item.Look.Opacity < 1)
                continue;

            shadowShader.Set("joints", CollectionsMarshal.AsSpan(rows).Slice(item.FirstRow, item.Joints * 3));
            item.Caster.Draw();
        }

        shadows.End();
    }

    private void DrawItem(in Item item)
    {
        shader.Set("joints", CollectionsMarshal.AsSpan(rows).Slice(item.FirstRow, item.Joints * 3));
        shader.Set("tint", item.Look.Tint);
        shader.Set("change", new Vector2(item.Look.Stone, item.Look.Opacity));
        item.Model.Draw();
    }

    /// <summary>Only what is nearest shows through, not the solids inside the figurine: first depth alone, then colours.</summary>
    private void DrawGhost(in Item item)
    {
        Rlgl.ColorMask(false, false, false, false);
        DrawItem(item);
        Rlgl.ColorMask(true, true, true, true);
        DrawItem(item);
    }

    private readonly record struct Item(Model Model, Model? Caster, int FirstRow, int Joints, Look Look);
}
