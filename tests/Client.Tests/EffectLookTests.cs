/*
 * Searches for names of effects, shots and sounds that the game can ask for but that no book
 * knows. Three tests go through the content, the tables and the fields of QM_POOL. One lets all
 * units of the table fight while Critic stands in as the Presentation and collects unknown names.
 * The checks compare with an empty list, so a failure shows the missing names themselves.
 */
using System.Numerics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Resources;
using Quellmark.Engine;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Resources.Sounds;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Client.Tests;

/// <summary>Whatever the content or the rules want to be seen has a look.</summary>
public class EffectLookTests
{
    // Pools, and templates that are interface or that nothing takes.
    private static readonly string[] withoutLook =
    [
        QM_POOL.KEY, QM_POOL.UI, QM_POOL.POOL_AUDIO, QM_POOL.CHARACTER, QM_POOL.POOL_HPBAR, QM_POOL.CHESS_INFO_DRAG,
        QM_POOL.CLOUD_COVER,
        QM_POOL.POOL_CHESS, QM_POOL.UPGRADE_CHARACTER_UI, QM_POOL.POOL_EFFECT_UPGRADE_HERO, QM_POOL.KNIGHT_BUFF, QM_POOL.REROLL,
        QM_POOL.PURPLE, QM_POOL.RED, QM_POOL.WHITE, QM_POOL.YELLOW, QM_POOL.GREEN, QM_POOL.ORANGE,
    ];

    private readonly World world = new(new WorldOptions { Content = TextFolder.ProgramContent });

    [Fact]
    public void Every_effect_of_the_content_has_a_look()
    {
        // The static tables and managers used in these tests work on the world that has been
        // entered.
        using var _ = world.Enter();
        // Only the last part of a path is the name of a look: "Effects/fx_gong" gives "fx_gong".
        var names = world.Resources.List("EffectData")
            .Select(path => DataRecords.Read<EffectData>(world.Resources.Read(path))!.AssetPath.Split('/')[^1]);
        Assert.Equal([],
            names.Where(name => !EffectBook.Knows(name) && !ShotBook.Names.Contains(name) && !ShotBook.RopeNames.Contains(name)));
    }

    [Fact]
    public void Every_shot_flies_and_hits_visibly()
    {
        using var _ = world.Enter();
        var units = QMConfigManager.Tables.configEffect.Records.Concat(QMConfigManager.Tables.configEffectSummon.Records).ToList();
        Assert.Equal([], units.Select(unit => unit.hitFx).Where(name => !EffectBook.Knows(name)));
        // A projectile of "0" is passed over, and any other must have a shot.
        Assert.Equal([], units.Select(unit => unit.projectile).Where(name => name != "0" && !ShotBook.Names.Contains(name)));
        Assert.Equal([], ProjectileTemplates.Names.Where(name => !ShotBook.Names.Contains(name)));
    }

    [Fact]
    public void No_piece_asks_for_a_look_or_sound_that_nobody_knows()
    {
        using var _ = world.Enter();
        var critic = new Critic(world);
        // Set before the fights are made, so that it hears of their setup too.
        world.Set<Presentation>(critic);

        // Takes sixteen units at a time, eight for each side. With 20 records the second fight
        // would have four units on one side and none on the other.
        foreach (var (i, units) in QMConfigManager.Tables.configUnitData.Records.Chunk(16).Index())
        {
            var fight = new Fight(world, Place(units.Take(8)), Place(units.Skip(8)), seat =>
            {
                seat.Role = SeatRole.Own;
                seat.playerLevel = 9;
                seat.kingManager = seat.Object.Add<KingManager>();
                seat.kingManager.posKingPlayer = new SceneObject("King", seat.Object).Transform;
                seat.kingManager.posKingEnemy = new SceneObject("Enemy king", seat.Object).Transform;
                // The index of the fight chooses the kings, so further fights bring further kings.
                seat.kingManager.LoadModelKingPlayer(i, 1);
                seat.kingManager.LoadModelKingEnemy(i + 1, 1);
            });

            // With full mana from the start, pieces can use their skills early and their effects
            // are asked for.
            foreach (var unit in fight.Units)
                unit.Character.totalAttr.currentMana = unit.Character.totalAttr.mana;

            fight.Run();

            // Three more seconds, so that what is still in flight or delayed can also ask for its
            // look before the fight is cleared away.
            for (int frame = 0; frame < 90; frame++)
                world.Step(1 / 30f);

            fight.End();
        }

        Assert.Equal([], critic.Unknown);

        // Gives each unit of the table as a pair of its id and 2.
        List<PiecesInfo> Place(IEnumerable<UnitInfoDataRecord> units) => Army.Place([.. units.Select(unit => (unit.id, 2))], world.Random);
    }

    [Fact]
    public void Every_template_that_the_rules_take_has_a_look()
    {
        // Reads the names by reflection, so a new field of QM_POOL is checked without a change
        // here. It needs a look or an entry in withoutLook.
        var names = typeof(QM_POOL).GetFields().Select(field => (string)field.GetValue(null)!).Except(withoutLook);
        Assert.Equal([], names.Where(name => !EffectBook.Knows(name) && !ShotBook.Names.Contains(name)));
    }

    /// <summary>Remembers what nobody could show or play.</summary>
    private sealed class Critic(World world) : Presentation
    {
        private readonly SoundBook sounds = new(world.Resources.Read);

        public SortedSet<string> Unknown { get; } = [];

        /// <summary>
        /// An id without data of its own is judged as if it were the path of a look. With no id
        /// nothing is asked for, so nothing is noted.
        /// </summary>
        public override SceneObject? PlayParticle(string? effectId, Vector3 position, QMGameManager? board = null) =>
            string.IsNullOrEmpty(effectId)
                ? null
                : PlayParticle(QMResourceManager.GetEffectData(effectId) ?? new EffectData { AssetPath = effectId }, position, board);

        /// <summary>
        /// Judges the look and, if the effect has one, the sound as well, so one call can add two
        /// names.
        /// </summary>
        public override SceneObject? PlayParticle(EffectData effect, Vector3 position, QMGameManager? board = null)
        {
            See(effect.AssetPath.Split('/')[^1]);
            return effect.SFX.Length > 0 ? Hear(effect.SFX) : null;
        }

        public override void ShowEffect(string name, Vector3 position, float seconds) => See(name);

        public override SceneObject? HangEffect(string name, SceneObject on, Vector3 localPosition, float localScale) => See(name);

        public override void Play3D(string sound, Vector3 position) => Hear(sound);

        public override void PlayVoice(string clip, Vector3 position) => Hear(clip);

        /// <summary>
        /// Attacker 12 asks for SFX_Chess_12_Attack_Hit as a unit and for
        /// SFX_Chess_12_Summon_Attack_Hit as a summoned one.
        /// </summary>
        public override void Play3DBeHitted(int attackerId, Vector3 position, bool isUnit) =>
            Hear($"SFX_Chess_{attackerId}{(isUnit ? "" : "_Summon")}_Attack_Hit");

        /// <summary>
        /// A name is good if any of the three collections has it: effects, shots or ropes.
        /// </summary>
        private SceneObject? See(string name) =>
            Judge(name, EffectBook.Knows(name) || ShotBook.Names.Contains(name) || ShotBook.RopeNames.Contains(name));

        private SceneObject? Hear(string name) => Judge(name, sounds.Has(name));

        /// <summary>
        /// Returns null whether the name is known or not, so callers have to manage without an
        /// object. The set keeps a name once, however often it is asked for.
        /// </summary>
        private SceneObject? Judge(string name, bool isKnown)
        {
            if (!isKnown)
                Unknown.Add(name);

            return null;
        }
    }
}
