using System.Collections.Concurrent;
using System.Numerics;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Engine;
using Quellmark.Game.Resources.Figurines;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Graphics;

/// <summary>One figurine at one star, ready to be drawn: meshes for the board, for shadows and for close-ups.</summary>
public sealed class FigurineModel
{
    // They never change, so all worlds share them.
    private static readonly ConcurrentDictionary<(string Name, int Star, ItemRarity Rarity), FigurineModel> made = [];

    private readonly ConcurrentDictionary<Detail, Model> models = [];

    private FigurineModel(Figurine recipe, int star, ItemRarity rarity)
    {
        (Recipe, Star, Rarity) = (recipe, star, rarity);
        Standing = recipe.Standing(star);
        Pivots = [.. Enum.GetValues<Joint>().Select(joint => Vector3.Transform(recipe.Body.Pivot(joint), Standing))];
    }

    public Figurine Recipe { get; }

    public int Star { get; }

    public ItemRarity Rarity { get; }

    /// <summary>From the recipe's places to the model's.</summary>
    public Matrix4x4 Standing { get; }

    /// <summary>The points around which the joints turn, in the model's places.</summary>
    public IReadOnlyList<Vector3> Pivots { get; }

    public Model Caster => At(Detail.Shadow);

    /// <summary>None when no recipe has the name.</summary>
    public static FigurineModel? Find(string name, int star = 1) => FigurineBook.TryFind(name, out var recipe)
        ? made.GetOrAdd(
            (name, star, World.Current.Get<Rarities>().Of(name)),
            static (key, recipe) => new FigurineModel(recipe, key.Star, key.Rarity), recipe)
        : null;

    public Model At(Detail detail) =>
        models.GetOrAdd(detail, static (detail, of) => new Model(() => FigurineMesh.Build(of.Recipe, of.Rarity, of.Star, detail)), this);
}
