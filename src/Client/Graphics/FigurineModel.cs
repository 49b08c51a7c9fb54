using System.Numerics;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics;

/// <summary>One figurine at one star, ready to be drawn: meshes for the board, for shadows and for close-ups.</summary>
public sealed class FigurineModel : IDisposable
{
    private readonly Dictionary<Detail, Model> models = [];

    public FigurineModel(Figurine recipe, int star)
    {
        Recipe = recipe;
        Star = star;
        Standing = recipe.Standing(star);
        Pivots = [.. Enum.GetValues<Joint>().Select(joint => Vector3.Transform(recipe.Body.Pivot(joint), Standing))];
    }

    public Figurine Recipe { get; }

    public int Star { get; }

    /// <summary>From the recipe's places to the model's.</summary>
    public Matrix4x4 Standing { get; }

    /// <summary>The points around which the joints turn, in the model's places.</summary>
    public IReadOnlyList<Vector3> Pivots { get; }

    public Model Caster => At(Detail.Shadow);

    public Model At(Detail detail)
    {
        if (!models.TryGetValue(detail, out var model))
            models[detail] = model = new Model(FigurineMesh.Build(Recipe, Star, detail));

        return model;
    }

    public void Dispose()
    {
        foreach (var model in models.Values)
            model.Dispose();

        models.Clear();
    }
}

/// <summary>Every figurine that has been drawn so far; each is made once.</summary>
public sealed class ModelShelf : IDisposable
{
    private readonly Dictionary<(string Name, int Star), FigurineModel> models = [];

    /// <summary>None when no recipe has the name.</summary>
    public FigurineModel? Find(string name, int star)
    {
        if (!models.TryGetValue((name, star), out var model) && FigurineBook.TryFind(name, out var recipe))
            models[(name, star)] = model = new FigurineModel(recipe, star);

        return model;
    }

    public void Dispose()
    {
        foreach (var model in models.Values)
            model.Dispose();

        models.Clear();
    }
}
