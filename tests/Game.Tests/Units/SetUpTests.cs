/*
 * Checks what a unit is after it has been set up again or has changed its form, and what comes
 * back for ids and stars that name nobody. Most units come from an Arena, which each test has for
 * itself. The tests note numbers, spoil or change the unit, call Init or one of the migrating
 * methods, and compare.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Tests.Buffs;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Units;

public sealed class SetUpTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test and disposes it afterwards, so no test
    /// sees the units or tables of another.
    /// </summary>
    private readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_set_up_ends_buffs_before_it_gives_fresh_numbers()
    {
        var unit = arena.Unit();
        // Printed before the buffs, so the comparison has a text that later changes to the unit
        // cannot touch.
        string[] fresh = Arena.Print(unit.totalAttr);
        Arena.Give(unit, "IncreaseHandDamage", "flat=20");
        Arena.Give(unit, "Stunned", "duration=9");
        unit.OnTakeDamage(1000, DamageType.Pure, null, sendingDmgMessage: true);
        unit.IsVictory = true;
        // The update after Init is there to give a leftover callback its chance to fail the test.
        unit.OnUpdateAction += () => Assert.Fail("The callback of the last fight is still there.");

        unit.Controller.Init(arena.Seat, null);
        unit.Controller.ManualUpdate();

        Assert.Equal(fresh, Arena.Print(unit.totalAttr));
        Assert.Empty(unit.AffectedBuff);
        Assert.Equal((false, false, false), (unit.IsDied, unit.IsStunned, unit.IsVictory));
    }

    // A unit that dies transformed never hears that its skill is over.
    [Fact]
    public void A_transformed_unit_comes_back_as_itself()
    {
        var unit = new Sparring.Fight(arena.World, [new(1, 2, new(3, 3))], []).Units[0].Character;
        var home = unit.Data!;
        var body = unit.go_CharacterModel!.Name;
        var form = new SummonData(9, 1);

        // Model, data and numbers change in separate calls. Afterwards Id says 9, while
        // TryGetOriginId still knows the 1 it came from.
        unit.ChangeModel(form);
        unit.ChangeCharacterData(form);
        unit.RefreshAttribute();
        Assert.Equal((9, 1), (unit.Id, unit.TryGetOriginId));
        Assert.NotEqual(body, unit.go_CharacterModel!.Name);

        unit.Object.Active = false;
        unit.Object.Active = true;
        unit.Controller.Init(unit.GameManager, null);

        // TryGetOriginId gives -1 once the unit is itself again.
        Assert.Equal((1, 2, home.Path, -1), (unit.id, unit.Star, unit.go_CharacterModel!.Name, unit.TryGetOriginId));
        Assert.Equal(home.attribute.maxHP, unit.totalAttr.currentHP);
        // Exactly one child may be active, or the body of the other form would still stand beside
        // the right one.
        Assert.Single(unit.Object.Children, child => child.Active);
    }

    [Fact]
    public void A_new_form_keeps_how_full_the_old_one_was_and_each_buff_once()
    {
        var unit = arena.Unit(change: numbers => numbers.currentHP = 300);
        unit.totalAttr.currentMana = 33;
        var buff = Arena.Give(unit, "IncreaseHandDamage", "flat=20")!;

        unit.ChangeCharacterData(new CharacterData(unit.Data!.info,
            new CharacterAttribute { maxHP = 900, currentHP = 900, mana = 50, atkDamage = 200 }));
        unit.MigrateAttribute();
        // 300 hit points were half of the old maximum, so 450 of 900 remain. Mana shrinks with its
        // new maximum of 50 to a whole number. The damage is 200 + 20, with the buff counted once.
        Assert.Equal((450, 16, 220), (unit.totalAttr.currentHP, unit.totalAttr.currentMana, unit.totalAttr.atkDamage));

        // Ending the buff must take back just its own 20 and leave the 200 of the new form.
        buff.EndBuff();
        Assert.Equal(200, unit.totalAttr.atkDamage);
    }

    [Fact]
    public void A_smaller_form_leaves_the_last_hit_point()
    {
        // Scaled down from a larger maximum, a single hit point would come out below 1, and a
        // living unit would have none left.
        var unit = arena.Unit(change: numbers => numbers.currentHP = 1);
        unit.MigrateAttribute(new CharacterAttribute { maxHP = 300, currentHP = 300 });
        Assert.Equal(1, unit.totalAttr.currentHP);
    }

    [Fact]
    public void Ids_and_stars_from_outside_may_name_nobody()
    {
        Assert.Null(CharacterData.TryCreate(999, 1));
        // Stars run from 1 to 3, so 0 and 4 are the nearest values outside.
        Assert.Null(CharacterData.TryCreate(1, 0));
        Assert.Null(CharacterData.TryCreate(1, 4));
        Assert.Null(arena.Seat.SpawnACharacter(999, 1, GameTag.Player, new(0, 0)));

        // A downloaded table may know a unit that no other table has heard of.
        arena.World.Set(QMConfigManager.Tables with
        {
            configUnitData = new(TableText.FromLines("units", "header\n98\tRumour\tNone\tNone\t1\t1\t1\t0\tCommon\t0\n")),
        });
        Assert.Null(arena.Seat.SpawnACharacter(98, 1, GameTag.Player, new(0, 0)));
        // Null alone would not tell that the tables disagree, so exactly one error has to be
        // logged too.
        Assert.Single(arena.TakeErrors());
        // The table above knows only unit 98, so the local tables must return before unit 1 is
        // asked for.
        arena.World.Set(QMConfigManager.LoadAllConfigLocal());

        var unit = CharacterData.TryCreate(1, 3)!;
        // Three stars add 4 to the level and two stars add 2 in ShownTests, which fits 2 * (star -
        // 1).
        Assert.Equal((1, 3, unit.Defaultevel + 4, "Potlid_3star", "1|3"), (unit.Id, unit.Star, unit.Level, unit.Path, unit.ToString()));
    }
}
