using System.Globalization;
using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>
/// The number by which both ends of a link name one piece. It comes from the player's program, so it means something
/// only at one seat: ask that seat for the piece behind a number, never the whole scene.
/// </summary>
public sealed class VNNetIdentity : Component
{
    public int NetworkID { get; private set; }

    /// <summary>Takes a number over and names the object after it.</summary>
    public void ReceiveNetworkID(int newID)
    {
        NetworkID = newID;
        Object.Name = newID.ToString(CultureInfo.InvariantCulture);
    }
}
