using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Units;

/// <summary>Nothing in the game has one at present. Keeps a thing beside another one that moves.</summary>
public sealed class FollowTarget : Component, IUpdate
{
    public SceneObject? target;
    public Vector3 offsetPos;

    /// <summary>Goes there at once and stays with it; nothing changes without an object.</summary>
    public void MoveToTarget(SceneObject? thing)
    {
        if (!thing.Exists())
            return;

        target = thing;
        Follow();
    }

    void IUpdate.Update() => Follow();

    private void Follow()
    {
        if (target.Exists())
            Transform.Position = target.Transform.Position + offsetPos;
    }
}
