using Quellmark.Client.Graphics.Meshes;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics;

/// <summary>
/// Something solid that can be drawn. Its mesh is cooked when it is first needed, so a model that nobody sees costs nothing.
/// It never changes and needs no tidying up: the card forgets what has not been drawn for a while.
/// </summary>
public sealed class Model(Func<MeshData> cook)
{
    private readonly Lazy<MeshData> mesh = new(cook);

    /// <summary>A thing without joints.</summary>
    public Model(Part part) : this(() => MeshData.Of(part))
    {
    }

    public MeshData Mesh => mesh.Value;

    public bool IsCooked => mesh.IsValueCreated;

    /// <summary>Cooks models beside the game, one after the other, so that their first sight does not stutter.</summary>
    public static Task Prepare(params Model[] models) => Task.Run(() => Array.ForEach(models, static model => _ = model.Mesh));
}
