/*
 * Checks what two kings do to the units on a board and to the loser's hit points. NewArena builds
 * a board with one king row of three buffs, and stands the same king on either side. A test then
 * changes a level, cool down, star or unit, starts the casting or ends a fight, and lets the
 * arena's clock run, for casts and shots need time to arrive. Results are read from the units, the
 * message bus, the error log, or a Texts object that takes the place of the presentation.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Projectiles;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Buffs;

/// <summary>The kings beside a board: what they cast before a fight, and what happens to the loser's king after it.</summary>
public class KingTests
{
    // One armour for a friend, ten less for an enemy, and hit points for a friend every second.
    private const string Header =
        "id\tcatalogItemId\tname\tavatar\tpathModel\tClass\tRace\trarity\tcost\t"
        + "buff1\tbuff2\tbuff3\tbuffCooldown\tbuffAtLevels\tbeginStar\tmaxStar\tgold\tkings\n";
    /// <summary>
    /// NewArena fills two holes: {0} is the third cool down, that of kind_word, and {1} the levels
    /// that open the buffs. beginStar and maxStar are both 1, so star 2 is already too high for
    /// this king.
    /// </summary>
    private const string King =
        "7\tking_8\tTestking\tava\tTestking\tKnight\tHuman\t0\t0\tfirm_handshake\tpinch_of_salt\tkind_word\t0 0 {0}\t{1}\t1\t1\t0\t0\n";

    /// <summary>
    /// The counts fit three buffs less the thresholds above the owner's level. Level 6 against "3 7
    /// 9" has two above it and leaves one buff; level 5 against "7 3" has one above it and leaves
    /// two, in spite of the order. No thresholds leave all three open.
    /// </summary>
    [Theory]
    [InlineData("3 7 9", 2, 0)]
    [InlineData("3 7 9", 6, 1)]
    [InlineData("", 9, 3)]
    [InlineData("7 3", 5, 2)]
    public void The_owners_level_opens_the_buffs_of_both_kings(string levels, int playerLevel, int buffs)
    {
        using var arena = NewArena(levels, playerLevel);
        var (friend, enemy) = (arena.Unit(3, 1), arena.Unit(3, 6, isEnemy: true));
        var told = new List<OnKingBuffMessage>();
        arena.World.Bus.ListenNow(MessageType.OnKingBuffTarget, told.Add, arena.Seat.MessageFilter);

        arena.Seat.kingBuff.StartBuff();
        arena.Run(5);

        // Two kings cast, yet the list must hold one message for an index, in the order 0, 1, 2.
        Assert.Equal(Enumerable.Range(0, buffs), told.Select(message => message.BuffIndex));
        Assert.Equal(buffs >= 1, friend.AffectedBuff.Exists(buff => buff.BuffData.Id == "firm_handshake"));
        // The enemy's handshake comes from his own king, so this shows that the owner's level
        // opens the buffs of the other king too.
        Assert.Equal(buffs >= 1, enemy.AffectedBuff.Exists(buff => buff.BuffData.Id == "firm_handshake"));
        Assert.Equal(buffs >= 2, enemy.AffectedBuff.Exists(buff => buff.BuffData.Id == "pinch_of_salt"));
    }

    [Fact]
    public void A_buff_comes_again_only_while_this_fight_lasts()
    {
        using var arena = NewArena("1 1 1", playerLevel: 1, cooldown: "2");
        // With 1 hit point left there is room for healing, so no heal is lost to a full unit.
        var friend = arena.Unit(3, 1, change: numbers => numbers.currentHP = 1);
        int heals = 0;
        friend.OnCharacterGotHealing += (_, _) => heals++;

        arena.Seat.kingBuff.StartBuff();
        arena.Run(6);
        // One heal from the first cast and two from repeats, as the cool down of 2 lets the third
        // buff return within the six seconds.
        Assert.Equal(1 + 2, heals);

        // The next fight begins before the buff would be due again.
        arena.Seat.FinishFight(BattleResult.DRAW);
        // The phase is BATTLE again before any time passes. A repeat that looked at the phase
        // alone would go on healing, so it has to be bound to the fight it was started in.
        arena.Seat.gamePhase = GamePhase.BATTLE;
        arena.Run(6);
        Assert.Equal(1 + 2, heals);
    }

    /// <summary>
    /// The value lands behind "0 0 ", so the first case reads "0 0 0;0 0 0": two groups parted by a
    /// semicolon where one is required. The second case puts a word where a number is expected, and
    /// the log must repeat that word.
    /// </summary>
    [Theory]
    [InlineData("0;0 0 0", "WRONG CONFIG KING BUFF COOLDOWN WITH LEVEL, require: 1, input: 2")]
    [InlineData("soon", "soon")]
    public void A_king_with_a_wrong_cool_down_casts_nothing_and_the_log_says_why(string cooldown, string reason)
    {
        using var arena = NewArena("1 1 1", playerLevel: 1, cooldown);
        var shown = (Texts)arena.World.Set<Presentation>(new Texts());
        var friend = arena.Unit(3, 1);

        arena.Seat.kingBuff.StartBuff();
        arena.Run(5);

        Assert.Empty(friend.AffectedBuff);
        // Both kings still make their casting movement, since the trigger is set before the cool
        // down turns out to be wrong.
        Assert.Equal(["StartKingBuff", "StartKingBuff"], shown.Movements);
        Assert.All(arena.TakeErrors(), error => Assert.True(error.StartsWith("KingDoBuff Exception. ") && error.Contains(reason), error));
    }

    [Fact]
    public void A_king_beyond_his_last_star_does_not_keep_the_other_from_casting()
    {
        using var arena = NewArena("1 1 1", playerLevel: 1);
        var friend = arena.Unit(3, 1);
        arena.Seat.kingManager!.LoadModelKingPlayer(7, 2);

        arena.Seat.kingBuff.StartBuff();
        arena.Run(5);

        Assert.Single(arena.TakeErrors());
        // The salt is thrown by the enemy's king at his enemies, so it is the one buff a friend
        // can get here. Handshake and kind word would have come from his own king, who fails with
        // the single error above.
        Assert.Equal(["pinch_of_salt"], friend.AffectedBuff.Select(buff => buff.BuffData.Id));
    }

    [Fact]
    public void A_new_cast_ends_the_one_before()
    {
        using var arena = NewArena("1 1 1", playerLevel: 1, cooldown: "2");
        var friend = arena.Unit(3, 1, change: numbers => numbers.currentHP = 1);
        int heals = 0;
        friend.OnCharacterGotHealing += (_, _) => heals++;

        arena.Seat.kingBuff.StartBuff();
        arena.Seat.kingBuff.StartBuff();
        arena.Run(6);
        // The same count as for one cast. Had the first casting lived on beside the second, its
        // heals would be counted as well.
        Assert.Equal(1 + 2, heals);
    }

    [Fact]
    public void The_last_shot_of_the_units_tells_the_sum_and_the_king_follows()
    {
        using var arena = NewArena("", playerLevel: 1);
        var shooters = Enumerable.Range(0, 3).Select(x => arena.Unit(x, 6, isEnemy: true)).ToList();
        // A mirror fires no shot here, and the sum must appear without waiting for one from it.
        arena.Unit(5, 6, isEnemy: true).IsAMirror = true;
        arena.Seat.playerHP = 88;
        var texts = arena.World.Set<Presentation>(new Texts());

        foreach (var shooter in shooters)
            shooter.Controller.DoShootToKing(3);

        arena.Run(4);
        // Three shots of 3 make one text, "9", and not three texts.
        Assert.Equal(["9"], ((Texts)texts).Shown);

        arena.Seat.kingManager!.DoShootToPlayerKing(3, speed: 25);
        arena.Run(4);
        Assert.Equal(["9", "3"], ((Texts)texts).Shown);
    }

    [Fact]
    public void A_lost_fight_costs_what_the_shots_tell()
    {
        const int Ledgerkin = 47; // taxes the king by 2 % of his hit points

        using var arena = NewArena("", playerLevel: 1);
        var texts = (Texts)arena.World.Set<Presentation>(new Texts());
        arena.Unit(1, 6, isEnemy: true);
        arena.Unit(2, 6, isEnemy: true).IsAMirror = true;
        arena.Unit(3, 6, isEnemy: true).IsDied = true;
        var taxman = arena.Seat.SpawnACharacter(Ledgerkin, 1, GameTag.Enemy, new(4, 6))!;
        var phases = QMConfigManager.Tables.configGamePhases.GetConfigById(0)!;
        // The leading 1 is the plain unit. The taxman costs his share by price, cut to a whole
        // number, then 1, then a tax of 2, which is 2 % of the 100 hit points set below. The
        // mirror and the dead unit add nothing.
        int units = 1 + ((int)(phases.hpLossFromChessLevel * taxman.Character.Data!.Cost) + 1 + 2);
        arena.Seat.Role = SeatRole.Own;
        arena.Seat.playerHP = 100;

        arena.Seat.FinishFight(BattleResult.LOSE);
        arena.Run(4);

        int king = phases.damageFromEnemyKing;
        Assert.Equal([$"{units}", $"{king}"], texts.Shown);
        // The king must lose just what the two texts announced, so shown and real damage cannot
        // drift apart.
        Assert.Equal(100 - units - king, arena.Seat.playerHP);
    }

    [Fact]
    public void A_king_shown_again_is_the_same_and_an_unknown_one_casts_nothing()
    {
        using var arena = NewArena("1", playerLevel: 9);
        var kings = arena.Seat.kingManager!;
        var first = Assert.Single(kings.posKingEnemy.Object.Children);

        kings.HideModelKingEnemy();
        Assert.False(first.Active);

        kings.LoadModelKingEnemy(7, 1);
        Assert.True(first.Active);
        // Hiding only switches the model off, and loading the same king and star switches it on
        // again instead of adding a second child.
        Assert.Same(first, Assert.Single(kings.posKingEnemy.Object.Children));

        kings.LoadModelKingEnemy(99, 1);
        // An unknown id clears the record but leaves the model that is already shown.
        Assert.Null(kings.kingRecordEnemy);
        Assert.True(first.Active);
    }

    private static Arena NewArena(string levels, int playerLevel, string cooldown = "0")
    {
        return new Arena(arrange: seat =>
        {
            // The tables must be in place before the kings are loaded below, as king 7 is looked
            // up in them. The copy made by "with" swaps the king table and keeps the others.
            seat.World.Set(QMConfigManager.Tables with
            {
                configKing = new ConfigKing(TableText.FromLines("kings", Header + string.Format(King, cooldown, levels))),
            });
            ProjectileTemplates.Register(seat.World);
            seat.playerLevel = playerLevel;
            seat.kingManager = new SceneObject("Kings").Add<KingManager>();
            // The two places have to exist before loading, because a king's model becomes a child
            // of his place.
            seat.kingManager.posKingPlayer = new SceneObject("King") { Tag = GameTag.Player }.Transform;
            seat.kingManager.posKingEnemy = new SceneObject("Other king") { Tag = GameTag.Enemy }.Transform;
            seat.kingManager.posKingEnemy.Position = new Vector3(0, 0, 15);
            seat.kingManager.LoadModelKingPlayer(7, 1);
            seat.kingManager.LoadModelKingEnemy(7, 1);
        });
    }

    /// <summary>
    /// Keeps texts and triggers in the order they come, so that tests can compare whole lists and
    /// notice one too many.
    /// </summary>
    private sealed class Texts : Presentation
    {
        public List<string> Shown { get; } = [];

        public List<string> Movements { get; } = [];

        public override void AddFloatingText(string text, FloatingType type, Vector3 at, float duration, float alphaDelay, int fontSize) =>
            Shown.Add(text);

        public override void SetTrigger(SceneObject king, string trigger) => Movements.Add(trigger);
    }
}
