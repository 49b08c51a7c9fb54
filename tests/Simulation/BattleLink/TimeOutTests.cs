using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.Harness;
using Quellmark.Sparring;

namespace Quellmark.Simulations;

/// <summary>
/// The time is up while Ada's only piece still fights. In the fight that the server runs, with other dice, it has fallen.
/// </summary>
public sealed class TimeOutTests
{
    private readonly LinkedMatch match = new(seed: 1, players: 1, bots: 1, new PhaseLengths(Prepare: 6, Ready: 5, Battle: 2));

    [Fact]
    public void What_stands_on_a_players_own_board_has_drawn_and_costs_what_it_says_there()
    {
        match.Begin();
        var ada = match.Players[0];
        var seat = match.SeatOf(ada);
        int dearest = Chessmen.Tables.PiecesFor(5)[0]; // so that a draw costs nothing, whoever comes
        match.Deal(ada, gold: 5, dearest);
        ada.Do(table => table.Buy(dearest, new Cell(3, 0)));
        match.Hosted.RunUntil(GamePhase.BATTLE);
        match.Run(0.5);

        using (match.Server.Enter())
            seat.FinishFight(BattleResult.LOSE);

        match.Until(() => ada.Table!.currBattleResult != BattleResult.NONE, "her result");
        Assert.Equal(BattleResult.DRAW, ada.Table!.currBattleResult);

        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(1);
        Assert.Equal((100, 100, false), (ada.Table.playerHP, seat.playerHP, seat.IsUnattended));
        Assert.Empty(ada.Mended);
        Assert.Empty(match.Errors);
    }
}
