/*
 * Checks where a loaded template ends up: at its parent's position, switched on although it was
 * made inactive, and at its own size. Under a parent of scale 2, a template of scale 3 needs a
 * local scale of 1.5; with resetScale it gets 1.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Resources;

namespace Quellmark.Game.Tests.Core;

public sealed class SceneObjectUtilsTests
{
    [Theory]
    [InlineData(false, 1.5f)]
    [InlineData(true, 1)]
    public void A_template_stands_at_its_parent_and_keeps_its_size_unless_told_otherwise(bool resetScale, float localScale)
    {
        using var _ = new World().Enter();
        var parent = new SceneObject("parent") { Transform = { Position = new Vector3(4, 0, 1), Scale = new Vector3(2) } };

        var thing = VNSceneObjectUtils.LoadSceneObject(
            parent, () => new SceneObject("thing", active: false) { Transform = { Scale = new Vector3(3) } }, resetScale);

        Assert.Equal((parent.Transform.Position, new Vector3(localScale)), (thing.Transform.Position, thing.Transform.LocalScale));
        Assert.True(thing.ActiveInHierarchy);
    }
}
