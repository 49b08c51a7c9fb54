using Quellmark.Game.Account;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.BattleUI;

/// <summary>Whose board the player looks at. The widgets round the board ask here, so none has to be told when that changes.</summary>
public sealed class Viewpoint(QMGameManager own)
{
    private readonly ShotsAtKing shots = own.Object.Add(new ShotsAtKing(own));

    public QMGameManager Own => own;

    /// <summary>The seat that shows another player's board, while the player is there.</summary>
    public QMGameManager? Viewed { get; set; }

    /// <summary>The player to whom <see cref="Viewed"/> belongs.</summary>
    public string ViewedId { get; set; } = "";

    /// <summary>Leads to a player's board, the own one too. A scene in which nobody can look around has none.</summary>
    public Action<string>? ViewBoard { get; set; }

    public bool IsViewing => Viewed is not null;

    public QMGameManager Shown => Viewed ?? own;

    /// <summary>The player whose board is shown.</summary>
    public string ShownId => IsViewing ? ViewedId : own.PlayerId;

    /// <summary>The winners of the player's fight still shoot at his king.</summary>
    public bool IsUnderFire => shots.AreFlying;

    /// <summary>None for the own board of somebody who has not logged in.</summary>
    public PlayerModel? ShownPlayer => IsViewing ? VNPlayersManager.Instance.GetPlayerModelByID(ViewedId) : VNPlayersManager.PlayerMe;
}
