using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Makes a king answer to a tap. Whoever knows where the pointer is calls <see cref="Press"/>.</summary>
public sealed class KingClickedComp : Component
{
    public void Press() => World.Bus.Post(this, MessageType.OnKingClicked);
}
