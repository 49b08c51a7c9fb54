using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Resources;

/// <summary>Puts objects under others without anything of their former place.</summary>
public static class VNSceneObjectUtils
{
    /// <summary>Builds a template's object, active and at its parent's place. It is as large in the world as it was built.</summary>
    /// <param name="resetScale">Makes it as large as its parent instead.</param>
    [return: NotNullIfNotNull(nameof(template))]
    public static SceneObject? LoadSceneObject(SceneObject? parent, Func<SceneObject>? template, bool resetScale)
    {
        if (template?.Invoke() is not { } thing)
            return null;

        thing.SetParent(parent);
        thing.Transform.LocalPosition = Vector3.Zero;
        thing.Transform.LocalRotation = Quaternion.Identity;
        thing.Active = true;

        if (resetScale)
            thing.Transform.LocalScale = Vector3.One;

        return thing;
    }

    [return: NotNullIfNotNull(nameof(template))]
    public static SceneObject? LoadSceneObject(Func<SceneObject>? template, bool resetScale) => LoadSceneObject(null, template, resetScale);

    public static void SetSceneObjectParent(SceneObject thing, SceneObject? parent)
    {
        thing.SetParent(parent, keepWorld: false);
        thing.Transform.ResetLocal();
        thing.Active = true;
    }

    public static void SetActiveAllChild(SceneObject parent, bool active)
    {
        // By index: a child that wakes up may add others.
        for (int i = 0; i < parent.Children.Count; i++)
            parent.Children[i].Active = active;
    }
}
