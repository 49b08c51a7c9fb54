using Quellmark.Game.Account;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.BattleUI;

/// <summary>Whose board the player looks at. The widgets round the board ask here, so none has to be told when that changes.</summary>
public sealed class Viewpoint(QMGameManager own)
{
    private readonly SeenHealth health = own.Object.Add(new SeenHealth(own));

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

    /// <summary>Of the shown board's king, as the displays have them.</summary>
    public int HitPoints => Viewed?.playerHP ?? health.Value;

    /// <inheritdoc cref="SeenHealth.Value"/>
    public int OwnHitPoints => health.Value;

    /// <inheritdoc cref="SeenHealth.IsUnderFire"/>
    public bool IsUnderFire => health.IsUnderFire;

    /// <summary>None for the own board of somebody who has not logged in.</summary>
    public PlayerModel? ShownPlayer => IsViewing ? VNPlayersManager.Instance.GetPlayerModelByID(ViewedId) : VNPlayersManager.PlayerMe;
}
