using System.Collections;
using System.Numerics;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>How a piece fights, as far as it can be seen.</summary>
public enum FightingStyle : byte
{
    /// <summary>Swings what is in the right hand.</summary>
    Strike,

    /// <summary>Aims, lets go, and is thrown back a little.</summary>
    Shoot,

    /// <summary>Raises the right hand, and something happens over there.</summary>
    Conjure,

    /// <summary>Lifts something heavy with both arms and lets it drop.</summary>
    Slam,

    /// <summary>Jumps at the other with the whole body.</summary>
    Ram,
}

/// <summary>What a figurine is in the games box. It says how large it is and what it stands on.</summary>
public enum Rank : byte
{
    /// <summary>About 1 high, on a pedestal in the colour of its rarity.</summary>
    Piece,

    /// <summary>1.7 times as large, on a wider pedestal with a golden rim.</summary>
    King,

    /// <summary>A chest, a coin, a button: it stands on the table itself.</summary>
    Thing,
}

/// <summary>
/// The recipe of one piece: a body and what it wears and carries. It stands on the origin, looks along z and is about
/// 1 high; the pedestal in the colour of its rarity and the trims of its stars come by themselves. Written as
/// <code>
/// new Figurine("SirPip", Bodies.Human(...))
/// {
///     { Joint.Head, Faces.Eyes(), Helmets.Bucket(Paints.Tin) },
///     { Joint.RightHand, Weapons.Sword(0.4) },
/// }
/// </code>
/// where every part is placed by its joint: the head's origin is the middle of the head, a hand's its palm.
/// </summary>
/// <param name="name">As in the tables' model names, without the star.</param>
/// <param name="top">The height above the pedestal at which bars and marks float.</param>
/// <param name="launch">Where shots and spells leave; the right hand unless said otherwise.</param>
public sealed class Figurine(
    string name, Body body, FightingStyle style = FightingStyle.Strike,
    double top = 1.15, Spot? launch = null, Rank rank = Rank.Piece) : IEnumerable<(Joint Joint, Part Part)>
{
    // At board scale a piece of the recipe's own size would look lost on its cell.
    private const double Larger = 1.15;

    private readonly List<(Joint Joint, Part Part)> parts = [.. body.Parts];

    public string Name { get; } = name;

    public Body Body { get; } = body;

    public FightingStyle Style { get; } = style;

    public double Top { get; } = top;

    public Spot Launch { get; } = launch ?? body.RightHand;

    public Rank Rank { get; } = rank;

    /// <summary>How much larger than its recipe it is, pedestal and all.</summary>
    public double Size => Rank == Rank.King ? Larger * 1.7 : Larger;

    /// <summary>From the recipe's places to those of the model at a star: stars make the figure taller, and its pedestal, too.</summary>
    public Matrix4x4 Standing(int star)
    {
        float growth = star switch { 1 => 1, 2 => 1.08f, _ => 1.16f };
        float ground = Rank == Rank.Thing ? 0 : (float)Pedestals.Height(star);
        return Matrix4x4.CreateScale(growth) * Matrix4x4.CreateTranslation(0, ground, 0) * Matrix4x4.CreateScale((float)Size);
    }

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
