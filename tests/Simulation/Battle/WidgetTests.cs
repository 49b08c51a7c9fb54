/*
 * Drives one player's screen by pointer, press and wait, and reads the widgets back by name. The
 * constructor seats Ada in a match of an Evening; a test then sets up seats on the server through
 * Stage, or posts events on her own bus through Post and Hear, and checks texts, places and
 * visibility. The waits let the match go on, so their lengths and order belong to what is tested.
 * Dispose closes the evening and fails the test if errors were logged on the way.
 */
using System.Numerics;
using Quellmark.Client.BattleUI;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Sparring;
using static Quellmark.Harness.Chessmen;

namespace Quellmark.Simulations;

/// <summary>The widgets round the board, on the real screen of a match against bots.</summary>
public sealed class WidgetTests : IDisposable
{
    private readonly Evening evening = new(seed: 3, new Deployment { Phases = new(16, 3, 45) });
    private readonly Player ada;

    public WidgetTests() => ada = evening.JoinMatch("Ada");

    /// <summary>
    /// Takes the first key anew at each use, so a test that names the rival twice relies on the
    /// order of otherPlayers staying as it is.
    /// </summary>
    private string Rival => ada.Ask(() => VNPlayersManager.Instance.otherPlayers.Keys.First());

    /// <summary>
    /// The errors are copied out before the evening goes and asserted only after it has been
    /// disposed, so a failing assertion does not leave it running.
    /// </summary>
    public void Dispose()
    {
        var errors = evening.Errors.ToList();
        evening.Dispose();
        Assert.Empty(errors);
    }

    /// <summary>
    /// Warriors count by kind and not by piece: two of warriors[0] and one of warriors[1] make 2 of
    /// 3, while the board holds 3 of 5. Bringing warriors[2] from the bench makes 3 kinds and 4
    /// pieces, and the widget then names the next step, 3 of 6.
    /// </summary>
    [Fact]
    public void A_synergy_comes_with_its_last_different_piece_and_goes_when_that_is_sold()
    {
        int[] warriors = Tables.PiecesOf(EClass.Warrior);

        evening.Stage(ada, seat =>
        {
            (seat.playerLevel, seat.playerGold) = (5, 0);
            seat.PutOnBoard(warriors[0], 1, 0, 1);
            seat.PutOnBoard(warriors[0], 2, 2, 1);
            seat.PutOnBoard(warriors[1], 1, 6, 1);
            seat.PutOnBench(warriors[2], star: 2);
        });

        Assert.Equal("2/3", ada.TextOf("Nearly/Warrior"));
        Assert.Equal("3/5", ada.TextOf("ChessCount"));

        var piece = ada.Table.chessBoard.GetAffected()[0];
        ada.Drag(ada.PointOf(piece), ada.Cell(4, 2));
        ada.WaitUntil(() => ada.Find("BuffFlyEffects").Children.Count >= 3, "a sign from each warrior", 2);
        Assert.Equal("3/6", ada.TextOf("BuffClasses/Warrior"));
        Assert.Equal("4/5", ada.TextOf("PiecesInMap"));

        ada.Press("BuffClasses/Warrior");
        ada.Wait(0.3);
        Assert.Contains("Warriors gain <color=yellow><b>", ada.TextOf("Tooltip"));
        Assert.Contains($"{NameOf(warriors[0])} {NameOf(warriors[1])}", ada.TextOf("Tooltip"));
        Assert.True(ada.Sees("Tooltip/There") && ada.Sees("Tooltip/Missing"));
        ada.Back();
        ada.Wait(0.3);

        ada.Press(ada.PointOf(piece));
        string price = ada.WaitFor("SellButton/Price") is Label label ? label.Text : "";
        ada.Press("SellButton");
        ada.Wait(1);
        // The seat began with no gold, so the price read from the button before the sale must be
        // the whole sum afterwards, on the server and on her screen.
        Assert.Equal(price, $"{evening.SeatOf(ada).playerGold}");
        Assert.Equal(price, ada.TextOf("MoneyCount/Gold"));
        Assert.False(ada.Sees("BuffClasses/Warrior") || ada.Sees("ChessInfo"));
    }

    [Fact]
    public void What_explains_the_gold_does_not_hang_over_the_settings()
    {
        ada.Hover("MoneyCount");
        ada.WaitFor("Tooltip", seconds: 1);
        ada.Back();
        ada.WaitFor("PopupSetting");
        ada.WaitUntilGone("Tooltip", seconds: 0.5);

        // Nor does it come when the pointer has rested there since before.
        ada.Back();
        ada.Wait(1);
        // Back comes at once, before the pointer has rested long enough for a tooltip. The wait
        // after it is as long as the one allowed for the first tooltip, so one that still came
        // would be seen.
        ada.Hover("ChessCount");
        ada.Back();
        ada.Wait(1);
        Assert.Equal((true, false), (ada.Sees("PopupSetting"), ada.Sees("Tooltip")));
    }

    [Fact]
    public void What_a_card_says_can_be_read_while_the_opponent_is_introduced()
    {
        ada.Resize(540, 960);
        ada.Hover("Card1");
        ada.WaitFor("ChessName", seconds: 1);
        ada.WaitFor("CompetitorCard");
        ada.Wait(0.6);
        // Measured 0.6 seconds after the opponent's card has come. What is told may overlap
        // neither that card nor the shop card under the pointer, or one would hide the other.
        var told = Display.RectOf(ada.Find("ChessInfo"));
        Assert.False(told.Touches(Display.RectOf(ada.Find("CompetitorCard"))) || told.Touches(Display.RectOf(ada.Find("Card1"))));
    }

    [Fact]
    public void Room_for_a_notch_lowers_the_upper_edge_and_nothing_else()
    {
        ada.Resize(540, 1170);
        ada.Wait(0.2);
        var (phase, gold) = (ada.PointOf("Phase"), ada.PointOf("MoneyCount"));

        ada.Do(() => ada.World.Preferences.Set(PlayerCache.NOTCH_OPTION, 1));
        ada.Wait(0.2);
        // Both points were taken before the option changed, so this holds a shift and no absolute
        // place: 75 down for the phase, 0 for the gold.
        Assert.Equal((phase.Y + 75, gold.Y), (ada.PointOf("Phase").Y, ada.PointOf("MoneyCount").Y));
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1250, 900)]
    [InlineData(1600, 900)]
    public void Every_piece_and_every_king_fits_the_panel(int width, int height)
    {
        ada.Resize(width, height);
        // A set, so a flaw met on many pieces is listed once. Flaws are gathered over the whole
        // run and reported together, while the height in Look is asserted at once and ends the
        // test at the first miss.
        HashSet<string> flaws = [];

        foreach (int id in ada.Ask(() => QMConfigManager.Tables.configUnitData.Records.Select(unit => unit.id).ToList()))
        {
            // The piece is made on the client alone and shown by posting the event instead of
            // clicking. It is looked at before and after IsOnMainGameUI is set, and destroyed
            // before the next one comes.
            var piece = ada.Ask(() => ada.Table.CreatePiece(new CharacterData(id, star: 3), GameTag.Player));
            ada.Do(() => piece.Init(ada.Table, null));
            Post(MessageType.OnChessUnBeClicked, new ChessUnBeSelected(piece.Object, isDraging: false));
            Look("ChessInfo", seconds: id == Pawn ? 0.5 : 0.01);
            ada.Do(() => piece.IsOnMainGameUI = true);
            Look("ChessInfo", seconds: 0.01);
            ada.Do(piece.Object.Destroy);
        }

        ada.Do(() => ada.World.Bus.Post(this, MessageType.OnKingClicked));

        // The click is posted once, and the id changes beneath the open panel. 999 is appended by
        // hand to the ids of the table, so the panel has to keep its height for that one too.
        foreach (int id in ada.Ask(() => QMConfigManager.Tables.configKing.Records.Select(king => king.id).Append(999).ToList()))
        {
            ada.Do(() => VNPlayersManager.PlayerMe!.KingIdEquipped = id);
            Look("KingInfo", seconds: 0.01);
        }

        Assert.True(flaws.Count == 0, string.Join('\n', flaws));

        void Look(string part, double seconds)
        {
            ada.Wait(seconds);
            // Only flaws whose text holds BotInfo or term, in this spelling, count here; others on
            // the screen do not fail this test.
            flaws.UnionWith(Inspection.Of(ada.World).Where(flaw => flaw.Contains("BotInfo") || flaw.Contains("term")));
            Assert.InRange(ada.Find(part).Size.Y, 200, ada.Find("BotInfo").Size.Y);
        }
    }

    [Fact]
    public void A_card_is_read_for_as_long_as_the_pointer_rests_on_it_and_then_the_piece_of_before()
    {
        evening.Stage(ada, seat =>
        {
            seat.PutOnBench(Bishop);
            seat.Offer(Rook, Pawn, Pawn, Pawn, Pawn);
        });

        ada.Press(ada.Bench(0));
        ada.Wait(0.3);
        ada.Hover("Card0");
        ada.Wait(0.8);
        Assert.Equal(NameOf(Rook), ada.TextOf("ChessName"));
        Assert.False(ada.Find("BotInfo/Contents").Bounds.Touches(ada.Screen.Arrangement!.Cards));

        ada.Move(ada.Cell(3, 1));
        ada.Wait(0.1);
        Assert.Equal(NameOf(Bishop), ada.TextOf("ChessName"));

        // The press buys the Rook and leaves the pointer on a card that is now sold, so in the
        // second that follows nothing may take the Bishop's place.
        ada.Press("Card0");
        ada.Wait(1);
        Assert.Equal(NameOf(Bishop), ada.TextOf("ChessName"));
        Assert.True(ada.Ask(() => ada.Screen.Shop.poolComp[0].IsSold));

        // Letting go of the Bishop over the shop sells it, so the Rook is the one piece left.
        // After the small move of 3 the pointer rests on Card1 with an empty hand, and the Pawn is
        // read.
        ada.Drag(ada.Bench(0), ada.PointOf("Card1"));
        ada.Move(ada.PointOf("Card1") + new Vector2(3, 0));
        ada.Wait(0.8);
        Assert.Single(ada.Table.OwnPieces);
        Assert.Equal(NameOf(Pawn), ada.TextOf("ChessName"));
    }

    [Theory]
    [InlineData(EClass.Warrior)]
    [InlineData(EClass.Hunter)]
    public void A_card_shows_first_the_synergy_that_it_could_complete(EClass wanted)
    {
        ada.Resize(1280, 760);
        evening.Stage(ada, seat =>
        {
            // Index gives the column: warriors stand in 0 and 1, hunters in 2 and 3. With two of
            // each on the board, it is the offered third piece that decides which synergy comes
            // first.
            foreach (var (column, unit) in Tables.PiecesOf(EClass.Warrior)[..2].Concat(Tables.PiecesOf(EClass.Hunter)[..2]).Index())
                seat.PutOnBoard(unit, 1, column, 1);

            seat.Offer(Tables.PiecesOf(wanted)[2], Pawn, Pawn, Pawn, Pawn);
        });

        ada.Hover("Card0");
        ada.Wait(0.8);
        Assert.Equal($"{wanted}", ada.Find("Nearly").Children[0].Name);
    }

    [Fact]
    public void A_piece_on_the_board_is_read_by_pointing_at_it_but_not_with_one_in_the_hand()
    {
        evening.Stage(ada, seat =>
        {
            seat.PutOnBoard(Pawn, 1, 3, 1);
            seat.PutOnBench(Bishop);
        });

        ada.Move(ada.Cell(3, 1));
        ada.Wait(0.8);
        Assert.Equal(NameOf(Pawn), ada.TextOf("ChessName"));
        ada.Move(ada.Cell(0, 6));
        ada.Wait(0.1);
        Assert.False(ada.Sees("ChessName"));

        // The Bishop is held over the Pawn without letting go. The pointer rests as long as it did
        // when the Pawn's name came, so it is the full hand that keeps the name away.
        ada.Drag(ada.Bench(0), ada.Cell(3, 1), letsGo: false);
        ada.Wait(0.8);
        Assert.False(ada.Sees("ChessName"));
        ada.Up(ada.Cell(3, 1));
    }

    [Fact]
    public void A_piece_that_was_just_bought_is_read_under_the_pointer_that_rests_on_it()
    {
        evening.Stage(ada, seat => seat.Offer(Rook, Bishop, Pawn, Pawn, Pawn));

        ada.Drag(ada.PointOf("Card0"), ada.Bench(2));
        ada.Wait(2);
        Assert.Equal(NameOf(Rook), ada.TextOf("ChessName"));

        ada.Press("Card1");
        // The Rook stands on place 2, so the Bishop goes to place 0, the first free one, and
        // arrives under a pointer that no longer moves.
        ada.Move(ada.Bench(0));
        ada.Wait(2);
        Assert.Equal(NameOf(Bishop), ada.TextOf("ChessName"));
    }

    [Fact]
    public void The_opponents_synergies_explain_themselves_and_the_bench_below_stays_in_reach()
    {
        evening.Stage(ada, seat =>
        {
            for (int place = 0; place < 8; place++)
                seat.PutOnBench(place % 2 == 0 ? Bishop : Rook);

            foreach (var rival in evening.RivalsOf(ada))
            {
                rival.playerLevel = 8;
                rival.GiveArmy(8);
            }
        });

        ada.WaitFor("CompetitorCard");
        ada.Press("Chat");
        ada.Press("Chat11");
        ada.Wait(0.5);
        // The texts run from back to front, so a smaller index lies further behind: her bubble
        // must come before the words on the opponent's card.
        string[] fromBackToFront = [.. ada.Texts];
        Assert.True(ada.Sees("OwnBubble"));
        Assert.True(Array.LastIndexOf(fromBackToFront, ada.TextOf("OwnBubble")) < Array.IndexOf(fromBackToFront, "Your opponent"));

        var covered = Enumerable.Range(0, 8).Select(ada.Bench).Where(place => Display.RectOf(ada.Find("CompetitorCard")).Contains(place));
        // This fails as well if the card covers no place of the bench, since there would be
        // nothing to reach through it.
        Assert.Contains(covered, ada.ReachesBoardAt);

        ada.Press(ada.Find("CompetitorCard").Children[^1].Children[0]);
        // An open tooltip holds the card: both are there after 3 seconds, and once Back has closed
        // the tooltip the card must go within one.
        ada.Wait(3);
        Assert.True(ada.Sees("Tooltip") && ada.Sees("CompetitorCard"));
        ada.Back();
        ada.WaitUntilGone("CompetitorCard", seconds: 1);
    }

    [Fact]
    public void A_lost_round_is_explained_and_the_promised_gold_arrives()
    {
        // 27 gold bring 5 pocket money and 2 interest. The coin for a win is named but not counted
        // in the +7, and as she loses the round, the next shop opens with 27 + 7 = 34.
        evening.Stage(ada, seat => seat.playerGold = 27);
        ada.Press("MoneyCount");
        ada.Wait(0.3);
        Assert.StartsWith("Pocket money: 5\nInterest: 2\nFor a win: 1 ", ada.TextOf("Tooltip"));
        Assert.Equal("+7", ada.TextOf("Income"));
        ada.Back();

        // She has no piece, so all of the opponent's are left standing.
        ada.WaitFor("CompetitorCard");
        Assert.Equal(ada.Ask(() => VNPlayersManager.Instance.GetPlayerModelByID(ada.Table.currOpponentId)!.Nickname),
            ada.TextOf("PlayerName"));

        // She reads what she has left while the first shot is on its way, and who took it when the last has landed.
        ada.WaitUntil(() => ada.Table.playerHP < 100, "the price", 60);
        int lost = 100 - ada.Table.playerHP;
        Assert.Equal(($"{100 - lost}%", false), (ada.TextOf("HP"), ada.Sees("LossNote")));
        ada.WaitFor("LossNote");
        Assert.Equal(100 - lost, evening.SeatOf(ada).playerHP);
        // Only words made wholly of digits are taken; one with a comma or bracket stuck to it is
        // passed over. The first is the whole loss, and the rest must add up to it.
        int[] told = [.. ada.TextOf("LossNote").Split(' ').Where(word => word.All(char.IsDigit)).Select(int.Parse)];
        Assert.Equal((lost, lost), (told[0], told.Skip(1).Sum()));

        ada.WaitUntil(() => ada.Table is { round: 2, IsPreparePhase: true }, "the next round", 60);
        ada.Wait(1);
        Assert.Equal("34", ada.TextOf("MoneyCount/Gold"));
        ada.WaitFor("PiecesInMap", seconds: 6);
        ada.Press(ada.PointOf(ada.Table.kingManager!.posKingPlayer.Position + new Vector3(0, 1.5f, 0)));
        ada.Press("KingHealth");
        ada.Wait(0.3);
        Assert.Contains($"Round 1 cost {lost} hit points: the enemy king 1, ", ada.TextOf("Tooltip"));

        var rows = ada.Screen.matchInfo.Rows;
        // The rows stand in order of rank and are counted from 0, so index 1 reads as Place 2.
        Assert.Equal($"Place {ada.Ask(() => rows.Index().First(row => row.Item.IsMe).Index) + 1}", ada.TextOf("Rank"));
        Assert.All(evening.RivalsOf(ada), seat =>
            Assert.Equal(seat.playerHP, ada.Ask(() => rows.Single(row => row.playerId == seat.PlayerId).Health)));
    }

    [Fact]
    public void Who_waits_is_told_for_whom_and_how_long_and_a_face_leads_to_that_fight()
    {
        // She has no piece and loses at once, while armies that take their time meet on the other boards.
        var rivals = evening.RivalsOf(ada);

        evening.Stage(ada, _ => rivals.ForEach(rival =>
        {
            rival.playerLevel = 6;
            rival.GiveArmy(6);
        }));

        // Somebody looks at them, or they would be over by the time that she has read what hers has cost.
        ada.WaitForPhase(GamePhase.BATTLE);
        rivals.ForEach(evening.MatchOf(ada).Watch);

        ada.WaitFor("WaitingNote", seconds: 40);
        ada.Wait(0.5);
        // The seats on the server say who still fights: those with a result of NONE. The number in
        // the note and the Watch buttons are both held against this list, with the ids sorted on
        // both sides because the rows may stand in another order.
        var fighting = rivals.FindAll(rival => rival.currBattleResult == BattleResult.NONE);
        Assert.Equal($"Waiting for {fighting.Count} fights: {ada.Table.intCountdown} s at most", ada.TextOf("WaitingNote/Why"));
        Assert.False(ada.Sees("Countdown"));

        var faces = ada.Ask(() => ada.Screen.matchInfo.Rows.ToList()).FindAll(row => ada.Sees($"Watch{row.Name}"));
        Assert.Equal(fighting.Select(rival => rival.PlayerId).Order(), faces.Select(row => row.playerId).Order());

        string watched = faces[0].playerId;
        ada.Press($"Watch{faces[0].Name}");
        ada.WaitUntil(() => ada.Screen.View is { Viewed.IsBoardBusy: true } view && view.ViewedId == watched, "his fight", 3);
        ada.WaitUntilGone("WaitingNote", seconds: 1);
    }

    [Fact]
    public void Of_a_flood_of_results_only_a_few_are_told_and_the_own_one_is_among_them()
    {
        // This result goes on show at once, and those with 2 to 8 damage queue up behind it. With
        // about 3 seconds for each notice, 2, 7 and 8 follow: 3 to 6 are dropped, while her own is
        // kept although it has waited longest.
        Hear(EMessageChatType.NotifyUserBeAttacked, $"-1|{Rival}");
        ada.Wait(0.1);
        Hear(EMessageChatType.NotifyUserBeAttacked, $"-2|{ada.Id}");

        for (int damage = 3; damage <= 8; damage++)
            Hear(EMessageChatType.NotifyUserBeAttacked, $"-{damage}|{Rival}");

        foreach (int damage in (int[])[2, 7, 8])
        {
            ada.Wait(3.05);
            Assert.EndsWith($"({damage} dmg)", ada.TextOf("Notice"));
        }
    }

    [Fact]
    public void Bars_follow_a_fight_and_the_meter_sums_it_up_when_the_fallen_stand_again()
    {
        evening.StageLateRound(ada, level: 5);
        ada.WaitForPhase(GamePhase.READY);
        ada.Wait(2);
        Assert.All(Bars(), bar => Assert.True(bar.HasStarsAlone));

        ada.WaitForPhase(GamePhase.BATTLE);
        ada.Wait(0.1);
        Assert.All(Bars(), bar => Assert.False(bar.HasStarsAlone));
        Assert.Equal(5 + ada.Table.listEnemy.Count, Bars().Count(bar => !((AIController)bar.characterOwner.Controller).IsGuest));

        // A shorter stun changes nothing, and what ranks lower waits behind it.
        var bar = Bars()[0];
        var unit = bar.characterOwner;
        // The silence of 30 would last longest and still gives way to the stun of 20; the hex of 1
        // then leaves that 20 in place.
        ada.Do(() => unit.OnStartSilence!(30));
        ada.Do(() => unit.OnStartStun!(20));
        ada.Do(() => unit.OnStartHexed!(1));
        Assert.Equal(20, bar.Troubles.showingStatus!.remain);

        ada.Wait(5);
        // The share is capped at 1, so a unit with more than its maximum is expected to show a
        // full bar.
        Assert.All(Bars(), bar => Assert.Equal(
            Math.Min(1, (float)bar.characterOwner.totalAttr.currentHP / bar.characterOwner.totalAttr.maxHP), bar.Health, precision: 3));

        ada.WaitUntil(() => !ada.Table.IsFighting, "the end of the fight", 60);
        // Read as soon as the fight is over, while the board is still busy, and compared later
        // with the meter that is opened in the next shop. The first text ending in dmg has to be
        // the highest, so the strongest piece leads the rows.
        int[] dealt = [.. ada.Table.piecesManager.OwnOnBoard().Select(piece => piece.Character.totalAttr.totalDealDamageInRound)];
        ada.WaitUntil(() => !ada.Table.IsBoardBusy, "the next shop", 60);
        ada.Press("ShowDamage");
        ada.Wait(0.6);
        Assert.Empty(Bars());
        Assert.All(dealt, damage => Assert.True(ada.Sees($"{damage} dmg")));
        Assert.Equal($"{dealt.Max()} dmg", ada.Texts.First(text => text.EndsWith(" dmg")));

        ada.Back();
        ada.WaitUntilGone("Damage/Rows", seconds: 1);
        ada.Wait(1.5);
        Assert.All(ada.Table.piecesManager.OwnOnBoard(), piece => Assert.Equal("Idle", piece.Get<Bearing>()!.Body!.Animator.CurrentState));

        // Collected anew at each call, as bars appear and fade; a bar with Alpha 0 may still be
        // among the children and is left out.
        List<HPBarController> Bars() => [.. ada.Screen.can_ChessHeadBar.Children.OfType<HPBarController>().Where(bar => bar.Alpha > 0)];
    }

    [Fact]
    public void A_phrase_shows_when_it_comes_back_and_all_buttons_rest_for_its_time()
    {
        const string Hurry = "The tea is getting cold.";
        ada.Press("Chat");
        ada.Press("Chat11");
        // The press itself writes nothing into the log. The phrase stands there only once it has
        // come back, for which the next half second gives time.
        Assert.False(ada.Sees("ChatLog/Chat11"));
        ada.Wait(0.5);
        Assert.Equal(($"Ada {Hurry}", Hurry), (ada.TextOf("ChatLog"), ada.TextOf("OwnBubble")));

        ada.Press("Chat");
        ada.Wait(3.5);
        // About 4 seconds after the phrase the log is empty again while the buttons still rest, so
        // the rest outlasts the line.
        Assert.False(ada.Ask(() => ((Button)ada.Find("Emoji0")).IsEnabled));
        Assert.Equal("", ada.TextOf("ChatLog"));
        ada.Press("Emoji0");
        ada.WaitFor("ChatLog/Emoji0", seconds: 1);

        foreach (string phrase in (string[])["1", "2", "3"])
            Hear(EMessageChatType.Chat, phrase);

        ada.Wait(0.5);
        // The three phrases take up the log and push the emoji out, although it came only moments
        // before.
        Assert.Equal(3, ada.Find("ChatLog").Children.Count);
        Assert.False(ada.Sees("ChatLog/Emoji0"));
    }

    [Fact]
    public void Notices_come_one_by_one_and_nonsense_shows_nothing()
    {
        ada.Do(() => VNPlayersManager.Instance.otherPlayers[Rival].Nickname = "<b>Bo</b>");

        // NotifyUserQuitted is left out because empty data is right for it, as its use further
        // down shows. The nonsense includes missing and surplus parts, a number too large for an
        // int, and the lowest int, which has no positive counterpart.
        foreach (var kind in Enum.GetValues<EMessageChatType>().Except([EMessageChatType.DummyChat, EMessageChatType.NotifyUserQuitted]))
        {
            foreach (string nonsense in (string[])["", "x", "-1", "999", "99999999999|x", "-2147483648|1", "1|2|3"])
                Hear(kind, nonsense);
        }

        ada.Wait(0.2);
        Assert.False(ada.Sees("Notice"));
        Assert.Empty(ada.Find("ChatLog").Children);

        Hear(EMessageChatType.NotifyUpgrade, $"{Bishop}|2");
        Hear(EMessageChatType.NotifyUserBeAttacked, $"-7|{ada.Id}");
        Hear(EMessageChatType.NotifyUserQuitted, "");

        // The notices come in the order in which they were posted, one every 3.1 seconds. The tags
        // in the nickname must not act as markup, so the expected name goes through Markup.Plain.
        foreach (string news in (string[])[$"made {NameOf(Bishop)}", "was hit by Ada (7 dmg)", "has left the table"])
        {
            ada.Wait(0.1);
            Assert.Equal($"{Markup.Plain("<b>Bo</b>")} {news}", ada.TextOf("Notice"));
            ada.Wait(3);
        }
    }

    [Fact]
    public void A_result_that_comes_twice_tells_of_a_streak_once_and_a_row_leads_to_its_board()
    {
        string? asked = null;
        // Takes the place of the view's own way of asking for a board, so a press on a row only
        // notes the id.
        ada.Screen.View.ViewBoard = id => asked = id;
        // The lists differ in length and the middle id is null. That entry gets no row, so Ada
        // stands in Player1, right behind the rival, who is dead with 0 hit points.
        var results = new BattleRoundResultPacket { userPFIDs = [Rival, null, ada.Id], kingHPs = [0], streaks = [6, 8, -5] };
        Post(MessageType.OnRoundResult, results);
        Post(MessageType.OnRoundResult, results);

        ada.WaitFor("WinStreak", seconds: 1);
        Assert.EndsWith("is on a streak of 5", ada.TextOf("WinStreak"));
        // Long enough for one telling; if the second packet had been told as well, the streak
        // would still be on the screen.
        ada.Wait(5.2);
        Assert.False(ada.Sees("WinStreak"));

        ada.Press("ShowPlayers");
        ada.Wait(0.6);
        Assert.True(ada.Sees("Rows/Player0/Dead") && ada.Sees("Rows/Player0/Streak"));
        Assert.Equal("Ada", ada.TextOf("Rows/Player1/PlayerName"));
        Assert.False(ada.Sees("Player2"));

        ada.Press("Rows/Player0");
        ada.WaitUntilGone("Players/Rows", seconds: 1);
        Assert.Equal(Rival, asked);
    }

    [Fact]
    public void A_draw_says_that_it_is_one_and_that_the_streak_is_over()
    {
        evening.Stage(ada, seat => seat.GiveArmy(seat.playerLevel = 3));
        ada.WaitForPhase(GamePhase.BATTLE);
        // The streak and the draw are put on her own table and do not come from the server.
        ada.Do(() =>
        {
            ada.Table.winStreak = 6;
            ada.Table.FinishFight(BattleResult.DRAW);
        });

        ada.WaitFor("StreakOver", seconds: 1);
        Assert.StartsWith("Your streak of 6 is over Draw", ada.TextOf("Banner"));
    }

    private void Post<T>(MessageType<T> type, T data) => ada.Do(() => ada.World.Bus.Post(this, type, data));

    /// <summary>
    /// Posts the message on her own bus as if the match had sent it, with Rival as its sender.
    /// Where there is a victim, his id stands in data behind the bar.
    /// </summary>
    private void Hear(EMessageChatType kind, string data) =>
        Post(MessageType.UIReceiveChatFromGameManager, new DataMessageChat(kind, Rival, data));
}
