/*
 * Checks what pieces show and play, and what they answer when asked about themselves. Eyes takes
 * the place of the world's Presentation and notes each sound, effect and marker in a list instead
 * of showing it. The tests act on pieces in an Arena and then read those lists, or the properties
 * and callbacks of the pieces.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Tests.Buffs;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Units;

/// <summary>What a piece shows of itself, to the eye and to whoever asks.</summary>
public sealed class ShownTests : IDisposable
{
    private readonly Arena arena = new();
    private readonly Eyes eyes = new();

    /// <summary>
    /// Set before a test creates its first piece, so that nothing shown is missed. The field
    /// initializers have run by now, so both objects exist.
    /// </summary>
    public ShownTests() => arena.World.Set<Presentation>(eyes);

    [Fact]
    public void Two_trolls_hold_their_markers_and_keep_them_in_another_body()
    {
        var troll = arena.Unit(0, 0, races: "Troll");
        arena.Unit(1, 0, races: "Troll");
        arena.Seat.buffList.StartBuff();
        Assert.Equal([QM_POOL.TROLL_BUFF], eyes.Markers.Select(marker => marker.Name).Distinct());
        // Two trolls with two markers each make 4.
        Assert.Equal(4, eyes.Markers.Count);

        troll.ChangeModel(new CharacterData(id: 1));

        // Markers hang one level below the model, hence the parent of the parent. It does not
        // matter here whether they were moved to the new body or hung anew.
        Assert.Equal(2, eyes.Markers.Count(marker => marker.Parent!.Parent == troll.go_CharacterModel));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void A_shot_shows_once_where_it_arrives_whether_it_is_dodged_or_not(int evasion)
    {
        // From (3, 0) to (3, 4) it is four cells, just what the range of 4 allows.
        var archer = arena.Unit(3, 0, change: numbers => numbers.atkRange = 4).Controller;
        archer.target = arena.Unit(3, 4, isEnemy: true, change: numbers => numbers.evasion = evasion).Object;
        (archer.projectileName, archer.projectileSpeed, archer.hitFxName) = (ProjectileTemplates.Default, 20, "thud");

        archer.DoAnAttack();
        // The shot is released by hand, and the run after it gives the projectile time to arrive.
        archer.DoShootTargetNormalAtk(null);
        arena.Run(1);

        // The whole list is compared, so a second effect would fail as well as a missing one, with
        // evasion 0 and with 100.
        Assert.Equal(["thud"], eyes.Effects);
    }

    [Fact]
    public void A_piece_tells_its_level_by_its_star_and_nothing_when_it_is_gone()
    {
        var piece = arena.Seat.SpawnACharacter(id: 1, star: 2, GameTag.Player, new(3, 3))!;
        int level = QMConfigManager.Tables.configUnitData.GetConfigById(1)!.level;
        Assert.Equal((1, 2, level + 2), (piece.Id, piece.Star, piece.Level));

        // The variable still refers to the piece after this. Its properties must then answer with
        // -1, 0 or None instead of throwing.
        piece.Object.Destroy();

        Assert.Equal((-1, -1, 0, ERace.None, EClass.None), (piece.Id, piece.Star, piece.Level, piece.Races, piece.Classes));
    }

    [Fact]
    public void Who_is_called_into_a_fight_is_heard_and_the_opponents_copy_is_not()
    {
        arena.Seat.Role = SeatRole.Offline;
        arena.Seat.SpawnEnemy(new PiecesInfo(1, 1, new(3, 3)));
        // Checked between the two calls, so that the sound below can only come from CallGuest.
        Assert.Empty(eyes.Sounds);

        arena.Seat.CallGuest(new CharacterData(id: 1), GameTag.Enemy, new(3, 3));
        Assert.Equal(["SFX_Piece_Down"], eyes.Sounds);
    }

    /// <summary>
    /// Only the row with a win on an Offline seat lets the own piece celebrate. After a draw, or on
    /// a Viewed seat, both are told to be idle.
    /// </summary>
    [Theory]
    [InlineData(SeatRole.Offline, BattleResult.WIN, "won", "idle")]
    [InlineData(SeatRole.Offline, BattleResult.DRAW, "idle", "idle")]
    [InlineData(SeatRole.Viewed, BattleResult.WIN, "idle", "idle")]
    public void Winners_celebrate_where_they_fight_and_nobody_strikes_at_the_air(
        SeatRole role, BattleResult result, string own, string other)
    {
        arena.Seat.Role = role;
        var units = new[] { arena.Unit(3, 3), arena.Unit(3, 4, isEnemy: true) };
        // The entries start as null, so a piece that hears neither callback fails the comparison.
        var states = new string[2];

        for (int i = 0; i < units.Length; i++)
        {
            // The callbacks run after the loop. If they captured i itself, they would find it at
            // 2, outside the array.
            int index = i;
            units[i].OnVictory += () => states[index] = "won";
            units[i].OnForceIdle += () => states[index] = "idle";
        }

        arena.Seat.FinishFight(result);
        Assert.Equal([own, other], states);
    }

    public void Dispose() => arena.Dispose();

    /// <summary>
    /// HangEffect returns a real scene object because the caller gets it to work with. The other
    /// two methods only note the name.
    /// </summary>
    private sealed class Eyes : Presentation
    {
        public List<SceneObject> Markers { get; } = [];

        public List<string> Effects { get; } = [];

        public List<string> Sounds { get; } = [];

        public override void Play3D(string sound, Vector3 position) => Sounds.Add(sound);

        public override void ShowEffect(string name, Vector3 position, float seconds) => Effects.Add(name);

        public override SceneObject HangEffect(string name, SceneObject on, Vector3 localPosition, float localScale)
        {
            // The marker becomes a child of the object it is hung on, which lets the troll test
            // walk up from it to the model.
            Markers.Add(new SceneObject(on.World, name, on));
            return Markers[^1];
        }
    }
}
