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

    public ShownTests() => arena.World.Set<Presentation>(eyes);

    [Fact]
    public void Two_trolls_hold_their_markers_and_keep_them_in_another_body()
    {
        var troll = arena.Unit(0, 0, races: "Troll");
        arena.Unit(1, 0, races: "Troll");
        arena.Seat.buffList.StartBuff();
        Assert.Equal([QM_POOL.TROLL_BUFF], eyes.Markers.Select(marker => marker.Name).Distinct());
        Assert.Equal(4, eyes.Markers.Count);

        troll.ChangeModel(new CharacterData(id: 1));

        Assert.Equal(2, eyes.Markers.Count(marker => marker.Parent!.Parent == troll.go_CharacterModel));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void A_shot_shows_once_where_it_arrives_whether_it_is_dodged_or_not(int evasion)
    {
        var archer = arena.Unit(3, 0, change: numbers => numbers.atkRange = 4).Controller;
        archer.target = arena.Unit(3, 4, isEnemy: true, change: numbers => numbers.evasion = evasion).Object;
        (archer.projectileName, archer.projectileSpeed, archer.hitFxName) = (ProjectileTemplates.Default, 20, "thud");

        archer.DoAnAttack();
        archer.DoShootTargetNormalAtk(null);
        arena.Run(1);

        Assert.Equal(["thud"], eyes.Effects);
    }

    [Fact]
    public void A_piece_tells_its_level_by_its_star_and_nothing_when_it_is_gone()
    {
        var piece = arena.Seat.SpawnACharacter(id: 1, star: 2, GameTag.Player, new(3, 3))!;
        int level = QMConfigManager.Tables.configUnitData.GetConfigById(1)!.level;
        Assert.Equal((1, 2, level + 2), (piece.Id, piece.Star, piece.Level));

        piece.Object.Destroy();

        Assert.Equal((-1, -1, 0, ERace.None, EClass.None), (piece.Id, piece.Star, piece.Level, piece.Races, piece.Classes));
    }

    public void Dispose() => arena.Dispose();

    private sealed class Eyes : Presentation
    {
        public List<SceneObject> Markers { get; } = [];

        public List<string> Effects { get; } = [];

        public override void ShowEffect(string name, Vector3 position, float seconds) => Effects.Add(name);

        public override SceneObject HangEffect(string name, SceneObject on, Vector3 localPosition, float localScale)
        {
            Markers.Add(new SceneObject(on.World, name, on));
            return Markers[^1];
        }
    }
}
