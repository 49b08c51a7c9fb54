using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>How the player stands with one king. Everything is asked anew, so it is never out of date.</summary>
public sealed record Royalty(ConfigKingRecord Record)
{
    public string Id => Record.catalogItemId;

    /// <summary>The first king is everybody's.</summary>
    public bool IsCollected => Record.id == 0 || Me.Inventory.listKings.ContainsKey(Id);

    public bool IsEquipped => Me.KingIdEquipped == Record.id;

    public int Star => QMKingStarClient.FindStar(Me.KingStarModel, Id);

    public int SpareCopies => QMKingStarClient.FindMyMaterialKing(Id);

    /// <summary>For the next star; none when he has his last.</summary>
    public int? CopiesNeeded => QMKingStarClient.FindMaterialKingRequire(Me.KingStarModel, Id);

    public int GoldNeeded => QMKingStarClient.FindGoldRequire(Me.KingStarModel, Id) ?? 0;

    /// <summary>Gold does not count here: who lacks it is told so when he asks.</summary>
    public bool CanUpgrade => IsCollected && SpareCopies >= CopiesNeeded;

    /// <summary>Which of his gifts he has, from 0.</summary>
    public IEnumerable<int> Gifts => Enumerable.Range(0, 3).Where(Record.HasBuff);

    private static PlayerMeModel Me => VNPlayersManager.PlayerMe!;

    public void ShowInfo() => UIManager.Instance.ShowDialog(UIDialogName.PopupKingInfo, Record);
}
