using System.Numerics;

namespace Quellmark.Game.Buffs;

/// <summary>Who looks where, for the buffs that care.</summary>
internal static class Facing
{
    /// <summary>The angle between two directions in degrees, 0 to 180. No direction at all is straight ahead.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = a.Length() * b.Length();
        return lengths == 0 ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)));
    }
}
