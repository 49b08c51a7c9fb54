using Quellmark.Engine;
using Quellmark.Game.Match;

namespace Quellmark.Game.Buffs;

/// <summary>The two kings beside a board. Boards that nobody looks at have none.</summary>
public sealed class KingManager : Component
{
    /// <summary>Where the kings stand. Set by whoever builds the scene; shots at the owner's king fly to the first.</summary>
    public Transform posKingPlayer { get; set; } = null!;

    public Transform posKingEnemy { get; set; } = null!;

    public void Init(QMGameManager gameManager)
    {
    }

    public void LoadModelKingPlayer(int kingId, int kingStar)
    {
    }

    public void LoadModelKingEnemy(int kingId, int kingStar)
    {
    }

    public void HideModelKingPlayer()
    {
    }

    public void HideModelKingEnemy()
    {
    }

    /// <summary>The opponent's king shoots at the owner's king, who loses <paramref name="damage"/> hit points by it.</summary>
    public void DoShootToPlayerKing(int damage, float speed)
    {
    }
}
