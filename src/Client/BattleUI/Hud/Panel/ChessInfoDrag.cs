/*
 * Names a dragged piece and shows its stars; SetChessInfoUI refills the same card for each piece,
 * and the pointer passes through it to what lies below.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>Name and stars on a small card that goes with a dragged piece.</summary>
public sealed class ChessInfoDrag : Row
{
    private readonly Label chessName = new() { Style = Theme.Strong };
    /// <summary>
    /// The star row asks for this through its lambda, so setting the number is enough.
    /// </summary>
    private int star;

    public ChessInfoDrag()
    {
        Name = "chess_info";
        IgnoresPointer = true;
        Box = Theme.Pill;
        Padding = new Edges(26, 10);
        Gap = 12;
        Align = Anchor.Center;
        Add(chessName);
        Add(HudLook.StarRow(() => star, 32));
    }

    public void SetChessInfoUI(BaseCharacter unit) => SetChessInfoUI(unit.Id, unit.Star);

    public void SetChessInfoUI(int Id, int Star) => (chessName.Text, star) = (Explanations.NameOf(Id), Star);
}
