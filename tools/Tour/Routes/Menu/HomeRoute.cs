/*
 * Goes from the home tab to a found match, with one extra station for each arena when the account
 * is rich. Most stations begin by closing what the one before opened. The search needs a second
 * player, so a bystander joins before Match is pressed, and the last station waits until the text
 * of a found match can be read.
 */
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Tour;

/// <summary>The home tab, and the way from there to a match.</summary>
public sealed class HomeRoute : AccountRoute
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("tab", () => Join()),
        .. IfRich([.. ArenaBook.Names.Select(arena => new Station(arena, () => MoveTo(arena)) { Settles = 2.5 })]),
        new("modes", () => Player.Press("Play")),
        new("exit", () =>
        {
            // The first Back closes the modes, and the second is made on the bare home tab, which
            // is what this station shows.
            Player.Back();
            Player.Back();
        }),
        new("waiting-chests", () =>
        {
            Player.Back();
            OpenUnseen(ChestOpenType.FREE);
            OpenUnseen(ChestOpenType.CROWN);
        }),
        new("crowns", () => Player.Press("CrownFill")),
        new("searching", () =>
        {
            JoinBystander();
            BackTo("Play", "Match");
        }) { Settles = 3 },
        new("found", () => Player.WaitUntil(() => Player.Reads("The table is set"), "a match")) { Settles = 0.3 },
    ];

    /// <summary>
    /// Looks up the arena's id by its model name and equips it on the local player. First throws
    /// when no record has that name, so each name in ArenaBook needs one.
    /// </summary>
    private void MoveTo(string arena) => Player.Do(() =>
        VNPlayersManager.PlayerMe!.ArenaIdEquipped = QMConfigManager.Tables.configArena.Records
            .First(record => record.pathModel == arena).id);

    /// <summary>
    /// Sends the request directly rather than through a button, so no opening screen is walked
    /// through. The reply is not read, and the wait gives it time to arrive.
    /// </summary>
    private void OpenUnseen(ChestOpenType way)
    {
        Player.Do(() => VNNetClient.Ask<OpenChestResponse>(new OpenChestRequest(ChestType.GOLD, way)));
        Player.Wait(1);
    }
}
