using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;

namespace Quellmark.Game.Units;

/// <summary>
/// Brings pieces and their bodies into the scene. A body without a window is its anchor points; the client dresses it
/// when it hears of it (<see cref="Presentation.ModelLoaded"/>).
/// </summary>
public sealed class Modeling
{
    private readonly Dictionary<string, Func<SceneObject>> templates = [];

    /// <summary>A new piece with its body, not yet set up and on no cell.</summary>
    public static AIController LoadPiece(World world, CharacterData definition, string tag)
    {
        var piece = new SceneObject(world, definition.name) { Tag = tag };
        piece.Add<BaseCharacter>();
        var controller = piece.Add<AIController>();
        LoadTemplate(definition.Path, tag, piece);
        return controller;
    }

    /// <summary>The model with this name, hung on an object: unscaled, unturned and in its middle.</summary>
    public static ChessModelTransformInformation LoadTemplate(string path, string tag, SceneObject parent)
    {
        var world = parent.World;
        var model = world.ObjectPool.PopFromPool(world.Get<Modeling>().TemplateOf(world, path));
        model.Tag = tag;
        VNSceneObjectUtils.SetSceneObjectParent(model, parent);
        return model.Get<ChessModelTransformInformation>()!;
    }

    /// <summary>Gives a model back for later use. Until then it stays where it was: there may be shots on their way to it.</summary>
    public static void PushToPool(SceneObject? model)
    {
        if (!model.Exists())
            return;

        // A mirror image has coloured it, or a gaze has turned it to stone. The next piece must not look like that.
        var presentation = model.World.Get<Presentation>();
        presentation.Tint(model, default);
        presentation.SetAnimated(model, isAnimated: true);
        model.SetParent(null);
        model.World.ObjectPool.PushToPool(model);
    }

    // The pool tells templates apart by their function, so every model name keeps one.
    private Func<SceneObject> TemplateOf(World world, string path)
    {
        if (!templates.TryGetValue(path, out var template))
            templates[path] = template = () => Build(world, path);

        return template;
    }

    private static SceneObject Build(World world, string path)
    {
        var model = new SceneObject(world, path);
        world.Get<Presentation>().ModelLoaded(model.Add<ChessModelTransformInformation>());
        return model;
    }
}
