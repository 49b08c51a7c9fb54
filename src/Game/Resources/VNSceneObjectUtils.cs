using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Resources;

/// <summary>Puts objects under others without anything of their former place.</summary>
public static class VNSceneObjectUtils
{
    /// <summary>Builds a template's object, active and at its parent's place. It is as large in the world as it was built.</summary>
    /// <param name="resetScale">Makes it as large as its parent instead.</param>
    public static SceneObject LoadSceneObject(SceneObject? parent, Func<SceneObject> template, bool resetScale)
    {
        var thing = template();
        thing.SetParent(parent);
        thing.Transform.LocalPosition = Vector3.Zero;
        thing.Transform.LocalRotation = Quaternion.Identity;
        thing.Active = true;

        if (resetScale)
            thing.Transform.LocalScale = Vector3.One;

        return thing;
    }

    public static void SetSceneObjectParent(SceneObject thing, SceneObject? parent)
    {
        thing.SetParent(parent, keepWorld: false);
        thing.Transform.ResetLocal();
        thing.Active = true;
    }
}
