using System.Collections;
using System.Numerics;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>
/// The recipe of one piece: a body and what it wears and carries. It stands on the origin, looks along z and is about
/// 1 high; the pedestal in the colour of its rarity and the trims of its stars come by themselves. Written as
/// <code>
/// new Figurine("SirPip", ItemRarity.Common, Bodies.Human(...))
/// {
///     { Joint.Head, Faces.Eyes(), Helmets.Bucket(Paints.Tin) },
///     { Joint.RightHand, Weapons.Sword(0.4) },
/// }
/// </code>
/// where every part is placed by its joint: the head's origin is the middle of the head, a hand's its palm.
/// </summary>
public sealed class Figurine(string name, ItemRarity rarity, Body body) : IEnumerable<(Joint Joint, Part Part)>
{
    private readonly List<(Joint Joint, Part Part)> parts = [.. body.Parts];

    /// <summary>As in the tables' model names, without the star.</summary>
    public string Name { get; } = name;

    public ItemRarity Rarity { get; } = rarity;

    public Body Body { get; } = body;

    /// <summary>The height above the pedestal at which bars and marks float.</summary>
    public double Top { get; init; } = 1.15;

    /// <summary>Where shots and spells leave; the right hand unless said otherwise.</summary>
    public Spot? Launch { get; init; }

    /// <summary>A king is this much larger than a piece, pedestal and all.</summary>
    public double Size { get; init; } = 1;

    /// <summary>False for a piece that brings its own ground.</summary>
    public bool HasPedestal { get; init; } = true;

    public void Add(Joint joint, params ReadOnlySpan<Part> more)
    {
        var (origin, scale) = Body.Frame(joint);
        var place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateTranslation(origin);

        foreach (var part in more)
            parts.Add((joint, part.Placed(place)));
    }

    public IEnumerator<(Joint Joint, Part Part)> GetEnumerator() => parts.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
