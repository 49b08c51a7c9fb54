using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>Several places where pieces are, seen as one: each answers in its turn.</summary>
public sealed class AdapterContainer(params IEnumerable<IContainerAffective> members) : IContainerAffective
{
    private readonly List<IContainerAffective> listContainer = [.. members];

    /// <summary>False for one that is there already.</summary>
    public bool Add(IContainerAffective container)
    {
        if (listContainer.Contains(container))
            return false;

        listContainer.Add(container);
        return true;
    }

    public List<AIController> GetAffected() => [.. listContainer.SelectMany(member => member.GetAffected())];

    public List<AIController> GetChessOwenedInChess(int id, int star) =>
        [.. listContainer.SelectMany(member => member.GetChessOwenedInChess(id, star))];

    public List<AIController> CountSpecificCharacterOwnedBaseOndPiece(EClass classes) => CountSpecific(classes, GetAffected());

    /// <summary>The pieces of a class, one of each unit.</summary>
    public static List<AIController> CountSpecific(EClass classes, IEnumerable<AIController> pieces) =>
        [.. pieces.Where(piece => piece.Home.Classes.IsSet(classes)).DistinctBy(piece => piece.Home.Id)];
}
