using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

// The widgets round the board. Each goes into its place, which has its size and stands where the arrangement says.
public partial class MainGameUI
{
    private void AddWidgets()
    {
        Places.Gold.Add(new CurrencyPill(Signs.Coins, Theme.Gold, () => ShownSeat.playerGold) { Width = Length.Fill, Height = Length.Fill });
        Places.PieceCount.Add(new Element
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Box = Theme.Pill,
            Align = Anchor.Center,
            Children = { new Label(() => $"{ShownSeat.piecesManager.chessPlayerOwnedOnBoard.Count}/{ShownSeat.playerLevel}") },
        });
    }
}
