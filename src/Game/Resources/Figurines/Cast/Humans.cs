using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// How a piece is made, with Sir Pip as the example:
/// <list type="number">
/// <item>Take the body of its race from <see cref="Bodies"/> (or make one: Wickling is a candle) and give it its clothes'
/// paint. It brings the head's ball, the arms and the joints; eyes, hair and hats are yours.</item>
/// <item>Add what it wears and carries, joint by joint. A part is placed by its joint: (0, 0, 0) is the middle of the
/// head, the palm of a hand, or the ground between the feet for the body. x is its right, y up, z forwards. Look first
/// whether <see cref="Faces"/>, <see cref="Helmets"/> and <see cref="Weapons"/> have the part; if two pieces could
/// wear yours, put it there.</item>
/// <item>One loud detail, larger than it could be in real life, then stop: it has to be known by its outline when it is
/// 60 pixels high. Say <see cref="Part.Proud"/> of that detail, and use <see cref="Paint.Trim"/> for rims and buckles: the
/// stars need nothing else.</item>
/// <item>Enter it in <see cref="FigurineBook"/>, then look at it from all sides and beside the others: the client opens
/// "gallery/figurines/SirPip" and "gallery/cast". Name three weaknesses, mend them, look again.</item>
/// </list>
/// </summary>
internal static class Humans
{
    /// <summary>A classic white pawn under a tin bucket, his shield as tall as himself, his sword tiny.</summary>
    public static Figurine SirPip() => new("SirPip", ItemRarity.Common, Bodies.Human(Ivory, Ivory))
    {
        { Joint.Body, Hoop(Brass.Trim, 0.25, 0.014).At(0, 0.055, 0), Hoop(Red, 0.145, 0.02).At(0, 0.33, 0) },
        { Joint.Head, Helmets.Bucket(Tin), Helmets.Plume(Red) },
        { Joint.LeftHand, Weapons.RoundShield(0.225, Blue).At(-0.02, 0.03, 0.02) },
        { Joint.RightHand, Weapons.Sword(0.34).Turn(pitch: 12, roll: 8) },
    };
}
