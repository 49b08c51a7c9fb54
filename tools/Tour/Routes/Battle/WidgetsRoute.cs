/*
 * Opens the widgets of the battle screen one by one in a single match, from the first lost round
 * to a drawn fight. Evening.Stage fills the boards, Hear brings messages from the others, and a
 * few effects are called directly on the screen or the table. A station often leaves its tip or
 * dialog open for the picture, and the next begins by closing it with Back, so a change in the
 * order can send Back to something else. The small helpers press what may be missing and bring the
 * shop to a known state.
 */
using System.Numerics;
using Quellmark.Game;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Tour;

/// <summary>The widgets round the board, each with what it explains.</summary>
public class WidgetsRoute : Route
{
    /// <summary>
    /// Numbers of units, as PutOnBoard, PutOnBench and the upgrade message take them.
    /// </summary>
    private const int Potlid = 1, Kettlewick = 2, Grumbold = 6, Anvilda = 31;

    protected virtual bool HasTray => true;

    public override IReadOnlyList<Station> Stations =>
    [
        new("start", () => Player = Evening.JoinMatch("Wilhelmina", HasTray)) { Settles = 1 },
        new("lost", () => Player.WaitFor("LossNote", seconds: 60)) { Settles = 2.5 },
        new("tea-break", TakeTeaBreak),
        new("synergy", () =>
        {
            Player.WaitForPhase(GamePhase.PREPARE);
            Player.Wait(2.5);
            StageFullBoards();
            // Where there is no tray the shop opens over the board, so it is closed before
            // anything there is pressed or pointed at.
            CloseShop();
            Player.Press("Synergies/Orc");
        }) { Settles = 0.4 },
        Tip("income", "MoneyCount"),
        Tip("level", "Level"),
        new("rates", () =>
        {
            Player.Back();
            Player.Do(() => Player.Screen.Shop.ToggleChessShop(true));
            Player.Press("RollRates");
        }) { Settles = 0.4 },
        new("card", () =>
        {
            Player.Back();
            // The old tip must be gone first, or it could be taken for the one that the card
            // brings up.
            Player.WaitUntilGone("Tooltip");
            Player.Hover("Card1");
        }) { Settles = 1 },
        new("pointed", () =>
        {
            CloseShop();
            Player.Move(Player.PointOf(Player.Table.piecesManager.OwnOnBoard()[0]));
        }) { Settles = 1 },
        new("piece", () =>
        {
            Player.Press(Player.PointOf(Player.Table.chessBoard.GetAffected()[0]));
        }) { Settles = 0.5 },
        new("skill", () => Player.Press("Skill")) { Settles = 0.4 },
        Tip("stats", "Attribute"),
        new("king", () =>
        {
            Player.Back();
            // Aims 1.5 above the king's position, at his body and not at the ground he stands on.
            Player.Press(Player.PointOf(Player.Table.kingManager!.posKingPlayer.Position + new Vector3(0, 1.5f, 0)));
        }) { Settles = 0.5 },
        new("news-and-king", HearNews) { Settles = 1.5 },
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
            // Unit and star, parted by a bar: "1|3" tells of a Potlid with three stars.
            Hear(EMessageChatType.NotifyUpgrade, $"{Potlid}|3");
        }) { Settles = 2.4 },
        new("emote", () =>
        {
            // The chat message just sent has put the picker on its cooldown, so a second one has
            // to wait for it.
            Player.WaitUntil(() => !Player.Screen.QuickChatManager.IsCooldown, "the picker's rest");
            Player.Press("Chat");
            Player.Press("Emoji0");
        }),
        new("opponent", () =>
        {
            // The news is sent in the last second of the countdown, so that it is still on the
            // screen when the ready phase brings up the opponent.
            Player.WaitUntil(() => Player.Table.intCountdown == 1, "the last second");
            HearNews();
            Player.WaitForPhase(GamePhase.READY);
        }) { Settles = 1.8 },
        new("bars", () => Player.WaitForPhase(GamePhase.BATTLE)) { Settles = 5 },
        new("card-in-fight", () =>
        {
            // Opened by hand, because during a fight the shop need not be open, and the card has
            // to be there to be held.
            Player.Do(() => Player.Screen.Shop.ToggleChessShop(true));
            Player.Hold("Card3", seconds: 0.6);
        }),
        new("result", () => Player.WaitUntil(() => !Player.Table.IsFighting, "the end of the fight", 90)) { Settles = 2.5 },
        new("damage", () => PressIfFolded("ShowDamage")),
        new("players", () =>
        {
            PressIfFolded("CloseDamage");
            // The panel of damage belongs to the fight that is over; the players are shown in the
            // next preparation, with the shop out of the way.
            Player.WaitForPhase(GamePhase.PREPARE);
            Player.Wait(1);
            CloseShop();
            PressIfFolded("ShowPlayers");
        }),
        new("streak", () =>
        {
            PressIfFolded("ClosePlayers");
            // Calls the notice directly, for nobody in this match has won eight times in a row.
            Player.Do(() => Player.Screen.matchInfo.winStreakNoti.Check("Bartholomew", 8));
        }) { Settles = 1.5 },
        new("draw", () =>
        {
            Player.WaitForPhase(GamePhase.BATTLE);
            Player.Do(() =>
            {
                // Ends the fight on the client's own table instead of waiting for a real draw,
                // which might never come. The streak is set before it, so that the draw meets a
                // streak of six.
                Player.Table.winStreak = 6;
                Player.Table.FinishFight(BattleResult.DRAW);
            });
        }),
    ];

    /// <summary>She has no piece and loses at once, while others fight for long: somebody looks at them, so they keep their pace.</summary>
    private void TakeTeaBreak()
    {
        var rivals = Evening.RivalsOf(Player);
        Player.WaitForPhase(GamePhase.PREPARE);

        // Each rival gets level 6 and an army of 6 while the shop is open, before the fight that
        // they are to be busy with.
        Evening.Stage(Player, _ => rivals.ForEach(rival =>
        {
            rival.playerLevel = 6;
            rival.GiveArmy(6);
        }));

        Player.WaitForPhase(GamePhase.BATTLE);
        // Watches the rivals one after another; the note that she is waiting appears only while
        // some of them still fight.
        rivals.ForEach(Evening.MatchOf(Player).Watch);
        Player.WaitFor("WaitingNote", seconds: 60);
    }

    /// <summary>
    /// Gives every seat level 10, 34 gold and an army of 10. Her own three pieces are placed first,
    /// at fixed cells or on the bench, so that the synergy pressed next has its units.
    /// </summary>
    private void StageFullBoards()
    {
        var rivals = Evening.RivalsOf(Player);

        Evening.Stage(Player, own =>
        {
            own.PutOnBoard(Grumbold, star: 2, column: 2, row: 3);
            own.PutOnBoard(Anvilda, star: 1, column: 4, row: 3);
            own.PutOnBench(Kettlewick, star: 2);

            foreach (var seat in rivals.Append(own))
            {
                (seat.playerLevel, seat.playerGold) = (10, 34);
                seat.GiveArmy(10);
            }
        });
    }

    /// <summary>
    /// Builds a station that closes what the one before has left open and presses a widget to
    /// explain itself. It therefore has to follow a station that leaves something for Back to
    /// close.
    /// </summary>
    private Station Tip(string name, string what) => new(name, () =>
    {
        Player.Back();
        Player.Press(what);
    }) { Settles = 0.4 };

    /// <summary>
    /// Sets the shop to closed instead of switching it over, so calling it twice does no harm.
    /// </summary>
    private void CloseShop() => Player.Do(() => Player.Screen.Shop.ToggleChessShop(false));

    /// <summary>
    /// A panel has its button only where the layout folds it away; where it stands open already,
    /// nothing is pressed and the station goes on.
    /// </summary>
    private void PressIfFolded(string what)
    {
        if (Player.Sees(what))
            Player.Press(what);
    }

    /// <summary>Something on each of its places: the lanes, the log, and between them.</summary>
    private void HearNews()
    {
        Hear(EMessageChatType.Chat, "9");
        // The damage and the player it is about, parted by a bar; her own id makes the news
        // concern her.
        Hear(EMessageChatType.NotifyUserBeAttacked, $"-7|{Player.Id}");
        Player.Do(() => Player.Screen.matchInfo.winStreakNoti.Check("Bartholomew", 10));
    }
}

/// <summary>The same with the shop that opens over the board.</summary>
public sealed class ClassicWidgetsRoute : WidgetsRoute
{
    /// <summary>
    /// The stations are inherited and only JoinMatch gets another value; by the class name the area
    /// is "classicwidgets".
    /// </summary>
    protected override bool HasTray => false;
}
