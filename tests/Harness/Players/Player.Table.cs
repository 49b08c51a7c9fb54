using System.Numerics;
using Quellmark.Client.BattleUI;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

// What he sees of a match.
public sealed partial class Player
{
    private const double LongestRound = 150;

    public MainGameUI Screen => Ask(() => MainGameUI.Instance) ?? throw Stuck("is in no match");

    /// <summary>His own seat, as his client has it.</summary>
    public QMGameManager Table => Screen.gameManager;

    private Vector3 BoardPosition => Screen.ShownSeat.Transform.Position;

    public Vector2 Cell(int column, int row) => PointOf(BoardGeometryHexagon.PointFromGrid(new Cell(column, row), BoardPosition));

    public Vector2 Bench(int index) => PointOf(BoardPosition + PlacePutChess.PointOf(index));

    /// <summary>Where he would take hold of a piece: at its belly.</summary>
    public Vector2 PointOf(AIController piece) => PointOf(piece.Transform.Position + new Vector3(0, 0.7f, 0));

    /// <summary>No widget lies between this point and the board.</summary>
    public bool ReachesBoardAt(Vector2 point) => Screen.Canvas!.Hit(point) is BoardTouch;

    /// <summary>From the home tab into an ordinary match.</summary>
    public void SitDown()
    {
        Walk("Play", "Match");
        WaitForCards();
    }

    /// <summary>Until the first preparation of a match has begun, and he sees his cards.</summary>
    public void WaitForCards()
    {
        WaitForScene(SceneName.Battle);
        WaitForPhase(GamePhase.PREPARE);
        WaitUntilGone("Fade");
        WaitFor("Card0");
        Wait(0.7);
    }

    /// <summary>Presses a player's face in the list of the match.</summary>
    public void Visit(string playerId) => Press(Ask(() => Screen.matchInfo.Rows.First(row => row.playerId == playerId).Name));

    public void WaitForPhase(GamePhase phase) => WaitUntil(() => Table.gamePhase == phase, $"{phase}", LongestRound);
}
