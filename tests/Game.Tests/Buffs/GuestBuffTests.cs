/*
 * These tests cover buffs whose effects live outside the buffed unit: risen units, mirror images,
 * seeds with their drops, and bolts. Units to be copied or raised come from Seat.SpawnACharacter,
 * the plain ones from Arena.Unit. New pieces are looked up in listChessOnBoard, where they are
 * added at the end. Projectiles need Arena.Run to arrive, and the expected damage is read from the
 * same buff records that the drops carry.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Buffs;

/// <summary>Buffs that send projectiles or bring units to the board: their work must not outlast them, nor the fight.</summary>
public class GuestBuffTests
{
    /// <summary>Of the real roster, because only those can be spawned.</summary>
    private const int Potlid = 1;

    [Fact]
    public void The_dead_rise_once_hidden_and_with_a_part_of_their_hit_points()
    {
        using var arena = new Arena();
        var unit = arena.Seat.SpawnACharacter(Potlid, 2, GameTag.Player, new(3, 3))!.Character;
        Arena.Give(unit, "Reincarnation", "delay_perform=2 percent_of_max_hp=40");

        unit.Controller.Die();

        // The new unit is on the board as soon as Die returns, at the end of the list, with the
        // piece, star, cell and team of the dead one.
        var risen = arena.Seat.piecesManager.listChessOnBoard[^1].Character;
        Assert.NotSame(unit, risen);
        Assert.Equal((Potlid, 2, 3, 3, 0), (risen.Id, risen.Star, risen.PosX, risen.PosY, risen.TeamId));
        // The 40 % are cut to whole hit points, not rounded.
        Assert.Equal((int)(risen.totalAttr.maxHP * 0.4f), risen.totalAttr.currentHP);
        // During the delay the risen unit is a ghost that cannot move and has no visible model.
        Assert.True(risen is { IsGhost: true, totalAttr.movSpeed: 0 } && !risen.go_CharacterModel!.Active);

        // Slightly more than the delay of 2 seconds, after which it is visible and can move.
        arena.Run(2.1f);
        Assert.True(risen is { IsGhost: false, totalAttr.movSpeed: > 0 } && risen.go_CharacterModel!.Active);

        // The risen unit did not inherit the buff: its death adds no further piece, and the dead
        // one stays in the list, so the count is unchanged.
        int units = arena.Seat.piecesManager.listChessOnBoard.Count;
        risen.Controller.Die();
        Assert.Equal(units, arena.Seat.piecesManager.listChessOnBoard.Count);
    }

    [Fact]
    public void A_second_rescue_in_one_fight_does_not_undo_the_first()
    {
        using var arena = new Arena();
        BaseCharacter[] units =
            [.. Enumerable.Range(0, 2).Select(x => arena.Seat.SpawnACharacter(Potlid, 1, GameTag.Player, new(x, 0))!.Character)];

        // The second death comes after the first unit has risen, so a rescue that cleared away
        // earlier guests would destroy that one.
        foreach (var unit in units)
        {
            Arena.Give(unit, "Reincarnation");
            unit.Controller.Die();
        }

        var risen = arena.Seat.piecesManager.listChessOnBoard.TakeLast(2).ToList();
        Assert.All(risen, unit => Assert.False(unit.Object.IsDestroyed));

        // The message of another board has a different filter and must leave these guests alone.
        // Only the next one, with the filter of this seat, ends their stay.
        arena.World.Bus.Post(this, MessageType.OnPreparePhase, null, "another board");
        Assert.All(risen, unit => Assert.False(unit.Object.IsDestroyed));

        arena.World.Bus.Post(this, MessageType.OnPreparePhase, null, arena.Seat.MessageFilter);
        Assert.All(risen, unit => Assert.True(unit.Object.IsDestroyed));
    }

    [Fact]
    public void Images_are_weaker_have_no_skills_and_find_cells_of_their_own()
    {
        using var arena = new Arena();
        var unit = arena.Seat.SpawnACharacter(Potlid, 1, GameTag.Player, new(3, 3))!.Character;
        Arena.Give(unit, "MirrorImage",
            "mirror_image_count=2 mirror_image_hp_percent=50 mirror_image_damage_percent=25 destination_target_type=SquareEmptyInMyField");

        // The unit itself was spawned first, so skipping one piece leaves the images.
        var images = arena.Seat.piecesManager.listChessOnBoard.Skip(1).Select(image => image.Character).ToList();
        Assert.Equal(2, images.Select(image => (image.PosX, image.PosY)).Distinct().Count());

        Assert.All(images, image =>
        {
            // Rows below 4 are the player's half, which the target type in the record asks for.
            Assert.True(image.IsAMirror && image.PosY < 4);
            Assert.Empty(image.AbilityExecutioners);
            Assert.Equal(unit.totalAttr.maxHP / 2, image.totalAttr.maxHP);
            Assert.Equal(MathF.Floor(unit.totalAttr.atkDamage / 4), image.totalAttr.atkDamage);
        });
    }

    [Fact]
    public void The_colour_of_an_image_stays_with_the_unit_when_it_changes_its_body()
    {
        using var arena = new Arena();
        var painter = new Painter();
        // The painter has to be in place before the unit is tinted, or the colours would not be
        // recorded.
        arena.World.Set<Presentation>(painter);
        var image = arena.Seat.SpawnACharacter(Potlid, 1, GameTag.Player, new(3, 3))!.Character;
        var first = image.go_CharacterModel!;
        BuffMirrorImage.TurnIntoImage(image, Vector4.One);

        // Another piece's data brings another model, so the colour has to move along.
        image.ChangeModel(new CharacterData(Potlid + 1, 1));

        // The old model must be cleared explicitly: if it had never been tinted, the lookup would
        // throw.
        Assert.Equal(Vector4.Zero, painter.Colours[first]);
        Assert.Equal(Vector4.One, painter.Colours[image.go_CharacterModel!]);
    }

    /// <summary>
    /// Each pulse gives a buff to the seeded unit, and drops carry it to others: "brine_1" hurts, "scald_1" hurts enemies
    /// and heals friends. The numbers are how often it has worked.
    /// </summary>
    [Theory]
    [InlineData("BuffLeechSeed", "scald_1", 3, 3, 0, 3)]
    [InlineData("BuffChainOfCorruption", "brine_1", 3, 6, 3, 0)]
    [InlineData("BuffReturningSeed", "scald_1", 3, 3, 0, 3)]
    [InlineData("BuffLeechSeed", "scald_1", 0, 0, 0, 0)]
    public void A_seed_pulses_and_spreads(string type, string buff, int pulses, int onTarget, int onNeighbour, int onCaster)
    {
        using var arena = new Arena();
        int damage = Damage(buff);
        // The caster begins at 100 so that healing has room to show.
        var caster = arena.Unit(3, 2, change: numbers => numbers.currentHP = 100);
        var target = Enemy(3, 4);
        var neighbour = Enemy(4, 4);

        // Three pulses one second apart fit into the duration of 4. The neighbour stands within
        // radius 1 of the target, and only the chain reaches it: the rows expect three hits there
        // and six on the target, two for each pulse.
        Arena.Give(target, type,
            $"id_of_projectile=soup_drop buffs_on_projectile_target={buff} "
            + $"leech_seed_pulse_count={pulses} leech_seed_interval=1 leech_seed_radius=1 duration=4", caster);
        // One second more than the duration lets the last drops arrive.
        arena.Run(5);

        Assert.Equal(600 - onTarget * damage, target.totalAttr.currentHP);
        Assert.Equal(600 - onNeighbour * damage, neighbour.totalAttr.currentHP);
        Assert.Equal(100 + onCaster * damage, caster.totalAttr.currentHP);

        BaseCharacter Enemy(int x, int y) => arena.Unit(x, y, isEnemy: true, change: numbers => numbers.magicResist = 0);
    }

    [Fact]
    public void A_seed_that_has_ended_pulses_no_more_even_when_the_unit_gets_another()
    {
        using var arena = new Arena();
        var (caster, target) = (arena.Unit(3, 0), arena.Unit(3, 7, isEnemy: true, change: numbers => numbers.magicResist = 0));
        const string seed = "buffs_on_projectile_target=brine_1 leech_seed_interval=1 leech_seed_radius=1";

        // The first seed is ended at once although it still has pulses to give, and the second
        // lands on the same unit, which must not wake it.
        Arena.Give(target, "BuffReturningSeed", $"{seed} leech_seed_pulse_count=9", caster)!.EndBuff();
        Arena.Give(target, "BuffReturningSeed", $"{seed} leech_seed_pulse_count=1", caster);
        arena.Run(3);

        // A pulse of this type hurts the target once, as the table above shows, so two hits leave
        // one for the first seed out of its nine.
        Assert.Equal(600 - 2 * Damage("brine_1"), target.totalAttr.currentHP);
    }

    [Fact]
    public void A_bolt_jumps_on_and_loses_strength()
    {
        using var arena = new Arena();
        var caster = arena.Unit(3, 3);
        var first = Enemy(3, 4);
        var second = Enemy(4, 4);
        var bolt = Arena.Give(caster, "LightingBolt",
            "id_of_projectile=eel_spark buffs_on_projectile_target=zap_1 remain_bounce=2 probability_on_hit=100");

        caster.OnAttackSuccess!(first, new OnAttackData(false, true, false, 0));
        arena.Run(2);

        // The second hit is a quarter weaker, and may meet the same unit.
        int damage = Damage("zap_1");
        // With a damage of 50, for example, the second hit would do 38, since 37.5 is rounded up,
        // and 88 would be lost in all.
        int lost = damage + (int)MathF.Ceiling(damage * 0.75f);
        // Adding up both enemies, 1200 hit points together, makes it irrelevant which of them the
        // bolt jumps to.
        Assert.Equal(lost, 1200 - first.totalAttr.currentHP - second.totalAttr.currentHP);

        caster.OnAttackSuccess!(first, new OnAttackData(false, true, false, 0));
        // The second bolt is still on its way when the buff ends, and it must do no damage on
        // arrival.
        bolt!.EndBuff();
        arena.Run(2);
        Assert.Equal(lost, 1200 - first.totalAttr.currentHP - second.totalAttr.currentHP);

        BaseCharacter Enemy(int x, int y) => arena.Unit(x, y, isEnemy: true, change: numbers => numbers.magicResist = 0);
    }

    [Fact]
    public void A_side_is_not_beaten_while_one_of_its_dead_is_yet_to_rise()
    {
        using var arena = new Arena();
        var plain = arena.Unit(0, 0);
        var lucky = arena.Seat.SpawnACharacter(Potlid, 1, GameTag.Player, new(3, 3))!.Character;
        Arena.Give(lucky, "Reincarnation");

        // One blow fells both; the plain one's turn comes first.
        plain.Controller.hp = lucky.Controller.hp = 0;
        plain.Controller.Die();
        // Both units have 0 hit points now, but the lucky one has not had its turn and still
        // carries its buff, so the side must not count as dead.
        Assert.False(arena.Seat.piecesManager.IsAllPlayerDied());

        lucky.Controller.Die();
        // The rescue happens within Die, so there is no moment at which the fight is decided.
        Assert.Equal(BattleResult.NONE, arena.Seat.currBattleResult);
    }

    /// <summary>
    /// Taking the number from the record keeps the tests valid when the balance of the content
    /// changes.
    /// </summary>
    private static int Damage(string buffId) =>
        QMResourceManager.GetBuffData(buffId)!.Attributes.RequireInt(AttributeKey.DamageInflictFlat);

    /// <summary>
    /// Stands in for the drawing side and remembers the latest colour of each model; a later tint
    /// replaces the earlier one.
    /// </summary>
    private sealed class Painter : Presentation
    {
        public Dictionary<SceneObject, Vector4> Colours { get; } = [];

        public override void Tint(SceneObject model, Vector4 colour) => Colours[model] = colour;
    }
}
