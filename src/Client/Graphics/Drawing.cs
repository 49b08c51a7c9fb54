using System.Numerics;
using System.Runtime.InteropServices;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Graphics;

/// <summary>Whatever can say how it looks: a stage, a figurine for a card.</summary>
public interface IMotif
{
    /// <summary>Called for every picture, and only for pictures.</summary>
    void AddTo(Drawing drawing);
}

/// <summary>All that one picture of solid things shows, as plain values. It is filled anew for every picture.</summary>
public sealed class Drawing
{
    // As many as the shader's list of matrices holds.
    private const int PlacesAtOnce = 24;

    private readonly List<Item> items = [];
    private readonly List<Vector4> rows = [];

    /// <summary>Of the picture, in pixels.</summary>
    public Vector2 Size { get; private set; }

    public QualitySettings Settings { get; private set; } = QualitySettings.For(QualityLevel.Low);

    public Camera Camera { get; set; }

    public Light Light { get; set; } = Light.Studio;

    /// <summary>Where nothing is (sRGB).</summary>
    public Vector4 Background { get; set; }

    /// <summary>The corners of the part of the world in which shadows fall. Hug it: a loose one swallows them.</summary>
    public (Vector3 Low, Vector3 High) ShadowBox { get; set; }

    public Particles? Particles { get; set; }

    internal ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(items);

    /// <summary>Forgets the last picture and takes down the next.</summary>
    public void Take(IMotif motif, Vector2 size, QualitySettings settings)
    {
        items.Clear();
        rows.Clear();

        // Fully clear, but of the dark violet that most panels have: soft edges take on a little of it.
        (Size, Settings, Background, Particles) = (size, settings, new(0.14f, 0.11f, 0.24f, 0), null);
        motif.AddTo(this);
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
    public void Add(Model model, ReadOnlySpan<Matrix4x4> joints, in Look look, Model? caster = null, bool isGround = false)
    {
        items.Add(new Item(model, caster, rows.Count, joints.Length, look, isGround));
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

    internal ReadOnlySpan<Vector4> RowsOf(in Item item) => CollectionsMarshal.AsSpan(rows).Slice(item.FirstRow, item.Joints * 3);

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

    internal readonly record struct Item(Model Model, Model? Caster, int FirstRow, int Joints, Look Look, bool IsGround, int Times = 1);
}
