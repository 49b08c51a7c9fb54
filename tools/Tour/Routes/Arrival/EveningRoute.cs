using Quellmark.Client.BattleUI;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Tour;

/// <summary>
/// A newcomer's way from the first scene through a whole match, and home with what it has earned him. It needs no simulation, and no
/// step of it has to be in time: among real processes a phase may be over before the hand is there.
/// </summary>
public sealed class EveningRoute : Route
{
    private const double LongestMatch = 3600;
    private const int MostTries = 400;

    private Pupil pupil = null!;
    private (int Gold, string Exp) before;
    private int place;

    public override IReadOnlyList<Station> Stations =>
    [
        new("tutorial", () => (pupil = new Pupil(Player = Venue.Newcomer("Cleo"))).LearnUpTo(0)),
        new("named", () =>
        {
            pupil.TakeTheWayOut();
            pupil.Learn();
            Player.WaitForMenu();
            Player.WaitUntil(() => VNPlayersManager.PlayerMe!.Nickname == Player.Name, "his name");
        }) { Settles = 1.5 },
        new("table", () =>
        {
            before = (Player.Ask(() => VNPlayersManager.PlayerMe!.Currency.Gold), Player.TextOf("TopBar/Exp"));
            Player.Walk("Play", "Match");
            Player.WaitForScene(SceneName.Battle);
            Player.WaitUntilGone("Fade");
        }),
        new("fight", () => Keep(BuyACard, () => Player.Table is { gamePhase: GamePhase.BATTLE, OwnPieces.Count: > 0 }, "a fight")),
        new("result", () => place = ((ResultDialogUI)Player.WaitFor("ResultDialog", LongestMatch)).meRank) { Settles = 3 },
        new("home", () =>
        {
            Keep(() => _ = Player.TryPress("OK") || Player.TryPress("Continue"), () => SceneName.IsMenuScene, "the menu");
            Player.WaitForMenu();
            Player.WaitUntil(IsPaid, $"the gold and experience of place {place}");
        }),
    ];

    // One piece is all that he ever buys, so that his match is a short one.
    private void BuyACard() => _ = Player.Table.OwnPieces.Count == 0 && Player.TryPress("Card0");

    private bool IsPaid() =>
        VNPlayersManager.PlayerMe!.Currency.Gold is var gold && gold > before.Gold
        && Player.TextOf("TopBar/Gold") == $"{gold:N0}" && Player.TextOf("TopBar/Exp") != before.Exp;

    private void Keep(Action trying, Func<bool> isThere, string what)
    {
        for (int tries = 0; !Player.Ask(isThere); tries++)
        {
            if (tries >= MostTries * Player.Forbearance)
                throw new StuckException($"{Player} does not get to {what}.");

            trying();
            Player.Wait(0.3);
        }
    }
}
