using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>The pieces on one board, own and opponent's, and the end of their fight.</summary>
public sealed partial class ChessManager(QMGameManager gameManager)
{
    private const float SecondsToLieDead = 2;

    private readonly World world = gameManager.World;
    private readonly string filter = gameManager.MessageFilter;

    // The dead who will be hidden in a moment. Who is back in his formation by then is taken out of this list.
    private readonly List<SceneObject> lyingDead = [];

    public QMGameManager GameManager { get; } = gameManager;

    /// <summary>
    /// Every unit on the board in the order in which it came, the dead ones included. The list can grow while a fight
    /// goes on (revived and summoned units), so walk over it by index.
    /// </summary>
    public List<AIController> listChessOnBoard { get; } = [];

    /// <summary>Listens for as long as the seat does.</summary>
    public void Subscribe()
    {
        GameManager.Listen(MessageType.OnChessDied, OnPieceDied);
        GameManager.Listen(MessageType.OnChessHideWithDelay, OnPieceHideWithDelay);
        GameManager.Listen(MessageType.OnReleaseChessSucces, sale => ReleaseChess(sale.Chess));
        GameManager.Listen(MessageType.OnPutChessToPool, OnPutPieceToPool);
    }

    /// <summary>Takes a unit off the list; its cell is the board's business.</summary>
    public void ReleaseChess(AIController unit) => listChessOnBoard.Remove(unit);

    /// <summary>Sets every unit up for the fight. Synergies and king buffs come after this, because it undoes them.</summary>
    public void InitOnBattlePhase()
    {
        for (int i = 0; i < listChessOnBoard.Count; i++)
        {
            var unit = listChessOnBoard[i];

            if (!unit.Exists())
                continue;

            unit.Object.SetParent(null);
            unit.Init(GameManager, null);
        }
    }

    /// <summary>
    /// Who comes first in the list decides, walks and strikes first in every frame. A lot gives that to one side, and then they
    /// take turns; within a side the order stays.
    /// </summary>
    public void DrawTurns()
    {
        string first = world.Random.Range(0, 2) == 0 ? GameTag.Player : GameTag.Enemy;
        var sides = listChessOnBoard.ToLookup(unit => unit.Object.Tag == first);
        AIController[] turns = [.. sides[true].Index().Concat(sides[false].Index()).OrderBy(turn => turn.Index).Select(turn => turn.Item)];
        listChessOnBoard.Clear();
        listChessOnBoard.AddRange(turns);
    }

    /// <summary>One frame of the fight: every unit in the scene has its turn, in list order. One that fails loses its turn only.</summary>
    public void UpdateOnBattlePhase()
    {
        for (int i = 0; i < listChessOnBoard.Count; i++)
        {
            var unit = listChessOnBoard[i];

            if (!unit.Exists() || !unit.Object.ActiveInHierarchy)
                continue;

            try
            {
                unit.ManualUpdate();
            }
            catch (Exception failure)
            {
                world.Log.Failure(unit, failure);
            }
        }
    }

    /// <summary>The units of a side that are in the scene, in list order.</summary>
    public List<AIController> GetChessByTag(string tag, bool aliveOnly) =>
        listChessOnBoard.FindAll(unit => unit.Exists() && unit.Object.Tag == tag
            && unit.Object.ActiveInHierarchy && !(aliveOnly && unit.Character.IsDied));

    /// <summary>The unit with a number of the link, dead or alive; see <see cref="QMGameManager.FindChessByInstanceId"/>.</summary>
    public AIController? GetChessByNetworkInstanceId(int id) =>
        listChessOnBoard.Find(unit => unit.Exists() && unit.Object.GetNetId() == id);

    public bool IsAllEnemiesDied() => IsAllDied(GameTag.Enemy);

    public bool IsAllPlayerDied() => IsAllDied(GameTag.Player);

    private bool IsAllDied(string side)
    {
        foreach (var unit in listChessOnBoard)
        {
            if (unit.Exists() && unit.Object.Tag == side && (!unit.Character.IsDied || unit.Character.WillRise))
                return false;
        }

        return true;
    }

    // Only the side that has just lost somebody is asked for: who loses the last unit first has lost, even if the
    // other side follows in the same frame.
    private void OnPieceDied(SceneObject dead)
    {
        if (GameManager.currBattleResult != BattleResult.NONE)
            return;

        lyingDead.Add(dead);

        if (dead.Tag == GameTag.Enemy && IsAllEnemiesDied())
            GameManager.FinishFight(BattleResult.WIN);
        else if (dead.Tag == GameTag.Player && IsAllPlayerDied())
            GameManager.FinishFight(BattleResult.LOSE);

        world.Bus.Post(dead, MessageType.OnChessHideWithDelay, dead, filter, SecondsToLieDead);
    }

    private void OnPieceHideWithDelay(SceneObject dead)
    {
        if (lyingDead.Remove(dead) && dead.Exists())
            dead.Active = false;
    }

    private void OnPutPieceToPool(PutPieceInfo put)
    {
        if (put.place is not null && put.pieceObj?.Get<AIController>() is { } piece)
            ReleaseChess(piece);
    }
}
