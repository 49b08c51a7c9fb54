/*
 * Plays one match and stops at the widgets round the board, opening each in turn. The early
 * stations stage a late round and look at tips, pieces, kings and chat; the later ones wait for
 * the match to move through its phases, so their order follows the round. Tip, PressIfFolded,
 * CloseShop and Hear are the shared steps. The derived route changes only the tray flag with which
 * the match is joined.
 */
using System.Numerics;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Tour.Routes;

/// <summary>The widgets round the board, each with what it explains.</summary>
public class WidgetsRoute : Route
{
    private const int Potlid = 1, Kettlewick = 2;

    protected virtual bool HasTray => true;

    public override IReadOnlyList<Station> Stations =>
    [
        new("start", () => Player = Evening.JoinMatch("Wilhelmina", HasTray)) { Settles = 1 },
        new("synergy", () =>
        {
            Evening.StageLateRound(Player);
            // Staged before the shop is closed and the first visible row of the synergies is
            // pressed, so that there are rows to choose from.
            Evening.Stage(Player, seat => seat.PutOnBench(Kettlewick, star: 2));
            CloseShop();
            Player.Press(Player.Find("BuffRaces").Children.First(row => row.Visible));
        }) { Settles = 0.4 },
        Tip("income", "MoneyCount"),
        Tip("level", "Level"),
        new("piece", () =>
        {
            Player.Back();
            Player.Press(Player.PointOf(Player.Table.chessBoard.GetAffected()[0]));
        }) { Settles = 0.5 },
        new("skill", () => Player.Press("Skill")) { Settles = 0.4 },
        Tip("stats", "Attribute"),
        new("king", () =>
        {
            Player.Back();
            // The point is raised 1.5 above the king's position, so that the press lands on his
            // body and not at his feet.
            Player.Press(Player.PointOf(Player.Table.kingManager!.posKingPlayer.Position + new Vector3(0, 1.5f, 0)));
        }) { Settles = 0.5 },
        new("gift", () => Player.Press("Gift3")) { Settles = 0.4 },
        new("picker", () =>
        {
            Player.Back();
            Player.Do(Player.Screen.PlayerClickOnSpace);
            Player.Press("Chat");
        }) { Settles = 0.4 },
        new("talk", () =>
        {
            Player.Press("Chat9");
            Hear(EMessageChatType.Emoji, "4");
            Hear(EMessageChatType.NotifyUpgrade, $"{Potlid}|3");
        }) { Settles = 2.4 },
        new("opponent", () => Player.WaitForPhase(GamePhase.READY)) { Settles = 1 },
        new("bars", () => Player.WaitForPhase(GamePhase.BATTLE)) { Settles = 5 },
        new("result", () => Player.WaitUntil(() => !Player.Table.IsFighting, "the end of the fight", 90)) { Settles = 2.5 },
        new("damage", () => PressIfFolded("ShowDamage")),
        new("players", () =>
        {
            PressIfFolded("CloseDamage");
            Player.WaitForPhase(GamePhase.PREPARE);
            PressIfFolded("ShowPlayers");
        }),
        new("loss", () =>
        {
            PressIfFolded("ClosePlayers");
            // Keeps the first piece and sells the rest, which makes the coming fight easy to lose.
            // ToList takes a copy, so that selling cannot disturb the list being walked.
            Evening.Stage(Player, seat => seat.OwnPieces.Skip(1).ToList().ForEach(piece => seat.Sell(piece)));
            Player.Do(() => Player.Screen.matchInfo.winStreakNoti.Check("Bartholomew", 8));
            CloseShop();
        }),
        new("lost", () => Player.WaitUntil(() => Player.Table.LastLoss?.Round == Player.Table.round, "a lost fight", 90)) { Settles = 3 },
    ];

    /// <summary>
    /// Goes back before it presses, so it belongs after a station that left something open.
    /// </summary>
    private Station Tip(string name, string what) => new(name, () =>
    {
        Player.Back();
        Player.Press(what);
    }) { Settles = 0.4 };

    private void CloseShop() => Player.Do(() => Player.Screen.Shop.ToggleChessShop(false));

    /// <summary>
    /// Where the panel is not folded away its button is not seen, and the step does nothing; the
    /// station still stands with the panel as it is.
    /// </summary>
    private void PressIfFolded(string what)
    {
        if (Player.Sees(what))
            Player.Press(what);
    }

    /// <summary>
    /// Posts the message on the player's own bus as if the server had sent it, in the name of the
    /// first of the other players. There must be at least one, as First throws on an empty set. For
    /// an upgrade the data is the piece and its number joined by a bar, here 1|3.
    /// </summary>
    private void Hear(EMessageChatType kind, string data) => Player.Do(() => Player.World.Bus.Post(
        this, MessageType.ServerSendChatToClient, Player.Table.MessageFilter,
        new DataMessageChat(kind, VNPlayersManager.Instance.otherPlayers.Keys.First(), data)));
}

/// <summary>The same with the shop that opens over the board.</summary>
public sealed class ClassicWidgetsRoute : WidgetsRoute
{
    /// <summary>
    /// Read when the start station runs, not when the list is built, and passed on to JoinMatch.
    /// </summary>
    protected override bool HasTray => false;
}
