using Quellmark.Client.Audio;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Resources;

/// <summary>
/// Cooks the figurines of a match while the player waits for it, and has its code compiled, so that no first sight stutters. It takes one
/// mesh at a time and leaves the other cores to the game; for a client that nobody looks at it does nothing.
/// </summary>
public sealed class ScheduleLoader : MonoSingleton<ScheduleLoader>
{
    private const int Stars = 3;

    private Routine? loading;
    private Task? compiling;

    public bool IsLoading => loading is { IsDone: false };

    /// <summary>All pieces, kings and sounds, in the order in which a match brings them. What is there already costs nothing.</summary>
    public void PreLoadAllCharacter()
    {
        if (IsLoading || World.Display.Quality is not { } quality)
            return;

        AudioManager.Instance.Prepare();
        compiling ??= CompiledAhead.Begin();
        loading = StartRoutine(Loader([.. MeshesOfAMatch(quality).Where(static model => !model.IsCooked)]));
    }

    /// <summary>One figurine, ahead of all others.</summary>
    public void Load(string name, int star)
    {
        if (World.Display.Quality is { } quality)
            Model.Prepare([.. MeshesOf(name, star, quality.Pieces)]);
    }

    /// <summary>A figurine that a panel, a portrait or the podium may soon show from near.</summary>
    public void LoadCloseUp(string name, int star)
    {
        if (World.Display.Quality is { } quality && FigurineModel.Find(name, star) is { } figurine)
            Model.Prepare([figurine.At(Detail.Fine), figurine.At(quality.Crowd), figurine.At(Detail.Board), figurine.Caster]);
    }

    /// <summary>Cheap pieces come before dear ones, and a star more is seen as late as a piece that costs two more.</summary>
    public static IEnumerable<Model> MeshesOfAMatch(QualitySettings quality) =>
    [
        .. QMConfigManager.Tables.configKing.Records.SelectMany(king => MeshesOf(king.pathModel, star: 1, quality.Pieces)),
        .. from unit in QMConfigManager.Tables.configUnitData.Records.Concat(QMConfigManager.Tables.configUnitSummonData.Records)
           from star in Enumerable.Range(1, Stars)
           orderby unit.level + 2 * star
           from model in MeshesOf(SpriteBook.ModelOf(unit.name), star, quality.Pieces)
           select model,
    ];

    // Cards and panels show it from near, with the board's mesh for its shadow.
    private static Model[] MeshesOf(string name, int star, Detail onBoard) => FigurineModel.Find(name, star) switch
    {
        null => [],
        var figurine when star == 1 => [figurine.At(Detail.Fine), figurine.At(Detail.Board), figurine.At(onBoard), figurine.Caster],
        var figurine => [figurine.At(onBoard), figurine.Caster],
    };

    private static IEnumerator<Wait> Loader(Model[] models)
    {
        var cooking = Model.Prepare(models);
        yield return Wait.Until(() => cooking.IsCompleted);
    }
}
